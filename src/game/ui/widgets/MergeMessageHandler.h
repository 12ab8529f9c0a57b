#pragma once

#include <string>
#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A line of text that appears on a page for a while. Touches pass through it.
class MergeMessageHandler : public engine::Component {
  PARTS((engine::Label, messageText))

 public:
  /// Shows the text. Ignores a repetition of the last text unless `focus` is set.
  void ShowMessage(std::string_view text, float seconds = 2, bool focus = false);
  /// Hides the text at once and forgets it, so that it can be shown again.
  void Reset();

  void OnCreated() override { Reset(); }
  void OnDisabled() override { Reset(); }

 private:
  std::string shownText_;
};

}  // namespace game
