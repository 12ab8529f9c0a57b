#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/guides/steps/MergeGuideBase.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionInfoDialog.h"
#include "game/merge/tools/DoubleEnergyManager.h"
#include "game/merge/tools/SelectorLesson.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/bar/MergeOrderItem.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/shop/offers/DailyOffers.h"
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
};
// A step whose button has to be searched for.
struct Found {
  std::string_view name;
  engine::SceneObject* (*find)(const GuideStage& stage);
  bool (*isObsolete)() = nullptr;
  void (*prepare)() = nullptr;  // called when the step is shown
};

// Whether the first reward waiting beside the orders is of the step's type, or of any type if it names none.
bool GivesItem(const GuideStep& step) {
  const std::vector<OrderRewardItemData>& waiting = Orders().Model().OrderReward;
  const DRMergeItem* row = waiting.empty() ? nullptr : ItemConfig::Get(waiting.front().ConfigId);
  return row && (step.type == 0 || row->ItemType == step.type);
}

bool HasStorage(const GuideStep&) {
  return User().MergeLevel() >= DRCommonConfigHelper::StorageGuideLimitLevel();
}

bool HasNewBox(const GuideStep&) {
  return !ProxyManager::Get<UIGuideProxy>()->Model().IsFinsihJewelryBox;
}

bool HasStored(const GuideStep&) {
  return !MergeStorageManager::Instance().GetAllCommonStorage().empty();
}

bool CanDouble(const GuideStep&) {
  return DoubleEnergyManager::IsOpened() && !DoubleEnergy().IsActive();
}

bool CanAskForOthers(const GuideStep&) {
  return SelectorLesson::IsDue();
}

constexpr Named kNamed[] = {
    {"ClickOrderRewardGuide", kCounter, "OrderRewardCon", GivesItem},
    {"ExitMergeGuide", kCounter, "OrderTaskCon"},
    {"InfoButtonGuide", kCounter, "InfoButton"},
    {"MergeItemRevertGuide", kCounter, "RevertButton"},
    {"MergeItemSellClickGuide", kCounter, "SellButton"},
    {"StorageButtonGuide", kCounter, "BottomBar/StorageButton", HasStorage},
    {"StorageItemGuide", UIFormType::MergeStorageDialog, "NormalItemTemplate", HasStored},
    {"MergeBoxSecondClickGuide", kCounter, "InfoButton", HasNewBox},
    {"MergeBoxForthClickGuide", UIFormType::CollectionInfoDialog, "CloseBtn", HasNewBox},
    {"DoubleEnergyGuide_S1", kCounter, "BtnEnter", CanDouble},
    {"DoubleEnergyGuide_S3", UIFormType::DoubleEnergyDialog, "offBtn"},
    {"DoubleEnergyGuide_S4", UIFormType::DoubleEnergyDialog, "CloseBtn"},
    {"RefreshP101_S1", UIFormType::PieceSelectorDialog, "claimBtn", CanAskForOthers},
    {"RefreshP101_S2", UIFormType::PieceSelectorDialog, "pieceSelectorDialogItems"},
    {"BuyFromInfoPage_S4", UIFormType::CollectionInfoDialog, "gotoShop"},
};

// Finds a part by its path: "Bar/Button" is the "Button" somewhere inside the first "Bar".
engine::SceneObject* FindIn(const engine::SceneObject& screen, std::string_view path) {
  const size_t slash = path.find('/');
  const engine::SceneObject* part = slash == path.npos ? &screen : screen.FindDeep(path.substr(0, slash));
  return part ? part->FindDeep(path.substr(slash + 1)) : nullptr;
}

engine::SceneObject* FindNamed(const Named& lesson, const GuideStage& stage) {
  if (lesson.form == kCounter) return FindIn(stage.counter, lesson.button);
  const auto* dialog = UIExtension::GetUIForm<BaseDialog>(lesson.form);
  return dialog && dialog->Opened() ? FindIn(dialog->Object(), lesson.button) : nullptr;
}

// ---- buttons of guests

template <class Test>
const MergeOrderItem* FindGuest(const GuideStage& stage, Test&& test) {
  for (const MergeOrderItem* guest : stage.counter.GetBelow<MergeOrderItem>()) {
    if (test(*guest)) return guest;
  }
  return nullptr;
}

engine::SceneObject* ServingButton(const MergeOrderItem* guest) {
  return guest ? &guest->DoneButton().Child(0) : nullptr;
}

engine::SceneObject* FindServableGuest(const GuideStage& stage) {
  return ServingButton(FindGuest(stage, [](const MergeOrderItem& guest) { return guest.IsOrderDone(); }));
}

