// What menus offer of the lesson catalogue: the rows that are ready, in catalogue order, for the language and edition of the app.
#pragma once
#include "app/game_manager.h"

struct Catalogue {
  // The grade that a grade's or a chapter's row belongs to, as this language counts them.
  template <class Row>
  static const MaybeText& GradeKey(const Row& row) {
    return GameManager::Instance()->LanguageCode == "ko" ? row.Grade : row.Category1;
  }

  // Teachers see every edition's rows.
  enum Editions { ThisEdition, AllEditions };
  static List<Category1MenuModel> Grades(Editions editions = ThisEdition) {
    return Ready(GameManager::Instance()->AllCategory1List, editions, [](auto& row) { return !GradeKey(row).empty(); });
  }
  static List<Category2MenuModel> Chapters(const std::string& gradeKey, Editions editions = ThisEdition) {
    return Ready(GameManager::Instance()->AllCategory2List, editions, [&](auto& row) { return GradeKey(row) == gradeKey; });
  }

 private:
  template <class Row, class Fits>
  static List<Row> Ready(const List<Row>& rows, Editions editions, Fits fits) {
    bool kindergarten = editions == ThisEdition && GameManager::Instance()->buildMode == GameManager::BuildMode::Brimo;
    List<Row> ready;
    for (const Row& row : rows)
      if (row.IsReady == 1 && (!kindergarten || row.IsInBrimo == 1) && fits(row)) ready.push_back(row);
    return ready;
  }
};
