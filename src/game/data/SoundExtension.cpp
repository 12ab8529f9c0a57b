#include "game/data/SoundExtension.h"

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/store/Settings.h"
#include "framework/forms/SoundComponent.h"
#include "game/core/assets/AssetTable.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"

namespace game {
namespace {

constexpr float kFadeSeconds = 1;
constexpr int kMusicPriority = 64;
constexpr double kRepeatSeconds = 0.029;

std::string SettingOf(std::string_view group) {
  return engine::Format("Setting.{0}Muted", group);
}

struct Latest {
  std::optional<int> music, sound;  // serial ids
  int asked = 0;                    // the sound that was requested last
  double askedAt = 0;               // in real time
};
engine::PerRun<Latest> latest;

std::optional<int> Play(int assetId, std::string_view group, const framework::PlaySoundParams& params,
                        const engine::Value& userData = {}) {
  const AssetInfo* asset = AssetTable::Instance().AssetInfoByAssetID(assetId);
  if (!asset) return std::nullopt;
  return GameEntry::Sound().PlaySound(asset->ProjectPath(), group, params, 0, nullptr, userData);
}

void Stop(std::optional<int>& serialId) {
  if (serialId) GameEntry::Sound().StopSound(*serialId, kFadeSeconds);
  serialId.reset();
}

// Returns whether the last request, a moment ago, was for the same sound.
bool Repeats(int soundId) {
  const double now = engine::Clock::Instance().RealTime();
  if (latest->asked == soundId && now - latest->askedAt <= kRepeatSeconds) return true;
  latest->asked = soundId;
  latest->askedAt = now;
  return false;
}

}  // namespace

std::optional<int> SoundExtension::PlayMusic(int musicId, const engine::Value& userData) {
  StopMusic();
  const DRSound* row = FindRow<DRSound>(musicId);
  if (!row) return std::nullopt;
  return latest->music = Play(row->AssetId, row->SoundGroup,
                              {.loop = row->Loop,
                               .priority = kMusicPriority,
                               .volumeInSoundGroup = row->Volume,
                               .fadeInSeconds = kFadeSeconds,
                               .spatialBlend = row->SpatialBlend},
                              userData);
}

void SoundExtension::StopMusic() {
  Stop(latest->music);
}

std::optional<int> SoundExtension::PlaySound(int soundId) {
  return PlayAtPitch(soundId, 1);
}

std::optional<int> SoundExtension::PlayAtPitch(int soundId, float pitch) {
  if (Repeats(soundId)) return std::nullopt;
  const DRSound* row = FindRow<DRSound>(soundId);
  if (!row) return std::nullopt;
  const auto serialId = Play(row->AssetId, row->SoundGroup,
                             {.time = row->Time,
                              .loop = row->Loop,
                              .priority = row->Priority,
                              .volumeInSoundGroup = row->Volume,
                              .pitch = row->Pitch * pitch,
                              .spatialBlend = row->SpatialBlend,
                              .maxDistance = row->MaxDistance,
                              .dopplerLevel = row->DopplerLevel});
  if (serialId) latest->sound = serialId;
  return serialId;
}

std::optional<int> SoundExtension::PlaySound(int assetId, float volume, bool loop) {
  return Play(assetId, "Sound", {.loop = loop, .volumeInSoundGroup = volume});
}

void SoundExtension::StopSound() {
  Stop(latest->sound);
}

bool SoundExtension::IsMuted(std::string_view group) {
  return GameEntry::Sound().IsMuted(group);
}

bool SoundExtension::IsSwitchedOff(std::string_view group) {
  return engine::Settings::Instance().GetBool(SettingOf(group));
}

void SoundExtension::Mute(std::string_view group, bool mute, bool isTemp) {
  if (!GameEntry::Sound().HasSoundGroup(group)) return;
  GameEntry::Sound().Mute(group, mute);
  if (isTemp) return;
  engine::Settings::Instance().SetBool(SettingOf(group), mute);
  engine::Settings::Instance().Save();
}

float SoundExtension::GetVolume(std::string_view group) {
  return GameEntry::Sound().Volume(group);
}

void SoundExtension::SetVolume(std::string_view group, float volume) {
  if (!GameEntry::Sound().HasSoundGroup(group)) return;
  GameEntry::Sound().SetVolume(group, volume);
  engine::Settings::Instance().SetFloat(engine::Format("Setting.{0}Volume", group), volume);
  engine::Settings::Instance().Save();
}

}  // namespace game
