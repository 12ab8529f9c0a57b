/*
 * Draws a chapter card at one of three stages and animates the way between them. ShowStage() is
 * the fixed point: it stops all animations and sets each part to its final state, so it can be
 * called at any time. The animated path is ShowJustCompletedDoingArea() and ShowCompleteArea() on
 * the old card, then PlayUnlockAnim() on the new one, which itself passes through ShowStage(). The
 * routines must be awaited in that order, because each starts from the parts as the one before
 * left them.
 */
#include "game/story/catalog/ChapterCell.h"

#include <memory>
#include <string>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Group.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

constexpr float kFade = 0.3f;
constexpr auto kPointed = "has_shown_dir_sys_finger_guide";

// Fades a part in or out. After `Fade(part, 0)` it is invisible but still active.
void Fade(engine::SceneObject& part, float to, float seconds = kFade) {
  auto& group = part.GetOrAdd<engine::Group>();
  // A fade still running would go on changing the same alpha.
  engine::Tweens::Kill(group);
  part.SetActive(true);
  // Starts from the opposite end whatever the part showed before: a fade to 1 begins at 0, and a
  // fade to 0 begins at 1.
  group.SetAlpha(1 - to);
  engine::Tween(group).Alpha(to, seconds).Ease(engine::Ease::InOutCircular);
}

// Takes back what shakes, motions and fades may have left behind. A part that never faded may have
// no group, and then needs no alpha.
void ResetPart(engine::SceneObject& part) {
  engine::Tweens::KillAll(part);
  part.Place().SetTurn(0);
  part.Place().SetScale(1);
  if (auto* group = part.Get<engine::Group>()) group->SetAlpha(1);
}

// Whether the chapter shares its progress bar with the previous one, which had no celebration at its end. After the end
// of the story, the bar no longer grows.
bool ContinuesBar() {
  const DressUpLevelConfigModel* last = DressUpManager::Instance().LastConfigModel();
  return last && !last->showChapterFinishScene && last->TaskCount() > 0 && !User().Model().IsReachAllStroyEnd;
}

}  // namespace

void ChapterCell::SetChapter(int titleKey, const std::string& title, std::string_view cover) {
  SetTitle(CellText(titleKey, title));
  engine::ShowPicture(*CoverImage, cover);
}

void ChapterCell::ShowStage(Stage stage) {
  // Must come first, as it makes faded parts opaque again and hides the finger. The lines below
  // then decide which parts are seen.
  StopMovements();
  stage_ = stage;
  // An open card that can't be played looks unlocked but has no button and no progress.
  const bool locked = stage == Stage::Locked, open = stage == Stage::Open && CanPlay();
  SetBand(locked);
  LockMask->SetActive(locked);
  LockRoot->SetActive(locked);
  BottomMask->SetActive(!locked);
  CompleteArea->SetActive(stage == Stage::Done);
  PlayBtn->Object().SetActive(open);
  if (ReadAgainBtn) ReadAgainBtn->Object().SetActive(stage == Stage::Done);
  if (DoingArea) DoingArea->SetActive(open);
  if (open && TaskProgress_) TaskProgress_->RefreshUI(false);
  UpdateSelectState(selected_);
}

void ChapterCell::SetBand(bool grey) {
  TitleBg->SetActive(!grey);
  TitleBgGray->SetActive(grey);
}

void ChapterCell::StopMovements() {
  for (engine::SceneObject* part : {TitleBg.Get(), TitleBgGray.Get(), BottomMask.Get(), LockMask.Get(), LockRoot.Get(),
                                    CompleteArea.Get(), DoingArea.Get(), &PlayBtn->Object()}) {
    if (part) ResetPart(*part);
  }
  engine::Motions::Play(*FingerGuide, "Idle");
  FingerGuide->SetActive(false);
}

void ChapterCell::UpdateSelectState(bool selected) {
  // The wish is kept even while the card is locked, so the frame appears by itself when
  // ShowStage() opens the card.
  selected_ = selected;
  Border->SetActive(selected && !IsLockedState());
}

void ChapterCell::Listen(std::function<void()> onCover, std::function<void()> onPlay, int playSound) {
  UIExtension::AddClickListener(*CoverBtn, std::move(onCover), false);
  for (engine::Button* button : {PlayBtn.Get(), ReadAgainBtn.Get()}) {
    if (!button) continue;
    button->SetClick([=] {
      SoundExtension::PlaySound(playSound);
      onPlay();
    });
  }
}

