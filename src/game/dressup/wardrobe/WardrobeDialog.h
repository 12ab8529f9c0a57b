#pragma once

#include "game/dressup/wardrobe/VerticalSwipe.h"
#include "game/dressup/wardrobe/WardrobePanel.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/SlidingPanels.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// Dresses a character, who stands on the stage behind the dialog. A panel with all items slides in from below.
class WardrobeDialog : public BaseDialog {
  PARTS((VerticalSwipe, hideBottom), (engine::SceneObject, Entrances), (WardrobePanel, Bottom), (CoinCurrentCell, Coin),
        (DiamondCurrentCell, Diamond), (engine::Label, CharmLevelText), (engine::Image, CharmImg),
        (engine::Image, CharmIcon), (RedDotManager, CharmDot), (engine::Several<RedDotManager>, EntranceDots))
  CLICKS(OpenTab, ShowLeftCharacter, ShowRightCharacter, OpenCharmDialog)

 public:
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void OpenTab(int tab);
  void ShowLeftCharacter() { Step(-1); }
  void ShowRightCharacter() { Step(1); }
  void OpenCharmDialog(int sourceType);

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;
  engine::Routine Appear() override;
  engine::Routine Vanish() override;

 private:
  static constexpr float kCameraSeconds = 0.3f;  ///< seconds that the camera takes to move

  void Step(int by);
  void ShowPerson(int index);
  void ShowBottom(bool show);
  bool IsBottomShown() { return !panel_.AreHidden(); }
  /// Moves the camera up to make room for the panel, or close to the face for make-up.
  void Look(float seconds);
  void ShowCharm();
  /// Lets hearts fly from the character to their charm, which grows when the hearts arrive.
  void SendHearts();
  void OnChanged(engine::Args&);

  Fitting fitting_;
  SlidingPanels panel_, entrances_;
  int index_ = 0;  ///< index in the list of characters
  int charm_ = 0;  ///< the charm that is shown
};

}  // namespace game
