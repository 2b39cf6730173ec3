// Hundreds of small things of one kind that walk about, drawn by one component.
//
//   <object name="Ants"><Crowd pictures="ant, ant-red" size="0.45"/></object>
//   ants->assemble(960);  ants->put(i, place);  ants->send(i, door, 2.5);
//   int i = ants->add(place);
#pragma once
#include "engine/scene/visual.h"

class Crowd : public Visual {
 public:
  List<std::string> pictures;  // how one may look
  double size = 0.5;
  List<float> sizes;   // of each picture beside that, where they differ
  bool alive = false;  // they look to where they go, and sway as long as they are there
  FIELDS(Crowd, pictures, size, sizes, alive)

  void assemble(int count) { all_.assign(static_cast<std::size_t>(count), {}); }
  int count() const { return all_.count(); }
  int add(Vec2 place, int look = 0) {
    all_.push_back({place, place, 0, 0, look, true, false, Time::now});
    return count() - 1;
  }
  void put(int i, Vec2 place) { all_[i] = {place, place, 0, 0, 0, true, false}; }
  void send(int i, Vec2 to, double seconds, bool staysThere = false);  // else it is gone when it arrives
  void look(int i, int which) { all_[i].look = which; }
  int lookOf(int i) const { return all_[i].look; }
  Vec2 at(int i) const;
  double sizeOf(int i) const { return size * (all_[i].look < sizes.count() ? sizes[all_[i].look] : 1); }
  bool stays(int i) const { return all_[i].shown && (all_[i].stays || all_[i].seconds == 0); }  // isn't on its way home, or there
  bool isThere(int i) const { return all_[i].shown && (all_[i].stays || all_[i].seconds == 0 || Time::now < all_[i].begun + all_[i].seconds); }

  Rect bounds() const override;  // of those that are there
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  struct One {
    Vec2 from, to;
    double begun = 0, seconds = 0;
    int look = 0;
    bool shown = false, stays = false;
    double born = 0;
  };
  double swayOf(int i) const;  // degrees
  List<One> all_;
};