// ---- from one stage to the next

void ChapterCell::ShowJustCompletedDoingArea() {
  // DoingArea stays visible with its full bar until ShowCompleteArea() fades it out.
  PlayBtn->Object().SetActive(false);
  if (TaskProgress_) TaskProgress_->ShowCompletedUI();
}

engine::Routine ChapterCell::ShowCompleteArea() {
  // A card already shown as done doesn't celebrate again.
  if (stage_ == Stage::Done) co_return;
  // Sets the stage directly, since ShowStage() would show the end state at once and leave nothing
  // to animate.
  stage_ = Stage::Done;
  if (DoingArea) {
    Fade(*DoingArea, 0);
    co_await engine::Seconds(kFade);
    // The fade only made it invisible, so it still has to be switched off.
    DoingArea->SetActive(false);
  }
  SoundExtension::PlaySound(UiSounds::Done);
  engine::Motions::Play(*CompleteArea, "merge");
  Fade(*CompleteArea, 1);
  co_await engine::Seconds(kFade);
}

engine::Routine ChapterCell::PlayUnlockAnim() {
  constexpr float kReveal = 0.5f, kPause = 0.5f;
  engine::Routine lock = OpenLock();
  co_await std::move(lock);
  // The coloured parts fade in while the grey ones and the lock fade out, so one look passes into
  // the other.
  for (engine::SceneObject* part : {TitleBg.Get(), BottomMask.Get()}) Fade(*part, 1, kReveal);
  for (engine::SceneObject* part : {TitleBgGray.Get(), LockMask.Get(), LockRoot.Get()}) Fade(*part, 0, kReveal);
  co_await engine::Seconds(kReveal + kPause);

  // Runs after the fades have ended, as it would cut them short. It also has to come before the
  // fades below, which it would stop as well.
  ShowStage(Stage::Open);
  if (!CanPlay()) co_return;
  Fade(PlayBtn->Object(), 1);
  if (DoingArea) Fade(*DoingArea, 1);
  // The bar starts empty and grows only if it carries on from the previous chapter.
  if (TaskProgress_) TaskProgress_->ShowZeroUI();
  co_await engine::Seconds(kFade);
  PointAtPlay();
  if (!TaskProgress_ || !ContinuesBar()) co_return;
  // The callback owns a share of the flag, so it can still write to it if this routine has ended
  // before the bar is full. The plain pointer below is valid because `grown` lives as long as the
  // wait.
  const auto grown = std::make_shared<bool>(false);
  TaskProgress_->RefreshUI(true, [grown](bool) { *grown = true; });
  const bool* now = grown.get();
  co_await engine::Until([now] { return *now; });
}

// The lock shakes several times before it opens.
engine::Routine ChapterCell::OpenLock() {
  constexpr int kTugSound = 2075, kUnlockSound = 2035, kTugs = 3;
  constexpr float kTugSeconds = 0.5f, kBetween = 0.9f, kLast = 0.3f, kSmall = 4, kMore = 2;
  for (int tug = 0; tug < kTugs; ++tug) {
    SoundExtension::PlaySound(kTugSound);
    // The shakes grow from 4 to 6 to 8. Each lasts 0.5 seconds of the 0.9 between them, which
    // leaves a short rest.
    engine::Tween(*LockRoot).Shake(kTugSeconds, kSmall + kMore * static_cast<float>(tug));
    co_await engine::Seconds(kBetween);
  }
  SoundExtension::PlaySound(kUnlockSound);
  EffectManager::ParticlesOn(Object(), "burst").Play();
  engine::Motions::Play(*LockRoot, "merge");
  co_await engine::Seconds(kLast);
}

// Points at the play button, only once for all catalogs.
void ChapterCell::PointAtPlay() {
  engine::Preferences& preferences = engine::Preferences::Instance();
  if (preferences.GetInt(kPointed) > 0) return;
  // Stored before the finger moves, so it counts as shown even if the catalog closes right away.
  preferences.SetInt(kPointed, 1);
  FingerGuide->SetActive(true);
  engine::Motions::Play(*FingerGuide, "ClickNoCircle");
}

}  // namespace game
