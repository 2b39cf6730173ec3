// Charts for grown-ups: bars that lie like number rods, and lines over an axis.
#pragma once
#include "engine/ui/element.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"

// Groups of bars, one for each category, with the group's name on the left and the value at the end.
class BarChart : public Element, public TakesPresses {
 public:
  List<std::string> categories;  // "Student", "Average": a bar for each in every group
  List<std::string> captions;    // phrases that the legend shows for them; without, there is no legend
  List<Colour> colours{style::numbers, style::sun, style::adding};
  Event barClicked;  // hands on the group's name
  FIELDS(BarChart, categories, captions, colours, barClicked)
  BarChart() { touchable = true; }

  void addGroup(const std::string& name);
  void removeGroups();
  // The bar grows or shrinks there from where it is. An unknown group or category changes nothing.
  void slide(const std::string& category, const std::string& group, double value, double seconds = 0.7);
  double value(const std::string& category, const std::string& group) const;  // where the bar goes; 0 for none
  float neededHeight() const;                                                 // so that the numbers at the bars keep apart

  // Between the two nothing of the changes is seen.
  void startBatch() { drawn_ = now_, batch_ = true; }
  void endBatch() { batch_ = false; }

  void onClick(PointerEvent& e) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Rect naturalBounds() const override { return aroundPivot({1000, 600}); }

 private:
  struct Bar {
    bool set = false;
    double from = 0, to = 0, start = 0, seconds = 0;
    double at(double now) const;
  };
  struct Group {
    std::string name;
    List<Bar> bars;  // in the order of the categories
  };
  List<Group> now_, drawn_;  // `drawn_` while a batch is under way
  bool batch_ = false;
  const List<Group>& seen() const { return batch_ ? drawn_ : now_; }
  double rowHeight() const;
  double legend() const { return captions.empty() ? 0 : 64; }
  Colour colourOf(std::size_t category) const { return colours.empty() ? style::numbers : colours[category % colours.size()]; }
};

// Points joined by lines; the view says which stretch of both axes is shown.
class LineChart : public Element {
 public:
  float viewOrigin = 0, viewSize = 0;                                       // of the horizontal axis; size 0: all points
  float viewHeight = 0;                                                     // of the vertical axis from 0 up; 0: up to the highest point
  bool wholeMarks = false;                                                  // what is counted has no halves
  List<Colour> colours{style::numbers, style::adding, style::multiplying};  // of the categories, as they come
  FIELDS(LineChart, viewOrigin, viewSize, viewHeight, wholeMarks, colours)

  void clear(const std::string& category);
  void addPoint(const std::string& category, double x, double y);
  const List<Vec2>& points(const std::string& category) const;

  void startBatch() { drawn_ = now_, batch_ = true; }
  void endBatch() { batch_ = false; }

  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Rect naturalBounds() const override { return aroundPivot({1000, 600}); }

 private:
  struct Line {
    std::string category;
    List<Vec2> points;
  };
  List<Line> now_, drawn_;
  bool batch_ = false;
  Line& line(const std::string& category);
};

// A round distance between marks so that at most `most` of them reach the value: 1, 2, 5, 10, 20 …
double chartStep(double value, int most);
