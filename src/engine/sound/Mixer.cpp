#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>

#include "engine/base/values/Geometry.h"

namespace engine {
namespace {

constexpr float kLowestPitch = 0.1f;

float FadeStep(double seconds) {
  return static_cast<float>(1 / (seconds * SoundClip::kRate));
}

}  // namespace

void Mixer::Play(Id id, std::shared_ptr<const SoundClip> clip, const SoundParams& params) {
  Voice voice{id, std::move(clip), params, params.start * SoundClip::kRate, 1, 0, 0};
  voice.params.pitch = std::max(params.pitch, kLowestPitch);
  if (params.fadeIn > 0) {
    voice.level = 0;
    voice.levelStep = FadeStep(params.fadeIn);
  }
  voice.gain = params.muted ? 0 : params.volume * voice.level;
  if (voice.Ended()) return;

  const std::lock_guard guard(lock_);
  voices_.push_back(std::move(voice));
  if (voices_.size() <= kMaxVoices) return;
  voices_.erase(std::min_element(voices_.begin(), voices_.end(),
                                 [](const Voice& a, const Voice& b) { return a.params.priority < b.params.priority; }));
}

void Mixer::Stop(Id id, double fadeOut) {
  const std::lock_guard guard(lock_);
  Voice* voice = Find(id);
  if (!voice) return;
  voice->stopped = true;
  if (fadeOut > 0) {
    voice->levelStep = -voice->level * FadeStep(fadeOut);
  } else {
    voice->level = voice->levelStep = 0;
  }
}

bool Mixer::Playing(Id id) const {
  const std::lock_guard guard(lock_);
  return const_cast<Mixer*>(this)->Find(id) != nullptr;
}

void Mixer::SetVolume(Id id, float volume) {
  const std::lock_guard guard(lock_);
  if (Voice* voice = Find(id)) voice->params.volume = volume;
}

void Mixer::SetMuted(Id id, bool muted) {
  const std::lock_guard guard(lock_);
  if (Voice* voice = Find(id)) voice->params.muted = muted;
}

void Mixer::SetLoop(Id id, bool loop) {
  const std::lock_guard guard(lock_);
  if (Voice* voice = Find(id)) voice->params.loop = loop;
}

void Mixer::SyncTo(Id id, double seconds) {
  constexpr double kAudibleDrift = 0.08;
  const std::lock_guard guard(lock_);
  Voice* voice = Find(id);
  if (!voice || std::abs(voice->position / SoundClip::kRate - seconds) < kAudibleDrift) return;
  voice->position = seconds * SoundClip::kRate;
  voice->gain = 0;
}

void Mixer::Hold(bool held) {
  const std::lock_guard guard(lock_);
  held_ = held;
}

void Mixer::Advance(int frames, float* out) {
  const std::lock_guard guard(lock_);
  if (held_ && silent_) return;
  for (Voice& voice : voices_) voice.Advance(frames, out, held_);
  silent_ = held_;
  std::erase_if(voices_, [](const Voice& voice) { return voice.Ended(); });
}

Mixer::Voice* Mixer::Find(Id id) {
  const auto found =
      std::find_if(voices_.begin(), voices_.end(), [id](const Voice& one) { return one.id == id && !one.stopped; });
  return found == voices_.end() ? nullptr : &*found;
}

// ---- one voice

bool Mixer::Voice::Ended() const {
  const bool silenced = stopped && level <= 0;
  return silenced || clip->Length() == 0 || (!params.loop && position >= static_cast<double>(clip->Length()));
}

void Mixer::Voice::Advance(int frames, float* out, bool fadesOut) {
  const bool decoded = position < static_cast<double>(clip->Ready().size());
  if (out && !decoded) return;
  level = std::clamp(level + levelStep * static_cast<float>(frames), 0.0f, 1.0f);
  const float gainAtEnd = params.muted || fadesOut ? 0 : params.volume * level;
  if (out) AddTo(out, frames, gainAtEnd);
  gain = gainAtEnd;
  position += frames * static_cast<double>(params.pitch);
  if (params.loop) position = std::fmod(position, static_cast<double>(clip->Length()));
}

void Mixer::Voice::AddTo(float* out, int frames, float gainAtEnd) const {
  const auto ready = clip->Ready();
  const auto length = static_cast<size_t>(clip->Length());
  double at = position;
  for (int i = 0; i < frames; ++i, at += params.pitch) {
    const auto frame = static_cast<size_t>(at);
    if (frame >= length && !params.loop) return;
    const size_t here = frame % length, next = params.loop ? (here + 1) % length : std::min(here + 1, length - 1);
    if (std::max(here, next) >= ready.size()) return;
    const auto part = static_cast<float>(at - std::floor(at));
    const float volume = Mix(gain, gainAtEnd, static_cast<float>(i) / static_cast<float>(frames)) / 32768;
    out[2 * i] += Mix(ready[here].left, ready[next].left, part) * volume;
    out[2 * i + 1] += Mix(ready[here].right, ready[next].right, part) * volume;
  }
}

}  // namespace engine
