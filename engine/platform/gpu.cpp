/*
 * Draws batches of textured triangles and smooth lines with OpenGL ES 3, into the window or a
 * texture of its own, with masks as further targets. Images lie in the layers of one array
 * texture, the pages, or in textures made by newTexture(). draw() keeps a copy of its input and
 * returns at once when nothing has changed; whatever changes the pixels behind that input must
 * call drawAnew(). A GL context has to be current throughout, and resize() comes before the first
 * draw(), as it gives the targets their size.
 */
#include "engine/platform/gpu.h"

#include <GLES3/gl3.h>

#include <cstring>

#include "engine/base/error.h"

namespace {
// The last level has a sixteenth of the page's width and height.
constexpr int kLevels = 5;  // a page and its halves

// Places are in pixels with y downwards; size.z flips them for the window. Pages from 4194304 up
// mark a line and pack its half length in quarters and its half width in eighths of a pixel:
// 4194304 + 40 * 512 + 12 gives a bar of (10, 1.5). Floats hold whole numbers exactly up to
// 16777216, so nothing is lost on the way. For lines, spot is the offset from the middle in
// eighths of a pixel, stored with 32768 added.
const char* kVertexShader = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 spot;
layout(location = 2) in vec4 tint;
layout(location = 3) in float page;
uniform highp vec3 size;  // in pixels; z: 1, or -1 where the rows begin below
out vec3 at;
out vec4 colour;
flat out vec2 bar;
void main() {
  at = vec3(spot, page);
  bar = vec2(-1.0);
  if (page >= 4194304.0) {  // a line: see Vertex::bar
    float halves = page - 4194304.0, along = floor(halves / 512.0);
    bar = vec2(along / 4.0, (halves - along * 512.0) / 8.0);
    at = vec3((spot * 65535.0 - 32768.0) / 8.0, 0.0);
  }
  colour = tint;
  gl_Position = vec4((place / size.xy * 2.0 - 1.0) * vec2(1.0, size.z), 0.0, 1.0);
})";

// A line is the distance to a stretch with round ends, fading over one pixel: with a half width of
// 1.5, a distance of 1 is fully covered, 1.5 half and 2 not at all. Textures are read with a bias
// of -0.5, which prefers the sharper level. A mask is looked up by pixel, so the row is turned
// round when drawing on the window. Colours carry their alpha multiplied in, which is why the mask
// scales all four parts.
const char* kFragmentShader = R"(
precision highp float;
precision highp sampler2DArray;
uniform sampler2DArray pages;
uniform sampler2D mask;
uniform highp vec3 size;
in vec3 at;
in vec4 colour;
flat in vec2 bar;
out vec4 result;
void main() {
  if (bar.y >= 0.0)
    result = colour * clamp(bar.y + 0.5 - length(vec2(max(abs(at.x) - bar.x, 0.0), at.y)), 0.0, 1.0);
  else
    result = texture(pages, at, -0.5) * colour;
#ifdef MASKED
  result *= texelFetch(mask, ivec2(gl_FragCoord.x, size.z < 0.0 ? size.y - gl_FragCoord.y : gl_FragCoord.y), 0).r;
#endif
#ifdef MASK
  result = vec4(result.a);
#endif
})";

GLuint compile(GLenum kind, const std::string& text) {
  GLuint shader = glCreateShader(kind);
  const char* source = text.c_str();
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  GLint done = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
  if (!done) {
    char why[1000] = "";
    glGetShaderInfoLog(shader, sizeof why, nullptr, why);
    // The driver's own message goes into the error, cut to fit the buffer.
    throw Error("shader: ", why);
  }
  return shader;
}

struct Program {
  GLuint id = 0;
  GLint size = 0;

  explicit Program(const std::string& switches) {
    // The version has to be the first line of a shader, so it is put before the switches and is
    // missing in the text above.
    GLuint vertex = compile(GL_VERTEX_SHADER, kVertexShader), fragment = compile(GL_FRAGMENT_SHADER, "#version 300 es\n" + switches + kFragmentShader);
    id = glCreateProgram();
    glAttachShader(id, vertex);
    glAttachShader(id, fragment);
    glLinkProgram(id);
    // A shader that is attached is only marked here, and goes when the program is deleted.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    size = glGetUniformLocation(id, "size");
    glUseProgram(id);
    // The units are fixed once for each program: draw() binds the pages or a single texture to 0
    // and the mask to 1.
    glUniform1i(glGetUniformLocation(id, "pages"), 0);
    glUniform1i(glGetUniformLocation(id, "mask"), 1);
  }
  ~Program() { glDeleteProgram(id); }
};

