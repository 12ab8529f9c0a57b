/*
 * Plays sounds through the engine and remembers which group each belongs to, so that a change to a
 * group also reaches sounds that are already playing. The group settings live here, and the engine
 * is given the combined result.
 */
#include "framework/forms/SoundComponent.h"

#include <algorithm>

#include "framework/resources/AssetPaths.h"

namespace framework {

using engine::Sounds;

// The pointer leads into a vector that is filled at construction and not resized afterwards, so
// playing sounds can hold on to it.
const SoundComponent::Group* SoundComponent::Find(std::string_view name) const {
  const auto found = std::find_if(groups_.begin(), groups_.end(), [&](const Group& one) { return one.name == name; });
  return found == groups_.end() ? nullptr : &*found;
}

bool SoundComponent::IsMuted(std::string_view group) const {
  const Group* found = Find(group);
  return !found || found->muted;
}

float SoundComponent::Volume(std::string_view group) const {
  const Group* found = Find(group);
  return found ? found->volume : 0;
}

void SoundComponent::Mute(std::string_view group, bool mute) {
  if (Group* found = Find(group)) {
    found->muted = mute;
    Adjust(*found);
  }
}

void SoundComponent::SetVolume(std::string_view group, float volume) {
  if (Group* found = Find(group)) {
    found->volume = volume;
    Adjust(*found);
  }
}

void SoundComponent::Adjust(const Group& group) {
  for (const Playing& sound : playing_) {
    if (sound.group != &group) continue;
    Sounds::Instance().SetMuted(sound.id, group.muted);
    // The sound's own volume is kept apart from the group's, so repeated changes don't add up: a
    // group at 0.5 and a sound at 0.8 give 0.4.
    Sounds::Instance().SetVolume(sound.id, group.volume * sound.volume);
  }
}

std::optional<int> SoundComponent::PlaySound(const std::string& asset, std::string_view group,
                                             const PlaySoundParams& params, int /*priority*/,
                                             engine::SceneObject* /*bindingEntity*/,
                                             const engine::Value& /*userData*/) {
  const Group* found = Find(group);
  if (!found) return std::nullopt;
  // Sounds that have ended are dropped here, which keeps the list from growing with each one
  // played.
  std::erase_if(playing_, [](const Playing& sound) { return !Sounds::Instance().Playing(sound.id); });
  // A muted group still starts its sound, only muted, so unmuting lets it be heard from wherever
  // it has got to. The priority comes from the params; the separate argument has no effect.
  const Sounds::Id id = Sounds::Instance().Play(AssetStem(asset), {.start = params.time,
                                                                   .loop = params.loop,
                                                                   .priority = params.priority,
                                                                   .volume = found->volume * params.volumeInSoundGroup,
                                                                   .pitch = params.pitch,
                                                                   .fadeIn = params.fadeInSeconds,
                                                                   .muted = found->muted});
  playing_.push_back({id, found, params.volumeInSoundGroup});
  return id;
}

void SoundComponent::StopSound(int serialId, float fadeOutSeconds) {
  // The entry stays in the list until a later PlaySound finds that the sound has ended.
  Sounds::Instance().Stop(serialId, fadeOutSeconds);
}

void SoundComponent::StopAllLoadedSounds(float fadeOutSeconds) {
  // The list is emptied at once, so sounds that are still fading out no longer follow changes to
  // their group.
  for (const Playing& sound : std::exchange(playing_, {})) StopSound(sound.id, fadeOutSeconds);
}

}  // namespace framework
