#pragma once

#include <deque>
#include <map>
#include <optional>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Value.h"
#include "framework/forms/UIComponent.h"

namespace game {

class UGuiForm;

/// Knows the forms that were opened by their ids, and keeps those that wait for their turn. One comes whenever a form
/// has closed: what was promised to the player first, then what wants the screen for itself, as its table says. The
/// latter also lets a dialog end to which the closed one has led.
class FormQueue : public engine::Singleton<FormQueue>, public framework::IFormQueue {
 public:
  FormQueue();

  /// One that is about to go comes again; one that stays keeps showing what it shows.
  std::optional<int> Open(int formId, engine::Value userData);
  /// For one that wants the screen. False when the form need not wait.
  bool Enqueue(int formId, const engine::Value& userData, bool jumpTheQueue);
  // Forget those that wait for the screen or come again; a promise stays
  void Remove(int formId) override;
  void Clear() override;

  /// For rewards and questions, of which none may get lost: opens now or, while the same form shows another one, after
  /// that. False when there is no such form.
  bool OpenInTurn(int formId, engine::Value userData, bool jumpTheQueue = false);

  /// Asked for, but not open yet.
  bool IsComing(int formId) const;
  /// Open or coming; no longer while it tells of its closing.
  bool IsThere(int formId) const;
  /// One is open or coming, or waits for its turn.
  bool HasDialog() const;
  /// By one that wants it for itself.
  bool ScreenTaken() const;
  /// None while no form of that id is open.
  UGuiForm* Find(int formId) const;
  /// Takes back the requests for a form that is not open yet.
  void Cancel(int formId);
  /// 0 for a form that was not opened by its id.
  int FormOf(int serialId) const;
  /// It still shows, but only to go.
  void Leaves(int serialId);
  void Forget(int serialId) override;

  /// Pages and dialogs do, unless they were promised.
  bool EndsWithScene(int serialId) const;
  /// They close at once, and nothing waits any more.
  void EndScene();

 private:
  struct Request {
    int formId;
    engine::Value userData;
  };
  using Line = std::deque<Request>;
  struct Form {
    int id = 0;
    bool isPromise = false, isLeaving = false;
  };

  bool IsLeaving(int formId) const;
  /// One is there that was opened after that form.
  bool HasDialogSince(int serialId) const;
  bool OpenPromised();
  /// It waits no longer, also when it can't be opened.
  bool OpenAt(Line& line, Line::iterator place);
  /// Open or still coming, it goes at once.
  void Drop(int serialId);

  std::map<int, Form> forms_;           ///< those that are open or coming, by their serial ids
  std::map<int, engine::Value> again_;  ///< what those show next that come again, by their ids
  Line promised_, waiting_;
};

}  // namespace game
