#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct BranchStoryBatch;

/// A side story in the list: its cover, its progress and the button that switches to it.
class BranchStoryDramaItem : public engine::Component {
  PARTS((engine::SceneObject, coverImg), (engine::Label, titleTxt), (engine::Label, descTxt),
        (engine::Label, progressTxt), (engine::SceneObject, switchBtn), (engine::SceneObject, selectedImg),
        (engine::SceneObject, lockGo), (engine::Label, unLockMsgTxt), (engine::SceneObject, passGo),
        (engine::SceneObject, newTag))
  CLICKS(OnClickSwitchBtn)

 public:
  void Refresh(const BranchStoryBatch& batch, std::function<void()> onSwitch);
  void OnClickSwitchBtn() { onSwitch_(); }

 private:
  std::function<void()> onSwitch_;
};

}  // namespace game
