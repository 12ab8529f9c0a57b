#include "game/match/dialogs/MagicWandGuideDialog.h"

#include <utility>

#include "engine/anim/Tween.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Group.h"

namespace game {
namespace {

constexpr auto kFreeWand = "MAGIC_WAND_FREE";

}  // namespace

bool MagicWandGuideDialog::MagicWandFree() {
  return engine::Preferences::Instance().GetInt(kFreeWand, 1) > 0;
}

void MagicWandGuideDialog::SetMagicWandFree(bool free) {
  engine::Preferences::Instance().SetInt(kFreeWand, free ? 1 : 0);
}

void MagicWandGuideDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  magicWandOriginPos_ = MagicWand->Place().Local();
}

void MagicWandGuideDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  data_ = data ? *data : Data();
  Panel->GetOrAdd<engine::Group>().SetAlpha(1);
  BgRay->SetActive(true);
  MagicWand->SetActive(true);
  MagicWand->Place().SetLocal(magicWandOriginPos_);
  MagicWand->Place().SetScale(1);
  Start(Leave());
}

engine::Routine MagicWandGuideDialog::Leave() {
  constexpr double kShown = 1.5;
  co_await engine::Seconds(kShown);
  Close();
}

engine::Routine MagicWandGuideDialog::Vanish() {
  constexpr float kFadeSeconds = 0.3f, kFlightSeconds = 0.9f, kPauseSeconds = 0.5f, kHeight = 3.5f, kSmallScale = 0.33f;
  BgRay->SetActive(false);
  for (engine::SceneObject* part : {Scrim.Get(), Panel.Get()}) {
    engine::Tween(part->GetOrAdd<engine::Group>()).Alpha(0, kFadeSeconds);
  }
  if (data_.boosterButton) {
    const engine::Place& goal = data_.boosterButton->Place();
    engine::Tween(*MagicWand)
        .Jump(goal.ToWorld() * goal.Box().Centre(), kHeight, kFlightSeconds)
        .Ease(engine::Ease::InOutCubic);
    engine::Tween(*MagicWand).Scale(kSmallScale, kFlightSeconds);
    co_await engine::Seconds(kFlightSeconds);
  }
  MagicWand->SetActive(false);
  co_await engine::Seconds(kPauseSeconds);
}

void MagicWandGuideDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (const auto close = std::exchange(data_, {}).closeAction; close && !isShutdown) close();
}

}  // namespace game
