#pragma once

#include <string>
#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A line of text that springs up below the guests, where it can be read at once, and stays a while. It lets fingers
/// through.
class MergeMessageHandler : public engine::Component {
  PARTS((engine::Label, messageText))

 public:
  /// What was said last is not said again, unless `focus` insists.
  void ShowMessage(std::string_view text, float seconds = 2, bool focus = false);
  /// Falls silent at once and forgets what it said.
  void Reset();

  void OnCreated() override { Reset(); }
  void OnDisabled() override { Reset(); }

 private:
  std::string shownText_;
};

}  // namespace game
