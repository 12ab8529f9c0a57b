#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct DRMergeMemoryConfig;

/// A tab of the album: the icon of a side story, with a dot if one of its pictures is new.
class BranchStoryMiniPicture : public engine::Component {
  PARTS((engine::Image, icon), (engine::Image, anotherIcon), (engine::SceneObject, NewTag))

 public:
  void Init(int batchId);
};

/// A picture in the album, with its name.
class BranchStoryBigPicture : public engine::Component {
  PARTS((engine::SceneObject, Img), (engine::Label, NameText), (engine::SceneObject, NewTag))

 public:
  void Init(const DRMergeMemoryConfig& picture);
};

}  // namespace game
