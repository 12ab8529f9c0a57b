#pragma once

#include "engine/ui/controls/InputField.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The tasks and stars of both passes: 1 is the first, 2 the current one. Text that isn't a number changes nothing.
class GamePassView : public engine::Component {
  PARTS((engine::InputField, taskInput), (engine::InputField, taskInput2), (engine::InputField, expInput),
        (engine::InputField, expInput2), (engine::InputField, mergeCountInput), (engine::InputField, mergeCountInput2))
  CLICKS(FinishTask, SetStars, SetMerges, FinishAll, RenewTasks, End, Forget)

 public:
  void FinishTask(int pass);
  void SetStars(int pass);
  void SetMerges(int pass);
  void FinishAll(int pass);
  void RenewTasks(int pass);
  void End(int pass);
  void Forget(int pass);
};

}  // namespace game
