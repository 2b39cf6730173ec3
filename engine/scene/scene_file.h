// Scene files and templates: XML in which lower-case elements are objects and elements named like a class are components.
//
//   <scene name="Numbers-1~10-11">
//     <use template="lesson/frame" quiz="Lesson11"/>           a template file with its parameters; other attributes go to its object
//     <object name="Basket" at="2,1"><Box width="3"/></object>
//     <repeat count="10" in="Balls" columns="5" step="1.4,-1.2"><image name="Ball{i}" picture="soccer-ball"/></repeat>
//   </scene>
//   <template name="NumberPad" takes="press, keys=10"> … {press} … </template>    another one's value may be the default: last={keys}
//
// A template named without a slash lies beside the file that uses it.
// <component class="{kind}"/> is a component whose class a template's user chooses.
// <image picture=""> is short for an object with an Image. {i} counts from 1 in a repeat, whose cells lie around its place; {i*2-1} works.
// A path with a leading / counts from the file it stands in, then from the file that uses it.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/scene_object.h"

// Whole trees with all fields set; no hook has run. Every mistake raises an Error with file, line and reason.
std::unique_ptr<SceneObject> loadScene(std::string_view name);
std::unique_ptr<SceneObject> loadTemplate(std::string_view path);  // "lesson/frame"

std::vector<std::string> sceneNames();  // all that can be loaded, sorted
