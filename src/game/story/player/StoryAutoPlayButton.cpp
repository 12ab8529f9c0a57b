#include "game/story/player/StoryAutoPlayButton.h"

#include "engine/anim/Sequence.h"
#include "engine/ui/graphics/Label.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/StoryRecorder.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/story/elements/FadeAll.h"
#include "game/ui/UIExtension.h"

namespace game {

void StoryAutoPlayButton::OnCreated() {
  EventManager::Instance().AddEventListener(EventId::StoryScreenActive,
                                            engine::On<&StoryAutoPlayButton::OnScreenActive>(this));
  Object().SetActive(false);
}

void StoryAutoPlayButton::OnDestroyed() {
  EventManager::Instance().RemoveEventListener(EventId::StoryScreenActive,
                                               engine::On<&StoryAutoPlayButton::OnScreenActive>(this));
}

void StoryAutoPlayButton::OnScreenActive(engine::Args& args) {
  Object().SetActive(args.Get<bool>(0).value_or(false) && ABTestHelper::Instance().StorySkip() >= 1);
}

void StoryAutoPlayButton::Refresh() {
  constexpr float kRound = -359, kSeconds = 4;
  const bool isAuto = StoryConfig::Instance().Auto();
  Play->SetActive(!isAuto);
  Pause->SetActive(isAuto);
  Circle->SetActive(isAuto);
  spin_.Kill();
  Circle->Place().SetTurn(0);
  if (isAuto) spin_ = engine::Tween(*Circle).Turn(kRound, kSeconds).Ease(engine::Ease::Linear).Loops(-1);
}

void StoryAutoPlayButton::OnClick() {
  constexpr int kOn = 300902, kOff = 300903;
  StoryConfig& config = StoryConfig::Instance();
  using Type = StoryConfig::InteractionType;
  config.InteractionMode = config.Auto() ? Type::Manual : Type::Auto;
  UIExtension::PlayClickSound();
  Toast(config.Auto() ? kOn : kOff);
  Refresh();
  EventManager::Instance().NotifyEvent(EventId::StoryAutoPlayToggled);
}

void StoryAutoPlayButton::Toast(int key) {
  constexpr float kFade = 0.3f, kStay = 1;
  AutoPlayToastBg->GetComponentInChildren<engine::Label>(engine::SceneObject::Hidden::Include)->SetText(LocalText(key));
  AutoPlayToastBg->SetActive(true);
  toast_.Kill();
  engine::Sequence toast(*this);
  toast.Append(FadeIn(*AutoPlayToastBg, kFade)).Wait(kStay).Append(FadeAll(*AutoPlayToastBg, 0, kFade)).OnDone([this] {
    AutoPlayToastBg->SetActive(false);
  });
  toast_ = toast;
}

}  // namespace game
