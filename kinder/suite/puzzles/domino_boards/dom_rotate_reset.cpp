// The keys beside dominoes to play with: each is turned by its own, and one lays all back.
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"

class DomRotateReset : public Component {
 public:
  Ref<DragPiece> domino1, domino2, domino3, domino4;
  FIELDS(DomRotateReset, domino1, domino2, domino3, domino4)
  ACTIONS(DomRotateReset, Rotate1, Rotate2, Rotate3, Rotate4, ResetAll, ResetAll2)

  // Clockwise: a quarter for 0, a half for 1, once round for 2.
  void Rotate1(int click) { rotate(domino1, click); }
  void Rotate2(int click) { rotate(domino2, click); }
  void Rotate3(int click) { rotate(domino3, click); }
  void Rotate4(int click) { rotate(domino4, click); }

  // Back into their row, or their column; they stay turned as they are.
  void ResetAll() {
    layBack(domino1, {-5.5, 2});
    layBack(domino2, {-1, 2});
    layBack(domino3, {3.5, 2});
  }
  void ResetAll2() {
    layBack(domino1, {-5.5, 3.25});
    layBack(domino2, {-5.5, 1});
    layBack(domino3, {-5.5, -1.25});
    layBack(domino4, {-5.5, -3.5});
  }

 private:
  static void rotate(const Ref<DragPiece>& domino, int click) {
    static constexpr float kDegrees[] = {90, 180, 360};
    if (click < 0 || click > 2) return;
    domino->object().turnBy(-kDegrees[click]);
    lively::nod(domino->objectPointer());
  }
  static void layBack(const Ref<DragPiece>& domino, Vec2 place) {
    domino->setHome(domino->object().parent()->toWorld(place));
    domino->goHome();
  }
};
COMPONENT(DomRotateReset)
