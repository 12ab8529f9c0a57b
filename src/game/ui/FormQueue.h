#pragma once

#include <deque>
#include <map>
#include <optional>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Value.h"
#include "framework/forms/UIComponent.h"

namespace game {

class UGuiForm;

/// Knows the forms that were opened by their ids. Some want the screen for themselves, as their table says; asked for
/// one after the other, they wait here.
class FormQueue : public engine::Singleton<FormQueue>, public framework::IFormQueue {
 public:
  FormQueue();

  std::optional<int> Open(int formId, engine::Value userData);
  /// False when the form need not wait.
  bool Enqueue(int formId, const engine::Value& userData, bool jumpTheQueue);
  void Remove(int formId) override;
  void Clear() override { waiting_.clear(); }

  /// None while no form of that id is open.
  UGuiForm* Find(int formId) const;
  /// Takes back the requests for a form that is not open yet.
  void Cancel(int formId);
  /// 0 for a form that was not opened by its id.
  int FormOf(int serialId) const;
  /// The next one may come.
  void Forget(int serialId) override;

 private:
  struct Request {
    int formId;
    engine::Value userData;
  };
  bool ScreenTaken() const;

  std::map<int, int> forms_;  ///< ids of those that are open or coming, by their serial ids
  std::deque<Request> waiting_;
};

}  // namespace game