// A texture that can be drawn into; without one, the window itself.
struct Target {
  GLuint texture = 0, frame = 0;
  // Frame 0 is the window's own framebuffer, and the destructor leaves it alone.
  Target() = default;
  Target(GLenum format, int width, int height) {
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, format, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
  }
  // The source is left with zeros, so its destructor deletes nothing. The vector of targets needs
  // this when it grows.
  Target(Target&& o) noexcept : texture(std::exchange(o.texture, 0)), frame(std::exchange(o.frame, 0)) {}
  ~Target() {
    if (frame) glDeleteFramebuffers(1, &frame);
    if (texture) glDeleteTextures(1, &texture);
  }
};

// Leaves the new texture bound, which makeRoom() and newTexture() count on when they fill it.
GLuint newArray(int width, int height, int layers, int levels) {
  GLuint texture = 0;
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, levels, GL_RGBA8, width, height, layers);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return texture;
}
// Each pixel becomes the mean of four; in place, for what is written has been read.
void halve(std::vector<std::uint8_t>& colours, int width, int height) {
  // Writing never overtakes reading, since four pixels are read for each one written. The added 2
  // rounds: 0, 0, 1 and 1 give 1. An odd last row or column is left out.
  std::uint8_t* to = colours.data();
  std::ptrdiff_t row = width * 4;
  for (int y = 0; y + 1 < height; y += 2) {
    const std::uint8_t* from = colours.data() + y * row;
    for (int x = 0; x + 1 < width; x += 2, from += 8)
      for (int i = 0; i < 4; ++i) *to++ = static_cast<std::uint8_t>((from[i] + from[i + 4] + from[i + row] + from[i + row + 4] + 2) / 4);
  }
}
}  // namespace

// Holds all GL objects and the input of the last drawing. The targets and programs delete
// themselves; the destructor below takes care of the rest.
struct Gpu::Parts {
  const bool onWindow;
  int width = 0, height = 0;
  std::vector<Target> targets;           // the picture, then the masks by depth
  std::unique_ptr<Program> programs[4];  // made when first needed
  GLuint pages = 0, copier = 0, array = 0, vertices = 0, indices = 0;
  // Pages handed out, and layers that the array texture has.
  int used = 0, room = 0;

  // What the picture was drawn from; empty once a page or the size has changed.
  std::vector<Vertex> lastVertices;
  std::vector<std::uint32_t> lastIndices;
  std::vector<Batch> lastBatches;
  Colour lastBackground;
  bool news = false;

  // Sets up what stays the same for all drawing. The vertex array remembers the attributes and the
  // index buffer, so draw() need not name them again.
  explicit Parts(bool drawsOnWindow) : onWindow(drawsOnWindow) {
    glGenFramebuffers(1, &copier);
    glGenVertexArrays(1, &array);
    glBindVertexArray(array);
    glGenBuffers(1, &vertices);
    glGenBuffers(1, &indices);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
    for (GLuint i = 0; i < 4; ++i) glEnableVertexAttribArray(i);
    auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_UNSIGNED_SHORT, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, colour)));
    // Reaches the shader as a float with the same value, not scaled to 0 to 1.
    glVertexAttribPointer(3, 1, GL_UNSIGNED_INT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, page)));
    glEnable(GL_BLEND);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  }
  ~Parts() {
    glDeleteTextures(1, &pages);
    glDeleteFramebuffers(1, &copier);
    glDeleteBuffers(1, &vertices);
    glDeleteBuffers(1, &indices);
    glDeleteVertexArrays(1, &array);
  }

  // Textures cannot grow: more room is a new one, with all copied over.
  void makeRoom(int count) {
    // The new array is now bound and receives the copies, while the old one is read through the
    // copier's framebuffer. At the first call the old one is 0 and no page is in use, so nothing
    // is copied and deleting it does nothing.
    GLuint old = std::exchange(pages, newArray(kPage, kPage, count, kLevels));
    room = count;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, copier);
    for (int page = 0; page < used; ++page)
      for (int level = 0; level < kLevels; ++level) {
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, old, level, page);
        glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, page, 0, 0, kPage >> level, kPage >> level);
      }
    glDeleteTextures(1, &old);
  }
  const Program& program(bool masked, bool mask) {
    // Four variants: 0 plain, 1 masked, 2 drawing a mask, 3 drawing a mask that is itself masked.
    std::unique_ptr<Program>& p = programs[masked + 2 * mask];
    if (!p) p = std::make_unique<Program>(std::string(masked ? "#define MASKED\n" : "") + (mask ? "#define MASK\n" : ""));
    return *p;
  }
  // Makes the targets up to this depth when they are first asked for, all as large as the picture,
  // since masks are looked up by the same pixel. The reference holds only until a deeper target is
  // asked for, because the vector may move.
  Target& target(int depth) {
    if (targets.empty() && onWindow) targets.emplace_back();
    while (static_cast<int>(targets.size()) <= depth) targets.emplace_back(targets.empty() ? GL_RGBA8 : GL_R8, width, height);
    return targets[static_cast<std::size_t>(depth)];
  }
};

