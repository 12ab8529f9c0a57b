#include "game/events/race/CoinMatchFinishDialog.h"

#include <memory>

#include "engine/base/text/Numbers.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/PassEvents.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

engine::Value CoinMatchFinishDialog::Sample() {
  return std::make_shared<RaceResults>(RaceResults{RaceFinish::WellDone, {1, 3, 2, 0, 1}});
}

void CoinMatchFinishDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto results = userData.Object<RaceResults>();
  if (!results) return UGuiForm::Close();
  const bool isDone = results->how == RaceFinish::WellDone;
  WellDonePanel->SetActive(isDone);
  RaceEndedPanel->SetActive(!isDone);
  const std::vector<int>& ranks = results->ranks;
  Rounds->SetActive(!ranks.empty());
  NoRounds->SetActive(ranks.empty());
  UIExtension::ResumeChildren(
      static_cast<int>(ranks.size()), *RewardMark, *Rounds, [&](int i, engine::SceneObject& mark) {
        constexpr const char* kPlaces[] = {"Place0", "Place1", "Place2", "Place3"};
        for (int place = 0; place < 4; ++place)
          engine::RequirePart<engine::Image>(mark, kPlaces[place]).Object().SetActive(ranks[i] == place);
        engine::RequirePart<engine::Label>(mark, "Round").SetText(engine::ToText(i + 1));
      });
  if (!isDone) TLog::ThinkingCoinActivityEnd();
}

void CoinMatchFinishDialog::OnClickButton() {
  if (CoinMatch().Model().IsHasReward) UIExtension::OpenUIForm(UIFormType::CoinMatchRewardsDialog, {}, true, true);
  Close();
}

}  // namespace game
