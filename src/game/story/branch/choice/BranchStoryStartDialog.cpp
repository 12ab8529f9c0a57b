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
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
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

void BranchStoryStartDialog::Open(const Data& data) {
  UIExtension::OpenUIForm<BranchStoryStartDialog>(std::make_shared<Data>(data), true);
}

engine::Value BranchStoryStartDialog::Sample() {
  return std::make_shared<Data>(Data{.source = OpenEnvelope, .BatchId = 1});
}

void BranchStoryStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr auto kOpenIt = "7001110", kReadThis = "7001210";
  const auto data = userData.Object<Data>();
  const auto* batch = data ? FindRow<DRMBranchStoryBatch>(data->BatchId) : nullptr;
  data_ = data ? *data : Data();
  if (!batch) return Close();
  const bool hasCover = data_.source == CoverPicture, mayBegin = data_.source != Announcement;
  Glow->GetOrAdd<engine::Group>().SetAlpha(1);
  Envelope_->Object().SetActive(!hasCover);
  mayBegin ? Envelope_->ShowOpen() : Envelope_->ShowSealed();
  CoverImg->SetActive(hasCover);
  if (hasCover) engine::ShowPicture(*Cover_, batch->Image);
  TitleRibbon->SetActive(true);
  CoverTitle->SetText(LocalText(batch->BatchName));
  CheckBtn->SetActive(mayBegin);
  CheckText->SetText(LocalText(hasCover ? kOpenIt : kReadThis));
  IgnoreMoreTaps(*CheckBtn);
  MsgTxt->Object().SetActive(false);
  MsgTxt->SetText(LocalText("70001", batch->UnlockLevel));
  CloseBtn->SetActive(false);
  if (data_.OnOpen) data_.OnOpen();
  TLog::BranchStoryPreview(batch->Id);
}

engine::Routine BranchStoryStartDialog::Appear() {
  constexpr float kLook = 0.5f;
  engine::Routine opening = BaseDialog::Appear();
  co_await std::move(opening);
  if (data_.source != Announcement) co_return;
  co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
  co_await engine::Seconds(kLook);
  engine::Routine open = Envelope_->Open();
  co_await std::move(open);
  Reveal(MsgTxt->Object());
  Reveal(*CloseBtn);
}

void BranchStoryStartDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (data_.OnClose && !isShutdown) data_.OnClose();
}

void BranchStoryStartDialog::OnClickCloseBtn() {
  if (TryClaim()) Close();
}

// ---- beginning the story

void BranchStoryStartDialog::OnClickCheckBtn() {
  if (!TryClaim()) return;
  FormQueue::Instance().Clear();  // so that nothing pops up over the story
  if (data_.source != CoverPicture) return PlayChapter();
  BranchStoryDialog::Open({.withAllStories = true});
  if (data_.OnCheck) data_.OnCheck();
  Close();
}

void BranchStoryStartDialog::PlayChapter() {
  const DRMBranchStory* chapter = BranchStoryManager::GetActiveChapter(data_.BatchId);
  const auto begin = [dialog = engine::Ref(this), chapter, onCheck = data_.OnCheck] {
    if (dialog) dialog->Close();
    BranchStoryManager::Instance().PlayFirst(*chapter);
    if (onCheck) onCheck();
  };
  if (!chapter || !BranchStoryManager::Instance().EnterBranchStory(*chapter, begin)) return ReleaseClaim();
  CheckBtn->SetActive(false);
  for (engine::SceneObject* part : {Scrim.Get(), Glow.Get()}) part->GetOrAdd<engine::Group>().SetAlpha(0);
}

// ---- the first announcement

engine::Routine BranchStoryStartDialog::Vanish() {
  engine::SceneObject* entry = data_.IsFirst ? data_.FirstFlyTrans.Get() : nullptr;
  engine::Routine closing = entry ? FlyTo(*entry) : BaseDialog::Vanish();
  co_await std::move(closing);
  if (data_.IsFirst && data_.OnFirstFlyEnd) data_.OnFirstFlyEnd();
}

engine::Routine BranchStoryStartDialog::FlyTo(engine::SceneObject& entry) {
  constexpr float kSeconds = 0.5f, kSmall = 0.1f, kRise = 3;
  engine::SceneObject& envelope = Envelope_->Object();
  const engine::Vec2 rest = envelope.Place().Anchored(), from = envelope.Place().World(), to = entry.Place().World();
  SoundExtension::PlaySound(UiSounds::Away);
  for (engine::SceneObject* part : {&MsgTxt->Object(), CloseBtn.Get(), CheckBtn.Get(), TitleRibbon.Get()}) {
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
}

}  // namespace game
