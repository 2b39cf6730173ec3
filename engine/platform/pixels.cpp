/*
 * Turns PNG or JPEG bytes into plain RGBA rows and back again, by way of SDL surfaces that free
 * themselves. Reading decodes the file, checks its size, converts it to one layout and copies it
 * row by row. Writing wraps the caller's pixels without a copy and lets SDL_image write into a
 * string that grows. What fails on either way leaves as an Error.
 */
#include "engine/platform/pixels.h"

#include <SDL2/SDL_image.h>

#include "engine/base/error.h"

namespace {
constexpr int kLargest = 8192;  // pixels each way; a file may claim anything

struct Free {
  void operator()(SDL_Surface* s) const { SDL_FreeSurface(s); }
};
using Surface = std::unique_ptr<SDL_Surface, Free>;
}  // namespace

Pixels readPicture(std::string_view file) {
  SDL_RWops* in = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
  if (!in) throw Error("an empty picture file");
  // Only these two: the library would try a dozen other readers on what comes from outside.
  Surface read(IMG_isPNG(in) ? IMG_LoadPNG_RW(in) : IMG_isJPG(in) ? IMG_LoadJPG_RW(in) : nullptr);
  // The loaders leave the stream open, so it is closed here, before the result is judged, and a
  // failed read closes it too.
  SDL_RWclose(in);
  if (!read) throw Error("no PNG or JPEG picture");
  if (read->w > kLargest || read->h > kLargest) throw Error("a picture of ", read->w, " by ", read->h, " pixels is too large");
  Surface plain(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!plain) throw Error("cannot convert a picture: ", SDL_GetError());
  Pixels out{plain->w, plain->h, {}};
  out.bytes.reserve(static_cast<std::size_t>(out.width) * static_cast<std::size_t>(out.height) * 4);
  // A surface may pad its rows, so `pitch` can be more than width * 4. Copying row by row leaves
  // the padding out.
  for (int y = 0; y < out.height; ++y) {
    auto* row = static_cast<const std::uint8_t*>(plain->pixels) + y * plain->pitch;
    out.bytes.insert(out.bytes.end(), row, row + out.width * 4);
  }
  return out;
}

std::string pngFile(const Pixels& p) {
  Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(p.bytes.data()), p.width, p.height, 32, p.width * 4, SDL_PIXELFORMAT_RGBA32));
  std::string file;
  // SDL writes to memory of a fixed size only.
  SDL_RWops* out = SDL_AllocRW();
  if (!surface || !out) throw Error("cannot write a picture: ", SDL_GetError());
  out->type = SDL_RWOPS_UNKNOWN;
  out->hidden.unknown.data1 = &file;
  out->size = [](SDL_RWops* to) { return static_cast<Sint64>(static_cast<std::string*>(to->hidden.unknown.data1)->size()); };
  out->seek = [](SDL_RWops*, Sint64, int) { return Sint64{-1}; };
  out->read = [](SDL_RWops*, void*, std::size_t, std::size_t) { return std::size_t{0}; };
  // SDL counts items here, not bytes: fewer than `count` would mean a failed write.
  out->write = [](SDL_RWops* to, const void* data, std::size_t size, std::size_t count) {
    static_cast<std::string*>(to->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
    return count;
  };
  out->close = [](SDL_RWops* to) {
    SDL_FreeRW(to);
    return 0;
  };
  // The 1 hands `out` over: the call closes it, and the close function above frees it.
  if (IMG_SavePNG_RW(surface.get(), out, 1) != 0) throw Error("cannot write a picture: ", SDL_GetError());
  return file;
}
