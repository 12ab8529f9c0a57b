#include "game/story/elements/StoryVideoPlayer.h"

#include "game/core/StandIn.h"

namespace game {

void StoryVideoPlayer::Play(const std::string&, bool) {
  StandIn();
  Object().SetActive(true);
}

}  // namespace game
