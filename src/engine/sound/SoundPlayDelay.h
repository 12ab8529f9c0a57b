#pragma once

#include "engine/sound/AudioSource.h"

namespace engine {

/// Plays a sound once on its object's own source, some seconds after the object has appeared. Muted sound groups don't
/// silence it.
class SoundPlayDelay : public Component {
 public:
  std::string Clip;
  float DelayTime = 0;  ///< in seconds

  void OnFirstFrame() override {
    if (Clip.empty()) return;
    auto& source = Object().GetOrAdd<AudioSource>();
    source.SetClip(Clip);
    source.PlayAfter(DelayTime);
  }
  void OnDestroyed() override {
    if (auto* source = Object().Get<AudioSource>()) source->Stop();
  }
};

}  // namespace engine
