#pragma once

#include <string>

#include "engine/film/Film.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Plays a video over the whole page.
class StoryVideoPlayer : public engine::Component {
  PARTS((engine::Film, videoImage))

 public:
  void Play(const std::string& clip, bool hasVolumn) {
    Object().SetActive(true);
    videoImage->Play(clip, hasVolumn);
  }
  void Hide() { Object().SetActive(false); }
};

}  // namespace game
