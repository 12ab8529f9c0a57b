#pragma once

namespace game {

struct DRTaskList;

/// What the bot gives itself.
namespace TopUp {

/// Gems, when they run low.
void Diamonds();
/// What is missing of the things that a task costs.
void Things(const DRTaskList& task);

}  // namespace TopUp
}  // namespace game
