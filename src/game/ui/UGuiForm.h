#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/ui/layout/Binding.h"
#include "framework/forms/UIForm.h"
#include "game/core/services/EventManager.h"

namespace game {

/// Base of every screen. Overrides of the hooks call the base first.
class UGuiForm : public framework::UIForm {
  CLICKS(Close)

 public:
  /// The id under which it was opened last; 0 for a form that was opened by its asset.
  int FormId() const { return formId_; }
  /// What it was opened with.
  const engine::Value& UserData() const { return userData_; }

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Dialogs go with a movement; `ignoreCloseAnima` asks for none.
  virtual void Close(bool ignoreCloseAnima = false);

  /// Listens until the form closes. Added a second time, a listener becomes the newest one.
  void AddEventListener(EventId id, EventManager::EventDelegate listener);
  void RemoveEventListener(EventId id, const EventManager::EventDelegate& listener);
  void RemoveAllEventListeners();

  /// In game time. Dropped when the form closes before.
  void DelayAction(float seconds, std::function<void()> action);
  /// True once in each opening: whoever gives or takes something for a tap asks it first.
  bool FirstClaim() { return !std::exchange(claimed_, true); }
  /// Nothing came of it after all: the next tap may try again.
  void ReturnClaim() { claimed_ = false; }

 private:
  int formId_ = 0;
  bool claimed_ = false;
  engine::Value userData_;
  std::vector<std::pair<EventId, EventManager::EventDelegate>> listeners_;
};

}  // namespace game
