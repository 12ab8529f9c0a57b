#include "game/ui/UGuiForm.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/ui/ClickSound.h"
#include "game/ui/FormQueue.h"

namespace game {
namespace {

// A listener that throws must not keep a form from opening and closing.
void Notify(EventId id, int formId) {
  engine::TryOrLog("a listener of forms", [=] { EventManager::Instance().NotifyEvent(id, {formId}); });
}

engine::Routine RunLater(float seconds, std::function<void()> action) {
  co_await engine::Seconds(seconds);
  action();
}

}  // namespace

void UGuiForm::OnInit(const engine::Value&) {
  AddClickSounds(Object());
}

void UGuiForm::OnOpen(const engine::Value& userData) {
  formId_ = FormQueue::Instance().FormIdOf(SerialId());
  userData_ = userData;
  claimed_ = false;
  Notify(EventId::FormOpened, formId_);
}

void UGuiForm::OnClose(bool isShutdown, const engine::Value& userData) {
  UIForm::OnClose(isShutdown, userData);
  RemoveAllEventListeners();
  Notify(EventId::FormClosed, formId_);
}

void UGuiForm::Close(bool) {
  if (Group()) GameEntry::UI().CloseUIForm(SerialId());
}

void UGuiForm::AddEventListener(EventId id, EventManager::EventDelegate listener) {
  RemoveEventListener(id, listener);
  EventManager::Instance().AddUIEventListener(*this, id, listener);
  listeners_.emplace_back(id, std::move(listener));
}

void UGuiForm::RemoveEventListener(EventId id, const EventManager::EventDelegate& listener) {
  const auto found = std::find(listeners_.begin(), listeners_.end(), std::pair(id, listener));
  if (found == listeners_.end()) return;
  EventManager::Instance().RemoveUIEventListener(*this, id, listener);
  listeners_.erase(found);
}

void UGuiForm::RemoveAllEventListeners() {
  for (const auto& [id, listener] : std::exchange(listeners_, {})) {
    EventManager::Instance().RemoveUIEventListener(*this, id, listener);
  }
}

void UGuiForm::DelayAction(float seconds, std::function<void()> action) {
  Start(RunLater(seconds, std::move(action)));
}

}  // namespace game
