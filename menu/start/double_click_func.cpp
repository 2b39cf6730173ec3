/*
 * Two taps within dbClickSpeed seconds switch views: Show notes the new state, moves the camera,
 * then lets the page arrange itself.
 */
#include "menu/start/double_click_func.h"

COMPONENT(DoubleClickFunc)

void DoubleClickFunc::Show(bool normal, Vec2 place) {
  isZoomIn = normal;
  theCamera->moveTo(place);
  page->ArrangeView();
}

void DoubleClickFunc::Init() { Show(true, {}); }

void DoubleClickFunc::DoubleClick() {
  bool second = isClick && Time::now <= clickWaitTime + dbClickSpeed;
  isClick = !second;
  clickWaitTime = Time::now;
  if (second) Show(!isZoomIn, isZoomIn ? Vec2() : normalPlace);
}
