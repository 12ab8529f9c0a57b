#pragma once

#include "framework/FrameworkComponent.h"

namespace framework {

// Parts of the framework that the game names but never calls.
class DataNodeComponent : public FrameworkComponent {};
class NetworkComponent : public FrameworkComponent {};
class ObjectPoolComponent : public FrameworkComponent {};
class WebRequestComponent : public FrameworkComponent {};

/// The game shows no entities of the framework: there is never one to hide.
class EntityComponent : public FrameworkComponent {
 public:
  void HideAllLoadingEntities() {}
  void HideAllLoadedEntities() {}
};

}  // namespace framework
