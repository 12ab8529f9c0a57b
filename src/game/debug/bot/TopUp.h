#pragma once

namespace game {

struct DRTaskList;

/// What the bot gives itself.
namespace TopUp {

/// With fewer gems it gives itself some.
inline constexpr int kFewDiamonds = 1000;
void Diamonds();
/// What is missing of the things that a task costs.
void Things(const DRTaskList& task);

}  // namespace TopUp
}  // namespace game
