#pragma once

#include "game/story/catalog/ChapterCatalog.h"

namespace game {

/// The catalog as a page of the bottom bar.
class StoryDirSystemUI : public ChapterCatalog {
 public:
  StoryDirSystemUI();

  void OnOpen(const engine::Value& userData) override;

 protected:
  void ShowAll(bool afterStory) override;
  void Leave() override;

 private:
  engine::Routine MarkPage();
};

}  // namespace game
