#include "game/events/board/EventBoardDialog.h"
#include "game/events/race/CoinMatchDialog.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/guides/steps/ClickButtonGuide.h"
#include "game/guides/steps/ItemGuide.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

// Steps on the pages of events: the boards, which differ only in their names, and the coin race.
namespace game {
namespace {

struct EventPage {
  std::string_view board, button;  // names of the steps
  int form;
  // Numbers by which the button's step calls the parts of the page. Any other number means that there is only a text.
  int reward, tip, go;
  bool isFed = false;  // the lesson goes on until the item is eaten
};
constexpr int kNone = -1;
constexpr EventPage kPages[] = {
    {"ActivitySkiGuide", "ActivitySkiButtonGuide", UIFormType::ActivitySkiMainDialog, 2, 3, 4},
    {"ActivitySpringGuide", "ActivitySpringButtonGuide", UIFormType::ActivitySpringMainDialog, 2, 3, 4},
    {"CatActivityGuide", "CatActivityButtonGuide", UIFormType::CatFeedMainUI, 0, kNone, 1, true},
};

template <class Page>
Page* OpenedPage(int form) {
  auto* page = UIExtension::GetUIForm<Page>(form);
  return page && page->Opened() ? page : nullptr;
}

EventBoardDialog* RunningPage(const EventPage& event) {
  auto* page = OpenedPage<EventBoardDialog>(event.form);
  return page && page->TheBoard().Event().IsRunning() ? page : nullptr;
}

// Points at one of the event's items. If there is none, the player gets one.
class EventItemGuide : public ItemGuide {
 public:
  EventItemGuide(const GuideStep& step, GuideStage& stage, const EventPage& event)
      : ItemGuide(step, stage, event.isFed && step.number > 0 ? kUse : kChoose), event_(event) {}

 protected:
  Board::Cell* FindCell() override {
    const EventBoardDialog* page = RunningPage(event_);
    if (!page) return nullptr;
    const std::vector<Board::Cell*> items = page->TheBoard().FindMovableItemsByType(step_.type);
    return items.empty() ? page->TheBoard().GuideCreateOneItemForGuideOperating() : items.front();
  }
  MergeUI& Screen() const override { return RunningPage(event_)->Screen(); }

 private:
  static constexpr ItemLesson kChoose{"", nullptr, ItemLesson::Until::Chosen};
  static constexpr ItemLesson kUse{"", nullptr, ItemLesson::Until::Gone};
  const EventPage& event_;
};

class EventButtonGuide : public ClickButtonGuide {
 public:
  EventButtonGuide(const GuideStep& step, GuideStage& stage, const EventPage& event)
      : ClickButtonGuide(step, stage), event_(event) {}

  bool GuideShouldShow() override {
    if (!RunningPage(event_)) return false;
    if (!ClickButtonGuide::GuideShouldShow()) targets_.clear();
    return true;
  }
  void PrepareGuideTargets() override {
    if (step_.number == event_.tip) {
      const EventBoardDialog* page = RunningPage(event_);
      targets_ = {&page->ShowRewardTip(page->TheBoard().Event().MaxLevel() - 1).Object()};
    }
    ClickButtonGuide::PrepareGuideTargets();
  }
  // A bubble has nothing to tap.
  bool EndsWithAnyTouch() const override { return step_.number == event_.tip || ClickButtonGuide::EndsWithAnyTouch(); }
  void EndGuide() override {
    ClickButtonGuide::EndGuide();
    if (step_.number == event_.tip) CommonRewardTip::ForceHide();
  }

 protected:
  engine::SceneObject* GetTargetButton() const override {
    const EventBoardDialog* page = RunningPage(event_);
    if (step_.number == event_.go) return &page->GuideForceShowGoButton();
    return step_.number == event_.reward ? &page->GuideRewardButton() : nullptr;
  }

 private:
  const EventPage& event_;
};

CoinMatchDialog* RunningRace() {
  return CoinMatch().IsRunning() ? OpenedPage<CoinMatchDialog>(UIFormType::CoinMatchDialog) : nullptr;
}

// Explains one part of the race's page.
class CoinMatchGuide : public MergeGuideBase {
 public:
  using MergeGuideBase::MergeGuideBase;

  bool GuideShouldShow() override {
    const CoinMatchDialog* race = RunningRace();
    if (!race) return false;
    const std::vector<engine::SceneObject*> parts = race->GuideTrans(step_.number);
    targets_ = {parts.begin(), parts.end()};
    return true;
  }
  void PrepareGuideTargets() override { RunningRace()->ShowRewardOnGuide(); }
  bool EndsWithAnyTouch() const override { return true; }
  bool CheckGuideFinished() override { return false; }
};

class CoinMatchButtonGuide : public ClickButtonGuide {
 public:
  using ClickButtonGuide::ClickButtonGuide;

 protected:
  engine::SceneObject* GetTargetButton() const override {
    const CoinMatchDialog* race = RunningRace();
    return race ? race->Object().FindInChildren("BtnGo") : nullptr;
  }
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeEventGuide(const GuideStep& step, GuideStage& stage) {
  for (const EventPage& page : kPages) {
    if (step.step == page.board) return std::make_unique<EventItemGuide>(step, stage, page);
    if (step.step == page.button) return std::make_unique<EventButtonGuide>(step, stage, page);
  }
  if (step.step == "CoinMatchGuide") return std::make_unique<CoinMatchGuide>(step, stage);
  if (step.step == "CoinMatchButtonGuide") return std::make_unique<CoinMatchButtonGuide>(step, stage);
  return nullptr;
}

}  // namespace game
