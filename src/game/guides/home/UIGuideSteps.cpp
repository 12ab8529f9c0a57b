#include <algorithm>
#include <string_view>

#include "engine/base/run/PerRun.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/dressup/wardrobe/CharaShowItem.h"
#include "game/dressup/wardrobe/DressItem.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/guides/home/MergeUIMainForceGuide.h"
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
  engine::SceneObject* part = form.Object().FindInChildren(name.letters);
  return part ? Targets{part} : Targets{};
}

// Includes the label below the icon, which the edge of the hole would cut off.
template <Name name>
Targets LabelledIcon(UGuiForm& form) {
  Targets icon = Part<name>(form);
  engine::SceneObject* label = icon.empty() ? nullptr : icon.front()->FindInChildren("Plate");
  if (label) icon.emplace_back(label);
  return icon;
}

// Includes the mark on the card's corner, which the edge of the hole would cut off.
Targets TaskCard(UGuiForm& form) {
  Targets card = Part<"TaskBtn">(form);
  engine::SceneObject* mark = form.Object().FindInChildren("TaskTip");
  if (mark && mark->ActiveInTree()) card.emplace_back(mark);
  return card;
}

// A mask over a price that the player can't pay would lock the game.
Targets TaskToPay(UGuiForm& form) {
  const TaskCell* cell = dynamic_cast<TaskDialog&>(form).GetTaskGuideCell();
  const bool canPay =
      cell && DressUpManager::Instance().CanPay(cell->Model().task->Id) == DressUpManager::Payment::Done;
  return canPay ? Targets{&cell->Object()} : Targets{};
}

Targets PayButton(UGuiForm& form) {
  return {&dynamic_cast<TaskDialog&>(form).GetTaskGuideCell()->GetConfirmBtn()};
}

Targets WayToWheel(UGuiForm& form) {
  return LuckyWheelManager::IsLuckyWheelEntryShow() ? Part<"WheelBtn">(form) : Targets{};
}

Targets LookCards(UGuiForm& form) {
  Targets looks;
  for (HomeTaskSkinCell* cell : form.Object().GetBelow<HomeTaskSkinCell>()) looks.emplace_back(cell->Object());
  return looks;
}

// The lower edge of each card, so that the hands don't cover what there is to choose from.
Targets LookEdges(UGuiForm& form) {
  Targets edges;
  for (const auto& card : LookCards(form)) edges.emplace_back(card->FindInChildren("FingerTip"));
  return edges;
}

