// Messages and lines for developers, while something is being looked into.
#pragma once
#include "engine/base/log.h"
#include "engine/scene/world.h"
#include "engine/ui/shapes.h"

// Writes messages to the log and puts short-lived lines into the world. The three Log methods
// differ only in the word they pass to write, and DrawRay turns its direction into an end point
// for DrawLine. No method here asks isDebugBuild, so they do their work in release builds too.
struct D {
#ifdef NDEBUG
  static constexpr bool isDebugBuild = false;
#else
  static constexpr bool isDebugBuild = true;
#endif
  static void Log(const std::string& message, const Ref<SceneObject>& context = {}) { write("", message, context); }
  static void LogWarning(const std::string& message, const Ref<SceneObject>& context = {}) { write("warning: ", message, context); }
  static void LogError(const std::string& message, const Ref<SceneObject>& context = {}) { write("error: ", message, context); }

  // In the world, for so many seconds; 0: one frame.
  static void DrawLine(Vec2 start, Vec2 end, Colour color, double duration = 0) {
    Ref<SceneObject> made = makeObject("DebugLine");
    Ref<LineVisual> line = made->add<LineVisual>();
    line->points.assign({start, end});
    line->width = 0.02f;
    line->colour = color;
    // The end is arranged as soon as the line is made, so callers get nothing back to clear away.
    destroy(made, duration);
  }
  static void DrawRay(Vec2 start, Vec2 dir, Colour color, double duration = 0) { DrawLine(start, start + dir, color, duration); }
  // Throws, unlike the standard assert, which NDEBUG removes.
  static void Assert(bool condition) {
    if (!condition) throw Error("an assertion does not hold");
  }

 private:
  static void write(const char* kind, const std::string& message, const Ref<SceneObject>& context) {
    ::log(kind + message + (context ? " (" + context->path() + ")" : ""));
  }
};
