#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Tells the player for two seconds that a goal was reached.
class OrderDailyChallengeTip : public UGuiForm {
  PARTS((engine::SceneObject, Bg), (engine::Label, TipText), (engine::Image, TipImage))

 public:
  struct Data {
    std::string TipStr;
    const engine::Sprite* TipSprite = nullptr;
  };
  static void Open(Data data);
  static engine::Value Sample();

  void OnOpen(const engine::Value& userData) override;

 private:
  engine::Routine ComeAndGo();
};

}  // namespace game
