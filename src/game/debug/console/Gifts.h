#pragma once

/// What testers give themselves, with the reasons that the records know.
namespace game::Gifts {

void Coins(int count);
void Diamonds(int count);

}  // namespace game::Gifts
