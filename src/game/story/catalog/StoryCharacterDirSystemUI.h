#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/story/catalog/DirSystemCharacterCell.h"

namespace game {

/// The catalog with a tab for each character, which shows their chapters. It opens by itself after a story and shows
/// how the next chapter opens.
class StoryCharacterDirSystemUI : public ChapterCatalog {
  PARTS((engine::ScrollView, avaterScrollRect), (engine::SceneObject, avatarParentRT),
        (DirSystemCharacterCell, characterCell))

 public:
  StoryCharacterDirSystemUI();

  void OnInit(const engine::Value& userData) override;

 protected:
  void ShowAll() override;

 private:
  void ShowTabs(int open);
  void OnCharacterTabClick(int tab);
  /// Returns where to scroll the tabs so that this one can be seen with its neighbours.
  float BarAt(int tab) const;

  std::vector<int> types_;
};

}  // namespace game
