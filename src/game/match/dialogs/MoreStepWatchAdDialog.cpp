#include "game/match/dialogs/MoreStepWatchAdDialog.h"

#include <memory>
#include <utility>

#include "game/match/boosters/BoosterHelper.h"
#include "game/match/boosters/BoosterPictures.h"

namespace game {

engine::Value MoreStepWatchAdDialog::Sample() {
  for (const auto booster : {CandyBoosterType::Lollipop, CandyBoosterType::MagicWand}) {
    BoosterHelper::AddAmount(booster, 1, "sample");
  }
  return std::make_shared<MoreStepWatchAdDialogData>(
      MoreStepWatchAdDialogData{.missing = {{"tile-lantern", 3}, {"cell-felt", 1}}});
}

void MoreStepWatchAdDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<MoreStepWatchAdDialogData>();
  data_ = data ? *data : MoreStepWatchAdDialogData();
  NeedCell::ShowAll(data_.missing, *MissingList);
  AddEventListener(EventId::BoosterCountChanged, engine::On<&MoreStepWatchAdDialog::OnBoosters>(this));
  ShowOffers();
}

void MoreStepWatchAdDialog::ShowOffers() {
  const std::vector<CandyBoosterType> boosters = BoosterHelper::OwnedForLevel();
  std::vector<LevelNeed> counts;
  for (const CandyBoosterType booster : boosters) {
    counts.push_back({BoosterPicture(booster), BoosterHelper::GetBoosterCount(booster)});
  }
  NeedCell::ShowAll(counts, *BoosterList, [this, boosters](int index) {
    Answer([use = data_.UseAction, booster = boosters[index]] {
      if (use) use(booster);
    });
  });
  Panel->Show({{Ad.Get(), data_.hasAd}, {Boosters.Get(), !boosters.empty()}});
}

void MoreStepWatchAdDialog::Answer(std::function<void()> answer) {
  if (!TryClaim()) return;
  Close();
  if (answer) answer();
}

}  // namespace game
