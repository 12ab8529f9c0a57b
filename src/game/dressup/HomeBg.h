#pragma once

#include <string>

#include "engine/base/values/Value.h"
#include "engine/scene/Component.h"

namespace game {

/// The room behind the character: the chapter's or, in the wardrobe, the character's own.
class HomeBg : public engine::Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void ChangeWardrobe(engine::Args&);
  void Show(const std::string& room);
};

}  // namespace game
