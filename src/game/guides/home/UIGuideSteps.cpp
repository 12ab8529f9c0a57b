#include <algorithm>
#include <string_view>

#include "game/dressup/wardrobe/CharaShowItem.h"
#include "game/dressup/wardrobe/DressItem.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/events/board/CatFeedMainUI.h"
#include "game/events/race/CoinMatchDialog.h"
#include "game/guides/home/FirstTasks.h"
#include "game/guides/home/UIGuideStep.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/collection/book/CollectionUI.h"
#include "game/passes/levels/LevelPassDialog.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/cells/HomeTaskSkinCell.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/FlightLayer.h"
#include "game/ui/widgets/Reach.h"

namespace game {
namespace {

using Targets = UIGuideStep::Targets;
using State = MergeUIMainForceGuideState;

// ---- targets

// The name of a part, for use as a template argument.
template <size_t size>
struct Name {
  constexpr Name(const char (&text)[size]) { std::copy_n(text, size, letters); }
  char letters[size];
};

template <Name name>
Targets Part(UGuiForm& form) {
  engine::SceneObject* part = form.Object().FindDeep(name.letters);
  return part ? Targets{part} : Targets{};
}

// Includes the label below the icon, which the edge of the hole would cut off.
template <Name name>
Targets LabelledIcon(UGuiForm& form) {
  Targets icon = Part<name>(form);
  engine::SceneObject* label = icon.empty() ? nullptr : icon.front()->FindDeep("Plate");
  if (label) icon.emplace_back(label);
  return icon;
}

// Includes the mark on the card's corner, which the edge of the hole would cut off.
Targets TaskCard(UGuiForm& form) {
  Targets card = Part<"TaskBtn">(form);
  engine::SceneObject* mark = form.Object().FindDeep("TaskTip");
  if (mark && mark->ActiveInTree()) card.emplace_back(mark);
  return card;
}

Targets PayButton(UGuiForm& form) {
  const TaskCell* cell = dynamic_cast<TaskDialog&>(form).GetTaskGuideCell();
  const DressUpSectionModel* next = DressUpManager::Instance().GetCurrentTaskModel();
  if (!cell || !next || cell->Model().task != next->task) return {};  // the cell of a paid task is still there
  return {&cell->GetConfirmBtn(), &cell->Object()};
}

Targets WayToWheel(UGuiForm& form) {
  return LuckyWheelManager::IsLuckyWheelEntryShow() ? Part<"WheelBtn">(form) : Targets{};
}

Targets LookCards(UGuiForm& form) {
  Targets looks;
  for (HomeTaskSkinCell* cell : form.Object().GetBelow<HomeTaskSkinCell>()) looks.emplace_back(cell->Object());
  return looks;
}

Targets RewardOfLevel(UGuiForm& form) {
  const PassLevelItem* level = dynamic_cast<LevelPassDialog&>(form).GetLevelItem(User().MergeLevel());
  return level ? Targets{&level->ClaimButton()} : Targets{};
}

Targets OpenCard(UGuiForm& form) {
  for (const CharaShowItem* card : form.Object().GetBelow<CharaShowItem>()) {
    if (WardrobeManager::IsUnlockCharacters(card->characterID)) return {&card->Object()};
  }
  return {};
}

// Returns the second item of the list, or the only one.
Targets ClothesToTry(UGuiForm& form) {
  std::vector<DressItem*> cells = form.Object().GetBelow<DressItem>();
  std::erase_if(cells, [](const DressItem* cell) { return !cell->Data(); });
  return cells.empty() ? Targets{} : Targets{&cells[cells.size() > 1 ? 1 : 0]->Object()};
}

Targets FirstGift(UGuiForm& form) {
  engine::SceneObject* gift = dynamic_cast<CollectionUI&>(form).GetGuideTarget();
  return gift ? Targets{gift} : Targets{};
}

Targets FirstItems(UGuiForm& form) {
  const std::vector<engine::SceneObject*> items = dynamic_cast<EventBoardDialog&>(form).FirstItems();
  return {items.begin(), items.end()};
}

Targets LastPrize(UGuiForm& form) {
  return {&dynamic_cast<EventBoardDialog&>(form).LastPrize()};
}

Targets MoreItemsButton(UGuiForm& form) {
  engine::SceneObject* button = dynamic_cast<EventBoardDialog&>(form).MoreItemsButton();
  return button ? Targets{button} : Targets{};
}

Targets Pins(UGuiForm& form) {
  const std::vector<engine::SceneObject*> pins = dynamic_cast<CoinMatchDialog&>(form).Pins();
  return {pins.begin(), pins.end()};
}

// ---- conditions

template <State state>
bool IsNext() {
  return FirstTasks::Next() == state;
}

bool IsBookNew() {
  constexpr int kLevel = 3;
  return User().GetDisplayLevel() == kLevel && User().NoLevelUpRewardToShow() &&
         !ProxyManager::Get<UIGuideProxy>()->Model().IsClickCollectGift && CollectionManager::Instance().FirstGift();
}

bool IsChoiceNew() {
  return !ProxyManager::Get<UIGuideProxy>()->Model().IsFinishDressUp;
}

// Whether a beginner gets a hand on the home page that points to what is next.
template <bool canPay>
bool IsHelped() {
  constexpr int kExperienced = 7;
  if (User().MergeLevel() >= kExperienced || FirstTasks::Next() != State::Complete) return false;
  return DressUpManager::Instance().GetCurrentTaskModel() && TaskTerms::CanPayTask() == canPay;
}

// The hand to the level pass is shown more than once, but its text only the first time.
template <LevelPassProxy::GuidePhase phase, bool again>
bool IsPassNew() {
  return LevelPass().IsGuideAt(phase) && LevelPass().KnowsGuide() == again;
}

template <class Page>
Page* OpenedPage(int form) {
  auto* page = UIExtension::GetUIForm<Page>(form);
  return page && page->Opened() ? page : nullptr;
}

template <int form, EventBoardDialog::Lesson lesson = EventBoardDialog::Lesson::Earn>
bool IsEventNew() {
  const auto* page = OpenedPage<EventBoardDialog>(form);
  return page && page->CurrentLesson() == lesson && !ArePicturesFlying();
}

template <bool hasChosen>
bool IsCatNew() {
  constexpr int kPage = UIFormType::CatFeedMainUI;
  return IsEventNew<kPage>() && !OpenedPage<CatFeedMainUI>(kPage)->Chosen() == !hasChosen;
}

template <int form>
bool WantsMore() {
  const auto* page = OpenedPage<EventBoardDialog>(form);
  return page && page->WantsMore();
}

template <int line>
bool IsRaceAt() {
  const auto* page = OpenedPage<CoinMatchDialog>(UIFormType::CoinMatchDialog);
  return page && page->IsNew() && page->LessonLine() == line;
}

void ReadNextLine() {
  if (auto* page = OpenedPage<CoinMatchDialog>(UIFormType::CoinMatchDialog)) page->ReadOn();
}

// ---- all steps, the most important ones first

using Guide = UIGuideType;
namespace Form = UIFormType;

constexpr float kSettle = 0.3f;         // lets pages and dialogs come to rest
constexpr float kAfterCelebration = 2;  // lets the celebration of a paid task end
constexpr float kPatience = 1;          // gives players time to find it on their own

template <State state>
constexpr UIGuideStep First(int form, Targets (*find)(UGuiForm&), const char* record, float pause, int text,
                            void (*remember)() = nullptr) {
  return {Guide::MainForce, static_cast<int>(state), form, find, record, pause, text, IsNext<state>, remember};
}

template <WardrobeGuideStep step>
constexpr UIGuideStep Visit(int form, Targets (*find)(UGuiForm&)) {
  return {UIGuideType::Wardrobe, step, form, find, "", kSettle, 0, [] { return WardrobeGuide::IsAt(step); }};
}

void RememberWheel() {
  ProxyManager::Get<UIGuideProxy>()->FinishWheel();
}

void RememberPassStep() {
  LevelPass().NextGuide();
}

template <LevelPassProxy::GuidePhase phase, bool again = false>
constexpr UIGuideStep ToLevelPass(int form, Targets (*find)(UGuiForm&), int text = 0) {
  constexpr int kPhases = 3;
  return {Guide::LevelPass, phase + (again ? kPhases : 0), form, find, "", kSettle, text, IsPassNew<phase, again>,
          RememberPassStep};
}

template <class Page, int form>
void RememberPage() {
  if (Page* page = OpenedPage<Page>(form)) page->FinishLesson();
}

template <int form>
constexpr UIGuideStep AtBoard(int state, int text, bool (*isDue)() = IsEventNew<form>) {
  return {.guide = Guide::Event,
          .state = state,
          .form = form,
          .find = FirstItems,
          .record = "",
          .pause = kSettle,
          .text = text,
          .isDue = isDue,
          .remember = RememberPage<EventBoardDialog, form>,
          .isLesson = true};
}
template <int form>
constexpr UIGuideStep ToLastPrize(int state) {
  constexpr int kText = 251902;
  UIGuideStep step = AtBoard<form>(state, kText, IsEventNew<form, EventBoardDialog::Lesson::LookAhead>);
  step.find = LastPrize;
  return step;
}
template <int form>
constexpr UIGuideStep ToMore(int state) {
  return {Guide::Event, state, form, MoreItemsButton, "", kAfterCelebration, 0, WantsMore<form>};
}
// The lines are read one after the other. The last one points at a button.
template <int line>
constexpr UIGuideStep AtRace(int text, Targets (*find)(UGuiForm&)) {
  constexpr int kPage = Form::CoinMatchDialog, kFirst = 10;
  return {.guide = Guide::Event,
          .state = kFirst + line,
          .form = kPage,
          .find = find,
          .record = "",
          .pause = line == 0 ? kPatience : 0,
          .text = text,
          .isDue = IsRaceAt<line>,
          .remember = RememberPage<CoinMatchDialog, kPage>,
          .isLesson = true,
          .onRead = line < CoinMatchDialog::kLinesToRead ? ReadNextLine : nullptr};
}

constexpr UIGuideStep kSteps[] = {
    ToLevelPass<LevelPassProxy::ToPass>(Form::UIMainForm, Part<"LevelFrame">, 60041),
    ToLevelPass<LevelPassProxy::ToReward>(Form::LevelPassDialog, RewardOfLevel, 60042),
    ToLevelPass<LevelPassProxy::ToWayBack>(Form::LevelPassDialog, Part<"CloseButton">),
    ToLevelPass<LevelPassProxy::ToPass, true>(Form::UIMainForm, Part<"LevelFrame">),
    ToLevelPass<LevelPassProxy::ToReward, true>(Form::LevelPassDialog, RewardOfLevel),
    ToLevelPass<LevelPassProxy::ToWayBack, true>(Form::LevelPassDialog, Part<"CloseButton">),

    AtBoard<Form::CatFeedMainUI>(0, 251101, IsCatNew<false>),
    AtBoard<Form::CatFeedMainUI>(1, 251102, IsCatNew<true>),
    AtBoard<Form::ActivitySkiMainDialog>(2, 251901),
    AtBoard<Form::ActivitySpringMainDialog>(3, 252001),
    ToLastPrize<Form::CatFeedMainUI>(4),
    ToLastPrize<Form::ActivitySkiMainDialog>(5),
    ToLastPrize<Form::ActivitySpringMainDialog>(6),
    ToMore<Form::CatFeedMainUI>(7),
    ToMore<Form::ActivitySkiMainDialog>(8),
    ToMore<Form::ActivitySpringMainDialog>(9),
    AtRace<0>(251301, Pins),
    AtRace<1>(251302, Part<"InfoBar">),
    AtRace<2>(251303, Part<"Finish">),
    AtRace<CoinMatchDialog::kLinesToRead>(251304, Part<"BtnGo">),

    {Guide::DressUp, 0, Form::UIMainForm, LookCards, "", kPatience, 0, IsChoiceNew},

    First<State::Task1>(Form::UIMainForm, TaskCard, "10001", kSettle, 60001),
    First<State::TaskItem1>(Form::TaskDialog, PayButton, "10002", kSettle, 60002),
    First<State::MergeGame1>(Form::UIMainForm, Part<"ThreeMatchBtn">, "10003", kAfterCelebration, 60003),
    First<State::Task2>(Form::UIMainForm, TaskCard, "11010", kSettle, 60013),
    First<State::TaskItem2>(Form::TaskDialog, PayButton, "11011", kSettle, 60014),
    First<State::MergeGame2>(Form::UIMainForm, Part<"ThreeMatchBtn">, "11012", kAfterCelebration, 60015,
                             FirstTasks::Finish),

    Visit<Wardro2>(Form::WardrobeOneForm, OpenCard),
    Visit<Wardro3>(Form::WardrobeDialog, Part<"EnterClothes">),
    Visit<Wardro4>(Form::WardrobeDialog, ClothesToTry),
    Visit<Wardro6>(Form::WardrobeDialog, Part<"CloseBtn">),
    Visit<Wardro8>(Form::WardrobeOneForm, Part<"CloseBtn">),

    {Guide::Collection, 0, Form::UIMainForm, LabelledIcon<"CollectionBtn">, "13001", kSettle, 60016, IsBookNew},
    {Guide::Collection, 1, Form::CollectionUI, FirstGift, "13002", kSettle, 60017},

    {Guide::Wheel, 0, Form::MergeAddEnergyDialog, WayToWheel, "", kSettle, 0, nullptr, nullptr, true},
    {Guide::Wheel, 1, Form::UIMainForm, LabelledIcon<"BtnLuckyWheelBtn">, "", kSettle, 62015},
    {Guide::Wheel, 2, Form::LuckyWheelDialog, Part<"SpinBtn">, "", kSettle, 62016, nullptr, RememberWheel},

    {Guide::StarterPack, 0, Form::MergeAddEnergyDialog, Part<"PackerBottom">, "", kSettle},
    {Guide::Power, 0, Form::MergeAddEnergyFreeDialog, Part<"FreeButton">, "17001", kSettle},

    {Guide::Main, 0, Form::UIMainForm, Part<"ThreeMatchBtn">, "12005", kPatience, 0, IsHelped<false>},
    {Guide::Main, 1, Form::UIMainForm, Part<"TaskBtn">, "12004", kPatience, 0, IsHelped<true>},
};

bool CanBegin(const UIGuideStep& step) {
  const Targets targets = step.Find();
  if (step.isLesson) BringIntoView(targets);
  return IsInReach(targets);
}

}  // namespace

Targets UIGuideStep::Find() const {
  UGuiForm* there = UIExtension::GetUIForm(form);
  return there ? find(*there) : Targets{};
}

const UIGuideStep* UIGuideSteps::Find(UIGuideType guide, int state) {
  const auto* found = std::find_if(std::begin(kSteps), std::end(kSteps),
                                   [=](const UIGuideStep& step) { return step.guide == guide && step.state == state; });
  return found == std::end(kSteps) ? nullptr : found;
}

const UIGuideStep* UIGuideSteps::FindDue() {
  const auto* found = std::find_if(std::begin(kSteps), std::end(kSteps), [](const UIGuideStep& step) {
    return step.isDue && UIExtension::HasUIForm(step.form) && step.isDue() && CanBegin(step);
  });
  return found == std::end(kSteps) ? nullptr : found;
}

}  // namespace game
