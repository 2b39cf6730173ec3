#include "engine/ui/layout.h"

#include "engine/ui/element.h"

COMPONENT(Grid)
COMPONENT(Row)

std::vector<Layout::Cell> Layout::cells() const {
  std::vector<Cell> all;
  for (const Ref<SceneObject>& child : object().children()) {
    if (!child->shownItself()) continue;
    Vec2 size = child->fullSize();
    if (size == Vec2())
      if (Ref<Element> element = child->get<Element>()) size = element->drawnSize();
    all.push_back({child.get(), size * child->scale, {}});
  }
  return all;
}

std::size_t Layout::sum(const std::vector<Cell>& cells) const {
  std::size_t total = cells.size();
  auto add = [&](auto value) { total = total * 31 + std::hash<decltype(value)>()(value); };
  Vec2 own = object().fullSize();
  for (float f : {own.x, own.y, spacing.x, spacing.y, border}) add(f);
  for (const Cell& c : cells) add(c.object), add(c.size.x), add(c.size.y);
  return total;
}

void Layout::layOutIfChanged() {
  if (sum(cells()) != seen_) layOut();
}

void Layout::layOut() {
  std::vector<Cell> all = cells();
  Vec2 taken = arrange(all) + Vec2(2, 2) * border;
  if (grow) {
    Vec2 stretched = object().fullSize() - object().size;
    if (object().stretch.x == 0) object().size.x = taken.x;
    object().size.y = taken.y - stretched.y;
  }
  Rect box = object().fullSize() == Vec2() ? Rect::around({}, taken) : object().rect();
  for (Cell& c : all) {
    Vec2 middle = Vec2(box.min.x, box.max.y) + Vec2(border + c.at.x, -border - c.at.y);
    Vec2 at = middle + (c.object->pivot - Vec2(0.5, 0.5)) * c.size;
    c.object->at += at - c.object->localMatrix().at;
  }
  seen_ = sum(cells());
}

Vec2 Grid::arrange(std::vector<Cell>& cells) {
  int count = static_cast<int>(cells.size()), across = columns;
  Vec2 step = cell + spacing;
  if (across <= 0) across = std::max(1, static_cast<int>((object().fullSize().x - 2 * border + spacing.x + 0.01) / step.x));
  for (int i = 0; i < count; ++i) {
    Cell& c = cells[static_cast<std::size_t>(i)];
    c.at = cell / 2 + step * Vec2(i % across, i / across);
    if (resize) c.object->size = cell, c.size = cell * c.object->scale;
  }
  int wide = std::min(count, across), high = (count + across - 1) / across;
  return count ? step * Vec2(wide, high) - spacing : Vec2();
}

Vec2 Row::arrange(std::vector<Cell>& cells) {
  // Along the row x counts, in a column y.
  auto along = [this](Vec2& v) -> float& { return down ? v.y : v.x; };
  auto aside = [this](Vec2& v) -> float& { return down ? v.x : v.y; };
  Vec2 taken, room = object().fullSize() - Vec2(2, 2) * border;
  for (Cell& c : cells) {
    if (&c != &cells.front()) along(taken) += along(spacing);
    along(c.at) = along(taken) + along(c.size) / 2;
    along(taken) += along(c.size);
    aside(taken) = std::max(aside(taken), aside(c.size));
  }
  bool free = object().fullSize() == Vec2();
  for (Cell& c : cells) {
    aside(c.at) = free || aside(room) <= 0 ? aside(taken) / 2 : aside(room) / 2;
    if (centred && !free && !grow) along(c.at) += (along(room) - along(taken)) / 2;
  }
  return taken;
}
