#include "game/tasks/rewards/ChapterGiftDialog.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/chapter/ChapterChange.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

engine::Group& FadedOut(engine::SceneObject& object) {
  auto& group = object.GetOrAdd<engine::Group>();
  engine::Tweens::Kill(group);
  group.SetAlpha(0);
  object.SetActive(true);
  return group;
}

void FadeIn(engine::SceneObject& object, float seconds) {
  engine::Tween(FadedOut(object)).Alpha(1, seconds);
}

}  // namespace

void ChapterGiftDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  boxPosition_ = Gift->Place().Anchored();
  lidPosition_ = GiftLid->Place().Anchored();
  engine::Motions::Play(*Glow, "glowTurn");
}

void ChapterGiftDialog::BeforeScaleAnimation(const engine::Value&) {
  constexpr float kLiftDelay = 0.5f;
  constexpr int kNoTaps = 0;  // the store would close the dialog before it has paid
  for (engine::SceneObject* later : {Opened.Get(), OpenHint.Get(), TapHint.Get()}) later->SetActive(false);
  const DressUpLevelConfigModel* chapter = DressUpManager::Instance().CurrentConfigModel();
  const bool hasToast = chapter && !chapter->sections.empty() && !chapter->sections.back().sectionToast.empty();
  ChapterText->SetText(hasToast ? LocalText(chapter->sections.back().sectionToast.back()) : "");
  step_ = Step::Coming;
  opening_ = false;
  Start(BringBox());
  DelayAction(kLiftDelay, [this] {
    for (const TopBarItem item : Lifted()) HomePage::HighlightTopBarItem(SortingOrder() + 1, item, kNoTaps);
  });
}

void ChapterGiftDialog::DropCounters() const {
  for (const TopBarItem item : Lifted()) HomePage::RemoveHighlightTopBarItem(item);
}

engine::Routine ChapterGiftDialog::BringBox() {
  constexpr float kFadeSeconds = 0.4f, kFlightSeconds = 0.6f, kStartScale = 0.27f;
  constexpr float kHintDelay = 0.83f, kHintFadeSeconds = 0.3f, kTapDelay = 1.5f;
  constexpr engine::Vec2 kStartOffset{-160, -330};
  FadeIn(*Background, kFadeSeconds);
  Gift->SetActive(true);
  engine::Tweens::Kill(*Gift);
  Gift->Place().SetScale(kStartScale);
  Gift->Place().SetAnchored(boxPosition_ + kStartOffset);
  if (boxStart_) Gift->Place().SetWorld(*boxStart_);
  engine::Tween(*Gift).Scale(1, kFlightSeconds).Ease(engine::Ease::Linear);
  engine::Tween(*Gift).AnchoredX(boxPosition_.x, kFlightSeconds).Ease(engine::Ease::Linear);
  engine::Tween(*Gift).AnchoredY(boxPosition_.y, kFlightSeconds).Ease(engine::Ease::OutQuad);
  co_await engine::Seconds(kFlightSeconds);
  engine::Motions::Play(*Gift, "ready");
  co_await engine::Seconds(kHintDelay);
  EffectManager::ParticlesOn(*Gift, "puff").Play();
  FadeIn(*OpenHint, kHintFadeSeconds);
  co_await engine::Seconds(kHintFadeSeconds + kTapDelay);
  step_ = Step::Closed;
}

void ChapterGiftDialog::OnClickBg() {
  if (!MayTap()) return;
  if (step_ == Step::Closed) {
    Start(OpenBox());
  } else if (TryClaim()) {
    step_ = Step::Taken;
    ChapterChange::BeginNext();
    TakeRewards();
    Start(Leave());
  }
}

engine::Routine ChapterGiftDialog::OpenBox() {
  constexpr int kGiftSound = 2040;
  constexpr float kFadeSeconds = 0.15f, kLidSeconds = 0.5f, kLidOffset = 60, kSecondsWithoutTaps = 1;
  step_ = Step::Opened;
  opening_ = true;
  SoundExtension::PlaySound(kGiftSound);
  engine::Tweens::Kill(*Gift);
  Gift->SetActive(false);
  OpenHint->SetActive(false);
  FadeIn(*Opened, kFadeSeconds);
  EffectManager::ParticlesOn(*GiftBox, "confetti").Play();
  engine::Motions::Play(*GiftBox, "merge");
  GiftLid->Place().SetAnchored(lidPosition_ - engine::Vec2{kLidOffset, kLidOffset});
  engine::Tween(*GiftLid).Anchored(lidPosition_, kLidSeconds).Ease(engine::Ease::OutBack);
  ShowRewards();
  co_await engine::Seconds(kSecondsWithoutTaps);
  opening_ = false;
}

void ChapterGiftDialog::AwaitLastTap() {
  constexpr float kFadeSeconds = 0.3f;
  step_ = Step::Open;
  FadeIn(*TapHint, kFadeSeconds);
  IgnoreSecondTap(*TapAnywhere);  // it was to open the gift, and would close it before the player has seen anything
}

engine::Routine ChapterGiftDialog::Leave() {
  constexpr float kStaySeconds = 0.3f, kFadeSeconds = 0.3f, kFlightSeconds = 1.2f;
  TapHint->SetActive(false);
  co_await engine::Seconds(kStaySeconds);
  DropCounters();
  for (engine::SceneObject* gone : {Opened.Get(), Background.Get()}) {
    engine::Tween(gone->GetOrAdd<engine::Group>()).Alpha(0, kFadeSeconds);
  }
  co_await engine::Seconds(kFlightSeconds);
  ChapterChange::ShowStory();
  Close();
}

void ChapterGiftDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown) DropCounters();
}

}  // namespace game
