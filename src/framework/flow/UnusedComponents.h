#pragma once

#include "framework/FrameworkComponent.h"

namespace framework {

// Components that the game names but never calls.
class DataNodeComponent : public FrameworkComponent {};
class NetworkComponent : public FrameworkComponent {};
class ObjectPoolComponent : public FrameworkComponent {};
class WebRequestComponent : public FrameworkComponent {};

}  // namespace framework
