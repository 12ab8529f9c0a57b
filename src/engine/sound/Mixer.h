#pragma once

#include <memory>
#include <mutex>
#include <vector>

#include "engine/sound/SoundClip.h"

namespace engine {

/// How a sound is played.
struct SoundParams {
  double start = 0;  ///< seconds into the sound
  bool loop = false;
  int priority = 0;  ///< if too many sounds play at once, the lowest ends
  float volume = 1;
  float pitch = 1;    ///< 2 is an octave higher, and twice as fast
  double fadeIn = 0;  ///< seconds
  bool muted = false;
};

/// Mixes all sounds that are playing. Time passes only in Advance(), whether they can be heard or not. SDL_mixer can't
/// do that, nor change the pitch.
class Mixer {
 public:
  static constexpr size_t kMaxVoices = 24;
  using Id = int;

  /// Starts a sound. If all voices are taken, the oldest of those with the lowest priority ends, which may be the new
  /// one.
  void Play(Id id, std::shared_ptr<const SoundClip> clip, const SoundParams& params);
  /// Stops a sound. It no longer counts as playing, even while it fades out.
  void Stop(Id id, double fadeOut);
  bool Playing(Id id) const;
  void SetVolume(Id id, float volume);
  void SetMuted(Id id, bool muted);
  void SetLoop(Id id, bool loop);
  /// Moves a sound to that position, unless it is already so close that nobody would hear the difference.
  void SyncTo(Id id, double seconds);

  /// Lets all sounds fade out in the next Advance() and then stand still, until they are released.
  void Hold(bool held);

  /// Advances all sounds by that many frames and adds them to `out` in stereo, unless that is nullptr.
  void Advance(int frames, float* out);

 private:
  struct Voice {
    Id id;
    std::shared_ptr<const SoundClip> clip;
    SoundParams params;
    double position;      ///< in frames of the clip
    float level;          ///< volume of the fade, 0 to 1
    float levelStep = 0;  ///< change of `level` per frame
    float gain;           ///< volume at last; it changes gradually, because jumps click
    bool stopped = false;

    void Advance(int frames, float* out, bool fadesOut);
    void AddTo(float* out, int frames, float gainAtEnd) const;
    bool Ended() const;
  };
  Voice* Find(Id id);

  mutable std::mutex lock_;
  std::vector<Voice> voices_;  ///< oldest first
  bool held_ = false, silent_ = false;
};

}  // namespace engine
