#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"
#include "engine/sound/Mixer.h"

namespace engine {

/// Plays all sounds. Without an audio device they begin, fade and end just the same.
class Sounds : public Singleton<Sounds> {
 public:
  using Id = Mixer::Id;

  /// Opens the computer's audio device. If there is none, that is logged.
  void OpenDevice();
  /// True if OpenDevice() found no device.
  bool DeviceMissing() const { return deviceMissing_; }

  /// Plays `sounds/NAME.ogg` from the content. A sound that can't be played is logged once and stays silent. So does a
  /// second one of the same kind in the same step, which would only make the first louder.
  Id Play(std::string_view name, const SoundParams& params = {});
  /// Plays the sound from any file of the content, such as a film. It is not kept in memory for the next time.
  Id PlayFile(const std::string& file, const SoundParams& params = {});
  void Stop(Id sound, double fadeOut = 0) { mixer_.Stop(sound, fadeOut); }
  /// False once Stop() was called, even while the sound fades out.
  bool Playing(Id sound) const { return mixer_.Playing(sound); }
  void SetVolume(Id sound, float volume) { mixer_.SetVolume(sound, volume); }
  void SetMuted(Id sound, bool muted) { mixer_.SetMuted(sound, muted); }
  void SetLoop(Id sound, bool loop) { mixer_.SetLoop(sound, loop); }
  /// Keeps a sound in step with a picture: moves it to that position, unless it is already there.
  void SyncTo(Id sound, double seconds) { mixer_.SyncTo(sound, seconds); }
  /// Length in seconds, or 0 if the sound can't be played.
  double Length(std::string_view name);

  /// Pauses or resumes all sounds.
  void Hold(bool held) { mixer_.Hold(held); }
  /// Called in each step with the real time that has passed.
  void Step(double seconds);

  /// The latest sounds, oldest first, with the real time at which they began.
  struct Played {
    Id id;
    std::string name;
    SoundParams params;
    double at;
  };
  const std::deque<Played>& Latest() const { return latest_; }

 private:
  friend class Singleton<Sounds>;
  Sounds();
  ~Sounds();
  std::shared_ptr<const SoundClip> Find(std::string_view name);
  std::shared_ptr<const SoundClip> Read(const std::string& file) const;
  Id Begin(std::string_view name, std::shared_ptr<const SoundClip> clip, const SoundParams& params);

  class Device;
  Mixer mixer_;
  std::unique_ptr<Device> device_;
  bool deviceMissing_ = false;
  std::map<std::string, std::shared_ptr<const SoundClip>, std::less<>> clips_;
  std::deque<Played> latest_;
  /// Playing sounds from PlayFile(), kept here because freeing one would hold up the device's thread.
  std::vector<std::shared_ptr<const SoundClip>> files_;
  Id last_ = 0;
  double frames_ = 0;  ///< that have passed but were not played yet
};

}  // namespace engine
