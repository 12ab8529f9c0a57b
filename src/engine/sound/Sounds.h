#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"
#include "engine/sound/Mixer.h"

namespace engine {

/// All that is heard. Without a device everything begins, fades and ends just the same.
class Sounds : public Singleton<Sounds> {
 public:
  using Id = Mixer::Id;

  /// From now on the machine's loudspeakers play. One that has none is told of once.
  void OpenDevice();
  /// There were none.
  bool DeviceMissing() const { return deviceMissing_; }

  /// Plays `sounds/NAME.ogg` of the content. What can't be played is told of once, and is silence.
  Id Play(std::string_view name, const SoundParams& params = {});
  /// The same for the sound in any file of the content, a film's for one. Nothing is kept of it for another time.
  Id PlayFile(const std::string& file, const SoundParams& params = {});
  void Stop(Id sound, double fadeOut = 0) { mixer_.Stop(sound, fadeOut); }
  /// False from `Stop` on, also while it fades out.
  bool Playing(Id sound) const { return mixer_.Playing(sound); }
  void SetVolume(Id sound, float volume) { mixer_.SetVolume(sound, volume); }
  void SetMuted(Id sound, bool muted) { mixer_.SetMuted(sound, muted); }
  void SetLoop(Id sound, bool loop) { mixer_.SetLoop(sound, loop); }
  /// For what must not run away from a picture: it goes on from that second, unless it is there.
  void KeepAt(Id sound, double seconds) { mixer_.KeepAt(sound, seconds); }
  /// In seconds; 0 for what can't be played.
  double Length(std::string_view name);

  /// Everything stands still, as while the game is paused.
  void Hold(bool held);
  /// Real time that went by.
  void Step(double seconds);

  /// The latest sounds, in their order, with the real time at which they began.
  struct Played {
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
  std::vector<std::shared_ptr<const SoundClip>> files_;  ///< that play: freeing one would hold up the device's thread
  Id last_ = 0;
  double frames_ = 0;  ///< that went by and were not played yet
};

}  // namespace engine
