#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/core/assets/PrefabPool.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/effects/ParticlesManager.h"
#include "game/dressup/figure/DressedFigure.h"
#include "game/dressup/slots/SlotRules.h"

namespace game {

/// Who is dressed in the present chapter: a person or, where a room is furnished, the room. Looks can be tried on; what
/// stays is kept in the profile, with all that the person came in.
class MixAndMatchSkinBaseManager : public PoolPrefabBase {
 public:
  using Done = std::function<void()>;

  /// `path` as the table of persons has it: "persons/mila".
  explicit MixAndMatchSkinBaseManager(std::string path) : path_(std::move(path)) {}

  /// The row of the table of persons.
  int CharacterID() const { return characterID_; }
  DressedFigure& Figure() const { return *figure_; }
  const CharacterModel& Character() const { return look_; }

  void OnInit() override;
  /// Comes on the stage in the look that is kept.
  void OnSpawn() override;
  /// A change that was under way is over, and whoever waited for it has gone too.
  void OnDisabled() override { whenKept_ = {}; }

  // Trying on, each time in place of what was tried on before. Nothing is kept

  void SingleChangeSkin(const DRSkinList& skin);
  /// All looks that belong to this one.
  void MultiChangeSkin(const DRSkinList& skins);
  /// Back to what is kept, as glad as the chapter has made them.
  void ResetLastSkins();
  /// Somebody's look, such as that of an earlier chapter. One piece of it may come on with a start and sparkles.
  void ShowByModel(const CharacterModel& look, const std::string& piece = "");
  /// As the person came into the chapter.
  void ShowDefaultSkin();

  // Changes that stay. `done` is called when all of it has been seen

  /// What was tried on last. It may have an animation of its own, and the task a place of its own that sparkles.
  void ConfirmSkin(int taskId = 0, Done done = {});
  /// What a task without a choice does, with its tools and its animation.
  void ChangeSkin(const DRTaskList& task, const std::vector<std::string>& skinPaths, Done done = {});

  /// Without a show.
  void PutOn(const SkinSlot& slot, const std::string& skin);

  // Questions about what is worn now

  bool HasSkinPath(const SkinSlot& slot) const { return !look_.Skin(slot.section, slot.type).empty(); }
  bool HasSkinPath(const std::string& skinPath) const;

  /// Lets the place of that slot sparkle. The task may have another place for it.
  void Sparkle(const SkinSlot& slot, ParticlesManager::Stage stage, int taskId = 0) const;
  /// From there its light flies to the task button.
  void FlyToTask(const SkinSlot& slot, Done done) const;

 private:
  /// How a change is shown.
  struct Act {
    CharacterModel before;  ///< what is worn until it is on
    SkinSlot slot;          ///< that sparkles
    int taskId = 0;
    std::string piece;  ///< that comes on; "" when it is there already
    std::string animation;
    std::vector<std::string> tools;     ///< skins that are held meanwhile
    bool isLast = false;                ///< the animation comes after the piece
    const DRTaskList* dries = nullptr;  ///< whose dryer works during the animation
  };

  CharacterModel KeptLook() const;
  /// Into the slots that it has, in place of what can't be worn with it.
  void Put(const SlotRule& rule, const std::vector<std::string>& skinPaths);
  void ShowTriedOn(const DRSkinList& skin, const std::string& piece);
  void Draw(const CharacterModel& look, const std::string& piece = "", const std::vector<std::string>& tools = {});
  void Keep(Act act, Done done);
  engine::Routine Perform(Act act);
  float Play(const Act& act, const CharacterModel& look);
  void OnAnimationEvent(const std::string& event);
  void PutDryerAway();
  /// Whatever still runs ends now.
  void Finish();

  std::string path_;
  int characterID_ = 1;
  std::unique_ptr<DressedFigure> figure_;
  CharacterModel look_;
  std::optional<DRSkinList> triedOn_;

  engine::RoutineHandle acting_;
  engine::Ref<engine::SceneObject> dryer_;
  Done whenKept_;
};

}  // namespace game