Gpu::Gpu(bool onWindow) : parts_(std::make_unique<Parts>(onWindow)) {}
Gpu::~Gpu() = default;

Vec2 Gpu::size() const { return Vec2(parts_->width, parts_->height); }

bool Gpu::isSlow() const {
  static const std::string name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  // Mesa's renderers that draw on the processor.
  return name.find("llvmpipe") != name.npos || name.find("softpipe") != name.npos;
}

// True once after each drawing that really took place, so that a caller knows whether there is
// something to show.
bool Gpu::takeNews() { return std::exchange(parts_->news, false); }
// draw() skips its work only for a list of batches that is not empty, so clearing the kept list is
// enough.
void Gpu::drawAnew() { parts_->lastBatches.clear(); }

void Gpu::resize(int width, int height) {
  drawAnew();
  // A texture of no width or height cannot be made, so a size of 0 becomes 1.
  parts_->width = std::clamp(width, 1, 8192);
  parts_->height = std::clamp(height, 1, 8192);
  // Masks of the old size go too, and are made again when a batch needs them.
  parts_->targets.clear();
  parts_->target(0);
}

int Gpu::newPage() {
  Parts& p = *parts_;
  // Room grows by four: pages 0 to 3 share the first array, and asking for the fifth makes one of
  // eight and copies four.
  if (p.used == p.room) p.makeRoom(p.room + 4);
  return p.used++;
}

void Gpu::writePage(int page, int x, int y, int width, int height, const std::uint8_t* colours, bool small) {
  drawAnew();
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D_ARRAY, parts_->pages);
  auto write = [&](int level, const std::uint8_t* bytes) {
    // With `small`, place and size should be multiples of 16 to fall on whole pixels in each
    // level: x 48 and width 32 become 3 and 2 in the last.
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, x >> level, y >> level, page, width >> level, height >> level, 1, GL_RGBA, GL_UNSIGNED_BYTE, bytes);
  };
  write(0, colours);
  // The smaller levels then keep what they held.
  if (!small) return;
  // The card would make the smaller copies of all pages at once, and slowly.
  std::vector<std::uint8_t> half(colours, colours + static_cast<std::ptrdiff_t>(width) * height * 4);
  // Each level is made from the one before, whose size is the width and height shifted by one
  // less.
  for (int level = 1; level < kLevels; ++level) {
    halve(half, width >> (level - 1), height >> (level - 1));
    write(level, half.data());
  }
}

int Gpu::newTexture(int width, int height, const std::uint8_t* colours) {
  glActiveTexture(GL_TEXTURE0);
  // Halves until the longer side would be 16 or less: 100 by 40 gets three levels, 100, 50 and 25
  // wide.
  int levels = 1;
  while (std::max(width, height) >> levels > 16) ++levels;
  GLuint texture = newArray(width, height, 1, levels);
  glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, 0, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE, colours);
  glGenerateMipmap(GL_TEXTURE_2D_ARRAY);
  // The GL name itself is the number that goes into Batch::texture, where 0 stands for the pages.
  return static_cast<int>(texture);
}
void Gpu::dropTexture(int texture) {
  drawAnew();  // its number may be given again
  auto id = static_cast<GLuint>(texture);
  glDeleteTextures(1, &id);
}

