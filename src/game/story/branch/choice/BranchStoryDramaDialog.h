#pragma once

#include <functional>

#include "game/data/rows/StoryRows.h"
#include "game/story/branch/choice/BranchStoryDramaItem.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Lists all side stories. The player follows one at a time and may switch at any time; a note explains that once.
class BranchStoryDramaDialog : public BaseDialog {
  PARTS((engine::SceneObject, BSDramaItemParent), (BranchStoryDramaItem, BSDramaItemPrefab),
        (engine::SceneObject, HelperPanel))
  CLICKS(OnClickCloseBtn, OnClickHelperBtn, OnClickHelperOkBtn)

 public:
  struct Data {
    std::function<void()> OnOpen, OnClose;
  };
  static void Open(const Data& data = {});

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnClickCloseBtn() { Close(); }
  void OnClickHelperBtn();
  void OnClickHelperOkBtn();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void RefreshDramaItemList();
  void SelectDramaItem(const DRMBranchStoryBatch& batch);
};

}  // namespace game
