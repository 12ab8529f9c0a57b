/*
 * Turns a look from the player's profile into skin names, for a person's picture or for a place. A
 * look comes from the present profile, from an earlier chapter or, in test mode, from the script's
 * own test data. For a person, the base skins are thinned out by what the chosen ones replace, the
 * chosen ones are added, and the result is joined to the status sprite. For a place, the skins are
 * shown in the room one by one. No look at all and an empty look differ: the first leaves a
 * person's sprite plain, the second still puts on the base skins.
 */
#include "game/story/player/StoryUndertake.h"

#include <algorithm>

#include "engine/anim/Description.h"
#include "engine/anim/person/Cast.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/chapter/StoryRecorder.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

using Skins = std::vector<std::string>;

std::string Replaced(const std::vector<StoryReplaceSkin>& replaced, const std::string& skin) {
  // The first match wins and its result isn't looked up again: with a to b and b to c, skin a
  // becomes b. A skin that isn't listed stays as it is.
  const auto found = std::find_if(replaced.begin(), replaced.end(),
                                  [&](const StoryReplaceSkin& one) { return one.originSkin == skin; });
  return found == replaced.end() ? skin : found->replaceSkin;
}

void AddChosen(Skins& skins, const CharacterModel& look, const std::vector<StoryReplaceSkin>& replaced) {
  for (const auto& [section, slots] : look.skins) {
    for (const auto& [slot, path] : slots) {
      // The path is compared before it is replaced, so `needRemoveSkins` has to hold the original
      // name, not the one drawn in its place.
      const bool never = engine::Contains(look.needRemoveSkins, path);
      if (!path.empty() && !never) skins.push_back(Replaced(replaced, path));
    }
  }
}

// Removes the skins that the chosen ones replace, so that nothing of an old dress is left under a new one.
void TakeOff(Skins& skins, const Skins& chosen) {
  const engine::Cast& cast = engine::Cast::Instance();
  std::erase_if(skins, [&](const std::string& worn) {
    return std::any_of(chosen.begin(), chosen.end(), [&](const std::string& one) { return cast.Replaces(one, worn); });
  });
}

// Shows the face that the player has cut into the gourd on the great lantern.
void HangGourd(engine::Scenery& room, const CharacterModel* look) {
  const std::string face = look ? look->pumkinLightSkin : "";
  // The part from the first slash on is kept, slash included: "face/cat" shows "carved/cat".
  if (!face.empty()) room.Show("carved" + face.substr(face.find('/')));
}

// Returns the character's present look, or nullptr if the player never chose one.
const CharacterModel* PresentLook(int person) {
  // Nothing is read from the profile until it has loaded, so callers also get nullptr while it is
  // still loading.
  if (!ProxyManager::Instance().HasLoaded()) return nullptr;
  const UserModel& user = User().Model();
  return user.CurrentCharacter.characID == person ? &user.CurrentCharacter
                                                  : user.CharacterLooks.Find(engine::ToText(person));
}

// Returns the look that was saved for the first of the foreground's chapters that has one, or nullptr. Without a
// chapter it is the present one.
const CharacterModel* ChosenLook(const StoryForeground& foreground) {
  // Stands for a player who never chose a look. PictureOf then still dresses the character in the
  // base skins, which it wouldn't do for nullptr. It is static because its address is returned.
  static const CharacterModel kNothing;
  if (!ProxyManager::Instance().HasLoaded()) return nullptr;
  if (foreground.undertakeChapterId < 1) {
    const CharacterModel* look = PresentLook(foreground.character);
    return look ? look : &kNothing;
  }
  const CharacterModel* look = User().GetCharacterModelInChapter(foreground.undertakeChapterId);
  // The order of the backup list is its priority: once a look is found, later chapters are no
  // longer asked.
  for (const int chapter : foreground.backupUndertakeChapterIdList) {
    if (!look) look = User().GetCharacterModelInChapter(chapter);
  }
  return look;
}

// Shows the table that was booked for dinner.
void LayTable(engine::Scenery& room, const std::string& table, const CharacterModel* look) {
  room.SetUp(table);
  if (!look) return;
  for (const std::string& skin : look->DinnerSkins()) room.Show(skin);
}

}  // namespace

std::string StoryUndertake::PictureOf(const StoryPart& part, const StoryForeground& foreground) {
  const StoryCharacter* character = part.FindCharacter(foreground.character);
  const StoryCharacter::Status* status = character ? character->FindStatus(foreground.status) : nullptr;
  if (!status) return "";
  if (!foreground.needUndertake) return status->statusSprite;
  // Test data goes before the profile, which isn't consulted at all then. A character without test
  // data still gets the player's look.
  const UndertakeTestData* test = StoryConfig::Instance().TestModel ? part.FindTestData(foreground.character) : nullptr;
  const CharacterModel* look = test ? &test->characterModel : ChosenLook(foreground);
  if (!look) return status->statusSprite;
  // The test's default skin is a fallback for a status that names no base skin of its own.
  const std::string& base = test && status->undertakeBaseSkin.empty() ? test->defaultSkin : status->undertakeBaseSkin;
  Skins chosen;
  AddChosen(chosen, *look, status->undertakeReplaceSkins);
  Skins skins = base.empty() ? Skins() : engine::Split(base, ',');
  // This has to come before the chosen skins are added, or they would be tested against each other
  // and could be taken off too.
  TakeOff(skins, chosen);
  skins.insert(skins.end(), chosen.begin(), chosen.end());
  // These go on last and take nothing off. One that the rig lacks is logged and left out, so the
  // rest of the picture is still built.
  for (const std::string& skin : status->undertakeAdditionalSkins) {
    if (engine::Cast::Instance().Rig()->FindSkin(skin)) {
      skins.push_back(skin);
    } else {
      engine::Log::Error("UpdataSkins_AdditionalSkin_null_" + skin);
    }
  }
  return engine::WithSkins(status->statusSprite, skins);
}

void StoryUndertake::Furnish(engine::Scenery& room, const StoryPart& part, const StoryScene& scene) {
  if (!scene.needUndertakeBackground) return;
  const bool tested = StoryConfig::Instance().TestModel;
  const CharacterModel* look = PresentLook(scene.undertakeBgCharacter);
  if (scene.undertakeBgType == StoryScene::Ugui) {
    // A table takes the first test look, whichever character it belongs to. Other places use
    // `undertakeTestBgData` below.
    if (tested && !part.undertakeTestData.empty()) look = &part.undertakeTestData.front().characterModel;
    return LayTable(room, scene.undertakeBgPrefab, look);
  }
  const UndertakeTestData* test = tested ? part.undertakeTestBgData.get() : nullptr;
  if (test) look = &test->characterModel;
  const DRCharacters* owner = FindRow<DRCharacters>(scene.undertakeBgCharacter);
  // For a human owner the gourd is all that is added. The scene's replaced and additional skins
  // apply to other owners.
  if (owner && owner->IsHuman) return HangGourd(room, look);
  // Outside a test the list starts empty. Nothing is taken off here, unlike in PictureOf: default,
  // chosen and additional skins are all shown, in that order.
  Skins skins = test && !test->defaultSkin.empty() ? engine::Split(test->defaultSkin, ',') : Skins();
  if (look) AddChosen(skins, *look, scene.undertakeBgReplaceSkins);
  skins.insert(skins.end(), scene.undertakeBgAdditionalSkins.begin(), scene.undertakeBgAdditionalSkins.end());
  for (const std::string& skin : skins) room.Show(skin);
}

}  // namespace game
