/*
 * Fills the page of the level pass and keeps its frame and buttons in step with the level at the
 * centre. Opening the page, refreshing it and moving its centre all end in ShowPack, which asks
 * the proxy for the pack around CentreLevel. The close button goes through Leave, so that the
 * guide hears of it before the page closes.
 */
#include "game/passes/levels/LevelPassDialog.h"

#include <algorithm>

#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/LocalText.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"

namespace game {

engine::Value LevelPassDialog::Sample() {
  constexpr int kLevel = 5;
  // The level is only ever raised: 3 becomes 5, while 12 stays 12.
  User().SetMergeLevel(std::max(User().MergeLevel(), kLevel));
  return {};
}

void LevelPassDialog::OnInit(const engine::Value& userData) {
  TrackPage::OnInit(userData);
  UIExtension::AddClickListener(*CloseButton, engine::On<&LevelPassDialog::Leave>(this));
}

void LevelPassDialog::BeforeScaleAnimation(const engine::Value&) {
  LevelText->SetText(engine::ToText(User().MergeLevel()));
  LevelProgress->SetFill(User().GetExpProcess());
  ShowLine(static_cast<float>(User().MergeLevel()));
  // ShowPack reads the centre level, so the page has to be centred before it runs.
  CentreOn(LevelPass().GetLevelPassLevel());
  ShowPack();
  TLog::EventLevelpassShow();
  TLog::ThinkingShowPageLevelPass();
}

void LevelPassDialog::Leave() {
  LevelPass().EndGuide(LevelPassProxy::ToWayBack);
  Close();
}

void LevelPassDialog::RefreshDisplayedItem() {
  TrackPage::RefreshDisplayedItem();
  ShowPack();
}

void LevelPassDialog::ShowPack() {
  constexpr auto kLevels = "65311";
  constexpr float kToFrame = 57;  // from the middle of a level to the frame
  const DRLevelPassPayPackConfig* pack = LevelPass().FindPayPackConfig(CentreLevel());
  // One level can stand for the whole pack, because UnlockPayItem unlocks everything from the
  // floor to the upper level together.
  const bool isBought = pack && LevelPass().IsUnlocked(pack->PayPackUpper);
  UnlockButton->SetActive(pack && !isBought);
  UnlockedButton->SetActive(isBought);
  PayBox->SetActive(pack && !isBought);
  // A level outside every pack leaves the frame and both buttons hidden.
  if (!pack) return;
  const std::string levels = LocalText(kLevels, pack->PayPackFloor, pack->PayPackUpper);
  for (engine::SceneObject* button : {&*UnlockButton, &*UnlockedButton}) {
    engine::RequirePart<engine::Label>(*button, "Text").SetText(levels);
  }
  // The frame covers only levels that the track has. A pack for 1 to 10 on a track that begins at
  // 2 is framed from 2.
  const int first = std::max(pack->PayPackFloor, Track().FirstLevel()),
            last = std::min(pack->PayPackUpper, Track().TopLevel());
  const float top = DistanceTo(static_cast<float>(first)) - kToFrame,
              bottom = DistanceTo(static_cast<float>(last)) + kToFrame;
  engine::Place& box = PayBox->Place();
  box.SetHeight(bottom - top);
  // Distances grow downwards but anchored positions grow upwards, hence the minus signs. The pivot
  // decides which point of the box is placed: with a top of 100 and a height of 200, a pivot of 1
  // gives -100 and one of 0.5 gives -200.
  box.SetAnchored({box.Anchored().x, -top - (1 - box.Pivot().y) * (bottom - top)});
}

void LevelPassDialog::ClickUnlockButton() {
  LevelPass().OfferPaid(CentreLevel());
}

}  // namespace game
