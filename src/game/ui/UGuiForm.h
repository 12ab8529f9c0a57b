#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/ui/layout/Binding.h"
#include "framework/forms/UIForm.h"
#include "game/core/services/EventManager.h"

namespace game {

/// Base class of all screens. Overridden hooks call the base class first.
class UGuiForm : public framework::UIForm {
  CLICKS(Close)

 public:
  /// The id with which the form was last opened; 0 if it was opened by its asset.
  int FormId() const { return formId_; }
  /// The data with which the form was opened.
  const engine::Value& UserData() const { return userData_; }

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// `ignoreCloseAnima` asks for no closing animation. Dialogs always have one.
  virtual void Close(bool ignoreCloseAnima = false);

  /// Listens until the form closes. Adding a listener again makes it the newest one.
  void AddEventListener(EventId id, EventManager::EventDelegate listener);
  void RemoveEventListener(EventId id, const EventManager::EventDelegate& listener);
  void RemoveAllEventListeners();

  /// Calls `action` after some game time, unless the form closes first.
  void DelayAction(float seconds, std::function<void()> action);
  /// Returns true once per opening. Check it before a tap gives or takes something, so that a second tap does nothing.
  bool TryClaim() { return !std::exchange(claimed_, true); }
  /// Lets the next tap try again, after the first one has achieved nothing.
  void ReleaseClaim() { claimed_ = false; }

 private:
  int formId_ = 0;
  bool claimed_ = false;
  engine::Value userData_;
  std::vector<std::pair<EventId, EventManager::EventDelegate>> listeners_;
};

}  // namespace game
