/*
 * Runs one step of a special task from its table rows. The saved skin list links the steps:
 * Prepare builds the place from it and offers the rows whose needs it already holds, and
 * SaveResult changes it for the step after. In between, Choose previews a tapped row, and Act runs
 * the handwork that kWorks assigns to the row's animation name. The row indices in rows_ are also
 * the choice indices of the bar, so the two lists must stay in the same order.
 */
#include "game/dressup/special/SpecialTaskCommonDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Tween.h"
#include "engine/base/values/Contains.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/special/TaskPlace.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using engine::Seconds;
using engine::Vec2;

constexpr SkinSlot kFace{ChangeSectionType::MakeUp, MakeUpTypeWashFace};
constexpr auto kCleanFace = "face-mark/face-mark5-04";

// Returns the layer of a skin: "Stream/" for "Stream/Aloe".
std::string LayerOf(const std::string& skin) {
  // Without a slash, find returns npos and npos + 1 wraps round to 0, so the result is an empty
  // string and not the whole name.
  return skin.substr(0, skin.find('/') + 1);
}

// Returns whether everything that this step needs was done before.
bool CanBeDone(const DRSpecialTaskSkin& row) {
  const std::vector<std::string>& done = User().Model().CurrentCharacter.cacheSpecialSpineSkinList;
  for (int i = 0; i < row.RelySkinCount(); ++i) {
    // Entries that count as none are placeholders and block nothing. A row without any needs can
    // therefore be done from the start.
    if (!IsNone(row.GetRelySkinAt(i)) && !engine::Contains(done, row.GetRelySkinAt(i))) return false;
  }
  return true;
}

std::string TitleOf(const DRSpecialTaskSkin& row) {
  return row.DialogTitle == kNoName ? "" : CellText(row.DialogTitleLocalId, row.DialogTitle);
}

}  // namespace

std::vector<TaskChoice> SpecialTaskCommonDialog::Prepare() {
  TaskPlace::SetUp(Place(), *HomeBg, Row().SpecialSpineId, User().Model().CurrentCharacter.cacheSpecialSpineSkinList);
  for (HeldTool* tool : {Spoon.Get(), Ladle.Get(), Palette.Get()}) tool->Object().SetActive(false);
  // A row must belong to this task and have its needs met. Choose and Chosen index this list with
  // the bar's selection, so the loop below must add exactly one choice per row, in this order.
  rows_ = All<DRSpecialTaskSkin>(
      [&](const DRSpecialTaskSkin& row) { return engine::Contains(Row().SkinsArr, row.Id) && CanBeDone(row); });
  std::vector<TaskChoice> choices;
  for (const auto* row : rows_) {
    choices.push_back({row->SpriteName, CellText(row->TitleLocalID, row->Title)});
  }
  // The first offered row names the whole step. The check for an empty list comes first because
  // front() needs at least one row.
  Bar().SetTitle(rows_.empty() ? "" : TitleOf(*rows_.front()));
  return choices;
}

const SpecialTaskCommonDialog::Work& SpecialTaskCommonDialog::WorkOf(const std::string& animation) {
  static constexpr Work kWorks[] = {{"stir", &SpecialTaskCommonDialog::Stir, true},
                                    {"pour", &SpecialTaskCommonDialog::Pour, false},
                                    {"take-out", &SpecialTaskCommonDialog::TakeOut, false},
                                    {"", &SpecialTaskCommonDialog::JustShow, true}};
  // The search stops before the last entry, so a name that matches none of the first three yields
  // that last entry, JustShow. The result is thus valid for unknown names too, and the fallback
  // has to stay at the end of the table.
  const auto found = std::find_if(std::begin(kWorks), std::end(kWorks) - 1,
                                  [&](const Work& work) { return work.animation == animation; });
  return *found;
}

void SpecialTaskCommonDialog::Choose(int choice, bool) {
  const DRSpecialTaskSkin& row = *rows_[choice];
  // Pouring and taking out show the skin themselves, at the right moment of their movement.
  // Showing it on the tap would give the result away before the work starts.
  if (!WorkOf(row.SkinAnimationName).showsAtOnce) return;
  Place().Show(row.SkinPath);
  if (!IsNone(row.AnimationSkinPath)) Place().Show(row.AnimationSkinPath);
}

void SpecialTaskCommonDialog::SaveResult() {
  ChoiceTaskDialog::SaveResult();
  // Chosen() would index rows_ with a negative number if nothing were selected.
  if (Bar().Selected() < 0) return;
  const DRSpecialTaskSkin& row = Chosen();
  std::vector<std::string>& done = User().Model().CurrentCharacter.cacheSpecialSpineSkinList;
  // Replaced skins go first and the new one is added afterwards, so the new skin stays saved even
  // if the row also lists it among those to hide.
  for (int i = 0; i < row.NeedHideSkinCount(); ++i) std::erase(done, row.GetNeedHideSkinAt(i));
  User().AddSpecialSpineSkin(row.SkinPath);
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  if (person && !IsNone(row.UndertakeSkin)) person->PutOn(kFace, kCleanFace);
}

