#pragma once

#include "engine/ui/controls/InputField.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The first pass and the present one, 1 and 2: their tasks and stars. A text that is no number changes nothing.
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
