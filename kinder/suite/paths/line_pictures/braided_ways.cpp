// Braided ways: three lines change places twice on their way down, and an animal that is touched follows its own. Nothing is judged.
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "kinder/pieces/free_board.h"
#include "lesson/pieces/lively.h"

class Mline : public Asks<int, FreeBoard> {  // the column of the first line
 public:
  List<Ref<LineVisual>> lines;
  List<Ref<Transform>> row1, row2, row3, row4;  // three places each, from the left
  List<Ref<Image>> animals, treats;             // on top of each line and at its end
  FIELDS(Mline, lines, row1, row2, row3, row4, animals, treats)
  ACTIONS(Mline, Walk)

  void Walk(int line) {
    const Corners& way = lines[line]->points;
    if (distance(animals[line]->position(), way.front()) > 0.01) return;  // on its way, or there
    lively::note(line * 2);
    move(animals[line]).along({way.begin(), way.end()}).speed(5).ease(Ease::Linear).then([this, line] {
      lively::hop(animals[line]);
      lively::puff(treats[line]->position());
      lively::note(line * 2 + 7);
    });
  }

 protected:
  int draw(Random& random) const override { return random.between(0, 1); }

  // A line keeps to its column, goes one to the right, down, one to the right, and down; after the last column comes the first.
  void buildStage() override {
    for (int line = 0; line < lines.count(); ++line) {
      int a = (question + line) % 3, b = (a + 1) % 3, c = (b + 1) % 3;
      lines[line]->points.clear();
      for (const auto& point : {row1[a], row2[a], row2[b], row3[b], row3[c], row4[c]}) lines[line]->points.push_back(point->position());
      animals[line]->moveTo(row1[a]);
      treats[line]->moveTo(row4[c]);
    }
  }
};
COMPONENT(Mline)
