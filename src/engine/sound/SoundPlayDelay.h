#pragma once

// Nothing in the game uses this yet.

#include "engine/sound/AudioSource.h"

namespace engine {

/// Plays a sound once on its object's own source, some seconds after the object has appeared. Muted sound groups don't
/// silence it.
class SoundPlayDelay : public Component {
 public:
  std::string Clip;
  float DelayTime = 0;  ///< in seconds

  void OnFirstFrame() override {
    if (!Clip.empty()) Start(PlayLater());
  }

 private:
  Routine PlayLater() {
    co_await Seconds(DelayTime);
    AudioSource& source = Object().GetOrAdd<AudioSource>();
    source.SetClip(Clip);
    source.Play();
  }
};

}  // namespace engine
