#pragma once

#include <vector>

#include "game/shop/packs/CommonPackerEntry.h"

namespace game {

/// The buttons of a page for the packs on sale. They appear and disappear by themselves.
class PackEntries : public engine::Component {
  PARTS((CommonPackerEntry, PackerEntry))

 public:
  FIELDS((bool, OnlyBest),  ///< whether the page has room for one button only
         (int, OpenFrom))   ///< number of this page in analytics

  /// Why a pack comes up by itself, as its PopupType says.
  enum Lack { Energy = 2, Gems };

  /// Returns the buttons of the page on which the player is, or nullptr if they are neither on the home page nor at the
  /// counter.
  static PackEntries* OfPage();

  void OnEnabled() override;
  void Refresh();

  /// Begins each pack whose time has come, and opens those that greet the player. Returns whether there were any.
  bool CheckFirstOpen();
  /// Offers the most important pack to a player who returns from the counter, unless one came up a short while ago.
  void OfferAfterCounter();
  /// Offers the most important pack for a player who lacks something.
  void OpenPack(Lack lack);

 private:
  /// Returns the most important pack on sale that passes the test, or nullptr.
  template <class Test>
  CommonPackerEntry* Best(Test&& test) const;

  std::vector<engine::Ref<CommonPackerEntry>> entries_;
};

}  // namespace game
