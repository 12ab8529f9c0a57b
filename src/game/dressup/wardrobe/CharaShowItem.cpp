#include "game/dressup/wardrobe/CharaShowItem.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/anim/person/Person.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/pictures/HeroPictureManager.h"
#include "game/dressup/wardrobe/LockedPerson.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeLook.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

constexpr engine::Colour kSilhouette{0, 0, 0}, kUntinted;

}  // namespace

void CharaShowItem::OnCreated() {
  IsNew->characterId = News->characterId = characterID;
  engine::RequirePart<engine::Button>(Object()).SetClick([this] { OnBtnClick_OpenWardrobeTwoForm(); });
}

bool CharaShowItem::UpdateInfo() {
  WardrobeOneProxy& hints = WardrobeHints();
  const bool isShown = hints.IsCharaUnlock(characterID),
             unlocks = !isShown && WardrobeManager::IsUnlockCharacters(characterID);
  engine::Graphic& picture = ShowPicture();
  picture.SetColour(isShown ? kUntinted : kSilhouette);
  m_Obj_CharaCharmRoot->SetActive(isShown);
  for (const auto& part : {Veil, m_Img_LockIcon, Unmet}) part->SetActive(!isShown && !unlocks);
  if (!unlocks) return false;
  hints.UnlockChara(characterID);
  Unlock(picture);
  return true;
}

// Shows the portrait of a character who was dressed here before. All others are drawn in their current clothes.
engine::Graphic& CharaShowItem::ShowPicture() {
  const HeroPictureManager::Portrait portrait = HeroPictureManager::GetHeroPicture(characterID);
  const bool hasPortrait = !portrait.isOutline && WardrobeManager::IsUnlockCharacters(characterID);
  engine::Graphic* shown = hasPortrait ? engine::ShowPicture(*Portrait, portrait.picture) : nullptr;
  m_RImg_Chara->Object().SetActive(!shown);
  Portrait->SetActive(shown);
  if (shown) return *shown;
  auto* person = m_RImg_Chara->Object().Get<engine::Person>();
  if (person) person->SetClothes(WholeLook::SkinsOf(WardrobeLook::Of(characterID).Model()));
  return *m_RImg_Chara;
}

void CharaShowItem::Unlock(engine::Graphic& picture) {
  constexpr float kSeconds = 1.5f;
  SoundExtension::PlaySound(UiSounds::Done);
  m_Obj_UnlockEffect->SetActive(true);
  engine::Tween(picture).Colour(kUntinted, kSeconds).OnDone([this] {
    m_Obj_UnlockEffect->SetActive(false);
    m_Obj_CharaCharmRoot->SetActive(true);
  });
}

void CharaShowItem::UpdateCharaCharmValue() {
  m_Tmp_CharaCharmValue->SetText(engine::ToText(WardrobeManager::GetCharacterCharm(characterID)));
}

void CharaShowItem::OnBtnClick_OpenWardrobeTwoForm() {
  const bool isUnlocked = WardrobeManager::IsUnlockCharacters(characterID);
  TLog::WardrobeClick(characterID, isUnlocked);
  if (!isUnlocked) {
    SoundExtension::PlaySound(UiSounds::Page);
    return UIManager::Toast(LockedPerson::StoryHint(characterID));
  }
  WardrobeManager::RemoveCharaRedData(characterID);
  constexpr int kMila = 23;
  WardrobeGuide::CompleteStep(Wardro2, characterID == kMila);
  entered_(characterID);
}

}  // namespace game