void Gpu::draw(const std::vector<Vertex>& vertices, const std::vector<std::uint32_t>& indices, const std::vector<Batch>& batches, Colour background) {
  Parts& p = *parts_;
  // Compares bytes, which is quick; the sizes must be equal first, or memcmp would read past the
  // shorter one.
  auto same = [](const auto& a, const auto& b) { return a.size() == b.size() && std::memcmp(a.data(), b.data(), a.size() * sizeof a[0]) == 0; };
  if (!batches.empty() && batches == p.lastBatches && background == p.lastBackground && same(vertices, p.lastVertices) && same(indices, p.lastIndices)) return;
  p.lastVertices = vertices, p.lastIndices = indices, p.lastBatches = batches, p.lastBackground = background;
  p.news = true;
  // Clearing heeds the scissor, and the clip of the last batch may still be set.
  glDisable(GL_SCISSOR_TEST);
  glBindFramebuffer(GL_FRAMEBUFFER, p.target(0).frame);
  glViewport(0, 0, p.width, p.height);
  glClearColor(background.r, background.g, background.b, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  if (batches.empty()) return;

  glBindVertexArray(p.array);
  // Unlike the index buffer, this binding is not part of the vertex array and has to be made again
  // before filling it.
  glBindBuffer(GL_ARRAY_BUFFER, p.vertices);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)), vertices.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(std::uint32_t)), indices.data(), GL_STREAM_DRAW);
  for (const Batch& b : batches) {
    glBindFramebuffer(GL_FRAMEBUFFER, p.target(b.target).frame);
    // Comes before the check of the count, so a batch without triangles can still empty a mask.
    if (b.fresh) {
      glDisable(GL_SCISSOR_TEST);
      glClearColor(0, 0, 0, 0);
      glClear(GL_COLOR_BUFFER_BIT);
    }
    if (!b.count) continue;
    const bool turned = p.onWindow && b.target == 0;  // our rows start at the top, the window's at the bottom
    glEnable(GL_SCISSOR_TEST);
    // Counted from below for the window: in a height of 600, a clip at 10 that is 50 high begins
    // at 540.
    glScissor(b.clip[0], turned ? p.height - b.clip[1] - b.clip[3] : b.clip[1], b.clip[2], b.clip[3]);
    // Colours have their alpha multiplied in, hence GL_ONE. Erasing adds nothing and only weakens
    // what is there by the alpha drawn.
    glBlendFunc(b.erase ? GL_ZERO : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    const Program& program = p.program(b.mask, b.target);
    glUseProgram(program.id);
    glUniform3f(program.size, static_cast<float>(p.width), static_cast<float>(p.height), turned ? -1 : 1);
    // The mask must have been drawn by earlier batches and must not be the target itself, as GL
    // leaves reading from the texture being drawn into undefined.
    if (b.mask) {
      glActiveTexture(GL_TEXTURE1);
      glBindTexture(GL_TEXTURE_2D, p.target(b.mask).texture);
    }
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, b.texture ? static_cast<GLuint>(b.texture) : p.pages);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(b.count), GL_UNSIGNED_INT, reinterpret_cast<const void*>(b.first * sizeof(std::uint32_t)));
  }
}

void Gpu::finish() { glFinish(); }

std::vector<std::uint8_t> Gpu::read() const {
  std::vector<std::uint8_t> bytes(static_cast<std::size_t>(parts_->width) * static_cast<std::size_t>(parts_->height) * 4);
  // Rows come as the target keeps them: the top one first from a texture, the bottom one first
  // from the window.
  glBindFramebuffer(GL_READ_FRAMEBUFFER, parts_->target(0).frame);
  glReadPixels(0, 0, parts_->width, parts_->height, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
  // Erasing lowers the alpha of the picture; the result is given out as opaque.
  for (std::size_t i = 3; i < bytes.size(); i += 4) bytes[i] = 255;
  return bytes;
}
