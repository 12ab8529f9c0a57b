#pragma once

#include "game/core/services/EventManager.h"
#include "game/story/branch/letters/DirSystemBranchChapterCell.h"
#include "game/story/catalog/ChapterShelf.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The letters of the side story that the player follows, with the ways to all stories and to the album. After a
/// letter it is there again and shows what that has brought.
class BranchStoryDialog : public UGuiForm {
  PARTS((engine::Label, TitleNameTxt), (ChapterShelf, chapterScrollRect),
        (DirSystemBranchChapterCell, chapterCellPrefab), (engine::SceneObject, dramaNewTag),
        (engine::SceneObject, memoryNewTag), (engine::SceneObject, flyPicture), (engine::SceneObject, imgStory),
        (engine::SceneObject, flyPictureTarget), (engine::SceneObject, clickBlockMask))
  CLICKS(OnCloseClick, OnClickDramaListBtn, OnClickMyMemoryBtn)

 public:
  enum Source { Usual = 1, AfterStory };
  struct Data {
    Source source = Usual;
    bool withAllStories = false;  ///< their list opens over it
  };
  static void Open(const Data& data);
  static void Open() { Open(Data()); }
  /// The first story, for a player who follows none yet.
  static engine::Value Sample();

  // Home from a letter: first behind the curtain, then before the player's eyes

  static void OpenAtHome();
  static void ShowBrought();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnCloseClick() { Close(); }
  void OnClickDramaListBtn();
  void OnClickMyMemoryBtn();

 private:
  void ShowLetters();
  void ShowLetter(int row);
  /// The first one for what is no letter of this story.
  int RowOf(const DRMBranchStory* chapter) const;
  /// Where the story goes on.
  int RowOfNext() const;
  void GoOn() { chapterScrollRect->MoveTo(RowOfNext()); }
  void Choose(int row);
  void Play(const DRMBranchStory& letter);
  /// He may have changed to another one.
  void OnStoriesSeen();
  void CheckNewTags();
  void OnPictures(engine::Args&) { CheckNewTags(); }
  /// Then `showReward_`.
  engine::Routine KeepPicture(int memoryId);

  std::vector<const DRMBranchStory*> letters_;
  engine::Vec2 pictureRest_;
  std::function<void()> showReward_;  ///< waits for the picture
};

}  // namespace game
