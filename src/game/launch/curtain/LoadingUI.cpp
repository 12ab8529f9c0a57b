#include "game/launch/curtain/LoadingUI.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/ui/UIManager.h"

namespace game {

void LoadingUI::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  constexpr float kTurnSeconds = 5;
  engine::Tweens::Kill(*Loading);
  Loading->Place().SetTurn(0);
  engine::Tween(*Loading).Turn(-360, kTurnSeconds).Ease(engine::Ease::Linear).Loops(-1);

  const auto data = userData.Object<LoadingUIData>();
  if (!data) return;
  DelayAction(data->during, [this, data] {
    Close();
    if (data->timeOutCallBack) data->timeOutCallBack();
  });
}

}  // namespace game
