#include "game/story/elements/StorySelectionUI.h"

#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Group.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/story/player/PaidAnswers.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

void StorySelectionUI::SetSelection(const StorySelection& selection, std::shared_ptr<bool> taken,
                                    std::function<void(const StorySelection&, bool)> clickAction) {
  selection_ = selection;
  taken_ = std::move(taken);
  clickAction_ = std::move(clickAction);
  Text->SetText(selection.LocalizationText());
  const int place = selection.textAnchor;
  Text->SetAlignment(static_cast<engine::Across>(place % 3), static_cast<engine::Upright>(place / 3));
  if (selection.width > 0) Object().Place().SetWidth(selection.width);
  if (CostTxt) CostTxt->SetText(engine::ToText(selection.diamondCost));
  UIExtension::AddClickListener(*Object().Get<engine::Button>(), engine::On<&StorySelectionUI::Press>(this));
}

void StorySelectionUI::Press() {
  if (*taken_ || (selection_.Paid() && !testMode_ && !Pay())) return;
  *taken_ = true;
  if (selection_.Paid()) return Burst();
  clickAction_(selection_, false);
}

bool StorySelectionUI::Pay() const {
  constexpr int kPaid = 1, kTooFew = 2;
  const UseDiamondExtParameters reason{.exParam = engine::ToText(User().Model().LastFinishTaskID),
                                       .scene = DiamondTransferScene::Plot,
                                       .OpenFrom = TLog::StoreShowSourceFrom::NoDiamond};
  const bool paid = User().UseDiamond(selection_.diamondCost, reason);
  if (paid) PaidAnswers::Add(selection_);
  TLog::TalkChoice("click", "diamond", paid ? kPaid : kTooFew, paid ? selection_.diamondCost : 0);
  return paid;
}

void StorySelectionUI::Burst() {
  constexpr double kSeconds = 1;
  if (EffectClick) {
    EffectClick->SetActive(true);
    EffectClick->Place().SetScale(0.3f);
    engine::Tween(*EffectClick).Scale(1.4f, static_cast<float>(kSeconds)).Ease(engine::Ease::OutCubic);
    engine::Tween(EffectClick->GetOrAdd<engine::Group>()).Alpha(0, 0.4f).Delay(0.6f);
  }
  engine::Timers::Instance().After(Object(), kSeconds, [this] {
    if (EffectClick) EffectClick->SetActive(false);
    clickAction_(selection_, true);
  });
}

void StorySelectionUI::Fade(float to) {
  constexpr float kSeconds = 0.2f;
  fading_.Kill();
  fading_ = engine::Tween(Object().GetOrAdd<engine::Group>()).Alpha(to, kSeconds).Ease(engine::Ease::InOutCubic);
}

void StorySelectionUI::Show() {
  Object().GetOrAdd<engine::Group>().SetAlpha(0);
  IgnoreMoreTaps(Object());  // they were meant for the line, and an answer may cost gems
  Fade(1);
}

void StorySelectionUI::Hide() {
  Fade(0);
}

}  // namespace game
