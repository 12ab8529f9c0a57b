#pragma once

#include <optional>
#include <string_view>

#include "game/guides/steps/MergeGuideBase.h"

namespace game {

/// What a step about one item asks for.
struct ItemLesson {
  // What ends the step
  enum class Until {
    Chosen,  // the player has selected the item
    Used,    // the player has tapped the item while it was selected, and so used it
    Gone,    // the item is used up
  };

  std::string_view name;
  Board::Cell* (*find)(const GuideStep& step, GuideStage& stage);
  Until until = Until::Chosen;
  bool (*isTrue)(const MergeItemStatusModel& item) = nullptr;  // what the text says about the item, if that may change
  bool isChosenFirst = false;                                  // the step selects the item
  bool isDoneWithoutItem = false;                              // if there is no such item, the step counts as done
  bool endsWithAnyTouch = false;
  engine::Vec2 clickOffset = {};
};

/// A step that points at one item on a board. Nothing else on the board can be touched meanwhile.
class ItemGuide : public MergeGuideBase {
 public:
  ItemGuide(const GuideStep& step, GuideStage& stage, const ItemLesson& lesson)
      : MergeGuideBase(step, stage), lesson_(lesson) {}

  bool GuideShouldShow() override;
  bool EndsWithAnyTouch() const override { return lesson_.endsWithAnyTouch || MergeGuideBase::EndsWithAnyTouch(); }
  engine::Vec2 GetClickOffset() const override { return lesson_.clickOffset; }
  void PrepareGuideTargets() override;
  bool CheckGuideFinished() override;
  void EndGuide() override;

 protected:
  /// Finds the item's cell. Returns nullptr if there is nothing to show.
  virtual Board::Cell* FindCell() { return lesson_.find(step_, stage_); }
  /// Returns the board on which the item lies.
  virtual MergeUI& Screen() const { return stage_.board; }
  /// Called when the player taps the selected item. Returns whether this ends the step.
  virtual bool IsEnough() { return lesson_.until == ItemLesson::Until::Used; }
  const ItemRecord& Item() const { return item_; }

 private:
  void OnChosen(Board::Cell* cell);
  void OnUsed(const ItemRecord& item);

  const ItemLesson& lesson_;
  engine::Ref<MergeUI> screen_;  ///< an event's board may close at any time
  Board::Cell* cell_ = nullptr;
  ItemRecord item_;
  std::optional<CooldownHold> hold_;
  bool done_ = false;
};

}  // namespace game
