// Movements that say why an answer is what it is, for showAnswer(). Notes and beats come with them; many steps run faster, so that what is right can
// still be read before the sign goes. What they draw stays bright at the verdict without being handed to prove(), and goes with the question.
#pragma once
#include <functional>

#include "engine/base/list.h"
#include "engine/ui/shapes.h"

namespace proof {
// Step by step, from 1 to `count`. Row by row: a rectangle grows, and the number beside it, which may swell with each step.
//   co_await proof::steps(4, [this](int row) { board->setTo(6, row), area->text = std::to_string(6 * row); }, area);
// Part for part: one pales here and appears there.
//   co_await proof::steps(taken, [this](int part) { from->cells[part - 1] = Pale, to->cells[part - 1] = Blue; });
Routine steps(int count, std::function<void(int)> each, Ref<SceneObject> number = {});
double beatOf(int steps);  // seconds that each of so many takes, for a loop of one's own

// From stop to stop: whatever can be walked, a sum as well as a clock's hand.
//   co_await proof::walk(List{67, 77, 87, 97, 98}, [this](int sum) { answer->type(sum); });
template <class Stop>
Routine walk(List<Stop> stops, std::type_identity_t<std::function<void(Stop)>> each, Ref<SceneObject> number = {}) {
  co_await steps(
      stops.count(), [&](int i) { each(stops[i - 1]); }, number);
}

// Hops along places, from the first to the last, one hop a beat, and leaves a line through them. It keeps as far above them as it is at the
// first.
//   co_await proof::hopAlong(ladybird, placesOf(stones), [this](int hop) { light(hop); });
Routine hopAlong(Ref<SceneObject> who, List<Vec2> places, std::function<void(int)> landed = {}, double beat = 0.45);

// Place by place, the ones first: the digits of a column light up, `put` writes the missing one, and what is carried climbs over the next
// column, or what is borrowed comes down from it. 34 + 18 = 52:
//   co_await proof::placeByPlace({{{four, eight, two}, 1}, {{three, one, five}}}, [this](int place) { put(place, digit(place)); });
struct Column {
  List<Ref<SceneObject>> digits;  // of both numbers, then the result's
  int carried = 0;                // to the next column; below 0: borrowed from it
};
Routine placeByPlace(List<Column> columns, std::function<void(int)> put);
// What goes from this place (0: the ones) to the next one.
int carriedBySum(int first, int second, int place);
int carriedByDifference(int first, int second, int place);  // -1: one is borrowed
int carriedByProduct(int number, int digit, int place);

// Laid over: a thing, or a pale copy of its looks, glides onto a place and rests there. What fits vanishes in it, what doesn't sticks out.
// `turn` and `scale` change it on the way.
//   Ref<SceneObject> heart = proof::copyOf(shape);
//   co_await proof::layOver(heart, dark->position());
Ref<SceneObject> copyOf(const Ref<SceneObject>& thing);
Routine layOver(Ref<SceneObject> thing, Vec2 place, double turn = 0, double scale = 1);

// The same height: a dashed line runs from the top of one thing to that of the other, or to an axis.
//   proof::level(topOf(bar), axis->position());
Ref<LineVisual> level(Vec2 from, Vec2 to, Colour colour = style::ink);
// What was taken away pales behind a dashed outline.
Ref<ShapeVisual> takenAway(const Rect& place);

// Whether each of several answers was right: a ring or a turning arrow at its upper right corner.
//   for (int i : {0, 1}) proof::mark(boxes[i], answer->value(i) == wanted(i));
Ref<SceneObject> mark(const Ref<SceneObject>& answer, bool right);
// An answer glides aside, or with the opposite way back again, and uncovers what lies below it.
//   co_await proof::slide(boxes);  …  co_await proof::slide(boxes, {-1.25, 0});
Routine slide(List<Ref<SceneObject>> answers, Vec2 way = {1.25, 0}, double time = 2);

// Anything else that is drawn for this question only; over the board, or on a thing with which it moves.
Ref<SceneObject> mark(std::string name, const Ref<SceneObject>& on = {});
Ref<LineVisual> markLine(List<Vec2> points, Colour colour = style::ink, double width = 0.08);
List<Ref<SceneObject>> marks();
void clearMarks(int kept = 0);  // all but the first ones
}  // namespace proof
