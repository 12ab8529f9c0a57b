#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "framework/forms/UIForm.h"
#include "game/core/services/EventManager.h"

namespace game {

/// Base of every screen. Overrides of the hooks call the base first.
class UGuiForm : public framework::UIForm {
 public:
  /// The id under which it was opened last; 0 for a form that was opened by its asset.
  int FormId() const { return formId_; }
  /// What it was opened with.
  const engine::Value& UserData() const { return userData_; }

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

 private:
  int formId_ = 0;
  engine::Value userData_;
  std::vector<std::pair<EventId, EventManager::EventDelegate>> listeners_;
};

}  // namespace game
