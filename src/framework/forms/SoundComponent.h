#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/values/Value.h"
#include "engine/sound/Sounds.h"
#include "framework/FrameworkComponent.h"

namespace framework {

struct PlaySoundParams {
  float time = 0;  ///< where to begin in the sound, in seconds
  bool loop = false;
  int priority = 0;
  float volumeInSoundGroup = 1;
  float fadeInSeconds = 0;
  float pitch = 1;
  // Accepted but ignored: all sounds come from the middle.
  float panStereo = 0, spatialBlend = 0, maxDistance = 100, dopplerLevel = 1;
};

/// Sounds in groups, each with a mute switch and a volume.
class SoundComponent : public FrameworkComponent {
 public:
  bool HasSoundGroup(std::string_view group) const { return Find(group) != nullptr; }
  // An unknown group counts as muted, and setting anything on it does nothing
  bool IsMuted(std::string_view group) const;
  void Mute(std::string_view group, bool mute);
  float Volume(std::string_view group) const;
  void SetVolume(std::string_view group, float volume);

  /// Returns the serial id of the sound, or nothing for an unknown group. A missing file plays as silence.
  std::optional<int> PlaySound(const std::string& asset, std::string_view group, const PlaySoundParams& params = {},
                               int priority = 0, engine::SceneObject* bindingEntity = nullptr,
                               const engine::Value& userData = {});
  /// Does nothing for an unknown id.
  void StopSound(int serialId, float fadeOutSeconds = 0);
  void StopAllLoadingSounds() {}  // sounds load at once
  void StopAllLoadedSounds(float fadeOutSeconds = 0);

 private:
  struct Group {
    std::string_view name;
    bool muted = false;
    float volume = 1;
  };
  struct Playing {
    engine::Sounds::Id id;
    const Group* group;
    float volume;
  };
  const Group* Find(std::string_view name) const;
  Group* Find(std::string_view name) { return const_cast<Group*>(std::as_const(*this).Find(name)); }
  void Adjust(const Group& group);

  std::vector<Group> groups_{{"Music"}, {"Sound"}, {"UISound"}};
  std::vector<Playing> playing_;
};

}  // namespace framework
