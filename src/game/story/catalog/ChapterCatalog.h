#pragma once

#include <cstdint>
#include <functional>

#include "game/story/catalog/ChapterShelf.h"
#include "game/story/catalog/CharacDirSysHelper.h"
#include "game/story/catalog/DirSystemCell.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Base of both catalogs: a shelf of chapters to look at. What is open is played at home, what is done can be read
/// again; neither costs or gives anything here.
class ChapterCatalog : public UGuiForm {
  PARTS((ChapterShelf, chapterScrollRect), (DirSystemCell, chapterCell), (engine::SceneObject, clickBlockMask))
  CLICKS(OnCloseClick)

 public:
  /// As the records number them.
  enum Source { AtHome = 1, AfterStory, OnPageBar };
  struct Data {
    Source source = AtHome;
    std::function<void()> OnCloseCB = {};
    bool ReturnFromStory = false;
    int LookAt = 0;  ///< a chapter that it opens at, in place of the present one
  };

  /// By a tap at home.
  static void OpenFromEntrance(int formId, Source source);
  /// At home again. After a new chapter the catalog shows the step to the next one, if it has one to show; who only
  /// read again finds it as he left it.
  static void OpenAtHome();

  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnCloseClick();

 protected:
  explicit ChapterCatalog(int tapSound) : tapSound_(tapSound) {}

  /// Fill the view, by `ShowChapters`.
  virtual void ShowAll(bool afterStory) = 0;
  /// The shelf comes to rest there.
  virtual void OnTurned(const DRCharacterDirSys& /*chapter*/) {}
  /// The way out, back to the page below.
  virtual void Leave() { Close(); }
  /// All of them. `step`: the player sees how the present one is reached.
  void ShowChapters(bool step);
  void TurnTo(const DRCharacterDirSys& chapter);
  int LooksAt() const;
  void Tell(std::string_view action) const;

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
