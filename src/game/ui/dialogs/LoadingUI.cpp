#include "game/ui/dialogs/LoadingUI.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/PerRun.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

struct Wait {
  float left;
  std::function<void()> timeOutBlock;
};
engine::PerRun<std::vector<Wait>> waits;

}  // namespace

void LoadingUI::Show(float seconds, std::function<void()> timeOutBlock) {
  waits->push_back({seconds, std::move(timeOutBlock)});
  UIExtension::OpenUIForm<LoadingUI>();
}

void LoadingUI::Hide() {
  waits->clear();
  UIExtension::CloseUIForm<LoadingUI>();
}

void LoadingUI::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  constexpr float kTurnSeconds = 5;
  engine::Tweens::Kill(*Loading);
  Loading->Place().SetTurn(0);
  engine::Tween(*Loading).Turn(-360, kTurnSeconds).Ease(engine::Ease::Linear).Loops(-1);
}

void LoadingUI::OnUpdate(float seconds, float realSeconds) {
  UGuiForm::OnUpdate(seconds, realSeconds);
  for (Wait& wait : *waits) wait.left -= seconds;
  const auto over = std::stable_partition(waits->begin(), waits->end(), [](const Wait& wait) { return wait.left > 0; });
  const std::vector<Wait> ended(std::make_move_iterator(over), std::make_move_iterator(waits->end()));
  waits->erase(over, waits->end());
  if (!ended.empty() && waits->empty()) Close();
  for (const Wait& wait : ended) {
    if (wait.timeOutBlock) wait.timeOutBlock();
  }
}

void LoadingUI::OnClose(bool isShutdown, const engine::Value& userData) {
  waits->clear();
  UGuiForm::OnClose(isShutdown, userData);
}

}  // namespace game
