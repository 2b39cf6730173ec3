// What a match plays: rows of this device's own catalogue, and the ids by which a room names them. A room's values come from another player,
// so only a lesson that the catalogue offers for matches is ever opened.
#pragma once
#include "app/model/catalogue.h"
#include "app/model/rooms.h"

struct MatchChoice {
  // What can be chosen for a room.
  static List<Category1MenuModel> Grades();
  static List<Category2MenuModel> Chapters(const Category1MenuModel& grade);
  static void ChooseDifficulty(int difficulty);  // and the lesson item that goes with it

  // GameManager's choice as the values of a room, and back. False, with nothing changed, for values that name no match.
  static RoomProperties ForRoom();
  static bool TakeFrom(const RoomProperties& room);

  static void OpenLesson();
};
