#include "game/story/elements/messages/StoryMsgTalkUI.h"

#include "engine/anim/LivePictures.h"
#include "engine/scene/Timers.h"
#include "game/story/elements/FadeAll.h"

namespace game {
namespace {

constexpr float kRoundMessage = 27, kOverText = 24.5f, kWidestText = 168, kHintHeight = 20;

struct Hint {
  StoryMessageTalkStatus status;
  int text;
  bool failed;
};
constexpr Hint kHints[] = {{StoryMessageTalkStatus::Read, 300904, false},
                           {StoryMessageTalkStatus::SendFailed, 300905, true},
                           {StoryMessageTalkStatus::NotDelivered, 300906, true}};
constexpr engine::Colour kGrayText = *engine::Colour::Parse("#A07A6C"), kRedText = *engine::Colour::Parse("#D2456A");

}  // namespace

void StoryMsgTalkUI::Init(const StoryMessageTalk& talk) {
  talk_ = talk;
  if (Avatar) engine::ShowPicture(*Avatar, talk.avatar);
  const bool picture = !talk.image.empty();
  ContentTxt->Object().SetActive(!picture);
  ContentImg->SetActive(picture);
  ContentRect->Place().MovePivot({talk.isSelf ? 1.0f : 0.0f, 1});  // the bubble grows from that corner
  if (picture) {
    engine::ShowPicture(*ContentImg, talk.image);
  } else {
    FitText();
  }
  ContentRect->Place().SetSize({talk_.contentWidth, talk_.contentHeight});
  Object().Place().SetHeight(talk_.contentHeight + (HasHint() ? kHintHeight : 0));
  if (HintIcon) HintIcon->Object().SetActive(false);
  if (HintTxt) HintTxt->Object().SetActive(false);
}

void StoryMsgTalkUI::FitText() {
  ContentTxt->SetText(talk_.LocalizationContent());
  const engine::Vec2 size = engine::TextLayout::PreferredSize(ContentTxt->Text(), ContentTxt->Style(), kWidestText);
  talk_.contentWidth = size.x + kRoundMessage;
  talk_.contentHeight = size.y + kOverText;
}

void StoryMsgTalkUI::Show() {
  constexpr double kHintAfter = 2;
  Object().SetActive(true);
  FadeIn(Object());
  if (HasHint()) engine::Timers::Instance().After(Object(), kHintAfter, [this] { ShowHint(); });
}

void StoryMsgTalkUI::ShowHint() {
  constexpr float kSeconds = 0.2f;
  for (const Hint& hint : kHints) {
    if (hint.status != talk_.status) continue;
    HintIcon->Object().SetActive(hint.failed);
    HintTxt->Object().SetActive(true);
    HintTxt->SetText(LocalText(hint.text));
    HintTxt->SetColour(hint.status == StoryMessageTalkStatus::NotDelivered ? kRedText : kGrayText);
    FadeIn(HintTxt->Object(), kSeconds);
    FadeIn(HintIcon->Object(), kSeconds);
  }
}

}  // namespace game
