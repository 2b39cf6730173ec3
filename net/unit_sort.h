// A developer's panel: its four buttons send the best-score requests with fixed ids, to try the service from inside the app.
// Its ids belong to real records: it stands in no scene.
#pragma once
#include "app/model/study.h"
#include "engine/scene/component.h"

class UnitSort : public Component {
 public:
  ACTIONS(UnitSort, AddBtn, Updatetn, GetBtn, GetByIdBtn)
  void AddBtn();
  void Updatetn();
  void GetBtn();
  void GetByIdBtn();

 protected:
  void start() override { cate3GameData.Cate3TestResults.emplace(); }

 private:
  Cate3GameTest cate3GameData;
};
