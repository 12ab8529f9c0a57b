#pragma once

namespace framework {
class BaseComponent;
class ConfigComponent;
class DataTableComponent;
class DebuggerComponent;
class DownloadComponent;
class EntityComponent;
class EventComponent;
class FsmComponent;
class LocalizationComponent;
class ProcedureComponent;
class ResourceComponent;
class SceneComponent;
class SoundComponent;
class UIComponent;
}  // namespace framework

namespace game {

/// Access to the components of the framework. Include the header of the component that you use.
class GameEntry {
 public:
  static framework::BaseComponent& Base();
  static framework::ConfigComponent& Config();
  static framework::DataTableComponent& DataTable();
  static framework::DebuggerComponent& Debugger();
  static framework::DownloadComponent& Download();
  static framework::EntityComponent& Entity();
  static framework::EventComponent& Event();
  static framework::FsmComponent& Fsm();
  static framework::LocalizationComponent& Localization();
  static framework::ProcedureComponent& Procedure();
  static framework::ResourceComponent& Resource();
  static framework::SceneComponent& Scene();
  static framework::SoundComponent& Sound();
  static framework::UIComponent& UI();
};

}  // namespace game
