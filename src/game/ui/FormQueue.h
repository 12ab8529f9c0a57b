#pragma once

#include <deque>
#include <map>
#include <optional>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Value.h"
#include "framework/forms/UIComponent.h"

namespace game {

class UGuiForm;

/// Tracks the forms that were opened by id, and queues those that have to wait. When a form closes, the next one opens:
/// first the promised forms (see OpenInTurn), then the exclusive ones, which have `Mutex` set in the table "UIForm".
/// Exclusive forms also wait for rewards, and for dialogs that the closed form has opened.
class FormQueue : public engine::Singleton<FormQueue>, public framework::IFormQueue {
 public:
  FormQueue();

  /// Opens a form. If the form is just closing, it opens again afterwards; if it is open already, it doesn't change.
  std::optional<int> Open(int formId, engine::Value userData);
  /// Tracks a form that was requested by its asset, because the table of forms was not loaded yet.
  void Add(int serialId, int formId) { forms_[serialId].id = formId; }
  /// Queues an exclusive form. Returns false if it doesn't have to wait.
  bool Enqueue(int formId, const engine::Value& userData, bool jumpTheQueue);
  // Drop exclusive forms that wait, and forms that would open again. Promised forms stay
  void Remove(int formId) override;
  void Clear() override;

  /// Opens a form that must not get lost, such as a reward or a question: now or, if the same form is already open,
  /// after that. Returns false if there is no such form.
  bool OpenInTurn(int formId, engine::Value userData, bool jumpTheQueue = false);

  /// Whether the form was requested but is not open yet.
  bool IsOpening(int formId) const;
  /// Whether the form is open or about to open. Already false while listeners are told that it closes.
  bool HasForm(int formId) const;
  /// Whether the form is open, about to open or waiting for its turn.
  bool IsRequested(int formId) const;
  /// Whether an exclusive form is open or about to open.
  bool HasExclusiveForm() const;
  /// Whether an exclusive form or a reward is open or about to open.
  bool HasExclusiveFormOrReward() const;
  /// Returns nullptr if no form with that id is open.
  UGuiForm* Find(int formId) const;
  /// Withdraws the requests for a form that is not open yet, unless it was promised.
  void Cancel(int formId);
  /// Returns 0 for a form that was not opened by its id.
  int FormIdOf(int serialId) const;
  /// Marks a form as closing. It is still visible during its closing animation.
  void MarkClosing(int serialId);
  void Forget(int serialId) override;

  /// Whether the form closes at the end of its scene. Pages and dialogs do, unless they were promised.
  bool EndsWithScene(int serialId) const;
  /// Closes all these forms at once, and drops the exclusive forms that wait.
  void EndScene();

 private:
  struct Request {
    int formId;
    engine::Value userData;
  };
  using Requests = std::deque<Request>;
  struct Form {
    int id = 0;
    bool isPromise = false, isClosing = false;
  };

  bool IsClosing(int formId) const;
  /// Whether there is a dialog that was opened after that form.
  bool HasDialogSince(int serialId) const;
  bool OpenPromised();
  /// Takes a request out of the queue and opens the form. Returns false if it can't be opened.
  bool OpenRequest(Requests& queue, Requests::iterator place);
  /// Closes a form at once, even if it is not open yet.
  void Drop(int serialId);

  std::map<int, Form> forms_;              ///< open or about to open, by serial id
  std::map<int, engine::Value> toReopen_;  ///< data for the forms that open again, by form id
  Requests promised_, waiting_;
};

}  // namespace game
