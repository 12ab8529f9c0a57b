#include "game/story/branch/letters/BranchStoryDialog.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Sequence.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/story/branch/BranchStoryEntry.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/BranchTables.h"
#include "game/story/branch/BranchTerms.h"
#include "game/story/branch/album/BranchStoryGotPictureDialog.h"
#include "game/story/branch/album/BranchStoryMemoryDialog.h"
#include "game/story/branch/choice/BranchStoryDramaDialog.h"
#include "game/story/branch/letters/BranchStoryTaskDialog.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/story/catalog/PopIn.h"
#include "game/story/catalog/StoryDirSystemUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

void BranchStoryDialog::Open(const Data& data) {
  UIExtension::OpenUIForm<BranchStoryDialog>(std::make_shared<Data>(data), true);
}

engine::Value BranchStoryDialog::Sample() {
  if (!BranchStories().FindBatch(BranchStories().SelectBatchID())) BranchStories().Select(1);
  return {};
}

void BranchStoryDialog::OpenAtHome() {
  // Testers can read a letter without having any story
  const bool isFollowed = BranchStories().FindBatch(BranchStories().SelectBatchID());
  if (isFollowed || BranchStories().FindBatch(BranchStories().Model().LastBatchID)) Open({.source = AfterStory});
}

void BranchStoryDialog::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  pictureRest_ = FlyPicture->Place().Anchored();
}

void BranchStoryDialog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  AddEventListener(EventId::MemoryPictureChanged, engine::On<&BranchStoryDialog::OnPictures>(this));
  AddEventListener(EventId::BoardChanged, engine::On<&BranchStoryDialog::OnBoard>(this));
  const auto data = userData.Object<Data>();
  const Source source = data ? data->source : Usual;
  const BranchStoryManager& manager = BranchStoryManager::Instance();
  FlyPicture->SetActive(false);
  ClickBlockMask->SetActive(source == AfterStory && manager.HasUnshownReward());
  CheckNewTags();
  if (data && data->OnOpen) data->OnOpen(*this);
  if (source == Unfollowed) return ShowLastStory();
  if (source == Usual) PopIn(Object());
  RefreshChapter();
  if (source == AfterStory) ChapterScrollRect->JumpTo(FindCurrentChapter(manager.CurBranchModel()));
  TLog::BranchStoryOpen(BranchStories().SelectBatchID());
  if (data && data->withAllStories) OnClickDramaListBtn();
}

void BranchStoryDialog::ShowLastStory() {
  const int batchId = BranchStories().Model().LastBatchID;
  const int next = BranchStoryManager::FindLastChapters(batchId);
  UpdateChapterContent(batchId);
  ChapterScrollRect->JumpTo(FindCurrentChapter(FindRow<DRMBranchStory>(next)));
}

void BranchStoryDialog::RefreshChapter() {
  UpdateChapterContent(BranchStories().SelectBatchID());
  ChapterScrollRect->JumpTo(RowOfNext());
}

void BranchStoryDialog::StoryReturnSendMsgToPageSwitch() {
  if (ABTestHelper::Instance().PageSwitchExp() > 0) Start(StoryDirSystemUI::TurnBarHere());
}

void BranchStoryDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  StopAll();
  UGuiForm::OnClose(isShutdown, userData);
  const GrantedRewards reward = std::exchange(reward_, {});
  if (isShutdown) return;
  const auto data = UserData().Object<Data>();
  if (data && data->OnCloseCB) data->OnCloseCB();
  RewardDialog::Open(reward);  // the player has left while the picture was flying
  EventManager::Instance().NotifyEvent(EventId::BranchStoryChanged);
  if (!SceneTransition::Instance().IsLoading()) BranchStoryEntry::CheckStart();
}

void BranchStoryDialog::CheckNewTags() {
  DramaNewTag->SetActive(BranchStories().IsHaveStoryNewGot());
  MemoryNewTag->SetActive(BranchStories().IsHavePictureNewGot());
}

// ---- the letters

void BranchStoryDialog::UpdateChapterContent(int batchId) {
  const auto* batch = FindRow<DRMBranchStoryBatch>(batchId);
  lastBatchID_ = batchId;
  TitleNameTxt->SetText(batch ? LocalText(batch->BatchName) : "");
  letters_ = BranchTerms::GetLetters(batchId);
  if (letters_.empty()) {
    const int next = BranchStories().Model().SelectChapterID;
    engine::Log::Error(engine::Format("BranchStory Error：{0} has not cfg!", next));
  }
  ChapterScrollRect->Fill(static_cast<int>(letters_.size()),
                          [this](int row, engine::SceneObject&) { ShowLetter(row); });
}

void BranchStoryDialog::ShowLetter(int row) {
  constexpr float kAside = 57;
  const DRMBranchStory& letter = *letters_[row];
  auto& cell = ChapterScrollRect->At<DirSystemBranchChapterCell>(row);
  const float left = ChapterScrollRect->At<DirSystemBranchChapterCell>(0).Object().Place().Anchored().x;
  engine::Place& place = cell.Object().Place();
  place.SetAnchored({left + (row % 2 == 1 ? kAside : 0), place.Anchored().y});
  cell.RefreshData(letter);
  cell.SetPlace(row, row + 1 == static_cast<int>(letters_.size()));
  cell.UpdateSelectState(false);
  const auto play = [this, &letter] { OnClickChapterItem(letter); };
  cell.Listen([this, row] { MoveToThisChapter(row); }, play);
}

void BranchStoryDialog::OnBoard(engine::Args&) {
  for (int row = 0; row < ChapterScrollRect->Count(); ++row) {
    ChapterScrollRect->At<DirSystemBranchChapterCell>(row).RefreshData(*letters_[row]);
  }
}

