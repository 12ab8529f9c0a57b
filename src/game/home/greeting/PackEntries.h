#pragma once

#include <vector>

#include "game/shop/packs/CommonPackerEntry.h"

namespace game {

/// The packs that are on sale, at the side of the home page. Some of them come up by themselves.
class PackEntries : public engine::Component {
  PARTS((CommonPackerEntry, PackerEntry))

 public:
  void OnCreated() override;

  void Refresh();
  /// Whatever has just begun opens.
  void CheckFirstOpen();
  /// The best of them opens for who comes from the counter, but not time after time.
  void OpenAfterCounter();
  /// The best of those with this PopupType opens, for who is short of energy or gems.
  void OpenPack(int popupType);

 private:
  bool MayOpenAfterCounter(const CommonPackerEntry& entry) const;

  std::vector<engine::Ref<CommonPackerEntry>> entries_;
};

}  // namespace game
