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

using Plan = std::vector<std::string>;  // the id of an order, then the items that are put on sale for it

// Returns which of the guest's wishes is on sale, if possible one that the player can't fulfil yet.
std::optional<size_t> FindOffered(const MergeOrderItem& guest, const Plan& plan) {
  const std::vector<std::string>& needs = guest.Order().needs;
  std::optional<size_t> found;
  for (size_t i = 0; i < needs.size(); ++i) {
    const bool isOffered = std::find(plan.begin() + 1, plan.end(), needs[i]) != plan.end();
    if (isOffered && (!found || (guest.Need(*found).IsDone() && !guest.Need(i).IsDone()))) found = i;
  }
  return found;
}

struct GuideItem {
  engine::SceneObject* need;  // on the guest's card
  std::string configId;
};
std::optional<GuideItem> FindGuideItem(const GuideStage& stage) {
  const Plan plan = DRCommonConfigHelper::GetDailyOfferGuideOrder();
  if (plan.size() < 2 || !DailyOfferTimer::IsDailyOfferOpen()) return std::nullopt;
  for (const MergeOrderItem* guest : stage.counter.GetBelow<MergeOrderItem>()) {
    if (engine::ToText(guest->Order().orderId) != plan.front()) continue;
    if (const auto need = FindOffered(*guest, plan)) {
      return GuideItem{&guest->Need(*need).Object(), guest->Order().needs[*need]};
    }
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
    const Plan plan = DRCommonConfigHelper::GetDailyOfferGuideOrder();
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
