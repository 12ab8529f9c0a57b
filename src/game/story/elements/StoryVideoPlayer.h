#pragma once

#include <string>

#include "engine/ui/layout/Binding.h"

namespace game {

/// A film over the whole page. No script has one yet: where it would play the page is dark.
class StoryVideoPlayer : public engine::Component {
 public:
  void Play(const std::string& clip, bool hasVolumn);
  void Hide() { Object().SetActive(false); }
};

}  // namespace game
