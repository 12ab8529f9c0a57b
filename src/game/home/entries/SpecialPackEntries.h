#pragma once

// Nothing in the game uses this yet.

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"
#include "game/shop/StoreSource.h"

/// Buttons for the packs of SpecialPacks.h. Each hides when its pack is over.
namespace game {

/// Base of the buttons that always offer the same pack. Only players who are expected to pay see them.
class SpecialPackEntry : public engine::Component {
  PARTS((engine::Label, CountDownText))

 public:
  void OnCreated() override;
  void OnDestroyed() override;
  void RefreshButton();
  void SetActive(bool active);
  /// Opens the pack's dialog by itself.
  void ShowPopDialog();

 protected:
  struct Pack {
    bool (*shows)();
    int64_t (*secondsLeft)();
    int form;
    StoreSource tapped;                       ///< what analytics records for a tap
    StoreSource opener = StoreSource::Other;  ///< the same for purchases after a tap
    StoreSource byItself = StoreSource::Other;
  };
  explicit SpecialPackEntry(const Pack& pack) : pack_(pack) {}
  void Click();

 private:
  void OnPurchase(engine::Args&) { RefreshButton(); }

  const Pack pack_;
  engine::RoutineHandle counting_;
};

class StarterPackerEntry : public SpecialPackEntry {
 public:
  StarterPackerEntry();
  void ClickStarterPack() { Click(); }
  /// Greets a player who has just come far enough for the pack.
  void FirstOpenDialog();
};

class SpecialGiftEntry : public SpecialPackEntry {
 public:
  SpecialGiftEntry();
  void ClickSpecialOffer() { Click(); }
};

class InfiniteEnergyEntry : public SpecialPackEntry {
 public:
  InfiniteEnergyEntry();
  void ClickInfiniteEnergy() { Click(); }
};

class LimitedGiftEntry : public SpecialPackEntry {
 public:
  LimitedGiftEntry();
  void ClickTimeLimitedGift() { Click(); }
};

/// Offers the gift bundles or, without any, the special offer of the day. Players who are expected to pay don't see it.
class SpecialOfferEntry : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, CountDownText))

 public:
  FIELDS((std::string, NewArtist), (std::string, CrazyEnergy), (std::string, CrazyCoin))  ///< pictures

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void RefreshButton();
  void ClickSpecialOffer();
  /// Opens the dialog by itself at the first start, and some minutes after a visit to the counter that took the
  /// player's energy.
  void CheckPopDialog();

 private:
  void OnPurchase(engine::Args&) { RefreshButton(); }
  engine::Routine OfferLater();

  engine::RoutineHandle counting_, waiting_;
};

}  // namespace game
