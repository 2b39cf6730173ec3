#include "engine/ui/video_player.h"

#include "engine/base/log.h"
#include "engine/base/resources.h"
#include "engine/draw/pictures.h"
#include "engine/platform/process.h"
#include "engine/sound/clip.h"

COMPONENT(VideoPlayer)

namespace {
constexpr int kFramesASecond = 15, kSoundRate = 22050;

// ffmpeg knows many ways to open things. An address from outside may only fetch from the web, and what it fetches may not name files here.
std::vector<std::string> reading(const std::string& address) {
  bool web = address.starts_with("http://") || address.starts_with("https://");
  std::string file = web ? address : resourcePath(address);
  if (file.empty()) return {};
  return {"ffmpeg", "-nostdin", "-loglevel", "error", "-protocol_whitelist", web ? "http,https,tcp,tls,crypto" : "file", "-t", "600", "-i", file};
}
std::vector<std::string> with(std::vector<std::string> command, std::initializer_list<const char*> more) {
  command.insert(command.end(), more.begin(), more.end());
  return command;
}
}  // namespace

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

std::string VideoPlayer::pictureName() const { return joined("film-", static_cast<const void*>(this)); }

void VideoPlayer::play() {
  stop();
  std::vector<std::string> command = reading(address);
  ended_ = command.empty();
  if (ended_) return log(joined("no film at '", address, "'"));
  film_ = std::make_unique<Process>(with(command, {"-an", "-vf", "fps=15,scale=960:-2", "-c:v", "mjpeg", "-q:v", "4", "-fs", "200M", "-f", "image2pipe", "-"}));
  // A film may be silent, which ffmpeg would call an error.
  sound_ = std::make_unique<Process>(with(command, {"-loglevel", "quiet", "-vn", "-ac", "1", "-ar", "22050", "-f", "s16le", "-"}));
  frames_ = {0};
}

void VideoPlayer::stop() {
  film_.reset();
  sound_.reset();
  speaker_.stop();
  shown_ = -1;
  began_ = -1;
  if (screen && screen->picture == pictureName()) screen->picture.clear();
  dropPicture(pictureName());
}

// Each frame is a JPEG file; its end mark stands nowhere else in it.
void VideoPlayer::findFrames() {
  for (std::size_t end; (end = film_->output.find("\xFF\xD9", frames_.back())) != std::string::npos;) frames_.push_back(end + 2);
}

void VideoPlayer::update() {
  if (!film_) return;
  findFrames();
  int count = static_cast<int>(frames_.size()) - 1;
  if (began_ < 0) {  // both are there before either begins
    if (sound_->isRunning() || (count == 0 && film_->isRunning())) return;
    began_ = Time::realNow;
    if (!sound_->output.empty()) speaker_.play(makeSound("film", kSoundRate, samplesFrom16Bit(sound_->output)));
  }
  int due = static_cast<int>((Time::realNow - began_) * kFramesASecond);
  if (due >= count && !film_->isRunning()) {
    stop();
    ended_ = true;
    return;
  }
  due = std::min(due, count - 1);
  if (due == shown_) return;
  shown_ = due;
  auto at = static_cast<std::size_t>(due);
  givePicture(pictureName(), readPicture(std::string_view(film_->output).substr(frames_[at], frames_[at + 1] - frames_[at])));
  if (screen) screen->picture = pictureName(), screen->colour = Colour();
}
