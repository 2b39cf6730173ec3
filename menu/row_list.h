// The rows of a table: copies of a hidden template under a parent that lays them out. Headings come first and stay.
#pragma once
#include "engine/scene/world.h"
#include "engine/ui/label.h"

struct RowList {
  Ref<SceneObject> parent, row;
  int headings = 0;

  void clear() const {
    List<Ref<SceneObject>> children = parent->children();
    for (int i = headings; i < children.count(); ++i) destroy(children[static_cast<std::size_t>(i)]);
  }
  Ref<SceneObject> add() const {
    Ref<SceneObject> made = copy(row, parent);
    made->show();
    return made;
  }
  // Fills the label, or the words on a control, at a path like "Subject/Text".
  static void write(const Ref<SceneObject>& row, std::string_view path, const std::string& text) { row->child(path)->get<Worded>()->text = text; }
};
