#pragma once

#include <string>

#include "engine/base/values/Value.h"
#include "engine/scene/Component.h"

namespace game {

/// The room behind whoever is dressed: that of the chapter or, in the wardrobe, the person's own.
class HomeBg : public engine::Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void ChangeWardrobe(engine::Args&);
  void Show(const std::string& room);
};

}  // namespace game
