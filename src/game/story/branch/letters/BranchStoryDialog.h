#pragma once

#include <functional>
#include <vector>

#include "game/core/services/EventManager.h"
#include "game/player/rewards/Flight.h"
#include "game/story/branch/letters/DirSystemBranchChapterCell.h"
#include "game/story/catalog/ChapterShelf.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Shows the letters of the side story that the player follows, and leads to all stories and to the album. After a
/// letter it opens again and shows what the letter has given.
class BranchStoryDialog : public UGuiForm {
  PARTS((engine::Label, TitleNameTxt), (ChapterShelf, ChapterScrollRect),
        (DirSystemBranchChapterCell, ChapterCellPrefab), (engine::SceneObject, DramaNewTag),
        (engine::SceneObject, MemoryNewTag), (engine::SceneObject, FlyPicture), (engine::SceneObject, ImgStory),
        (engine::SceneObject, FlyPictureTarget), (engine::SceneObject, ClickBlockMask))
  CLICKS(OnCloseClick, OnClickDramaListBtn, OnClickMyMemoryBtn)

 public:
  enum Source {
    Usual = 1,
    AfterStory,
    Unfollowed  ///< the player follows no story, so the one that was finished last is shown
  };
  struct Data {
    Source source = Usual;
    std::function<void(BranchStoryDialog&)> OnOpen;
    std::function<void()> OnCloseCB;
    bool withAllStories = false;  ///< also opens the list of all stories
  };
  static void Open(const Data& data);
  static void Open() { Open(Data()); }
  /// Selects the first story if the player follows none yet.
  static engine::Value Sample();

  // Called after a letter: first behind the curtain, then when the player can see the page

  static void OpenAtHome();
  static void ShowBrought();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnCloseClick() { Close(); }
  void OnClickDramaListBtn();
  void OnClickMyMemoryBtn();
  /// Shows the letters of the player's story from the next one on.
  void RefreshChapter();
  /// Turns to the page of the main story, if the player has the bar that leads there.
  void StoryReturnSendMsgToPageSwitch();

 private:
  void UpdateChapterContent(int batchId);
  void ShowLastStory();
  void ShowLetter(int row);
  /// Updates which of the needed items the player has.
  void OnBoard(engine::Args&);
  /// Returns the row of a letter, or the first row if it belongs to another story.
  int FindCurrentChapter(const DRMBranchStory* chapter) const;
  /// Returns the row of the letter to read next.
  int RowOfNext() const;
  void MoveToThisChapter(int row);
  void OnClickChapterItem(const DRMBranchStory& letter);
  void CheckNewTags();
  void OnPictures(engine::Args&) { CheckNewTags(); }
  /// Moves on to the next letter.
  engine::Routine ScrollToCurrent();
  /// Lets a new picture fly into the album, then shows the reward that came with it.
  engine::Routine DoPictureFlyBezier(int memoryId);

  int lastBatchID_ = -1;  ///< the story that is shown
  std::vector<const DRMBranchStory*> letters_;
  engine::Vec2 pictureRest_;
  GrantedRewards reward_;  ///< shown after the picture is in the album
};

}  // namespace game
