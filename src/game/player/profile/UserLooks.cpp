#include "game/player/profile/UserLooks.h"

#include "game/data/FindRow.h"
#include "game/data/rows/DressRows.h"
#include "game/player/PlayerHooks.h"

namespace game {

const DRCharacters* UserLooks::GetCurrentDRCharacter() const {
  return FindRow<DRCharacters>(Model().CurrentCharacter.characID);
}

CharacterModel& UserLooks::LookOf(int characterId) {
  UserModel& model = Model();
  if (model.CurrentCharacter.characID == characterId) return model.CurrentCharacter;
  CharacterModel& look = model.CharacterLooks[engine::ToText(characterId)];
  look.characID = characterId;
  return look;
}

void UserLooks::SwitchCharacter(int characterId) {
  UserModel& model = Model();
  if (model.CurrentCharacter.characID != characterId) {
    const CharacterModel next = LookOf(characterId);
    model.CharacterLooks[engine::ToText(model.CurrentCharacter.characID)] = model.CurrentCharacter;
    model.CurrentCharacter = next;
  }
  Save();
}

std::string UserLooks::GetSkinPath(int characterId, ChangeSectionType section, int slot,
                                   const CharacterModel* look) const {
  const UserModel& model = Model();
  if (!look && model.CurrentCharacter.characID == characterId) look = &model.CurrentCharacter;
  if (!look) look = model.CharacterLooks.Find(engine::ToText(characterId));
  return look ? look->Skin(section, slot) : "";
}

void UserLooks::SetSkinPath(ChangeSectionType section, int slot, const std::string& path) {
  Model().CurrentCharacter.SetSkin(section, slot, path);
  Save();
}

void UserLooks::SaveLook(const CharacterModel& look) {
  CharacterModel& kept = LookOf(look.characID);
  kept.skins = look.skins;
  kept.needRemoveSkins = look.needRemoveSkins;
  kept.needRemoveUnderTakeDressType = look.needRemoveUnderTakeDressType;
  kept.needRemoveUnderTakeMakeUpType = look.needRemoveUnderTakeMakeUpType;
  Save();
}

void UserLooks::ClearSkinData(int characterId) {
  LookOf(characterId).skins.Clear();
  Save();
}

void UserLooks::ClearSkinDataByType(int characterId, int clearType, bool clearOrnaments) {
  LookOf(characterId).ClearSection(static_cast<ChangeSectionType>(clearType), clearOrnaments);
  Save();
}

CharacterModel UserLooks::ClearSkinModelDataByType(CharacterModel look, int clearType, bool clearOrnaments) const {
  if (clearType > 0) look.ClearSection(static_cast<ChangeSectionType>(clearType), clearOrnaments);
  return look;
}

const CharacterModel* UserLooks::GetCharacterModelInChapter(int chapterId) const {
  return Model().CharacterModelList.Find(engine::ToText(chapterId));
}

void UserLooks::AddCharacterInChapter(int chapterId, const CharacterModel& look) {
  SetAndSave(Model().CharacterModelList[engine::ToText(chapterId)], look);
}

void UserLooks::RelaceModel(int characterId) {
  const auto* wardrobe = GameEntry::DataTable().Table<DRWardrobe>();
  if (!wardrobe) return;
  for (const auto& [section, slots] : CharacterModel(LookOf(characterId)).skins) {
    for (const auto& [slot, path] : slots) {
      const DRWardrobe* worn = wardrobe->First([&, &path = path](const DRWardrobe& row) {
        return row.StoryCharacterID == characterId && row.SkinPathStory == path;
      });
      if (worn) PlayerHooks::Instance().RecordCharacterSkin(worn->CharacterID, worn->Part, worn->Id);
    }
  }
  Save();
}

void UserLooks::SetDinnerSkinPath(DinnerStep step, const std::string& path) {
  constexpr std::string CharacterModel::*kSkins[] = {&CharacterModel::DinnerScenesSkin, &CharacterModel::DinnerRoseSkin,
                                                     &CharacterModel::DinnerWineSkin,
                                                     &CharacterModel::DinnerCandleSkin};
  SetAndSave(Model().CurrentCharacter.*kSkins[static_cast<int>(step) - 1], path);
}

void UserLooks::SetRestaurantType(int type) {
  SetAndSave(Model().CurrentCharacter.RestaurantType, type);
}

void UserLooks::SetPumkinShapeType(int type) {
  SetAndSave(Model().CurrentCharacter.pumkinShapeType, type);
}

// Replaces other skins of the same kind, which is the word before the "/".
void UserLooks::AddSpecialSpineSkin(const std::string& skin) {
  const std::string kind = skin.substr(0, skin.find('/') + 1);
  std::vector<std::string>& skins = Model().CurrentCharacter.cacheSpecialSpineSkinList;
  std::erase_if(skins, [&](const std::string& other) { return other.starts_with(kind); });
  skins.push_back(skin);
  Save();
}

void UserLooks::AddSpecialClickSpineSkin(const std::string& skin) {
  AddOnce(Model().CurrentCharacter.cacheSpecialClickSpineSkinList, skin);
  Save();
}

}  // namespace game
