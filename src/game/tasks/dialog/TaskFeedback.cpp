#include "game/tasks/dialog/TaskFeedback.h"

#include <memory>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/testing/UITesting.h"
#include "game/data/FindRow.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void TaskFeedback::Open(TaskFeedbackData data) {
  if (*UITesting) return;
  FormQueue::Instance().OpenInTurn(UIFormType::TaskFeedback, std::make_shared<TaskFeedbackData>(std::move(data)));
}

engine::Value TaskFeedback::Sample() {
  return std::make_shared<TaskFeedbackData>(TaskFeedbackData{"Pockets. This is power."});
}

void TaskFeedback::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  restPosition_ = Container->Place().Anchored();
  engine::Motions::Play(*TapSign, "next");
}

void TaskFeedback::OnOpen(const engine::Value& userData) {
  constexpr float kRise = 128, kSeconds = 0.2f, kSmallestJapanese = 13;
  UGuiForm::OnOpen(userData);
  openedAt_ = engine::Clock::Instance().RealTime();
  engine::Tweens::Kill(*Container);
  Container->Place().SetAnchored(restPosition_ - engine::Vec2{0, kRise});
  engine::Tween(*Container).AnchoredY(restPosition_.y, kSeconds);
  if (GameEntry::Localization().Language() == framework::Language::Japanese) Text->SetSmallestSize(kSmallestJapanese);
  const auto data = userData.Object<TaskFeedbackData>();
  if (!data) return;
  Text->SetText(data->text);
  engine::ShowPicture(*Icon, data->SpriteName.empty() ? Speaker() : data->SpriteName);
}

std::string TaskFeedback::Speaker() {
  constexpr int kHeroine = 1;
  const UserModel& user = User().Model();
  const DRCharacters* person = User().GetCurrentDRCharacter();
  CharacterModel look;
  if (person && person->IsHuman) {
    look = WholeLook::Of(user.CurrentCharacter);
  } else {
    person = FindRow<DRCharacters>(kHeroine);
    if (const auto* hers = user.CharacterLooks.Find(engine::ToText(kHeroine))) look = *hers;
  }
  return WholeLook::PictureIn(look, (person ? person->CharacDirSysIcon : "") + "&face=laugh");
}

void TaskFeedback::OnFrame(float) {
  const engine::Input& input = engine::Input::Instance();
  const bool isTapped = input.Down() && !engine::Pointer::Instance().MayHaveMissed(openedAt_);
  if (!isTapped && !input.Back()) return;
  UIExtension::PlayClickSound();
  Close();
}

void TaskFeedback::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto data = UserData().Object<TaskFeedbackData>();
  UGuiForm::OnClose(isShutdown, userData);
  if (data && data->closeBlock && !isShutdown) data->closeBlock();
}

}  // namespace game
