#include <functional>
#include <string>

#include "game/data/DRCommonConfigHelper.h"
#include "game/guides/steps/ClickButtonGuide.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/tools/DoubleEnergyManager.h"
#include "game/merge/tools/SelectorLesson.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/bar/MergeOrderItem.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

// Steps that point at a button and end when it is tapped.
namespace game {
namespace {

constexpr int kCounter = 0;

// A step whose button is found by its name.
struct Named {
  std::string_view name;
  int form;  // form that contains the button; kCounter for the screen below all forms
  std::string_view button;
  bool (*mayShow)(const GuideStep& step) = nullptr;
  engine::Vec2 clickOffset = {};  // where the button is in the hole, if that shows more
};
// A step whose button has to be searched for.
struct Found {
  std::string_view name;
  engine::SceneObject* (*find)(const GuideStage& stage);
};

// Whether the first reward waiting beside the orders is of the step's type.
bool GivesItem(const GuideStep& step) {
  const std::vector<OrderRewardItemData>& waiting = Orders().Model().OrderReward;
  const DRMergeItem* row = waiting.empty() ? nullptr : ItemConfig::GetMergeItem(waiting.front().ConfigId);
  return row && row->ItemType == step.type;
}

bool HasStorage(const GuideStep&) {
  return User().MergeLevel() >= DRCommonConfigHelper::StorageGuideLimitLevel();
}

bool HasNewBox(const GuideStep&) {
  return !ProxyManager::Get<UIGuideProxy>()->Model().IsFinsihJewelryBox;
}

bool CanDouble(const GuideStep&) {
  return DoubleEnergyManager::IsOpened() && !DoubleEnergy().IsActive();
}

bool CanAskForOthers(const GuideStep&) {
  return SelectorLesson::CheckIfNeedShowRefreshGuide();
}

constexpr Named kNamed[] = {
    {"ClickOrderRewardGuide", kCounter, "OrderRewardCon", GivesItem},
    {"ExitMergeGuide", kCounter, "OrderTaskCon"},
    {"InfoButtonGuide", kCounter, "InfoButton"},
    {"MergeItemRevertGuide", kCounter, "RevertButton"},
    {"MergeItemSellClickGuide", kCounter, "SellButton"},
    {"StorageButtonGuide", kCounter, "BottomBar/StorageButton", HasStorage},
    {"MergeBoxSecondClickGuide", kCounter, "InfoButton", HasNewBox},
    {"MergeBoxForthClickGuide", UIFormType::CollectionInfoDialog, "CloseBtn", HasNewBox},
    {"DoubleEnergyGuide_S1", kCounter, "BtnEnter", CanDouble},
    {"DoubleEnergyGuide_S3", UIFormType::DoubleEnergyDialog, "offBtn"},
    {"DoubleEnergyGuide_S4", UIFormType::DoubleEnergyDialog, "CloseBtn"},
    {"RefreshP101_S1", UIFormType::PieceSelectorDialog, "claimBtn", CanAskForOthers},
    {"RefreshP101_S2", UIFormType::PieceSelectorDialog, "pieceSelectorDialogItems/Choice1", nullptr, {0, -42}},
    {"BuyFromInfoPage_S4", UIFormType::CollectionInfoDialog, "gotoShop"},
};

// Finds a part by its path: "Bar/Button" is the "Button" somewhere inside the first "Bar".
engine::SceneObject* FindIn(const engine::SceneObject& screen, std::string_view path) {
  const size_t slash = path.find('/');
  const engine::SceneObject* part = slash == path.npos ? &screen : screen.FindInChildren(path.substr(0, slash));
  return part ? part->FindInChildren(path.substr(slash + 1)) : nullptr;
}

engine::SceneObject* FindNamed(const Named& lesson, const GuideStage& stage) {
  if (lesson.form == kCounter) return FindIn(stage.counter, lesson.button);
  const auto* dialog = UIExtension::GetUIForm<BaseDialog>(lesson.form);
  return dialog && dialog->Opened() ? FindIn(dialog->Object(), lesson.button) : nullptr;
}

// ---- buttons of guests

// Returns the button of the last guest who can be served, and passes the test.
template <class Test>
engine::SceneObject* FindServingButton(const GuideStage& stage, Test&& test) {
  engine::SceneObject* button = nullptr;
  for (const MergeOrderItem* guest : stage.counter.GetBelow<MergeOrderItem>()) {
    if (guest->IsOrderDone() && test(*guest)) button = &guest->DoneButton().Child(0);
  }
  return button;
}

engine::SceneObject* FindServableGuest(const GuideStage& stage) {
  return FindServingButton(stage, [](const MergeOrderItem&) { return true; });
}

// Finds the guest whose order needs an item that was cut with scissors.
engine::SceneObject* FindGuestForCutItem(const GuideStage& stage) {
  const int order = DRCommonConfigHelper::ScissorUnlockNeedOrderId() + 1;
  return FindServingButton(stage, [=](const MergeOrderItem& guest) { return guest.Order().orderId == order; });
}

constexpr Found kFound[] = {{"MergeOrderFinishGuide", FindServableGuest}, {"ScissorGudie_S2", FindGuestForCutItem}};

class ButtonGuide : public ClickButtonGuide {
 public:
  using Find = std::function<engine::SceneObject*()>;
  ButtonGuide(const GuideStep& step, GuideStage& stage, Find find, engine::Vec2 clickOffset = {})
      : ClickButtonGuide(step, stage), find_(std::move(find)), clickOffset_(clickOffset) {}

  engine::Vec2 GetClickOffset() const override { return clickOffset_; }

 protected:
  engine::SceneObject* GetTargetButton() const override { return find_(); }

 private:
  Find find_;
  engine::Vec2 clickOffset_;
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeButtonGuide(const GuideStep& step, GuideStage& stage) {
  for (const Named& lesson : kNamed) {
    if (lesson.name != step.step) continue;
    const auto find = [&lesson, &stage, step] {
      return !lesson.mayShow || lesson.mayShow(step) ? FindNamed(lesson, stage) : nullptr;
    };
    return std::make_unique<ButtonGuide>(step, stage, find, lesson.clickOffset);
  }
  for (const Found& lesson : kFound) {
    if (lesson.name == step.step) {
      return std::make_unique<ButtonGuide>(step, stage, [&lesson, &stage] { return lesson.find(stage); });
    }
  }
  return nullptr;
}

}  // namespace game
