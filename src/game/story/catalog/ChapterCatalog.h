#pragma once

#include <cstdint>
#include <functional>

#include "game/core/utils/TimeUtils.h"
#include "game/story/catalog/ChapterShelf.h"
#include "game/story/catalog/CharacDirSysHelper.h"
#include "game/story/catalog/DirSystemCell.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Base of both catalogs, which show the player how far the story has come. It goes on at home; nothing begins here.
class ChapterCatalog : public UGuiForm {
  PARTS((ChapterShelf, chapterScrollRect), (DirSystemCell, chapterCell), (engine::SceneObject, clickBlockMask))
  CLICKS(OnCloseClick)

 public:
  /// Numbered as in analytics.
  enum Source { AtHome = 1, AfterStory, OnPageBar, OnPageBarAfterStory };
  struct Data {
    Source source = AtHome;
    std::function<void()> OnCloseCB = {};
    bool ReturnFromStory = false;
  };

  /// Whether the ways to the stories have a dot, because the player has never taken one.
  static bool HasDot();
  static void RemoveDot();
  /// Called when the player taps the catalog's button at home. Removes the dot from the button.
  static void OpenDirSystemDialog(int formId, Source source);
  /// Called when the player is back home from a story. The catalog shows how the next chapter opens, if it has one to
  /// show.
  static void OpenAtHome();

  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnCloseClick();

 protected:
  /// `isPage`: whether it is a page of the bottom bar. There the last chapter is always locked, and none has a frame.
  explicit ChapterCatalog(bool isPage) : isPage_(isPage) {}

  /// Fills the view. Must call ShowChapters().
  virtual void ShowAll() = 0;
  /// Closes the catalog and returns to the page below.
  virtual void Leave() { Close(); }
  /// Lists the chapters and turns to the current one. If `from` is an earlier chapter, the player sees how the list
  /// moves on from there and the current chapter opens; with `unlocks`, it opens in any case.
  void ShowChapters(CharacDirSysHelper::Chapters chapters, int from, bool unlocks = false);
  const Data& OpenData() const { return data_; }
  void Report(std::string_view action) const;

 private:
  void Listen(int row);
  void Choose(int row);
  void Select(int row);
  /// Returns the row of that chapter, or of the last one before it.
  int FindRecentRow(int chapterID) const;
  bool StaysLocked(int row) const;
  int TapSound() const { return isPage_ ? UiSounds::Page : UiSounds::Click; }
  engine::Routine ShowStep(int from, int to);

  bool isPage_;
  Data data_;
  sys_seconds openTime_;
  CharacDirSysHelper::Chapters chapters_;
};

}  // namespace game
