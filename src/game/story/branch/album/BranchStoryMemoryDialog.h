#pragma once

#include <map>
#include <memory>
#include <vector>

#include "game/story/branch/album/BranchStoryPictures.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The album, with a tab for each side story and the pictures that the player has of it. A tap enlarges a picture.
class BranchStoryMemoryDialog : public BaseDialog {
  PARTS((engine::SceneObject, ToggleGroup_), (BranchStoryMiniPicture, MiniPicturePrefab),
        (engine::SceneObject, BigIconScroller), (engine::SceneObject, Content),
        (BranchStoryBigPicture, BigPicturePrefab), (engine::SceneObject, NoMemoryHint),
        (engine::SceneObject, ShowPictureWindow), (engine::SceneObject, LargeImg), (engine::Label, PicName))
  CLICKS(OnCloseBtnClick, OnCloseBtnClicked)

 public:
  struct InitializeData {
    std::vector<int> batches;                                         ///< a tab for each
    std::map<int, std::vector<const DRMergeMemoryConfig*>> pictures;  ///< those that the player has, by batch
    int selected = 1;                                                 ///< the batch whose pictures are shown
  };
  /// Opens nothing if no side story has pictures.
  static void Open();
  static engine::Value Sample();

  void OnCloseBtnClick() { Close(); }
  /// Closes the enlarged picture.
  void OnCloseBtnClicked() { ShowPictureWindow->SetActive(false); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  static InitializeData Collect();
  void LoadMiniList();
  void LoadBigList();
  void OnBigIconClicked(const DRMergeMemoryConfig& picture);
  void OnPictures(engine::Args&);

  std::shared_ptr<InitializeData> data_;
};

}  // namespace game
