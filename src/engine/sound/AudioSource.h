#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Timers.h"
#include "engine/sound/Sounds.h"

namespace engine {

/// Plays one sound for its object, outside all sound groups. It stops when the object is hidden.
class AudioSource : public Component {
 public:
  AudioSource() = default;
  /// Copies the settings. The copy plays nothing.
  AudioSource(const AudioSource& other)
      : Component(other), clip_(other.clip_), volume_(other.volume_), loop_(other.loop_), muted_(other.muted_) {}

  const std::string& Clip() const { return clip_; }
  /// Sets the sound by name. One that is already playing goes on.
  void SetClip(std::string name) { clip_ = std::move(name); }
  /// Length of the clip in seconds.
  double Length() const { return clip_.empty() ? 0 : Sounds::Instance().Length(clip_); }

  /// Plays the clip from its beginning.
  void Play();
  void PlayAfter(double seconds);
  void Stop();
  bool Playing() const { return Sounds::Instance().Playing(sound_); }

  float Volume() const { return volume_; }
  void SetVolume(float volume);
  bool Loop() const { return loop_; }
  void SetLoop(bool loop);
  bool Muted() const { return muted_; }
  void SetMuted(bool muted);

  void OnDisabled() override { Stop(); }

 private:
  std::string clip_;
  float volume_ = 1;
  bool loop_ = false, muted_ = false;
  Sounds::Id sound_ = 0;
  Timers::Id delay_ = 0;
};

}  // namespace engine
