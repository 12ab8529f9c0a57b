/*
 * Lets the player tap a few things lying in a place, each of which adds a skin to the picture
 * there. Begin lays out one item per row in rows_, and item and row share their index throughout.
 * Tap shows and saves the skin and switches its item off, so the items themselves record what is
 * left to do. When NextItem finds no more, the result is saved and Finish plays the ending.
 */
#include "game/dressup/special/SpecialClickTaskDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Motions.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/special/TaskPlace.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Seconds;
using engine::Vec2;

// One key for each place, so the finger appears again in a place that is new to the player.
std::string FingerKey(int place) {
  return engine::Format("SpecialClickTaskHasShowFinger_{0}", place);
}

// What the character keeps: the gauze, and the tin that it came from.
constexpr std::pair<SkinSlot, const char*> kLeft[] = {
    {{ChangeSectionType::DressUp, DressUpTypeGirlBag}, "bag-hand/bag-hand5-01"},
    {{ChangeSectionType::DressUp, DressUpTypeBag}, "bag/Bag7-01"},
};

}  // namespace

void SpecialClickTaskDialog::Begin() {
  rows_.clear();
  for (const int id : Row().SkinsArr) {
    // Ids without a row are skipped, so rows_ can be shorter than SkinsArr and even empty.
    if (const auto* row = FindRow<DRSpecialClickTaskSkin>(id)) rows_.push_back(row);
  }
  std::vector<std::string> done = User().Model().CurrentCharacter.cacheSpecialClickSpineSkinList;
  // Works on a copy of the saved list. Skins of this task are left out, because all its items are
  // laid out again, even if some were tapped before the player left; their effects should not show
  // yet.
  std::erase_if(done, [this](const std::string& skin) {
    return std::any_of(rows_.begin(), rows_.end(), [&](const auto* row) { return row->SkinPath == skin; });
  });
  TaskPlace::SetUp(Place(), *HomeBg, Row().SpecialSpineId, done);
  UIExtension::ResumeChildren(static_cast<int>(rows_.size()), *ClickGameObj, *ClickSpritesObjs,
                              [this](int i, SceneObject& item) {
                                PutDown(*rows_[i], item);
                                engine::RequirePart<engine::Button>(item).SetClick([this, i] { Tap(i); });
                              });
  HomeTitleRibbon->SetActive(!rows_.empty());
  // With nothing to tap, the task ends at once, without the sound and the waving of Finish.
  if (rows_.empty()) {
    SaveResult();
    return End();
  }
  ShowTitle(*rows_.front());
  ShowFinger();
}

void SpecialClickTaskDialog::PutDown(const DRSpecialClickTaskSkin& row, SceneObject& item) {
  engine::RequirePart<engine::Image>(item).SetPicture(row.SpriteName);
  engine::Place& place = item.Place();
  place.SetSize(row.SpriteSize);
  place.SetLocal({row.SpritePosition.x, row.SpritePosition.y});
  place.SetTurn(row.SpriteRotation.z);
}

void SpecialClickTaskDialog::ShowTitle(const DRSpecialClickTaskSkin& row) {
  HomeTitleRibbon->SetActive(row.DialogTitle != kNoName);
  HomeTitle->SetText(CellText(row.DialogTitleLocalId, row.DialogTitle));
}

// Shows a pointing finger until the player has tapped something in this place once.
void SpecialClickTaskDialog::ShowFinger() {
  constexpr Vec2 kBeside{25, -46};
  const bool knows = engine::Preferences::Instance().GetInt(FingerKey(Row().SpecialSpineId)) == 1;
  FingerAnimator->SetActive(!knows);
  if (knows) return;
  // The finger may have another parent than the item, so it takes over the world position first
  // and is then shifted in its own local units.
  FingerAnimator->Place().SetWorld(ClickSpritesObjs->Child(0).Place().World());
  FingerAnimator->Place().SetLocal(FingerAnimator->Place().Local() + kBeside);
  engine::Motions::Play(*FingerAnimator, "Click");
}

int SpecialClickTaskDialog::NextItem() const {
  // Items can be tapped in any order. Of three items with only the first tapped, this returns 1;
  // with all tapped it returns 3, the size of rows_, which callers read as finished.
  int next = 0;
  while (next < std::ssize(rows_) && !ClickSpritesObjs->Child(next).Active()) ++next;
  return next;
}

void SpecialClickTaskDialog::TapNext() {
  if (const int next = NextItem(); next < std::ssize(rows_)) Tap(next);
}

void SpecialClickTaskDialog::Tap(int item) {
  const DRSpecialClickTaskSkin& row = *rows_[item];
  Place().Show(row.SkinPath);
  Sparkle("merge", {187, 450});
  ShowTitle(row);
  ClickSpritesObjs->Child(item).SetActive(false);
  User().AddSpecialClickSpineSkin(row.SkinPath);
  // Must be set before ShowFinger, which reads it back and hides the finger.
  engine::Preferences::Instance().SetInt(FingerKey(Row().SpecialSpineId), 1);
  ShowFinger();
  SoundExtension::PlaySound(UiSounds::Done);
  if (NextItem() < std::ssize(rows_)) return;
  SaveResult();
  Start(Finish());
}

void SpecialClickTaskDialog::SaveResult() {
  SpecialTaskDialog::SaveResult();
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  // The character gets these whatever was tapped, and also when Begin found no rows. Without a
  // character on stage, only the base class saves.
  for (const auto& [slot, skin] : kLeft) {
    if (person) person->PutOn(slot, skin);
  }
}

engine::Routine SpecialClickTaskDialog::Finish() {
  if (Row().TaskSound > 0) SoundExtension::PlaySound(Row().TaskSound);
  if (!IsNone(Row().AnimationName)) co_await Wave();
  End();
}

engine::Routine SpecialClickTaskDialog::Wave() {
  constexpr float kEach = 0.12f;
  constexpr int kTimes = 6;
  Place().SetFade(0);
  // Even turns show the wave and odd ones the open hand, so an even count ends on the open hand,
  // after 0.72 seconds.
  for (int i = 0; i < kTimes; ++i) {
    Place().Show(i % 2 == 0 ? "hand/wave" : "hand/open");
    co_await Seconds(kEach);
  }
}

}  // namespace game
