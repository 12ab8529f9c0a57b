#include "game/story/catalog/ChapterCatalog.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/LocalText.h"
#include "game/core/Moments.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

// Opens the catalog and removes the dot from its button at home.
void Open(int formId, ChapterCatalog::Data data) {
  engine::Preferences::Instance().SetInt("storiesRedPoint", 1);
  EventManager::Instance().NotifyEvent(EventId::WardrobeRedDotsChanged);
  UIExtension::OpenUIForm(formId, std::make_shared<ChapterCatalog::Data>(std::move(data)), true);
}

void ShowNewLevel() {
  constexpr float kPause = 0.5f;
  HomePage* page = HomePage::Find();
  if (!page) return engine::Log::Error("MainForm 没有加载完成");
  page->DelayAction(kPause, LevelUpRewardDialog::ShowPending);
}

}  // namespace

void ChapterCatalog::OpenFromEntrance(int formId, Source source) {
  Open(formId, {.source = source});
  TLog::CatalogEntranceClick();
}

void ChapterCatalog::OpenAtHome() {
  const int old = ProcedureBase::Arrival().rereadChapter;
  Data data{.source = AfterStory, .OnCloseCB = ShowNewLevel, .ReturnFromStory = true, .LookAt = old};
  if (old == 0) {
    if (!CharacDirSysHelper::IsCurrentChapterNeedAutoShow(User().Model().ChapterID)) {
      return Moments::Instance().Run(Moment::HomeFromStory);
    }
    return Open(UIFormType::StoryCharacterDirSystemUI, std::move(data));
  }
  const bool isPage = ABTestHelper::Instance().PageSwitchExp() > 0;
  data.source = isPage ? OnPageBar : AtHome;
  Open(isPage ? UIFormType::StoryDirSystemUI : UIFormType::StoryCharacterDirSystemUI, std::move(data));
}

void ChapterCatalog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<Data>();
  data_ = data ? *data : Data();
  openTime_ = TimeUtils::GetTimeStampSeconds();
  clickBlockMask->SetActive(false);
  chapterScrollRect->SetSettled([this](int row) {
    if (chapterScrollRect->At<DirSystemCell>(row).IsLocked()) Report("catalog_slide_locked");
    OnTurned(*chapters_[row]);
  });
  ShowAll(data_.source == AfterStory);
}

void ChapterCatalog::OnClose(bool isShutdown, const engine::Value& userData) {
  StopAll();
  UGuiForm::OnClose(isShutdown, userData);
  TLog::CatalogPopupShow(data_.source, TimeUtils::GetTimeStampSeconds() - openTime_);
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

int ChapterCatalog::LooksAt() const {
  return data_.LookAt > 0 ? data_.LookAt : User().Model().ChapterID;
}

int ChapterCatalog::RowOf(const DRCharacterDirSys* chapter) const {
  const auto found = std::find(chapters_.begin(), chapters_.end(), chapter);
  return static_cast<int>(found == chapters_.end() ? 0 : found - chapters_.begin());
}

void ChapterCatalog::ShowChapters(bool step) {
  chapters_ = CharacDirSysHelper::GetAllDirModel();
  const int chapter = User().Model().ChapterID, previous = StoryLineManager::Instance().FindPreId(chapter);
  const int to = RowOf(CharacDirSysHelper::FindRecent(chapters_, LooksAt()));
  const bool shelvesBoth = to > 0 && chapters_[to - 1]->Id == previous;
  const int from = step && shelvesBoth ? to - 1 : to;
  const auto show = [&](int row, engine::SceneObject&) {
    auto& cell = chapterScrollRect->At<DirSystemCell>(row);
    cell.RefreshData(*chapters_[row], step ? previous : chapter);
    cell.SetNumber(row + 1);
    cell.SetLast(chapters_[row] == chapters_.back());
    Listen(row);
  };
  chapterScrollRect->Fill(static_cast<int>(chapters_.size()), show);
  if (chapterScrollRect->Count() == 0) return;
  Select(from);
  chapterScrollRect->JumpTo(from);
  if (step) Start(ShowStep(from, to));
}

void ChapterCatalog::Listen(int row) {
  auto& cell = chapterScrollRect->At<DirSystemCell>(row);
  const auto play = [this] {
    Leave();
    Report("catalog_click_play");
  };
  cell.Listen([this, row] { Choose(row); }, play, [this, id = chapters_[row]->Id] { ReadAgain(id); });
}

void ChapterCatalog::Choose(int row) {
  SoundExtension::PlaySound(tapSound_);
  Select(row);
  MoveTo(row);
  if (chapterScrollRect->At<DirSystemCell>(row).IsLocked()) UIManager::Toast(LocalText("30221"));
}

void ChapterCatalog::Select(int row) {
  for (int i = 0; i < chapterScrollRect->Count(); ++i) {
    chapterScrollRect->At<DirSystemCell>(i).SetSelected(i == row);
  }
}

void ChapterCatalog::MoveTo(int row) {
  chapterScrollRect->MoveTo(row);
  OnTurned(*chapters_[row]);
}

void ChapterCatalog::TurnTo(const DRCharacterDirSys& chapter) {
  const int row = RowOf(&chapter);
  Select(row);
  MoveTo(row);
}

engine::Routine ChapterCatalog::ShowStep(int from, int to) {
  constexpr float kLook = 1, kMove = 0.3f;
  const int chapter = User().Model().ChapterID;
  clickBlockMask->SetActive(true);
  auto &last = chapterScrollRect->At<DirSystemCell>(from), &next = chapterScrollRect->At<DirSystemCell>(to);
  if (from != to) last.ShowJustCompleted();
  co_await engine::Seconds(kLook);
  if (from != to) {
    engine::Routine completed = last.Complete();
    co_await std::move(completed);
    last.RefreshData(*chapters_[from], chapter);
    Select(to);
    MoveTo(to);
    co_await engine::Seconds(kMove);
  }
  if (const auto stage = DirSystemCell::StageOf(*chapters_[to], chapter); stage != ChapterCell::Stage::Locked) {
    engine::Routine unlocked = next.Unlock(stage);
    co_await std::move(unlocked);
  }
  clickBlockMask->SetActive(false);
}

// ---- reading again

void ChapterCatalog::ReadAgain(int chapterID) {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  transition.PerformBlackTransition(SceneKey::Story, 0,
                                    [form = engine::Ref(this), chapterID](const std::string& scene) {
                                      if (form) {
                                        form->data_.OnCloseCB = nullptr;  // home goes on after this story
                                        form->Close();
                                      }
                                      ProcedureBase::SwitchScene(scene, {.rereadChapter = chapterID});
                                    });
}

}  // namespace game
