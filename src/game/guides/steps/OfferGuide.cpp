#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "game/data/DRCommonConfigHelper.h"
#include "game/guides/steps/ClickButtonGuide.h"
#include "game/guides/steps/ReadingGuide.h"
#include "game/merge/collection/CollectionInfoDialog.h"
#include "game/orders/bar/MergeOrderItem.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

// The lesson about today's offers: a guest asks for an item that is on sale, and the first one is free.
namespace game {
namespace {

struct GuideItem {
  engine::SceneObject* need;  // on the guest's card
  std::string configId;
};
std::optional<GuideItem> FindGuideItem(const GuideStage& stage) {
  const std::vector<std::string> plan = DRCommonConfigHelper::GetDailyOfferGuideOrder();
  if (plan.size() < 2 || !DailyOfferTimer::IsDailyOfferOpen()) return std::nullopt;
  for (const MergeOrderItem* guest : stage.counter.GetBelow<MergeOrderItem>()) {
    const std::vector<std::string>& needs = guest->Order().needs;
    const auto need = std::find_first_of(needs.begin(), needs.end(), plan.begin() + 1, plan.end());
    if (engine::ToText(guest->Order().orderId) != plan.front() || need == needs.end()) continue;
    return GuideItem{&guest->Need(need - needs.begin()).Object(), *need};
  }
  return std::nullopt;
}

CollectionInfoDialog* OpenedPage() {
  auto* page = UIExtension::GetUIForm<CollectionInfoDialog>();
  return page && page->Opened() ? page : nullptr;
}

class NeededItemGuide : public ClickButtonGuide {
 public:
  using ClickButtonGuide::ClickButtonGuide;

  void PrepareGuideTargets() override {
    const std::vector<std::string> plan = DRCommonConfigHelper::GetDailyOfferGuideOrder();
    DailyOffers::ModifyDailyOfferForGuide({plan.begin() + 1, plan.end()});
    ClickButtonGuide::PrepareGuideTargets();
  }

 protected:
  engine::SceneObject* GetTargetButton() const override {
    const std::optional<GuideItem> item = FindGuideItem(stage_);
    return item ? item->need : nullptr;
  }
};

// The page already shows the price as free.
class OnSaleGuide : public ReadingGuide {
 public:
  OnSaleGuide(const GuideStep& step, GuideStage& stage) : ReadingGuide(step, stage, kLesson) {}

  void PrepareGuideTargets() override {
    ReadingGuide::PrepareGuideTargets();
    if (const auto item = FindGuideItem(stage_)) OpenedPage()->OfferPresent(item->configId);
  }

 private:
  static constexpr ReadingLesson kLesson{"BuyFromInfoPage_S2", UIFormType::CollectionInfoDialog, 8};
};

class PresentGuide : public MergeGuideBase {
 public:
  using MergeGuideBase::MergeGuideBase;

  bool GuideShouldShow() override {
    const std::optional<GuideItem> item = OpenedPage() ? FindGuideItem(stage_) : std::nullopt;
    engine::SceneObject* cell = item ? OpenedPage()->OfferPresent(item->configId) : nullptr;
    targets_ = {cell};
    return cell != nullptr;
  }
  engine::Vec2 GetClickOffset() const override { return {0, -25}; }
  bool CheckGuideFinished() override { return OpenedPage() && !OpenedPage()->HasPresent(); }
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeOfferGuide(const GuideStep& step, GuideStage& stage) {
  if (step.step == "BuyFromInfoPage_S1") return std::make_unique<NeededItemGuide>(step, stage);
  if (step.step == "BuyFromInfoPage_S2") return std::make_unique<OnSaleGuide>(step, stage);
  if (step.step == "BuyFromInfoPage_S3") return std::make_unique<PresentGuide>(step, stage);
  return nullptr;
}

}  // namespace game
