// The local web service: what the app talks to where no production address is set.
//   Service service({.database = folder + "/service.db", .catalogue = file});
//   int port = service.start();       // any free one
#pragma once
#include <functional>
#include <memory>
#include <string>

#include "app/model/catalogue.h"

// The questions of a chapter's test that nobody uploaded. `chooses`: for children who choose their answers.
using TestMaker = std::function<List<TestModel>(const Category2MenuModel& chapter, const std::string& item, const std::string& language, bool chooses)>;

class Service {
 public:
  struct Files {
    std::string database;        // made when it is not there
    std::string catalogue;       // the app's lesson catalogue
    std::string questions = {};  // a folder with tests and question sets as JSON files, or none
    TestMaker tests = {};
    std::string films = {};  // a folder whose files /Films/ gives out, or none
    std::string pictures = {};  // a folder with the PNG files that tests show, or none
  };
  // Raises an Error when a file cannot be read.
  explicit Service(const Files& files);
  ~Service();  // answers what is under way, then stops

  // Answers in threads of its own and returns the port. Raises an Error when the port is taken.
  // On 127.0.0.1 only this machine is heard; 0.0.0.0 hears a whole network, and no route asks who is calling.
  int start(int port = 0, const std::string& address = "127.0.0.1");
  // Adds two teachers and their students with records to look at, all with this password, unless they are there.
  void seedUsers(const std::string& password);

 private:
  struct Server;
  std::unique_ptr<Server> server_;
};
