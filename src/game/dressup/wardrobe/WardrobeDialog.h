#pragma once

#include "game/dressup/wardrobe/VerticalSwipe.h"
#include "game/dressup/wardrobe/WardrobePanel.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/SlidingPanels.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// Dresses a character, who stands on the stage behind the dialog. A panel with all items slides in from below.
class WardrobeDialog : public BaseDialog {
  PARTS((VerticalSwipe, HideBottom), (engine::SceneObject, Entrances), (engine::Button, EnterClothes),
        (engine::Button, EnterMakeUp), (engine::Button, EnterRoom), (WardrobePanel, Bottom), (CoinCurrentCell, Coin),
        (DiamondCurrentCell, Diamond), (engine::Label, CharmLevelText), (engine::Image, CharmImg),
        (engine::Image, CharmIcon), (RedDotManager, CharmDot), (engine::Several<RedDotManager>, EntranceDots))
  CLICKS(ShowLeftCharacter, ShowRightCharacter, OpenCharmDialog)

 public:
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void OpenTab(WardrobeType tab);
  void ShowLeftCharacter() { Step(-1); }
  void ShowRightCharacter() { Step(1); }
  void OpenCharmDialog(int sourceType);

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;
  engine::Routine Appear() override;
  engine::Routine Vanish() override;

 private:
  void Step(int by);
  void ShowPerson(int index);
  void ShowBottom(bool show);
  bool IsBottomShown() { return !panel_.AreHidden(); }
  void OnBottomShown();
  void OnBottomHidden();
  /// Moves the camera up to make room for the panel, or close to the face for make-up.
  void Look(float seconds = 0.3f);
  /// Ends the guide's step that leads to the clothes. The next one points at what the player owns.
  void GuideToOwnClothes();
  void ShowCharm();
  /// Lets hearts fly from the character to their charm.
  void SendHearts();
  void OnChanged(engine::Args&);
  void OnTabChosen(engine::Args&) { Bottom->ShowParts(); }
  void OnListChanged(engine::Args&) { Bottom->ShowList(); }

  Fitting fitting_;
  SlidingPanels panel_{"drawerSlide"};
  int index_ = 0;  ///< index in the list of characters
  int charm_ = 0;  ///< the charm that is shown
};

}  // namespace game
