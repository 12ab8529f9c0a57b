#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Lists what a purchase gave. Gems alone are shown large, other goods in one or two lines.
class PurchaseSuccessDialog : public BaseDialog {
  PARTS((engine::SceneObject, SingleDiamondContent), (engine::Label, TextSingleDiamondCount),
        (engine::SceneObject, DiamondAndBoosterContent), (engine::SceneObject, VerticalContent),
        (engine::SceneObject, Cell_), (engine::SceneObject, LineOneParent), (engine::SceneObject, LineTwoParent))
  CLICKS(OnGetClick)

 public:
  struct Data {
    int DiamondNum = 0, BombNum = 0, HorizontalBombNum = 0, VerticalBombNum = 0, ColorBombNum = 0, StepCount = 0;
    float LiveNoConsumeTime = 0;  ///< seconds in which no life is lost
    int CoinCount = 0;
    std::function<void()> CloseAction = {};
  };
  /// Opens the dialog when its turn comes, so that none is lost if several come at once.
  static void Open(Data data);
  static engine::Value Sample();

  void OnGetClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Goods {
    const engine::Sprite* picture;
    std::string count;
  };
  static std::vector<Goods> List(const Data& data);
  void Fill(engine::SceneObject& line, const std::vector<Goods>& goods);
};

}  // namespace game