Targets RewardOfLevel(UGuiForm& form) {
  const PassLevelItem* level = dynamic_cast<LevelPassDialog&>(form).GetLevelPassItem(User().MergeLevel());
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

// ---- conditions

// Whether the guide to the level pass has begun in this run. Otherwise it doesn't go on.
engine::PerRun<bool> GuideStared;

template <State state>
bool IsNext() {
  return MergeUIMainForceGuide::Instance().IsNext(state);
}

bool IsBookNew() {
  constexpr int kLevel = 3;
  return User().GetDisplayLevel() == kLevel && User().NoLevelUpRewardToShow() &&
         !ProxyManager::Get<UIGuideProxy>()->Model().IsClickCollectGift && CollectionManager::Instance().FirstGift();
}

enum class Need { CoinsOrItems, Nothing };
// Whether a beginner who lacks this for the current task gets a hand on the home page.
template <Need need>
bool IsHelped() {
  constexpr int kExperienced = 7;
  const DressUpSectionModel* next = DressUpManager::Instance().GetCurrentTaskModel();
  if (User().MergeLevel() >= kExperienced || !IsNext<State::Complete>() || !next) return false;
  const bool lacksCoins = User().Model().CoinCount < TaskTerms::GetUnlockCost(*next->task);
  const std::vector<std::string> items = TaskTerms::GetOtherCost(*next->task).ids;
  const bool lacksItems = TaskTerms::GetNeededItem(*next->task).IsMissing();
  return need == Need::Nothing ? !lacksCoins && !lacksItems : lacksCoins && (items.empty() || lacksItems);
}

// The hand to the level pass is shown more than once, but its text only the first time.
template <LevelPassProxy::GuidePhase phase, bool again>
bool IsPassNew() {
  const bool hasStarted = phase == LevelPassProxy::ToPass || *GuideStared;
  return hasStarted && LevelPass().IsGuideAt(phase) && LevelPass().KnowsGuide() == again;
}

// ---- all steps, the most important ones first

using Guide = UIGuideType;
namespace Form = UIFormType;

// The hand comes from above to buttons at the lower edge, and from below to others
constexpr UIGuideLook kFromAbove{MergeUIGuideData::Move, MergeUIGuideData::Mask, {0, 40}, -215},
    kFromBelow{MergeUIGuideData::Move, MergeUIGuideData::Mask, {0, -20}, -35},
    kAtPass{MergeUIGuideData::Move, MergeUIGuideData::Mask, {20, -20}, 0},
    kBackFromPass{MergeUIGuideData::Move, MergeUIGuideData::Mask, {0, -20}, -30},
    kTap{MergeUIGuideData::Click, MergeUIGuideData::NoMask, {20, -20}, 0},
    kTapOnly{MergeUIGuideData::Click, MergeUIGuideData::Mask, {20, -20}, 0},
    kTapEntry{MergeUIGuideData::Click, MergeUIGuideData::Mask, {0, -20}, -30},
    kHelp{MergeUIGuideData::Move, MergeUIGuideData::NoMask, {0, 40}, -215},
    kAnyOf{MergeUIGuideData::Breathe, MergeUIGuideData::NoMask, {}, 0};

template <State state>
constexpr UIGuideStep First(int form, Targets (*find)(UGuiForm&), const UIGuideLook& look, const char* record, int text,
                            Targets (*findFingers)(UGuiForm&) = nullptr) {
  return {.guide = Guide::MainForce,
          .state = static_cast<int>(state),
          .form = form,
          .find = find,
          .look = look,
          .record = record,
          .text = text,
          .isDue = IsNext<state>,
          .remember = [] { MergeUIMainForceGuide::Instance().EndGuide(); },
          .findFingers = findFingers};
}

template <WardrobeGuideStep step>
constexpr UIGuideStep Visit(int form, Targets (*find)(UGuiForm&)) {
  return {.guide = Guide::Wardrobe, .state = step, .form = form, .find = find, .look = kTap, .isDue = [] {
            return WardrobeGuide::IsAt(step);
          }};
}

void HoldPage(bool held) {
  const auto* page = UIExtension::GetUIForm<LevelPassDialog>();
  auto* levels = page ? page->Object().GetComponentInChildren<engine::ScrollView>() : nullptr;
  if (levels) levels->SetDirections(false, !held);
}

template <LevelPassProxy::GuidePhase phase, bool again = false>
constexpr UIGuideStep ToLevelPass(int form, Targets (*find)(UGuiForm&), int text = 0) {
  constexpr int kPhases = 3;
  UIGuideStep step{.guide = Guide::LevelPass,
                   .state = phase + (again ? kPhases : 0),
                   .form = form,
                   .find = find,
                   .look = phase == LevelPassProxy::ToWayBack ? kBackFromPass : kAtPass,
                   .text = text,
                   .isDue = IsPassNew<phase, again>,
                   .remember = [] { LevelPass().NextGuide(); }};
  if (phase == LevelPassProxy::ToPass) step.begin = [] { *GuideStared = true; };
  if (phase == LevelPassProxy::ToReward) {
    step.begin = [] { HoldPage(true); };
    step.end = [] { HoldPage(false); };
  }
  return step;
}

constexpr UIGuideStep kSteps[] = {
    ToLevelPass<LevelPassProxy::ToPass>(Form::UIMainForm, Part<"LevelFrame">, 60041),
    ToLevelPass<LevelPassProxy::ToReward>(Form::LevelPassDialog, RewardOfLevel, 60042),
    ToLevelPass<LevelPassProxy::ToWayBack>(Form::LevelPassDialog, Part<"CloseButton">),
    ToLevelPass<LevelPassProxy::ToPass, true>(Form::UIMainForm, Part<"LevelFrame">),
    ToLevelPass<LevelPassProxy::ToReward, true>(Form::LevelPassDialog, RewardOfLevel),
    ToLevelPass<LevelPassProxy::ToWayBack, true>(Form::LevelPassDialog, Part<"CloseButton">),

    {.guide = Guide::DressUp,
     .state = 0,
     .form = Form::UIMainForm,
     .find = LookCards,
     .look = kAnyOf,
     .pause = 0.1f,
     .isDue = [] { return !ProxyManager::Get<UIGuideProxy>()->Model().IsFinishDressUp; },
     .remember =
         [] {
           ProxyManager::Get<UIGuideProxy>()->FinishDressUp();
           MergeUIMainForceGuide::Instance().Init();
         },
     .findFingers = LookEdges},

    First<State::Task1>(Form::UIMainForm, TaskCard, kFromAbove, "10001", 60001, Part<"TaskBtn">),
    First<State::TaskItem1>(Form::TaskDialog, TaskToPay, kFromBelow, "10002", 60002, PayButton),
    First<State::MergeGame1>(Form::UIMainForm, Part<"ThreeMatchBtn">, kFromAbove, "10003", 60003),
    First<State::Task2>(Form::UIMainForm, TaskCard, kFromAbove, "11010", 60013, Part<"TaskBtn">),
    First<State::TaskItem2>(Form::TaskDialog, TaskToPay, kFromBelow, "11011", 60014, PayButton),
    First<State::MergeGame2>(Form::UIMainForm, Part<"ThreeMatchBtn">, kFromAbove, "11012", 60015),

    Visit<Wardro2>(Form::WardrobeOneForm, OpenCard),
    Visit<Wardro3>(Form::WardrobeDialog, Part<"EnterClothes">),
    Visit<Wardro4>(Form::WardrobeDialog, ClothesToTry),
    Visit<Wardro6>(Form::WardrobeDialog, Part<"CloseBtn">),
    Visit<Wardro8>(Form::WardrobeOneForm, Part<"CloseBtn">),

    {.guide = Guide::Collection,
     .state = 0,
     .form = Form::UIMainForm,
     .find = LabelledIcon<"CollectionBtn">,
     .look = kFromAbove,
     .record = "13001",
     .text = 60016,
     .isDue = IsBookNew,
     .findFingers = Part<"CollectionBtn">},
    {Guide::Collection, 1, Form::CollectionUI, FirstGift, kFromAbove, "13002", 60017},

    {.guide = Guide::Wheel,
     .state = 0,
     .form = Form::MergeAddEnergyDialog,
     .find = WayToWheel,
     .look = kTap,
     .goesOnAtHome = true},
    {.guide = Guide::Wheel,
     .state = 1,
     .form = Form::UIMainForm,
     .find = LabelledIcon<"BtnLuckyWheelBtn">,
     .look = kTapEntry,
     .text = 62015,
     .findFingers = Part<"BtnLuckyWheelBtn">},
    {.guide = Guide::Wheel,
     .state = 2,
     .form = Form::LuckyWheelDialog,
     .find = Part<"SpinBtn">,
     .look = kTapOnly,
     .text = 62016,
     .begin = [] { ProxyManager::Get<UIGuideProxy>()->FinishWheel(); }},

    {Guide::StarterPack, 0, Form::MergeAddEnergyDialog, Part<"PackerBottom">, kTap},
    {Guide::Power, 0, Form::MergeAddEnergyFreeDialog, Part<"FreeButton">, kTap, "17001"},

    {Guide::Main, 0, Form::UIMainForm, Part<"ThreeMatchBtn">, kHelp, "12005", 0, 1, IsHelped<Need::CoinsOrItems>},
    {Guide::Main, 1, Form::UIMainForm, Part<"TaskBtn">, kHelp, "12004", 0, 1, IsHelped<Need::Nothing>},
};

}  // namespace

Targets UIGuideStep::FindWith(Targets (*search)(UGuiForm&)) const {
  UGuiForm* there = search ? UIExtension::GetUIForm(form) : nullptr;
  return there ? search(*there) : Targets{};
}

const UIGuideStep* UIGuideSteps::Find(UIGuideType guide, int state) {
  const auto* found = std::find_if(std::begin(kSteps), std::end(kSteps),
                                   [=](const UIGuideStep& step) { return step.guide == guide && step.state == state; });
  return found == std::end(kSteps) ? nullptr : found;
}

const UIGuideStep* UIGuideSteps::FindDue() {
  const auto* found = std::find_if(std::begin(kSteps), std::end(kSteps), [](const UIGuideStep& step) {
    return step.isDue && UIExtension::HasUIForm(step.form) && step.isDue() && IsInReach(step.Find());
  });
  return found == std::end(kSteps) ? nullptr : found;
}

}  // namespace game
