#pragma once

#include <string>
#include <vector>

#include "game/debug/console/TesterAction.h"

namespace game {
struct DRMergeItem;
}

/// The buttons of the test counter, grouped by subject.
namespace game::BoardActions {

/// For buttons that work with what the counter shows.
inline constexpr auto kAtCounter = TesterAction::Needs::Counter;

std::span<const TesterAction> Items();
std::span<const TesterAction> Orders();
std::span<const TesterAction> Board();

/// Returns the items named in `text`: "A2_05,B2_03", or their row numbers. Skips unknown names.
std::vector<const DRMergeItem*> ParseItems(const std::string& text);
/// Puts the items on the board until it is full.
void CreateItemForDebug(const std::vector<const DRMergeItem*>& items);
void SellAll();
/// Shows `text` above the board. Does nothing while the player is elsewhere.
void Say(const std::string& text);
/// Closes the test counter after an action, if the tester has chosen that, so that the result is visible.
void ShowResult();

}  // namespace game::BoardActions
