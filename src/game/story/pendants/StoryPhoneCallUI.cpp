#include "game/story/pendants/StoryPhoneCallUI.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/anim/person/Person.h"
#include "game/core/utils/AppUtility.h"
#include "game/story/elements/FadeAll.h"
#include "game/story/player/StoryTalkUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

constexpr float kIconOffset = 54, kHungUp = 135;

}  // namespace

void StoryPhoneCallUI::OnInit(const StoryPendant& pendant, StoryTalkUI& talkUI) {
  StoryPendantUI::OnInit(pendant, talkUI);
  call_ = *pendant.phoneCall;
  if (!call_.phoneBg.empty()) engine::ShowPicture(*phoneBgImg, call_.phoneBg);
  engine::ShowPicture(*avatarImg, call_.characterAvatar);
  nameTxt->SetText(call_.LocalizationCharacterName());
  const bool rings = call_.phoneCallType == StoryPhoneCall::ReceiveCall;
  status_ = rings ? Status::Receiving : Status::Sending;
  rightIcon->SetActive(rings);
  if (rightText) rightText->SetActive(rings);
  AppUtility::SetAnchoredPosX(*leftIcon, rings ? -kIconOffset : 0);
  AppUtility::SetAnchoredPosX(*rightIcon, kIconOffset);
  rightIcon->Place().SetTurn(kHungUp);
  rightRejectImg->SetAlpha(0);
  rightReceiveImg->SetAlpha(1);
  btn->SetInteractable(false);
  canvasGroup->SetAlpha(0);
  canvasGroup->SetCatchesPointer(call_.firstTalkClickable);
}

void StoryPhoneCallUI::OnEnterTalk(const StoryTalk& talk) {
  Follow(talk);
  if (++talkIndex_ > 1) return Answer();
  IgnoreSecondTap(canvasGroup->Object());  // that tap was meant for the line
  engine::Tween(*canvasGroup).Alpha(1, 0.3f).OnDone([this] {
    btn->SetInteractable(true);
    UIExtension::AddClickListener(*btn, engine::On<&StoryPhoneCallUI::PickUp>(this));
  });
}

void StoryPhoneCallUI::PickUp() {
  if (status_ == Status::Talking || !btn->Interactable()) return;
  btn->SetInteractable(false);
  TalkUI().EndCurrentTalk();
}

void StoryPhoneCallUI::Answer() {
  constexpr float kSeconds = 0.5f;
  const Status before = std::exchange(status_, Status::Talking);
  engine::Tweens::Kill(*canvasGroup);
  canvasGroup->SetAlpha(1);
  canvasGroup->SetCatchesPointer(false);
  if (before != Status::Receiving) return;
  if (rightText) FadeAll(*rightText, 0, kSeconds);
  FadeAll(*leftIcon, 0, kSeconds).OnDone([this] { leftIcon->SetActive(false); });
  engine::Tween(*rightIcon).Turn(0, kSeconds).Ease(engine::Ease::Linear);
  engine::Tween(*rightIcon).AnchoredX(0, kSeconds).Ease(engine::Ease::InOutCircular);
  engine::Tween(*rightReceiveImg).Alpha(0, kSeconds).Ease(engine::Ease::Linear);
  engine::Tween(*rightRejectImg).Alpha(1, kSeconds).Ease(engine::Ease::Linear);
}

// Moves the caller's lips while they speak.
void StoryPhoneCallUI::Follow(const StoryTalk& talk) const {
  if (auto* person = avatarImg->Get<engine::Person>()) person->SetTalking(talk.Speaker() == call_.character);
}

void StoryPhoneCallUI::OnLeaveTalk(const StoryTalk& talk) {
  if (talk.hideAfterClosePendant || talkIndex_ >= call_.talkNum) Close();
}

}  // namespace game
