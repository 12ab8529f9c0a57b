#include "game/match/dialogs/MoreStepWatchAdDialog.h"

#include <memory>
#include <utility>

#include "game/match/boosters/BoosterHelper.h"
#include "game/match/boosters/BoosterPictures.h"

namespace game {

engine::Value MoreStepWatchAdDialog::Sample() {
  return std::make_shared<MoreStepWatchAdDialogData>(
      MoreStepWatchAdDialogData{.missing = {{"tile-lantern", 3}, {"cell-felt", 1}},
                                .boosters = {CandyBoosterType::Lollipop, CandyBoosterType::MagicWand}});
}

void MoreStepWatchAdDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<MoreStepWatchAdDialogData>();
  data_ = data ? *data : MoreStepWatchAdDialogData();
  NeedCell::ShowAll(data_.missing, *MissingList);
  ShowBoosters();
  Panel->Show({{Ad.Get(), data_.hasAd}, {Boosters.Get(), !data_.boosters.empty()}});
}

void MoreStepWatchAdDialog::ShowBoosters() {
  std::vector<LevelNeed> owned;
  for (const CandyBoosterType booster : data_.boosters) {
    owned.push_back({BoosterPicture(booster), BoosterHelper::GetBoosterCount(booster)});
  }
  NeedCell::ShowAll(owned, *BoosterList, [this](int index) {
    Answer([use = data_.UseAction, booster = data_.boosters[index]] {
      if (use) use(booster);
    });
  });
}

void MoreStepWatchAdDialog::Answer(std::function<void()> answer) {
  if (!TryClaim()) return;
  Close();
  if (answer) answer();
}

}  // namespace game
