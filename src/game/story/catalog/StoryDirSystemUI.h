#pragma once

#include "game/story/catalog/ChapterCatalog.h"

namespace game {

/// The catalog as a page of the bottom bar.
class StoryDirSystemUI : public ChapterCatalog {
 public:
  StoryDirSystemUI();

  /// Turns the bar to this page, as soon as there is a bar.
  static engine::Routine TurnBarHere();

 protected:
  void ShowAll() override;
  void Leave() override;

 private:
  engine::Routine MarkPage();
};

}  // namespace game
