#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/dressup/wardrobe/RedDotManager.h"

namespace game {

/// The tab of one part, with all items that can be worn there.
class WardrobeTabItem : public engine::Component {
  PARTS((engine::Image, Icon), (RedDotManager, IsNew))
  CLICKS(Choose)

 public:
  FIELDS((int, ButtonType), (std::string, FemaleIcon), (std::string, MaleIcon))  // MaleIcon may be empty

  void OnCreated() override { IsNew->wardrobePart = ButtonType; }
  void Show(bool isWoman, bool isChosen);
  void Listen(std::function<void(int part)> chosen) { chosen_ = std::move(chosen); }
  void Choose() { chosen_(ButtonType); }

 private:
  std::function<void(int part)> chosen_;
};

}  // namespace game
