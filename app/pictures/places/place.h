// The places in which lessons play: a land with its season, hour, weather and landmarks, all in a few words.
//
//   background="town:autumn:belltower:29"
//
//   land       meadow garden fields forest jungle mountains lake coast quay town desert ice sky sea space
//   indoors    theatre, table, and room with kitchen, workshop, library, laboratory, playroom or studio
//   season     spring summer autumn winter          hour   morning day evening night
//   weather    cloudy rain snow mist rainbow        landmarks   resources/landmarks.txt
//   number     the lesson's own; it moves ridges, trees and clouds: where a tree stands badly, take another one
//
// The land comes first, the others in any order; what is left out is a clear summer day. Everything follows from the words and the time. The
// middle belongs to the board: landmarks and trees stand at the sides, paler than anything there.
#pragma once
#include "app/pictures/places/landmarks.h"
#include "app/pictures/scenery.h"

struct PlaceWords {
  Season season = Season::Summer;
  Hour hour = Hour::Day;
  Weather weather = Weather::Clear;
  std::string_view room = "kitchen";
  int number = 0;
  std::vector<const Landmark*> landmarks;
  std::string_view unknown;  // the first word that means nothing

  explicit PlaceWords(const Sketch& sketch);
  // From 0 to 1, by the number alone.
  double chance(int n) const;
  int choice(int n, int many) const { return static_cast<int>(many * chance(n)); }
  double side(int n) const { return chance(n) < 0.5 ? -1 : 1; }
};

// A line of hills: two waves around a height.
struct Ridge {
  double y, swell, length;
};

class Place : public Scenery {
 public:
  enum Tree { NoTree, Round, Fir, Palm, Cactus };
  static constexpr double kBelow = -2000;  // as far down as the screen goes

  PlaceWords words;
  Light light;
  Pen pen;

  Place(Painter& painter, const Matrix& at, const Sketch& sketch);

  double left() const { return all.min.x - 10; }
  double right() const { return all.max.x + 10; }
  double bottom() const { return all.min.y - 10; }
  double top() const { return all.max.y + 10; }
  bool isWinter() const { return words.season == Season::Winter; }
  // One of a land's colours by season: spring, summer, autumn, winter.
  template <class T>
  const T& ofSeason(const T (&all)[4]) const {
    return all[static_cast<std::size_t>(words.season)];
  }

  // Across the whole screen.
  void band(double from, double to, Fill fill) const { pen.box({left(), std::max(from, bottom())}, {right(), to}, 0, fill); }
  void sky(double horizon) const;  // with its clouds, the sun or the moon, and the weather
  void mist(double y) const;       // only in misty weather
  void snow() const;               // falling, when the weather says so; over all the rest
  void cloud(Vec2 at, double size, double white) const;

  double height(const Ridge& ridge, double x) const;
  void hill(const Ridge& ridge, Colour colour, double down = kBelow) const;  // ends at `down`, where the next one covers it
  // Landmarks and trees; the next ridge is drawn over their feet.
  void furnish(const Ridge& ridge, Tree kind = NoTree, int trees = 0, double size = 1) const;
  void tree(Tree kind, Vec2 foot, double size, double haze = 0.12) const;
  void flowers(const Ridge& ridge) const;                 // in autumn fallen leaves, in winter nothing
  void tufts(const Ridge& ridge, Colour ground) const;    // of grass, hardly darker than the ground
  void ripples(const Ridge& ridge, Colour ground) const;  // in sand, snow and stone
  void water(double top, double bottom, Colour colour) const;

 private:
  void moon(double side) const;
  void sun(double side, double horizon) const;
  template <class F>
  void strew(const Ridge& ridge, F&& draw) const;  // over the ground below a ridge
};

// Registers a land: const Drawing meadow = land<drawMeadow>("meadow").
template <void (*draw)(const Place&), bool outdoors = true>
Drawing land(const std::string& name) {
  return {name, screenSize, [](Painter& p, const Matrix& at, const Sketch& s) {
            Place place(p, at, s);
            draw(place);
            if (outdoors) place.snow();
          }};
}
