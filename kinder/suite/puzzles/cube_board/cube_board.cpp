// The cubes of the board of patterns: they lie in piles, and one in a slot is seen from above.
#include "engine/ui/image.h"
#include "kinder/pieces/tiles.h"

class CubeTile : public RodTile {
 public:
  std::string cubetile, cubeblock;  // its pictures in a slot and beside the board
  FIELDS(CubeTile, cubetile, cubeblock)

 protected:
  void update() override {
    if (!place)
      get<Image>()->picture = cubeblock;
    else if (distance(position(), place->position()) < 0.01)  // not before it has arrived
      get<Image>()->picture = cubetile;
  }
};
COMPONENT(CubeTile)
