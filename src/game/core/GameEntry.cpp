#include "game/core/GameEntry.h"

#include "framework/Framework.h"
#include "framework/data/ConfigComponent.h"
#include "framework/data/DataTableComponent.h"
#include "framework/flow/BaseComponent.h"
#include "framework/flow/EntityComponent.h"
#include "framework/flow/EventComponent.h"
#include "framework/flow/FsmComponent.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/flow/UnusedComponents.h"
#include "framework/forms/DebuggerComponent.h"
#include "framework/forms/SoundComponent.h"
#include "framework/forms/UIComponent.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/resources/DownloadComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "framework/resources/scenes/SceneComponent.h"

namespace game {
namespace {

template <class T>
T& Part() {
  return framework::Framework::Instance().Get<T>();
}

}  // namespace

framework::BaseComponent& GameEntry::Base() {
  return Part<framework::BaseComponent>();
}
framework::ConfigComponent& GameEntry::Config() {
  return Part<framework::ConfigComponent>();
}
framework::DataTableComponent& GameEntry::DataTable() {
  return Part<framework::DataTableComponent>();
}
framework::DebuggerComponent& GameEntry::Debugger() {
  return Part<framework::DebuggerComponent>();
}
framework::DownloadComponent& GameEntry::Download() {
  return Part<framework::DownloadComponent>();
}
framework::EntityComponent& GameEntry::Entity() {
  return Part<framework::EntityComponent>();
}
framework::EventComponent& GameEntry::Event() {
  return Part<framework::EventComponent>();
}
framework::FsmComponent& GameEntry::Fsm() {
  return Part<framework::FsmComponent>();
}
framework::LocalizationComponent& GameEntry::Localization() {
  return Part<framework::LocalizationComponent>();
}
framework::ProcedureComponent& GameEntry::Procedure() {
  return Part<framework::ProcedureComponent>();
}
framework::ResourceComponent& GameEntry::Resource() {
  return Part<framework::ResourceComponent>();
}
framework::SceneComponent& GameEntry::Scene() {
  return Part<framework::SceneComponent>();
}
framework::SoundComponent& GameEntry::Sound() {
  return Part<framework::SoundComponent>();
}
framework::UIComponent& GameEntry::UI() {
  return Part<framework::UIComponent>();
}

}  // namespace game
