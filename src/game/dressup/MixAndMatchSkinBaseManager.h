#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/links/Ref.h"
#include "game/core/assets/PrefabPool.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/profile/CharacterModel.h"

namespace game {

/// Who is dressed in the present chapter: a person or, where a room is furnished, the room. Looks can be tried on; what
/// is confirmed is kept in the profile.
class MixAndMatchSkinBaseManager : public PoolPrefabBase {
 public:
  using Done = std::function<void()>;

  /// The row of the table of persons.
  int CharacterID() const { return characterID_; }
  /// Shows the saved look.
  void OnSpawn() override;

  // Changes. `done` runs when it is on, after the animation that the task has for it

  void SingleChangeSkin(const DRSkinList& skin, const DRTaskList* task = nullptr, Done done = {});
  /// Several looks at once, one after the other.
  void MultiChangeSkin(const DRSkinList& skins, const DRTaskList* task = nullptr, Done done = {});
  void ChangeSkin(ChangeSectionType section, int type, std::vector<std::string> skinPaths, const DRTaskList* task,
                  Done done = {});

  /// Keeps what is worn now.
  void ConfirmSkin();
  /// Back to what is kept.
  void ResetLastSkins();

  // Questions about what is worn now

  bool HasSkinPath(ChangeSectionType section, int type) const;
  bool HasSkinPath(const std::string& skinPath) const;

 private:
  int characterID_ = 1;
};

}  // namespace game
