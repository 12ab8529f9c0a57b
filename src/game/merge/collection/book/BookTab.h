#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct DRMergeCollection;

/// The tab of a page in the book, with a red dot while a gift is waiting there.
class BookTab : public engine::Component {
  PARTS((engine::SceneObject, On), (engine::SceneObject, Off), (engine::SceneObject, Front), (engine::Image, Icon),
        (engine::SceneObject, RedPoint))

 public:
  void Show(const DRMergeCollection& page);
  /// Raises the tab if it is the open one.
  void SetOpen(bool open);
};

}  // namespace game
