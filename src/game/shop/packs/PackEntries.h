#pragma once

#include <vector>

#include "game/shop/packs/CommonPackerEntry.h"

namespace game {

/// The buttons of a page for the most important packs on sale. They appear and disappear by themselves.
class PackEntries : public engine::Component {
  PARTS((CommonPackerEntry, PackerEntry))

 public:
  FIELDS((int, Most, 1),   ///< how many buttons fit
         (int, OpenFrom))  ///< number of this page in analytics

  void OnEnabled() override;
  void Refresh();

 private:
  std::vector<engine::Ref<CommonPackerEntry>> entries_;
};

}  // namespace game
