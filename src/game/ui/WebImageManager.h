#pragma once

#include "engine/base/PerRun.h"

namespace game {

/// Pictures from the web.
class WebImageManager : public engine::Singleton<WebImageManager> {
 public:
  void Init(int slots);
  void Update() {}
  void SaveCachedImages() {}
};

}  // namespace game
