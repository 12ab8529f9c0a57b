#include "game/story/player/StoryUndertake.h"

#include <algorithm>

#include "engine/anim/person/Cast.h"
#include "engine/base/text/Text.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

using Skins = std::vector<std::string>;

std::string Replaced(const std::vector<StoryReplaceSkin>& replaced, const std::string& skin) {
  const auto found = std::find_if(replaced.begin(), replaced.end(),
                                  [&](const StoryReplaceSkin& one) { return one.originSkin == skin; });
  return found == replaced.end() ? skin : found->replaceSkin;
}

void AddChosen(Skins& skins, const CharacterModel& look, const std::vector<StoryReplaceSkin>& replaced) {
  for (const auto& [section, slots] : look.skins) {
    for (const auto& [slot, path] : slots) {
      const bool never =
          std::find(look.needRemoveSkins.begin(), look.needRemoveSkins.end(), path) != look.needRemoveSkins.end();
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
  if (!face.empty()) room.Show("carved" + face.substr(face.find('/')));
}

// Returns the character's look at the end of a chapter, or their present look in the current one. Returns nullptr if
// nothing was chosen.
const CharacterModel* LookIn(int chapter, int person) {
  const UserModel& user = User().Model();
  const bool onStage = chapter == user.ChapterID && user.CurrentCharacter.characID == person;
  if (onStage && user.CurrentCharacter.skins.Empty()) return nullptr;
  return onStage ? &user.CurrentCharacter : User().GetCharacterModelInChapter(chapter);
}

// Returns the look from the first of the foreground's chapters that has one, or nullptr.
const CharacterModel* ChosenLook(const StoryForeground& foreground) {
  if (!foreground.needUndertake || !ProxyManager::Instance().HasLoaded()) return nullptr;
  if (const CharacterModel* look = LookIn(foreground.undertakeChapterId, foreground.character)) return look;
  for (const int chapter : foreground.backupUndertakeChapterIdList) {
    if (const CharacterModel* look = LookIn(chapter, foreground.character)) return look;
  }
  return nullptr;
}

}  // namespace

std::string StoryUndertake::PictureOf(const StoryPart& part, const StoryForeground& foreground) {
  const StoryCharacter* character = part.FindCharacter(foreground.character);
  const StoryCharacter::Status* status = character ? character->FindStatus(foreground.status) : nullptr;
  if (!status) return "";
  const CharacterModel* look = ChosenLook(foreground);
  if (!look) return status->statusSprite;
  Skins chosen;
  AddChosen(chosen, *look, status->undertakeReplaceSkins);
  Skins skins = status->undertakeBaseSkin.empty() ? Skins() : engine::Split(status->undertakeBaseSkin, ',');
  TakeOff(skins, chosen);
  skins.insert(skins.end(), chosen.begin(), chosen.end());
  skins.insert(skins.end(), status->undertakeAdditionalSkins.begin(), status->undertakeAdditionalSkins.end());
  std::string picture = status->statusSprite;
  for (size_t i = 0; i < skins.size(); ++i) picture += (i == 0 ? "&skins=" : ",") + skins[i];
  return picture;
}

void StoryUndertake::Furnish(engine::Scenery& room, const StoryScene& scene) {
  if (!scene.needUndertakeBackground || !ProxyManager::Instance().HasLoaded()) return;
  const UserModel& user = User().Model();
  const CharacterModel* look = user.CurrentCharacter.characID == scene.undertakeBgCharacter
                                   ? &user.CurrentCharacter
                                   : user.CharacterLooks.Find(engine::ToText(scene.undertakeBgCharacter));
  const DRCharacters* owner = FindRow<DRCharacters>(scene.undertakeBgCharacter);
  if (owner && owner->IsHuman) return HangGourd(room, look);
  Skins skins;
  if (look) AddChosen(skins, *look, scene.undertakeBgReplaceSkins);
  skins.insert(skins.end(), scene.undertakeBgAdditionalSkins.begin(), scene.undertakeBgAdditionalSkins.end());
  for (const std::string& skin : skins) room.Show(skin);
}

}  // namespace game
