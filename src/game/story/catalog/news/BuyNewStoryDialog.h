#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

struct NewStoryData {
  int Id = 0;                                ///< the task after which the story goes on
  std::function<void()> UnlockSuccess = {};  ///< called in the same step as the payment
  std::string Title = "", Content = "";
  std::string BgName = "";  ///< a picture; by default the dialog's own
  int DiamondCount = 0;
};

/// Offers the next part of the story at once, for gems or for watching an ad.
class BuyNewStoryDialog : public BaseDialog {
  PARTS((DiamondCurrentCell, Diamond), (engine::SceneObject, Bg), (engine::Label, TitleText),
        (engine::Label, IntroText), (engine::SceneObject, Spacer), (engine::SceneObject, DiamondIcon),
        (engine::Label, PriceText), (engine::SceneObject, AdBtn), (engine::SceneObject, NoAdMask),
        (engine::SceneObject, NoAdText))
  CLICKS(OnClickDiamond, OnClickAd, OnClickClose)

 public:
  static void Open(NewStoryData data);
  /// After `seconds`, offers the first open task at home, if its row has a price in gems.
  static void OfferFirstTask(float seconds);
  static engine::Value Sample();

  void OnClickDiamond();
  void OnClickAd();
  void OnClickClose();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  std::shared_ptr<NewStoryData> data_;
};

}  // namespace game
