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
  int priority = 0;  ///< where too many play at once, the lowest gives way
  float volume = 1;
  float pitch = 1;    ///< 2 is an octave higher, and twice as fast
  double fadeIn = 0;  ///< seconds
  bool muted = false;
};

/// Plays voices side by side. Time passes only with `Advance`, whether somebody listens or not.
class Mixer {
 public:
  static constexpr size_t kMostVoices = 24;
  using Id = int;

  /// When all voices are taken, the one with the lowest priority gives way, the oldest of these first; that may be the
  /// new one.
  void Play(Id id, std::shared_ptr<const SoundClip> clip, const SoundParams& params);
  /// It counts as stopped at once, also while it still fades out.
  void Stop(Id id, double fadeOut);
  bool Playing(Id id) const;
  void SetVolume(Id id, float volume);
  void SetMuted(Id id, bool muted);
  void SetLoop(Id id, bool loop);
  /// Lets it go on from there, unless it is so near already that nobody hears the difference.
  void KeepAt(Id id, double seconds);

  /// Lets `frames` frames pass; adds them to `out`, stereo, unless that is none.
  void Advance(int frames, float* out);

 private:
  struct Voice {
    Id id;
    std::shared_ptr<const SoundClip> clip;
    SoundParams params;
    double position;      ///< in frames of the clip
    float level;          ///< of the fade, 0 to 1
    float levelStep = 0;  ///< for each frame
    float gain;           ///< as last heard; it slides to a new value, for jumps click
    bool stopped = false;

    void Advance(int frames, float* out);
    void AddTo(float* out, int frames, float gainAtEnd) const;
    bool Ended() const;
  };
  Voice* Find(Id id);

  mutable std::mutex lock_;
  std::vector<Voice> voices_;  ///< oldest first
};

}  // namespace engine