int BranchStoryDialog::FindCurrentChapter(const DRMBranchStory* chapter) const {
  const auto found = std::find(letters_.begin(), letters_.end(), chapter);
  return static_cast<int>(found == letters_.end() ? 0 : found - letters_.begin());
}

int BranchStoryDialog::RowOfNext() const {
  return FindCurrentChapter(BranchStoryManager::GetActiveChapter(lastBatchID_));
}

void BranchStoryDialog::MoveToThisChapter(int row) {
  constexpr auto kPlayOthersFirst = "30221";
  SoundExtension::PlaySound(UiSounds::Click);
  for (int i = 0; i < ChapterScrollRect->Count(); ++i) {
    ChapterScrollRect->At<DirSystemBranchChapterCell>(i).UpdateSelectState(i == row);
  }
  ChapterScrollRect->MoveTo(row);
  if (row > RowOfNext()) UIManager::Toast(LocalText(kPlayOthersFirst));
}

void BranchStoryDialog::OnClickChapterItem(const DRMBranchStory& letter) {
  if (!BranchStoryManager::MayRead(letter)) return;
  const auto close = [form = engine::Ref<BranchStoryDialog>(this)] {
    if (form) form->Close();
  };
  const std::vector<std::string> needs = BranchStoryManager::GetBranchStoryOrder(letter).NeedItems;
  if (!MergeOrderProxy::HasAll(needs)) return BranchStoryTaskDialog::Open({needs, close});
  if (BranchStoryManager::Instance().EnterBranchStory(letter, close)) ClickBlockMask->SetActive(true);
}

// ---- other dialogs

void BranchStoryDialog::OnClickDramaListBtn() {
  const auto onClose = [form = engine::Ref<BranchStoryDialog>(this)] {
    if (!form) return;
    // The player may have switched to another story, or may still follow none
    const int followed = BranchStories().SelectBatchID();
    form->UpdateChapterContent(BranchStories().FindBatch(followed) ? followed : form->lastBatchID_);
    form->Start(form->ScrollToCurrent());
    form->CheckNewTags();
  };
  BranchStoryDramaDialog::Open({.OnClose = onClose});
}

void BranchStoryDialog::OnClickMyMemoryBtn() {
  BranchStoryMemoryDialog::Open();
}

// ---- what a letter has given

void BranchStoryDialog::ShowBrought() {
  const engine::Ref list(UIExtension::GetUIForm<BranchStoryDialog>());
  if (list) list->Start(list->ScrollToCurrent());
  const auto brought = BranchStoryManager::Instance().TakeUnshownReward();
  if (!brought) return;
  if (brought->memoryId == 0) return RewardDialog::Open(brought->rewards);
  BranchStoryGotPictureDialog::Open(brought->memoryId, [list, brought] {
    if (!list) return RewardDialog::Open(brought->rewards);
    list->reward_ = brought->rewards;
    list->StopAll();  // if the list is still moving, its end would let taps through
    list->Start(list->DoPictureFlyBezier(brought->memoryId));
  });
}

engine::Routine BranchStoryDialog::ScrollToCurrent() {
  constexpr float kSeconds = 0.5f;
  if (letters_.empty()) {
    engine::Log::Error(engine::Format("BatchId {0} 's chapter cfg count is 0!", lastBatchID_));
    co_return;
  }
  ClickBlockMask->SetActive(true);
  ChapterScrollRect->MoveTo(RowOfNext(), kSeconds, engine::Ease::OutBack);
  co_await engine::Seconds(kSeconds);
  ClickBlockMask->SetActive(false);
}

// Lets the picture fly into the album, which bounces.
engine::Routine BranchStoryDialog::DoPictureFlyBezier(int memoryId) {
  constexpr float kPop = 0.2f, kLook = 0.8f, kFly = 0.3f, kNod = 0.3f;
  constexpr float kSmall = 0.45f, kGone = 0.2f, kRise = 0.4f, kLarger = 1.2f;
  ClickBlockMask->SetActive(true);
  engine::ShowPicture(*ImgStory, DRMergeMemoryConfigHelper::GetMemoryBigImage(memoryId));
  engine::SceneObject &picture = *FlyPicture, &album = *FlyPictureTarget;
  picture.SetActive(true);
  picture.Place().SetAnchored(pictureRest_);
  picture.Place().SetTurn(0);
  picture.Place().SetScale(0);
  engine::Tween(picture).Scale(kSmall, kPop).Ease(engine::Ease::OutBack);
  co_await engine::Seconds(kPop + kLook);

  SoundExtension::PlaySound(UiSounds::Away);
  const engine::Vec2 from = picture.Place().World(), to = album.Place().World();
  engine::Tween(picture).WorldPath({from, (from + to) / 2 + engine::Vec2{0, kRise}, to}, kFly);
  engine::Tween(picture).Turn(-360, kFly).Ease(engine::Ease::Linear);
  engine::Tween(picture).Scale(kGone, kFly);
  co_await engine::Seconds(kFly);

  SoundExtension::PlaySound(UiSounds::Kept);
  picture.SetActive(false);
  engine::Sequence(album)
      .Append(engine::Tween(album).Scale(kLarger, kNod).Ease(engine::Ease::OutBack))
      .Append(engine::Tween(album).Scale(1, kNod).Ease(engine::Ease::OutBack));
  co_await engine::Seconds(2 * kNod);
  ClickBlockMask->SetActive(false);
  RewardDialog::Open(std::exchange(reward_, {}));
}

}  // namespace game
