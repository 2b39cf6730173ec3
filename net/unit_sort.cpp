#include "net/unit_sort.h"

#include "net/network_data.h"

namespace {
constexpr int user = 288, chapter = 1, record = 153183;

void drop(const MaybeText&) {}  // the panel shows nothing; answers are read in the service's log
}  // namespace

void UnitSort::AddBtn() {
  Cate3GameTest& d = cate3GameData;
  d.UserModelUid = user;
  d.Category2MenuModelId = chapter;
  d.ID = 0;
  d.GamePoint4 = d.GamePoint5 = d.GamePoint6 = -1;
  if (!d.Cate3TestResults) d.Cate3TestResults.emplace();
  for (int type = 1; type <= 5; ++type) d.Cate3TestResults->push_back({.TestType = type, .Cate3GameTestID = d.ID});
  NetworkData::AddCate3GameTest(d, drop);
}

void UnitSort::Updatetn() {
  Cate3GameTest& d = cate3GameData;
  d.ID = record;
  d.UserModelUid = user;
  d.Category2MenuModelId = chapter;
  d.StudyToolPoint = 10;
  d.GamePoint1 = 111, d.GamePoint2 = 222, d.GamePoint3 = 333, d.GamePoint4 = 444, d.GamePoint5 = 555, d.GamePoint6 = 666;
  NetworkData::UpdateCate3GameTest(d, drop);
}

void UnitSort::GetBtn() { NetworkData::GetCate3GameTest(user, chapter, drop); }
void UnitSort::GetByIdBtn() { NetworkData::GetCate3GameTestById(record, drop); }
COMPONENT(UnitSort)

// Placeholders for scenes, without any behaviour.
class DummyData : public Component {};
class DummyStudyDataController : public Component {};
COMPONENT(DummyData)
COMPONENT(DummyStudyDataController)
