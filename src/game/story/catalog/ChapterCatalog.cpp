/*
 * Shows a list of chapter cards and plays the step from one chapter to the next. A derived class
 * calls ShowChapters() from ShowAll(); it fills the cards, selects the starting row and, if there
 * is progress to show, starts ShowStep(). During that step a mask covers the list, and the cards
 * run their own animations in turn. The source in `data_` goes into the analytics, and its
 * callback runs when the catalog closes.
 */
#include "game/story/catalog/ChapterCatalog.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/LocalText.h"
#include "game/core/Moments.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

constexpr auto kDotRemoved = "storiesRedPoint";

void Open(int formId, ChapterCatalog::Data data) {
  UIExtension::OpenUIForm(formId, std::make_shared<ChapterCatalog::Data>(std::move(data)), true);
}

void ShowNewLevel() {
  constexpr float kPause = 0.5f;
  HomePage* page = HomePage::Find();
  if (!page) return engine::Log::Error("MainForm 没有加载完成");
  page->DelayAction(kPause, LevelUpRewardDialog::ShowPending);
}

}  // namespace

bool ChapterCatalog::HasDot() {
  return engine::Preferences::Instance().GetInt(kDotRemoved) == 0;
}

void ChapterCatalog::RemoveDot() {
  engine::Preferences::Instance().SetInt(kDotRemoved, 1);
}

void ChapterCatalog::OpenDirSystemDialog(int formId, Source source) {
  // The dot must be gone before the event, so that whoever redraws on it finds the new state.
  RemoveDot();
  EventManager::Instance().NotifyEvent(EventId::WardrobeRedDotsChanged);
  Open(formId, {.source = source});
  TLog::CatalogEntranceClick();
}

void ChapterCatalog::OpenAtHome() {
  // Without a catalog to show, the moment for coming home runs at once. Otherwise the catalog
  // opens, and ShowNewLevel() follows when it closes.
  if (!CharacDirSysHelper::IsCurrentChapterNeedAutoShow(User().Model().ChapterID)) {
    return Moments::Instance().Run(Moment::HomeFromStory);
  }
  Open(UIFormType::StoryCharacterDirSystemUI,
       {.source = AfterStory, .OnCloseCB = ShowNewLevel, .ReturnFromStory = true});
}

void ChapterCatalog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<Data>();
  data_ = data ? *data : Data();
  openTime_ = TimeUtils::GetTimeStampSeconds();
  // The catalog may have been closed in the middle of ShowStep(), which would leave the mask on.
  clickBlockMask->SetActive(false);
  chapterScrollRect->SetSettled([this](int row) {
    if (chapterScrollRect->At<DirSystemCell>(row).IsLockedState()) Report("catalog_slide_locked");
  });
  ShowAll();
}

void ChapterCatalog::OnClose(bool isShutdown, const engine::Value& userData) {
  StopAll();
  UGuiForm::OnClose(isShutdown, userData);
  TLog::CatalogPopupShow(data_.source, TimeUtils::SecondsSince(openTime_));
  // The callback is taken out of `data_` before it runs, so it can't run twice, even if it opens
  // or closes the catalog itself. On shutdown it is dropped.
  if (const auto whenClosed = std::exchange(data_.OnCloseCB, nullptr); whenClosed && !isShutdown) whenClosed();
}

void ChapterCatalog::OnCloseClick() {
  Leave();
  Report("exit");
}

void ChapterCatalog::Report(std::string_view action) const {
  TLog::CatalogPopupClick(data_.source, action);
}

// ---- the shelf

int ChapterCatalog::FindRecentRow(int chapterID) const {
  const auto found =
      std::find(chapters_.begin(), chapters_.end(), CharacDirSysHelper::FindRecentChapter(chapters_, chapterID));
  return static_cast<int>(found - chapters_.begin());
}

