// The ground of a chapter map: two taps on it show the whole map, two more go back.
#pragma once
#include "app/menu_page.h"

class DoubleClickFunc : public Component {
 public:
  static constexpr double overviewSize = 7.3;  // half the height of what the camera shows
  static constexpr Vec2 normalPlace{-4.133112, 1.431445};
  double dbClickSpeed = 0.5;
  bool isZoomIn = true;  // false in the overview
  Ref<SceneObject> theCamera;
  Ref<MenuPage> page;
  FIELDS(DoubleClickFunc, dbClickSpeed, theCamera, page)
  ACTIONS(DoubleClickFunc, DoubleClick)

  void Init();  // back to the normal view, in the middle of everything
  void DoubleClick();

 private:
  void Show(bool normal, Vec2 place);
  bool isClick = true;  // a first tap waits for its second
  double clickWaitTime = 0;
};
