// Names that scene files and code share: tags of objects, layers, and the axes of the keyboard.
#pragma once
#include <string_view>

#include "engine/base/list.h"

// Gives the tags only as a list, with no constant for each as the layers and axes below have, so
// nothing here lets the compiler catch a misspelt tag.
struct SRTags {
  static const List<std::string_view>& All() {
    // Built on the first call and shared from then on. The views point at string literals and stay
    // valid for the whole run. The order follows no rule in the names: Digit_1 is at place 16,
    // Card_Delete at 17 and Digit_2 at 18, so search for the text and do not work out a place from
    // it.
    static const List<std::string_view> all{"Untagged",
                                            "Respawn",
                                            "Finish",
                                            "EditorOnly",
                                            "MainCamera",
                                            "Player",
                                            "GameController",
                                            "Beaker",
                                            "Balls",
                                            "Butterfly",
                                            "Tile",
                                            "CloneItem",
                                            "Pie",
                                            "Text",
                                            "Slot",
                                            "Truck",
                                            "Digit_1",
                                            "Card_Delete",
                                            "Digit_2",
                                            "Digit_3",
                                            "Digit_4",
                                            "Balloon_1st",
                                            "Key",
                                            "Clock",
                                            "Dot_1_LB",
                                            "Dot_1_LT",
                                            "Dot_1_RB",
                                            "Dot_1_RT",
                                            "Dot_2_LB",
                                            "Dot_2_LT",
                                            "Dot_2_RB",
                                            "Dot_2_RT",
                                            "Dot_3_LB",
                                            "Dot_3_LT",
                                            "Dot_3_RB",
                                            "Dot_3_RT",
                                            "Racket_L",
                                            "Ball",
                                            "Racket_R",
                                            "Balloon_5th",
                                            "Balloon_6th",
                                            "Wall",
                                            "Balloon_4th",
                                            "Board",
                                            "Balloon_3rd",
                                            "Balloon_2nd",
                                            "cookie",
                                            "Square",
                                            "Disk",
                                            "Triangle",
                                            "Shape",
                                            "Apple",
                                            "QAnswer",
                                            "Ant",
                                            "AnswerCard",
                                            "Dot",
                                            "Balls2",
                                            "Cover",
                                            "BrimoMiniGameController"};
    return all;
  }
};

struct LayerEntry {
  std::string_view name;
  // The bit of the layer, not its place in All(). The numbers 3, 6 and 7 have no entry, so Grid
  // has number 8 but stands at place 5 of the list.
  int number;
  // Sets the one bit of this layer: UI with number 5 gives 32, and Default gives 1, not 0. Several
  // layers are joined with |, so Cover and PickUp together are 2048 + 4096 = 6144. The result is
  // positive for numbers from 0 to 30.
  int mask() const { return 1 << number; }
};
struct SRLayers {
  static constexpr LayerEntry Default{"Default", 0}, TransparentFX{"TransparentFX", 1}, Ignore_Raycast{"Ignore Raycast", 2}, Water{"Water", 4}, UI{"UI", 5},
      Grid{"Grid", 8}, RowOne{"RowOne", 9}, RowTwo{"RowTwo", 10}, Cover{"Cover", 11}, PickUp{"PickUp", 12};
  static const List<LayerEntry>& All() {
    // Written out by hand, so a new layer has to be added both above and here, or loops over All()
    // miss it.
    static const List<LayerEntry> all{Default, TransparentFX, Ignore_Raycast, Water, UI, Grid, RowOne, RowTwo, Cover, PickUp};
    return all;
  }
};

struct SRInput {
  // Where the text has a space, the constant has an underscore: Mouse_X is "Mouse X". The text is
  // what has to match the scene files.
  static constexpr std::string_view Horizontal = "Horizontal", Vertical = "Vertical", Fire1 = "Fire1", Fire2 = "Fire2", Fire3 = "Fire3", Jump = "Jump",
                                    Mouse_X = "Mouse X", Mouse_Y = "Mouse Y", Mouse_ScrollWheel = "Mouse ScrollWheel", Submit = "Submit", Cancel = "Cancel";
};

// The app has none of these.
struct SRAnimators {};
struct SRAudioMixers {};
struct SRLayerMask {};
