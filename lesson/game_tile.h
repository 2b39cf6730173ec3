// The tiles by which menus show their games. Code fills them, or a scene file does:
//
//   <use template="lesson/game-tile" name="Domino"><Button pressed="…"/><GameTile scene="DominoRow" phrase="DominoRow"/></use>
#pragma once
#include "engine/ui/pointer.h"

class GameTile : public Component, public TakesSelection {  // a closed one can be selected, too: somebody may say why it is closed
 public:
  std::string scene, phrase;  // the game that it shows from the start, and its title
  FIELDS(GameTile, scene, phrase)

  // Where it stands among so many: two rows, each in the middle.
  static Vec2 Place(int index, int count);

  void ShowGame(const std::string& title, const std::string& scene);  // the title is a phrase
  void SetTitle(const std::string& title);
  // What one does in the game, and below as many stars as it is hard; 0: without. A game that has no pictures keeps the tile's sign.
  void ShowTask(const List<std::string>& pictures, int stars = 0);
  void Close();        // it can't be played yet
  void Wait();         // nor this one, but its turn will come: friendlier
  void ShineAsNext();  // like the sun, and it breathes: what to play now

 protected:
  void start() override {
    if (!scene.empty()) ShowGame(phrase, scene);
  }
};
