#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct PriceTestSectionData {
  FIELDS((std::string, id), (std::string, name), (float, price), (float, price_hkd))
};
struct PriceTestResponse {
  FIELDS((std::vector<PriceTestSectionData>, config))
};

/// Shows the products whose prices the server is testing. Nothing can be bought here.
class PriceTestView : public engine::Component {
  PARTS((engine::SceneObject, PriceContent), (engine::SceneObject, PriceRow), (engine::SceneObject, NoPrices))

 public:
  void OnEnabled() override;

 private:
  void Show(const std::vector<PriceTestSectionData>& products);
};

}  // namespace game
