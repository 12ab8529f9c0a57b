/*
 * Fades a text in, holds it and fades it out through the alpha of the object's group. ShowMessage
 * calls Reset first, so that an earlier sequence can't hide the new text.
 */
#include "game/ui/widgets/MergeMessageHandler.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

void MergeMessageHandler::ShowMessage(std::string_view text, float seconds, bool focus) {
  constexpr float kFade = 1;
  // shownText_ outlasts the fade, so a repetition is ignored until Reset or another text.
  if (text == shownText_ && !focus) return;
  Reset();
  shownText_ = text;
  messageText->SetText(text);
  auto& group = engine::RequirePart<engine::Group>(Object());
  engine::Sequence(Object())
      .Append(engine::Tween(group).Alpha(1, kFade))
      .Wait(seconds)
      .Append(engine::Tween(group).Alpha(0, kFade));
}

void MergeMessageHandler::Reset() {
  engine::Tweens::KillAll(Object());
  Object().GetOrAdd<engine::Group>().SetAlpha(0);
  shownText_.clear();
}

}  // namespace game
