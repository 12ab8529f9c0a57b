/*
 * Draws a character's card as a portrait or a black silhouette and reacts to taps on it.
 * UpdateInfo compares what the wardrobe hints have recorded with what WardrobeManager allows now;
 * where the two differ, the unlocking is recorded and played once. A tap opens the character's
 * wardrobe through the listener, or shows a story hint if the character is still locked.
 */
#include "game/dressup/wardrobe/CharaShowItem.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/base/run/Log.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/pictures/HeroPictureManager.h"
#include "game/dressup/wardrobe/LockedPerson.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

constexpr engine::Colour kSilhouette{0, 0, 0}, kUntinted;

}  // namespace

void CharaShowItem::OnCreated() {
  // Both red dots follow this card's character, so characterID must have its final value before
  // this runs.
  IsNew->characterId = News->characterId = characterID;
  engine::RequirePart<engine::Button>(Object()).SetClick([this] { OnBtnClick_OpenWardrobeTwoForm(); });
}

bool CharaShowItem::UpdateInfo() {
  WardrobeOneProxy& hints = WardrobeHints();
  // There are three cases. A recorded character is shown in colour, one that is allowed but not
  // yet recorded starts black without a lock and is then unlocked below, and any other stays black
  // under the veil and lock.
  const bool isShown = hints.IsCharaUnlock(characterID),
             unlocks = !isShown && WardrobeManager::IsUnlockCharacters(characterID);
  engine::Graphic& picture = ChangeRamImageRT();
  picture.SetColour(isShown ? kUntinted : kSilhouette);
  m_Obj_CharaCharmRoot->SetActive(isShown);
  for (const auto& part : {Veil, m_Img_LockIcon, Unmet}) part->SetActive(!isShown && !unlocks);
  if (!unlocks) return false;
  // Recorded before the animation starts, so the next UpdateInfo takes the first case and doesn't
  // play it again, even if it was cut short.
  hints.UnlockChara(characterID);
  Unlock(picture);
  return true;
}

engine::Graphic& CharaShowItem::ChangeRamImageRT() {
  const HeroPictureManager::Portrait portrait = HeroPictureManager::GetHeroPicture(characterID);
  engine::SceneObject& outline = m_RImg_Chara->Object();
  // One of the two holders is active at a time, depending on the kind of picture, and the picture
  // is loaded into that one.
  outline.SetActive(portrait.isOutline);
  Portrait->SetActive(!portrait.isOutline);
  engine::Graphic* shown = engine::ShowPicture(portrait.isOutline ? outline : *Portrait, portrait.picture);
  if (shown) return *shown;
  // A missing picture is an error only if a name was given. Either way the caller gets a graphic
  // that it can tint.
  if (!portrait.picture.empty()) {
    engine::Log::Error("GetHeroOutlinePicture Failed for Character Id " + std::to_string(characterID));
  }
  return *m_RImg_Chara;
}

void CharaShowItem::Unlock(engine::Graphic& picture) {
  constexpr float kSeconds = 1.5f;
  SoundExtension::PlaySound(UiSounds::Done);
  m_Obj_UnlockEffect->SetActive(true);
  // UpdateInfo has hidden the charm value, as the character wasn't recorded then. It appears once
  // the colour has come in fully, after 1.5 seconds.
  engine::Tween(picture).Colour(kUntinted, kSeconds).OnDone([this] {
    m_Obj_UnlockEffect->SetActive(false);
    m_Obj_CharaCharmRoot->SetActive(true);
  });
}

void CharaShowItem::UpdateCharaCharmValue() {
  m_Tmp_CharaCharmValue->SetText(engine::ToText(WardrobeManager::GetCharacterCharm(characterID)));
}

void CharaShowItem::OnBtnClick_OpenWardrobeTwoForm() {
  // Asks the manager and not the hints, so a tap is judged by the current state even if the card
  // wasn't updated since.
  const bool isUnlocked = WardrobeManager::IsUnlockCharacters(characterID);
  TLog::WardrobeClick(characterID, isUnlocked);
  if (!isUnlocked) {
    SoundExtension::PlaySound(UiSounds::Page);
    return UIManager::Toast(LockedPerson::StoryHint(characterID));
  }
  WardrobeManager::RemoveCharaRedData(characterID);
  constexpr int kMila = 23;
  WardrobeGuide::CompleteStep(Wardro2, characterID == kMila);
  // Listen must have been called before a tap gets this far, because calling an empty
  // std::function throws.
  entered_(characterID);
}

}  // namespace game
