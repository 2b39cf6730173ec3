// The lesson catalogue, as it ships with the app.
#include "service/routes.h"

// The rows that an edition shows: the kindergarten's or the normal one.
template <class T>
static List<T> shown(const List<T>& rows, const Request& in) {
  // Any value but "1" means the normal edition, which goes by IsReady instead of IsInBrimo.
  bool kindergarten = in.text("isInBrimo") == "1";
  List<T> list;
  for (auto& row : rows)
    if (kindergarten ? row.IsInBrimo : row.IsReady) list.push_back(row);
  return list;
}

std::string getCategory1List(Records& records, const Request& in) { return toJson(shown(records.catalogue.Category1Data, in)); }
std::string getCategory2List(Records& records, const Request& in) {
  auto chapters = shown(records.catalogue.Category2Data, in);
  bool korean = in.text("cultureCode") == "ko";
  // The same parameter is compared with Grade in Korean and with Category1 in other languages. The
  // erasing works on the copies that shown made, so the shared catalogue stays whole.
  std::erase_if(chapters, [&](auto& chapter) { return (korean ? chapter.Grade : chapter.Category1) != in.text("category1"); });
  return toJson(chapters);
}
std::string getAllCategory1List(Records& records, const Request&) { return toJson(records.catalogue.Category1Data); }
std::string getAllCategory2List(Records& records, const Request&) { return toJson(records.catalogue.Category2Data); }
std::string getAllCategory3List(Records& records, const Request&) { return toJson(records.catalogue.Category3Data); }

std::string getCategory3ListFiltered(Records& records, const Request& in) {
  auto* chapter = records.catalogue.chapter(in.text("category1"), in.text("category2"));
  if (!chapter) return kEmpty;
  List<Category3MenuModel> items;
  for (auto& item : records.catalogue.Category3Data) {
    // The items are not tied to a chapter: each chapter gets the same menu, less the second
    // lessons when it has no second scene.
    if (item.isSecondLesson() && chapter->GameSceneName2.empty()) continue;
    // Unlike in shown, the normal edition leaves out nothing here, not even by IsReady.
    if (in.text("isInBrimo") == "1" && !item.IsInBrimo) continue;
    items.push_back(item);
  }
  return toJson(items);
}

// This service hands out no versions of the app.
std::string getLatestVersion(Records&, const Request&) { return kEmpty; }
