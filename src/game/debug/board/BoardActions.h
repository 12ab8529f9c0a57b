#pragma once

#include <string>
#include <vector>

#include "game/debug/console/TesterAction.h"

namespace game {
struct DRMergeItem;
}

/// The buttons of the test counter, by subject.
namespace game::BoardActions {

std::span<const TesterAction> Things();
std::span<const TesterAction> Orders();
std::span<const TesterAction> Board();

/// "A2_05,B2_03" or the numbers of rows. What names nothing is left out.
std::vector<const DRMergeItem*> ThingsOf(const std::string& text);
/// Each comes onto the board as long as there is room.
void Bring(const std::vector<const DRMergeItem*>& things);
void SellAll();
/// Above the board; nothing elsewhere.
void Say(const std::string& text);
/// Something came of it: the tester may want to see that at once.
void ShowResult();

}  // namespace game::BoardActions
