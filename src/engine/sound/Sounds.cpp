#include "engine/sound/Sounds.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"

namespace engine {
namespace {

// Longer sounds are music. One piece takes as much memory as all effects together.
constexpr double kTuneSeconds = 10;
constexpr size_t kLatest = 1000;
constexpr int kFramesAtOnce = 512;

}  // namespace

// The audio device. It asks the mixer for more on a thread of its own.
class Sounds::Device {
 public:
  explicit Device(Mixer& mixer) {
    SDL_AudioSpec wanted{};
    wanted.freq = SoundClip::kRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = kFramesAtOnce;
    wanted.userdata = &mixer;
    wanted.callback = [](void* mixer, Uint8* bytes, int count) {
      std::fill_n(bytes, count, Uint8{0});
      const int frames = count / static_cast<int>(2 * sizeof(float));
      static_cast<Mixer*>(mixer)->Advance(frames, reinterpret_cast<float*>(bytes));
    };
    // Without a sound card ALSA's library prints many errors, but a sound server may still work.
    if (!std::filesystem::exists("/dev/snd/controlC0")) SDL_SetHint(SDL_HINT_AUDIODRIVER, "pulseaudio");
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    id_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (Opened()) SDL_PauseAudioDevice(id_, 0);
  }
  Device(const Device&) = delete;
  Device& operator=(const Device&) = delete;
  ~Device() {
    if (id_ != 0) SDL_CloseAudioDevice(id_);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  bool Opened() const { return id_ != 0; }

 private:
  SDL_AudioDeviceID id_ = 0;
};

// Create the log first, because the decoding threads use it to the end.
Sounds::Sounds() {
  Log::Instance();
}
Sounds::~Sounds() = default;

void Sounds::OpenDevice() {
  device_ = std::make_unique<Device>(mixer_);
  deviceMissing_ = !device_->Opened();
  if (!deviceMissing_) return;
  Log::Warning(std::string("Can't open a sound device: ") + SDL_GetError());
  device_ = nullptr;
}

std::shared_ptr<const SoundClip> Sounds::Find(std::string_view name) {
  const auto known = clips_.find(name);
  if (known != clips_.end()) return known->second;
  // Free music that is not playing. It is read again when it is needed.
  std::erase_if(clips_, [](const auto& entry) {
    return entry.second && entry.second.use_count() == 1 && entry.second->Seconds() > kTuneSeconds;
  });
  return clips_.emplace(name, Read("sounds/" + std::string(name) + ".ogg")).first->second;
}

std::shared_ptr<const SoundClip> Sounds::Read(const std::string& file) const {
  try {
    return std::make_shared<SoundClip>(Files::Instance().Content().Full(file), device_ == nullptr);
  } catch (const std::exception& error) {
    Log::Warning("The sound " + file + " can't be played: " + error.what());
    return nullptr;
  }
}

Sounds::Id Sounds::Play(std::string_view name, const SoundParams& params) {
  return Begin(name, Find(name), params);
}

Sounds::Id Sounds::PlayFile(const std::string& file, const SoundParams& params) {
  return Begin(file, files_.emplace_back(Read(file)), params);
}

Sounds::Id Sounds::Begin(std::string_view name, std::shared_ptr<const SoundClip> clip, const SoundParams& params) {
  ++last_;
  const double now = Clock::Instance().RealTime();
  const bool doubles = std::any_of(latest_.begin(), latest_.end(), [&](const Played& one) {
    return one.at == now && one.name == name && one.params.pitch == params.pitch && Playing(one.id);
  });
  if (doubles && !params.loop) return last_;
  latest_.push_back({last_, std::string(name), params, now});
  if (latest_.size() > kLatest) latest_.pop_front();
  if (clip) mixer_.Play(last_, std::move(clip), params);
  return last_;
}

double Sounds::Length(std::string_view name) {
  const auto clip = Find(name);
  return clip ? clip->Seconds() : 0;
}

void Sounds::Step(double seconds) {
  constexpr double kPause = 1;  // a longer step was a pause, in which sounds stood still
  std::erase_if(files_, [](const auto& file) { return file.use_count() <= 1; });
  if (device_) return;
  frames_ += std::min(seconds, kPause) * SoundClip::kRate;
  const double whole = std::floor(frames_);
  mixer_.Advance(static_cast<int>(whole), nullptr);
  frames_ -= whole;
}

}  // namespace engine
