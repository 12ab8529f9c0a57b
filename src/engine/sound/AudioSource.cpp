#include "engine/sound/AudioSource.h"

namespace engine {

void AudioSource::Play() {
  Stop();
  if (clip_.empty() || !ActiveAndEnabled()) return;
  sound_ = Sounds::Instance().Play(clip_, {.loop = loop_, .volume = volume_, .muted = muted_});
}

void AudioSource::PlayAfter(double seconds) {
  Timers::Instance().Cancel(delay_);
  delay_ = Timers::Instance().After(Object(), seconds, [this] { Play(); });
}

void AudioSource::Stop() {
  constexpr double kFade = 0.8;  // a loop must not break off in the middle
  Timers::Instance().Cancel(delay_);
  Sounds::Instance().Stop(sound_, loop_ ? kFade : 0);
}

void AudioSource::SetVolume(float volume) {
  volume_ = volume;
  Sounds::Instance().SetVolume(sound_, volume);
}

void AudioSource::SetLoop(bool loop) {
  loop_ = loop;
  Sounds::Instance().SetLoop(sound_, loop);
}

void AudioSource::SetMuted(bool muted) {
  muted_ = muted;
  Sounds::Instance().SetMuted(sound_, muted);
}

}  // namespace engine