bool ChapterCatalog::StaysLocked(int row) const {
  const int count = static_cast<int>(chapters_.size());
  // On a page with 5 chapters, row 4 stays locked. A single chapter is exempt, or the page would
  // have nothing open.
  return isPage_ && count > 1 && row == count - 1;
}

void ChapterCatalog::ShowChapters(CharacDirSysHelper::Chapters chapters, int from, bool unlocks) {
  chapters_ = std::move(chapters);
  if (chapters_.empty()) return chapterScrollRect->Fill(0, {});
  // `start` is never after `to`, so a `from` later than the current chapter plays no step
  // backwards.
  const int chapter = User().Model().ChapterID, to = FindRecentRow(chapter), start = std::min(FindRecentRow(from), to);
  const bool hasStep = start < to || unlocks;
  // If a step follows, the cards are first filled as if the previous chapter were still the
  // current one. Otherwise the new chapter would already be open before ShowStep() opens it.
  const int shown = hasStep ? StoryLineManager::Instance().FindPreId(chapter) : chapter;
  chapterScrollRect->Fill(static_cast<int>(chapters_.size()), [&](int row, engine::SceneObject&) {
    chapterScrollRect->At<DirSystemCell>(row).RefreshData(*chapters_[row], shown, StaysLocked(row));
    Listen(row);
  });
  Select(start);
  if (isPage_) {
    // A page glides to the row, and ShowStep() waits for that. The other catalog is there at once.
    chapterScrollRect->MoveTo(start);
  } else {
    chapterScrollRect->JumpTo(start);
  }
  if (hasStep) Start(ShowStep(start, to));
}

void ChapterCatalog::Listen(int row) {
  const auto play = [this] {
    Leave();
    Report("catalog_click_play");
  };
  chapterScrollRect->At<DirSystemCell>(row).Listen([this, row] { Choose(row); }, play, TapSound());
}

void ChapterCatalog::Choose(int row) {
  using CharacDirSysHelper::GetCurrentChapterIndex;
  // The card plays the sound it got in Listen() only for its buttons, so a tap on the cover needs
  // its own here.
  SoundExtension::PlaySound(TapSound());
  Select(row);
  chapterScrollRect->MoveTo(row);
  // Compares places in the story rather than ids. A later chapter can still be selected, but the
  // player gets a message.
  const bool isLater = GetCurrentChapterIndex(chapters_[row]->Id) > GetCurrentChapterIndex(User().Model().ChapterID);
  if (isLater) UIManager::Toast(LocalText("30221"));
}

void ChapterCatalog::Select(int row) {
  if (isPage_) return;
  for (int i = 0; i < chapterScrollRect->Count(); ++i) {
    chapterScrollRect->At<DirSystemCell>(i).UpdateSelectState(i == row);
  }
}

// Each path must reach the last line, which takes the mask away, or the list would no longer react
// to taps.
engine::Routine ChapterCatalog::ShowStep(int from, int to) {
  constexpr float kLook = 1, kMove = 0.3f, kPause = 0.1f;
  clickBlockMask->SetActive(true);
  auto &last = chapterScrollRect->At<DirSystemCell>(from), &next = chapterScrollRect->At<DirSystemCell>(to);
  // Waits 0.4 seconds in all: 0.3 for the glide that ShowChapters() began, and a short pause.
  if (isPage_) co_await engine::Seconds(kMove + kPause);
  // Both rows are the same if only an unlocking was asked for. Then there is no previous card to
  // complete.
  if (from != to) last.ShowJustCompletedDoingArea();
  // If the next card stays locked, the step ends with the previous card showing its tasks as done.
  if (!StaysLocked(to)) {
    co_await engine::Seconds(kLook);
    if (from != to) {
      engine::Routine completed = last.ShowCompleteArea();
      co_await std::move(completed);
      Select(to);
      chapterScrollRect->MoveTo(to);
      co_await engine::Seconds(kMove);
    }
    engine::Routine unlocked = next.PlayUnlockAnim();
    co_await std::move(unlocked);
  }
  clickBlockMask->SetActive(false);
}

}  // namespace game
