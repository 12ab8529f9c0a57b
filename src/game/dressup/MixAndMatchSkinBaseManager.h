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

class DryMachine;

/// The character who is dressed in the current chapter: a person, or a room that is being furnished. Looks can be tried
/// on. The chosen look is saved in the profile, including everything the character wore from the start.
class MixAndMatchSkinBaseManager : public PoolPrefabBase {
 public:
  using Done = std::function<void()>;

  /// `path` is the one in the table of characters, such as "persons/mila".
  explicit MixAndMatchSkinBaseManager(std::string path) : path_(std::move(path)) {}

  /// The id of the character's row in the table.
  int CharacterID() const { return characterID_; }
  DressedFigure& Figure() const { return *figure_; }
  const CharacterModel& Character() const { return look_; }

  void OnInit() override;
  /// Enters the stage in the saved look.
  void OnSpawn() override;
  /// Drops the callback of a change that was under way, because whoever waited for it is gone too.
  void OnDisabled() override;

  // Trying on. Each call replaces what was tried on before, and nothing is saved

  void SingleChangeSkin(const DRSkinList& skin);
  /// Tries on all looks that belong to this one.
  void MultiChangeSkin(const DRSkinList& set);
  /// Returns to the saved look. The face becomes happier as the chapter progresses.
  void ResetLastSkins();
  /// Shows a given look, such as that of an earlier chapter. `piece` may name a skin that is put on with an animation.
  void RedrawWithCharacterModel(const CharacterModel& look, const std::string& piece = "");
  /// Shows the look in which the character came into the chapter.
  void ShowDefaultSkin();

  // Changes that are saved. `done` is called when their animation is over

  /// Saves what was tried on last. The look may have its own animation, and the task its own place for the sparkles.
  void ConfirmSkin(int taskId = 0, Done done = {});
  /// Makes the change of a task without a choice, with its tools and its animation.
  void ChangeSkin(const DRTaskList& task, const std::vector<std::string>& skinPaths, Done done = {});

  /// Puts on a skin without an animation.
  void PutOn(const SkinSlot& slot, const std::string& skin);

  // Questions about what is worn now

  bool HasSkinPath(const SkinSlot& slot) const { return !look_.Skin(slot.section, slot.type).empty(); }
  bool HasSkinPath(const std::string& skinPath) const;
  /// Returns the dress that results from the choices made in earlier tasks, or nullptr if this task offers none.
  const DRSkinList* GetMixResultDressSkin(const DRTaskList& task) const;

  /// Plays particles at that slot's place. The task may define another place.
  void Sparkle(const SkinSlot& slot, ParticlesManager::Stage stage, int taskId = 0) const;
  /// Lets a light fly from that slot's place to the task button.
  void FlyToTask(const SkinSlot& slot, Done done) const;

 private:
  /// How a change is shown.
  struct Transition {
    CharacterModel before, after;  ///< worn until the new piece is put on, and from then on
    SkinSlot slot;                 ///< where it sparkles
    int taskId = 0;
    std::string piece;  ///< the skin that is put on; "" if it is worn already
    std::string animation;
    std::vector<std::string> tools;     ///< skins of the tools in hand meanwhile
    bool isLast = false;                ///< whether the animation follows the change
    const DRTaskList* dries = nullptr;  ///< the task whose dryer runs, if any
  };

  CharacterModel SavedLook() const;
  bool HidesShoes(const SkinSlot& slot) const;
  /// Returns whether a set was tried on whose pieces have animations. They then go on one after the other.
  bool ShouldPlayMakeUpAnimation() const;
  /// Puts skins into the slots of the rule, and takes off what can't be worn with them.
  void Put(const SlotRule& rule, const std::vector<std::string>& skinPaths);
  void ShowTriedOn(const DRSkinList& skin, const std::string& piece);
  void Draw(const CharacterModel& look, const std::string& piece = "", const std::vector<std::string>& tools = {});
  void SaveAndShow(std::vector<Transition> transitions, Done done);
  engine::Routine PerformAll(std::vector<Transition> transitions);
  engine::Routine Perform(const Transition& transition);
  engine::Routine Play(const Transition& transition, const CharacterModel& look);
  engine::Routine UseTools(const Transition& transition);
  void SpineEventHandle(const std::string& event);
  void RemoveDryer();
  /// Ends a change that is still being shown, and calls its callback.
  void Finish();

  std::string path_;
  int characterID_ = 1;
  std::unique_ptr<DressedFigure> figure_;
  CharacterModel look_;
  std::optional<DRSkinList> triedOn_;
  std::vector<Transition> piecesOfSet_;  ///< how the pieces of the set that was tried on go on, one after the other

  engine::RoutineHandle acting_;
  engine::Ref<DryMachine> dryer_;
  Done onSaved_;
};

}  // namespace game
