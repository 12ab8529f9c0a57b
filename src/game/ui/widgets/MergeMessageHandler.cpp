#include "game/ui/widgets/MergeMessageHandler.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

void MergeMessageHandler::ShowMessage(std::string_view text, float seconds, bool focus) {
  constexpr float kSmall = 0.5f, kGrow = 0.2f, kShrink = 0.1f;
  if (text == shownText_ && !focus) return;
  Reset();
  shownText_ = text;
  messageText->SetText(text);
  engine::RequirePart<engine::Group>(Object()).SetAlpha(1);
  Object().Place().SetScale(kSmall);
  engine::Sequence(Object())
      .Append(engine::Tween(Object()).Scale(1, kGrow).Ease(engine::Ease::OutBack))
      .Wait(seconds)
      .Append(engine::Tween(Object()).Scale(0, kShrink));
}

void MergeMessageHandler::Reset() {
  engine::Tweens::KillAll(Object());
  Object().GetOrAdd<engine::Group>().SetAlpha(0);
  shownText_.clear();
}

}  // namespace game
