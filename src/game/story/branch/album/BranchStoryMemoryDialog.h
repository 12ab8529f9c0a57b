#pragma once

#include <vector>

#include "game/core/services/EventManager.h"
#include "game/story/branch/album/BranchStoryPictures.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The album, with a tab for each side story and the pictures that the player has of it. A tap enlarges a picture.
class BranchStoryMemoryDialog : public BaseDialog {
  PARTS((engine::SceneObject, toggleGroup), (BranchStoryMiniPicture, miniPicturePrefab),
        (engine::SceneObject, bigIconScroller), (engine::SceneObject, Content),
        (BranchStoryBigPicture, bigPicturePrefab), (engine::SceneObject, noMemoryHint),
        (engine::SceneObject, showPictureWindow), (engine::SceneObject, largeImg), (engine::Label, picName))
  CLICKS(OnCloseBtnClick, OnCloseBtnClicked)

 public:
  static void Open();

  void OnOpen(const engine::Value& userData) override;
  void OnCloseBtnClick() { Close(); }
  /// Closes the enlarged picture.
  void OnCloseBtnClicked() { showPictureWindow->SetActive(false); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void LoadMiniList();
  void LoadBigList();
  void ShowLarge(const DRMergeMemoryConfig& picture);
  void OnPictures(engine::Args&);

  std::vector<int> batches_;
  int shown_ = 0;
};

}  // namespace game
