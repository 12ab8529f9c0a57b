#include "game/story/branch/choice/BranchStoryStartDialog.h"

#include <memory>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/ui/Group.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/story/branch/BranchStoryEntry.h"
#include "game/story/branch/BranchTerms.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

void Reveal(engine::SceneObject& part) {
  part.SetActive(true);
  engine::Motions::Play(part, "dialogOpen");
}

}  // namespace

void BranchStoryStartDialog::Open(const News& news) {
  UIExtension::OpenUIForm<BranchStoryStartDialog>(std::make_shared<News>(news), true);
}

engine::Value BranchStoryStartDialog::Sample() {
  return std::make_shared<News>(News{1, true});
}

void BranchStoryStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto news = userData.Object<News>();
  const auto* batch = news ? FindRow<DRMBranchStoryBatch>(news->batchId) : nullptr;
  if (!batch) return Close();
  constexpr auto kOpenIt = "7001110", kReadThis = "7001210";
  news_ = *news;
  isPostponed_ = false;
  const bool hasEnvelope = !news_.mayBegin || BranchTerms::GetPrologue(batch->Id);
  Glow->GetOrAdd<engine::Group>().SetAlpha(1);
  Envelope_->ShowSealed();
  Envelope_->Object().SetActive(hasEnvelope);
  coverImg->SetActive(!hasEnvelope);
  if (!hasEnvelope) engine::ShowPicture(*cover, batch->Image);
  TitleRibbon->SetActive(true);
  coverTitle->SetText(LocalText(batch->BatchName));
  checkBtn->SetActive(news_.mayBegin);
  checkText->SetText(LocalText(hasEnvelope ? kReadThis : kOpenIt));  // the envelope opens by itself
  IgnoreMoreTaps(*checkBtn);
  msgTxt->Object().SetActive(false);
  msgTxt->SetText(LocalText("70001", batch->UnlockLevel));
  closeBtn->SetActive(false);
  TLog::BranchStoryPreview(batch->Id);
}

engine::Routine BranchStoryStartDialog::Appear() {
  constexpr float kLook = 0.5f, kInvitation = 1;
  engine::Routine opening = BaseDialog::Appear();
  co_await std::move(opening);
  if (Envelope_->Object().Active()) {
    co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
    co_await engine::Seconds(kLook);
    engine::Routine open = Envelope_->Open();
    co_await std::move(open);
  }
  if (news_.mayBegin) {
    co_await engine::Seconds(kInvitation);
  } else {
    Reveal(msgTxt->Object());
  }
  Reveal(*closeBtn);
}

void BranchStoryStartDialog::OnClickCloseBtn() {
  if (!TryClaim()) return;
  isPostponed_ = true;
  if (news_.mayBegin) BranchStoryEntry::Postpone(news_.batchId);
  Close();
}

// ---- beginning the story

void BranchStoryStartDialog::OnClickCheckBtn() {
  if (!TryClaim()) return;
  FormQueue::Instance().Clear();  // so that nothing pops up over the story
  if (const DRMBranchStory* prologue = BranchTerms::GetPrologue(news_.batchId)) return ReadPrologue(*prologue);
  BranchStoryManager::Begin(news_.batchId);
  BranchStoryDialog::Open({.withAllStories = news_.batchId != BranchStories().Selected()});
  Close();
}

void BranchStoryStartDialog::ReadPrologue(const DRMBranchStory& prologue) {
  const bool isEntering = BranchStoryManager::Instance().EnterBranchStory(
      prologue, [invitation = engine::Ref<BranchStoryStartDialog>(this)] {
        if (invitation) invitation->Close();
      });
  if (!isEntering) ReleaseClaim();
}

// ---- putting the invitation aside

engine::Routine BranchStoryStartDialog::Vanish() {
  engine::SceneObject* entry = isPostponed_ ? BranchStoryEntry::Button() : nullptr;
  engine::Routine closing = entry ? FlyTo(*entry) : BaseDialog::Vanish();
  co_await std::move(closing);
}

engine::Routine BranchStoryStartDialog::FlyTo(engine::SceneObject& entry) {
  constexpr float kSeconds = 0.5f, kSmall = 0.1f, kRise = 3;
  engine::SceneObject& envelope = Envelope_->Object();
  const engine::Ref goal(entry);
  const engine::Vec2 rest = envelope.Place().Anchored(), from = envelope.Place().World(), to = entry.Place().World();
  SoundExtension::PlaySound(UiSounds::Away);
  for (engine::SceneObject* part : {&msgTxt->Object(), closeBtn.Get(), checkBtn.Get(), TitleRibbon.Get()}) {
    part->SetActive(false);
  }
  for (engine::SceneObject* part : {Scrim.Get(), Glow.Get()}) {
    engine::Tween(part->GetOrAdd<engine::Group>()).Alpha(0, kSeconds);
  }
  engine::Tween(envelope)
      .WorldPath({from, (from + to) / 2 + engine::Vec2{0, kRise}, to}, kSeconds)
      .Ease(engine::Ease::OutSine);
  engine::Tween(envelope).Scale(kSmall, kSeconds).Ease(engine::Ease::OutSine);
  co_await engine::Seconds(kSeconds);
  envelope.SetActive(false);
  envelope.Place().SetAnchored(rest);
  envelope.Place().SetScale(1);
  SoundExtension::PlaySound(UiSounds::Kept);
  if (goal) engine::Motions::Play(*goal, "merge");
}

}  // namespace game
