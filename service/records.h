// All that the service knows: the catalogue that ships with the app, the database, and who is in which room.
#pragma once
#include "app/model/account.h"
#include "app/model/catalogue.h"
#include "app/model/study.h"
#include "service/database.h"
#include "service/rooms.h"
#include "service/service.h"

struct Records {
  // Raises an Error when a file cannot be read. `questions` is a folder of JSON files, each a list of TestModel.
  Records(const std::string& database, const std::string& catalogue, const std::string& questions);

  Database data;
  CategoryData catalogue;
  Rooms rooms;
  TestMaker tests;       // perhaps none
  std::string pictures;  // the folder of those that tests show, or empty
};

// None when there is no such account. The password is never part of it.
std::optional<UserModel> findUser(Connection& db, int uid);
std::optional<UserModel> findUser(Connection& db, const std::string& email);
bool isTeacher(Connection& db, int uid);
void saveLevel(Connection& db, const UserGameDataWeb& level);
