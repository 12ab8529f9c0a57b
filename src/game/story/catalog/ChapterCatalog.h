#pragma once

#include <cstdint>
#include <functional>

#include "game/story/catalog/ChapterShelf.h"
#include "game/story/catalog/CharacDirSysHelper.h"
#include "game/story/catalog/DirSystemCell.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Base of both catalogs, which list the chapters. Open chapters are played at home, finished ones can be read again.
/// Neither costs or gives anything here.
class ChapterCatalog : public UGuiForm {
  PARTS((ChapterShelf, chapterScrollRect), (DirSystemCell, chapterCell), (engine::SceneObject, clickBlockMask))
  CLICKS(OnCloseClick)

 public:
  /// Numbered as in analytics.
  enum Source { AtHome = 1, AfterStory, OnPageBar };
  struct Data {
    Source source = AtHome;
    std::function<void()> OnCloseCB = {};
    bool ReturnFromStory = false;
    int LookAt = 0;  ///< the chapter to open at, instead of the current one
  };

  /// Called when the player taps the catalog's button at home.
  static void OpenFromEntrance(int formId, Source source);
  /// Called when the player is back home from a story. After a new chapter, the catalog shows how the next one opens,
  /// if it has one to show. After a chapter that was read again, the catalog opens where the player left it.
  static void OpenAtHome();

  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnCloseClick();

 protected:
  explicit ChapterCatalog(int tapSound) : tapSound_(tapSound) {}

  /// Fills the view. Must call ShowChapters().
  virtual void ShowAll(bool afterStory) = 0;
  /// Called when the list has come to rest at `chapter`.
  virtual void OnTurned(const DRCharacterDirSys& /*chapter*/) {}
  /// Closes the catalog and returns to the page below.
  virtual void Leave() { Close(); }
  /// Lists all chapters. With `step`, the player sees how the current one is reached.
  void ShowChapters(bool step);
  void TurnTo(const DRCharacterDirSys& chapter);
  int LooksAt() const;
  void Report(std::string_view action) const;

 private:
  void Listen(int row);
  void Choose(int row);
  void Select(int row);
  void MoveTo(int row);
  int RowOf(const DRCharacterDirSys* chapter) const;
  engine::Routine ShowStep(int from, int to);
  void ReadAgain(int chapterID);

  int tapSound_;
  Data data_;
  int64_t openTime_ = 0;
  CharacDirSysHelper::Chapters chapters_;
};

}  // namespace game
