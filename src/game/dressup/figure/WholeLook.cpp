#include "game/dressup/figure/WholeLook.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Description.h"
#include "engine/base/values/Contains.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"

namespace game {
namespace {

// Returns whether something is worn in that slot, or something that can't be worn together with it.
bool IsCovered(const CharacterModel& look, const SkinSlot& slot) {
  const auto covers = [&](const SlotRule& rule) {
    return (rule.slot == slot || engine::Contains(rule.takesOff, slot)) &&
           !look.Skin(rule.slot.section, rule.slot.type).empty();
  };
  return !look.Skin(slot.section, slot.type).empty() ||
         std::any_of(SlotRules::All().begin(), SlotRules::All().end(), covers);
}

void Add(CharacterModel& look, const SkinSlot& slot, const std::string& skin) {
  if (!skin.empty() && !IsCovered(look, slot)) look.SetSkin(slot.section, slot.type, skin);
}

void AddFromChapters(CharacterModel& look, ChangeSectionType section, const DressUpLevelConfigModel::UnderTakes& worn,
                     const std::vector<int>& takenOff) {
  for (const auto& [type, chapter] : worn) {
    const CharacterModel* earlierLook = User().GetCharacterModelInChapter(chapter);
    if (earlierLook && !engine::Contains(takenOff, type)) Add(look, {section, type}, earlierLook->Skin(section, type));
  }
}

}  // namespace

CharacterModel WholeLook::Of(CharacterModel look, bool withRemoved) {
  const DressUpLevelConfigModel* chapter = DressUpManager::Instance().CurrentConfigModel();
  if (!chapter || chapter->characterID != look.characID) return look;
  constexpr int kLastWithOldClothes = 22;
  static const std::vector<int> kNone;
  if (look.characID <= kLastWithOldClothes) {
    AddFromChapters(look, ChangeSectionType::DressUp, chapter->DressUnderTakeType,
                    withRemoved ? kNone : look.needRemoveUnderTakeDressType);
  }
  AddFromChapters(look, ChangeSectionType::MakeUp, chapter->MakeUpUnderTakeType,
                  withRemoved ? kNone : look.needRemoveUnderTakeMakeUpType);

  std::vector<int> arrivedIn = chapter->defaultSkin;
  arrivedIn.insert(arrivedIn.end(), chapter->extraSkins.begin(), chapter->extraSkins.end());
  if (chapter->inFaceSkin > 0) arrivedIn.push_back(chapter->inFaceSkin);
  for (const int id : arrivedIn) {
    const auto* row = FindRow<DRSkinList>(id);
    if (!row || (!withRemoved && engine::Contains(look.needRemoveSkins, row->SkinPath))) continue;
    Add(look, {static_cast<ChangeSectionType>(row->SceneType), row->Type}, row->SkinPath);
  }
  return look;
}

std::string WholeLook::CurrentDefaultSkin(const CharacterModel& look, const DRCharacters& person,
                                          const DressUpLevelConfigModel& chapter, bool putUpHand) {
  constexpr int kMain = 1, kFirstLaterPerson = 32;
  if (putUpHand) return person.BasePutUpHandSkin;
  if (person.Id != kMain && person.Id < kFirstLaterPerson) return person.BaseEmptySkin;
  const bool isShaved = !look.Skin(ChangeSectionType::MakeUp, MakeUpTypeLegHair).empty();
  if (!chapter.LegHairDefaultSkin.empty()) return isShaved ? chapter.DefaultSkin : chapter.LegHairDefaultSkin;
  const bool wearsDress = !look.Skin(ChangeSectionType::DressUp, DressUpTypeDress).empty();
  return person.Id == kMain && wearsDress ? chapter.DefaultEmptySkin : chapter.DefaultSkin;
}

void WholeLook::RemoveForGood(CharacterModel& look, const SkinSlot& slot) {
  const std::string skin = look.Skin(slot.section, slot.type);
  if (!skin.empty()) look.needRemoveSkins.push_back(skin);
  const bool isFace = slot.section == ChangeSectionType::MakeUp;
  (isFace ? look.needRemoveUnderTakeMakeUpType : look.needRemoveUnderTakeDressType).push_back(slot.type);
}

CharacterModel WholeLook::CombineHeraHangModel(CharacterModel look, const CharacterModel& over) {
  for (const auto& [section, slots] : over.skins) {
    for (const auto& [type, skin] : slots) look.SetSkin(static_cast<ChangeSectionType>(section), type, skin);
  }
  return look;
}

std::string WholeLook::SkinIn(const CharacterModel& look, const SkinSlot& slot) {
  std::string skin = look.Skin(slot.section, slot.type);
  return engine::Contains(look.needRemoveSkins, skin) ? "" : skin;
}

std::vector<std::string> WholeLook::SkinsOf(const CharacterModel& look) {
  std::vector<std::string> skins;
  for (const SlotRule& rule : SlotRules::All()) {
    std::string skin = SkinIn(look, rule.slot);
    if (!skin.empty()) skins.push_back(std::move(skin));
  }
  return skins;
}

std::string WholeLook::PictureIn(const CharacterModel& look, std::string picture) {
  return engine::WithSkins(std::move(picture), SkinsOf(look));
}

bool WholeLook::Wears(const CharacterModel& look, const DRSkinList& skin) {
  const std::vector<std::string> worn = SkinsOf(look);
  if (!skin.IsMultiSkin) return engine::Contains(worn, skin.SkinPath);
  return std::all_of(skin.MultiSkins.begin(), skin.MultiSkins.end(), [&](int id) {
    const auto* part = FindRow<DRSkinList>(id);
    return part && engine::Contains(worn, part->SkinPath);
  });
}

bool WholeLook::ShowsTask(const CharacterModel& look, const DRTaskList& task) {
  const SlotRule rule = SlotRules::Find(SlotOf(task));
  if (rule.isForGood) {
    return std::all_of(rule.takesOff.begin(), rule.takesOff.end(),
                       [&](const SkinSlot& slot) { return look.Skin(slot.section, slot.type).empty(); });
  }
  return std::any_of(task.SkinsArr.begin(), task.SkinsArr.end(), [&](int id) {
    const auto* skin = FindRow<DRSkinList>(id);
    return skin && Wears(look, *skin);
  });
}

}  // namespace game
