#pragma once

namespace game {

struct DRTaskList;

/// Gems and items that the bot gives itself.
namespace TopUp {

/// The bot gives itself more gems when it has fewer than this.
inline constexpr int kFewDiamonds = 1000;
void Diamonds();
/// Adds the items that the task still needs.
void Items(const DRTaskList& task);

}  // namespace TopUp
}  // namespace game
