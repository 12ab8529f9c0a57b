#pragma once

#include "framework/FrameworkComponent.h"

namespace framework {

// Components that the game names but never calls.
class DataNodeComponent : public FrameworkComponent {};
class NetworkComponent : public FrameworkComponent {};
class ObjectPoolComponent : public FrameworkComponent {};
class WebRequestComponent : public FrameworkComponent {};

/// The game has no entities of the framework, so there is never one to hide.
class EntityComponent : public FrameworkComponent {
 public:
  void HideAllLoadingEntities() {}
  void HideAllLoadedEntities() {}
};

}  // namespace framework