engine::Routine SpecialTaskCommonDialog::Act() {
  // Needs a selection, since Chosen() reads the row at the bar's selected index.
  return (this->*WorkOf(Chosen().SkinAnimationName).act)();
}

engine::Routine SpecialTaskCommonDialog::JustShow() {
  constexpr float kViewingSeconds = 1;
  // Choose has already shown the skin, so all that is left is time to look at it.
  co_await Seconds(kViewingSeconds);
}

// Stirs four times. After the second time, the fruit has gone under.
engine::Routine SpecialTaskCommonDialog::Stir() {
  constexpr Vec2 kBowl{112, 398}, kRound{48, 15};
  constexpr float kSeconds = 0.6f;
  constexpr int kTimes = 4;
  // The spoon is taken to {160, 398}, the right end of the ellipse that it then goes round.
  co_await Seconds(Spoon->Take(kBowl + Vec2{kRound.x, 0}));
  for (int i = 0; i < kTimes; ++i) {
    Sparkle("crumbs", kBowl);
    co_await Seconds(Spoon->Circle(kBowl, kRound, kSeconds));
    // Index 1 is the second round, and its circle has ended by now. For an animation skin
    // "Fruit/Berry" this shows "Fruit/none", which replaces what Choose put on that layer.
    if (i == 1) Place().Show(LayerOf(Chosen().AnimationSkinPath) + "none");
  }
  Sparkle("dress-part-done", kBowl);
  co_await Seconds(Spoon->LayDown());
}

// Fills the tin in three steps.
engine::Routine SpecialTaskCommonDialog::Pour() {
  constexpr Vec2 kBowl{112, 392}, kTin{270, 366}, kAbove{0, -60}, kOverRim{180, 330};
  constexpr float kDip = 0.15f, kCarry = 0.2f, kTip = 0.1f, kFlow = 0.5f, kTurn = 25;
  constexpr int kPourSound = 2058;
  constexpr const char* kFull[] = {"-1", "-2", ""};
  // Both paths are copied before the first wait, so the three passes use the same row whatever
  // happens to the selection meanwhile.
  const std::string stream = Chosen().AnimationSkinPath, mask = Chosen().SkinPath;
  co_await Seconds(Ladle->Take(kBowl + kAbove));
  for (const char* full : kFull) {
    co_await Seconds(Ladle->GoTo(kBowl, kDip));
    std::vector<Vec2> way{kOverRim, kTin};
    co_await Seconds(Ladle->Follow(std::move(way), kCarry));
    co_await Seconds(Ladle->Tip(kTurn, kTip));
    Place().Show(stream);
    SoundExtension::PlaySound(kPourSound);
    co_await Seconds(kFlow / 2);
    // Halfway through the flow, after 0.25 of 0.5 seconds, the level rises and the stream is
    // cleared. For the skin "Mask/Aloe", the first two passes show "Mask/Aloe-1" and
    // "Mask/Aloe-2".
    Place().Show(mask + full);
    Place().Show(LayerOf(stream) + "none");
    co_await Seconds(kFlow / 2);
    // This is not awaited: the ladle swings upright while it already moves on to the next dip or
    // is laid down.
    Ladle->Tip(0, kTip);
  }
  Sparkle("dress-part-done", {274, 454});
  co_await Seconds(Ladle->LayDown());
}

// Loosens the mask all around with the palette, then lifts it out and holds it up.
engine::Routine SpecialTaskCommonDialog::TakeOut() {
  constexpr Vec2 kTin{274, 454}, kRadius{62, 62}, kMiddle{274, 462}, kHeld{187, 196};
  constexpr float kRound = 1.2f, kRise = 0.6f, kHold = 1.2f, kFrom = 1.4f, kTo = 2.1f;
  co_await Seconds(Palette->Take(kTin + Vec2{kRadius.x, 0}));
  co_await Seconds(Palette->Circle(kTin, kRadius, kRound));
  Palette->LayDown();
  // The mask leaves its layer and a loose picture takes its place with no wait in between. The
  // palette's LayDown isn't awaited either, so it goes away while the mask rises.
  Place().Show("Mask/none");
  engine::SceneObject& mask = AddPicture(Chosen().SpriteName);
  mask.Place().SetLocal(FromUpperLeft(kMiddle));
  mask.Place().SetScale(kFrom);
  engine::Tween(mask).Local(FromUpperLeft(kHeld), kRise).Ease(engine::Ease::OutBack);
  engine::Tween(mask).Scale(kTo, kRise).Ease(engine::Ease::OutBack);
  co_await Seconds(kRise);
  // The skin fades in beneath the loose picture, which stays for kFadeSeconds to cover the change.
  // The last wait is 1.2 - 0.25 = 0.95 seconds, so the mask is held up for 1.2 seconds altogether.
  Place().Show(Chosen().SkinPath);
  Sparkle("dress-part-done", kHeld);
  co_await Seconds(kFadeSeconds);
  mask.Destroy();
  co_await Seconds(kHold - kFadeSeconds);
}

}  // namespace game
