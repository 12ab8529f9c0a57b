#pragma once

/// Money that testers give themselves, recorded under its own reasons.
namespace game::Gifts {

void Coins(int count);
void Diamonds(int count);

}  // namespace game::Gifts
