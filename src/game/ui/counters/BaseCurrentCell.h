#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/flights/LandingPlace.h"

namespace game {

/// A counter at the top of the screen.
class BaseCurrentCell : public engine::Component {
 public:
  /// Lifts the counter above everything with a lower order. `formId` is the form that asks for this; if it is 0, taps
  /// go through to what lies below.
  virtual void Highlight(int sortingOrder, int formId);
  /// Changes the order if that form has lifted the counter.
  void FollowForm(int sortingOrder, int formId);
  /// `isAutoClose` closes that form as well.
  virtual void RemoveHightlight(bool isAutoClose);

 private:
  int formId_ = 0;
};

/// Shows how much the player has of something. Rewards that still fly to the counter are not included yet.
class AmountCell : public BaseCurrentCell {
  PARTS((engine::SceneObject, icon_), (engine::Label, text_))

 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  AmountCell(Counter counter, EventId changed) : counter_(counter), changed_(changed) {}
  int Amount() const { return Flight::Shown(counter_); }
  engine::Label& Text() const { return *text_; }
  virtual void Refresh() { text_->SetText(engine::ToText(Amount())); }

 private:
  void OnChanged(engine::Args&) { Refresh(); }

  Counter counter_;
  EventId changed_;
};

class CoinCurrentCell : public AmountCell {
 public:
  CoinCurrentCell() : AmountCell(Counter::Coins, EventId::CoinsChanged) {}

 protected:
  void Refresh() override;
};

/// Opens the store when tapped.
class DiamondCurrentCell : public AmountCell {
 public:
  DiamondCurrentCell() : AmountCell(Counter::Diamonds, EventId::DiamondsChanged) {}
  void OnCreated() override;
  void OnClickAddDiamond();
};

}  // namespace game
