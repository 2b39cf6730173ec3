/*
 * Opens one SDL device for playing or recording and hands its buffers to a block on SDL's audio
 * thread, and converts whole sounds between sample rates. A failure to open throws nothing: it is
 * logged and id_ stays 0. The destructor closes the device before block_ goes, so the callback
 * never meets a dead object.
 */
#include "engine/platform/audio_device.h"

#include <SDL2/SDL.h>
#include <fcntl.h>
#include <unistd.h>

#include <memory>

#include "engine/base/log.h"

namespace {
// Without a sound card the system's sound library writes a page of complaints to the terminal; one line of ours says it all.
class Hushed {
 public:
  // Redirects the error output of the whole process, so it should live only briefly. The copy made
  // by dup() is what the destructor puts back.
  Hushed() : kept_(dup(STDERR_FILENO)) {
    if (int nowhere = open("/dev/null", O_WRONLY); nowhere >= 0) dup2(nowhere, STDERR_FILENO), close(nowhere);
  }
  ~Hushed() { dup2(kept_, STDERR_FILENO), close(kept_); }

 private:
  int kept_;
};
}  // namespace

AudioDevice::AudioDevice(Kind kind, int rate, Block block) : block_(std::move(block)) {
  SDL_AudioSpec wanted{};
  wanted.freq = rate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 1;
  wanted.samples = 1024;  // 21 ms: an answer to a touch comes in time, and nothing crackles
  wanted.userdata = this;
  wanted.callback = [](void* self, std::uint8_t* bytes, int size) {
    // SDL counts bytes: 4096 of them are 1024 samples.
    static_cast<AudioDevice*>(self)->block_(reinterpret_cast<float*>(bytes), size / static_cast<int>(sizeof(float)));
  };
  auto started = [&] {
    // Ends with the lambda, so the error output is back before the lines below are logged.
    Hushed hushed;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    // With no changes allowed, SDL converts for the hardware itself, and the block gets
    // single-channel floats at the wanted rate.
    id_ = SDL_OpenAudioDevice(nullptr, kind == Microphone, &wanted, nullptr, 0);
    return true;
  };
  if (!started()) {
    log(std::string("no sound: ") + SDL_GetError());
    return;
  }
  if (!id_) log(std::string(kind == Microphone ? "no microphone: " : "no loudspeaker: ") + SDL_GetError());
  // SDL opens devices paused; without this the callback would not be called.
  SDL_PauseAudioDevice(id_, 0);
}

AudioDevice::~AudioDevice() {
  if (id_) SDL_CloseAudioDevice(id_);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

std::vector<float> resampled(const std::vector<float>& samples, int from, int to) {
  std::unique_ptr<SDL_AudioStream, void (*)(SDL_AudioStream*)> stream(SDL_NewAudioStream(AUDIO_F32SYS, 1, from, AUDIO_F32SYS, 1, to), SDL_FreeAudioStream);
  if (!stream) return {};
  SDL_AudioStreamPut(stream.get(), samples.data(), static_cast<int>(samples.size() * sizeof(float)));
  // The stream holds back the last samples for its filter until it is flushed; without this the
  // end of the sound would be missing.
  SDL_AudioStreamFlush(stream.get());
  std::vector<float> out(static_cast<std::size_t>(SDL_AudioStreamAvailable(stream.get())) / sizeof(float));
  SDL_AudioStreamGet(stream.get(), out.data(), static_cast<int>(out.size() * sizeof(float)));
  return out;
}
