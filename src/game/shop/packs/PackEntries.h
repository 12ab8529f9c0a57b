#pragma once

#include <vector>

#include "game/shop/packs/CommonPackerEntry.h"

namespace game {

/// The buttons of a page for packs that are on sale, the most important ones. They come and go by themselves.
class PackEntries : public engine::Component {
  PARTS((CommonPackerEntry, PackerEntry))

 public:
  FIELDS((int, Most, 1),   ///< there is room for so many
         (int, OpenFrom))  ///< what the records call this page

  void OnEnabled() override;
  void Refresh();

 private:
  std::vector<engine::Ref<CommonPackerEntry>> entries_;
};

}  // namespace game
