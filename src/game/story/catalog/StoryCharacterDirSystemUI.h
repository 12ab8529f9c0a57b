#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/story/catalog/DirSystemCharacterCell.h"

namespace game {

/// All chapters, with a tab for each person that leads to theirs. After a story it comes by itself and shows how the
/// next chapter opens.
class StoryCharacterDirSystemUI : public ChapterCatalog {
  PARTS((engine::ScrollView, avaterScrollRect), (engine::SceneObject, avatarParentRT),
        (DirSystemCharacterCell, characterCell))

 public:
  StoryCharacterDirSystemUI();

  void OnInit(const engine::Value& userData) override;

 protected:
  void ShowAll(bool afterStory) override;
  void OnTurned(const DRCharacterDirSys& chapter) override;

 private:
  void ShowTabs(int open);
  void OnTab(int characterType);
  /// Where the bar of persons stands so that this one can be seen with his neighbours.
  float BarAt(int tab) const;

  std::vector<int> types_;
};

}  // namespace game