// Finds the guest whose order needs an item that was cut with scissors.
engine::SceneObject* FindGuestForCutItem(const GuideStage& stage) {
  const int order = DRCommonConfigHelper::ScissorUnlockNeedOrderId() + 1;
  return ServingButton(FindGuest(
      stage, [=](const MergeOrderItem& guest) { return guest.IsOrderDone() && guest.Order().orderId == order; }));
}

// ---- a missing item that is on sale today

struct Wish {
  engine::SceneObject* need;
  std::string configId;
};
// Finds an item that the lesson's order still needs and the shop offers today.
std::optional<Wish> FindWish(const GuideStage& stage) {
  const std::vector<std::string> plan = DRCommonConfigHelper::GetDailyOfferGuideOrder();
  if (plan.size() < 2 || !DailyOfferTimer::IsDailyOfferOpen()) return std::nullopt;
  const MergeOrderItem* guest =
      FindGuest(stage, [&](const MergeOrderItem& one) { return engine::ToText(one.Order().orderId) == plan.front(); });
  if (!guest) return std::nullopt;
  const std::vector<std::string>& needs = guest->Order().needs;
  for (size_t i = 0; i < needs.size(); ++i) {
    const bool isInPlan = std::find(plan.begin() + 1, plan.end(), needs[i]) != plan.end();
    if (isInPlan && !guest->Need(i).IsDone()) return Wish{&guest->Need(i).Object(), needs[i]};
  }
  return std::nullopt;
}

engine::SceneObject* FindWishedItem(const GuideStage& stage) {
  const std::optional<Wish> wish = FindWish(stage);
  return wish ? wish->need : nullptr;
}

void OfferWishedItem() {
  const std::vector<std::string> plan = DRCommonConfigHelper::GetDailyOfferGuideOrder();
  DailyOffers::ModifyDailyOfferForGuide({plan.begin() + 1, plan.end()});
}

// Finds the button that gives one of these items for free.
engine::SceneObject* FindPresent(const GuideStage& stage) {
  auto* page = UIExtension::GetUIForm<CollectionInfoDialog>();
  const std::optional<Wish> wish = page && page->Opened() ? FindWish(stage) : std::nullopt;
  return wish ? page->OfferPresent(wish->configId) : nullptr;
}

constexpr Found kFound[] = {
    {"MergeOrderFinishGuide", FindServableGuest, [] { return Orders().MaxFinishOrderId() > 0; }},
    {"ScissorGudie_S2", FindGuestForCutItem},
    {"BuyFromInfoPage_S1", FindWishedItem, nullptr, OfferWishedItem},
    {"BuyFromInfoPage_S3", FindPresent},
};

class ButtonGuide : public MergeGuideBase {
 public:
  using Find = std::function<engine::SceneObject*()>;
  ButtonGuide(const GuideStep& step, GuideStage& stage, Find find, const Found& lesson = {})
      : MergeGuideBase(step, stage), find_(std::move(find)), lesson_(lesson) {}

  bool IsObsolete() const override { return lesson_.isObsolete && lesson_.isObsolete(); }

  bool GuideShouldShow() override {
    engine::SceneObject* target = find_();
    targets_ = {target};
    return target && target->ActiveInTree();
  }

  void PrepareGuideTargets() override {
    clicked_ = false;
    if (lesson_.prepare) lesson_.prepare();
    for (engine::Button* button : Buttons()) {
      button->AddClick(engine::On<&ButtonGuide::OnTargetButtonClicked>(this));
    }
  }
  bool CheckGuideFinished() override { return clicked_; }
  void EndGuide() override {
    for (engine::Button* button : Buttons()) {
      button->RemoveClick(engine::On<&ButtonGuide::OnTargetButtonClicked>(this));
    }
  }

 private:
  // If the target contains several buttons, any of them will do.
  std::vector<engine::Button*> Buttons() const {
    const auto& target = targets_.front();
    return target ? target->GetBelow<engine::Button>(engine::SceneObject::Hidden::Include)
                  : std::vector<engine::Button*>();
  }
  void OnTargetButtonClicked() { clicked_ = true; }

  Find find_;
  Found lesson_;
  bool clicked_ = false;
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeButtonGuide(const GuideStep& step, GuideStage& stage) {
  for (const Named& lesson : kNamed) {
    if (lesson.name != step.step) continue;
    return std::make_unique<ButtonGuide>(step, stage, [&lesson, &stage, step] {
      return !lesson.mayShow || lesson.mayShow(step) ? FindNamed(lesson, stage) : nullptr;
    });
  }
  for (const Found& lesson : kFound) {
    if (lesson.name != step.step) continue;
    return std::make_unique<ButtonGuide>(
        step, stage, [&lesson, &stage] { return lesson.find(stage); }, lesson);
  }
  return nullptr;
}

}  // namespace game
