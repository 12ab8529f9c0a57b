#include "game/merge/screens/DropAnswers.h"

#include <algorithm>
#include <iterator>

namespace game {
namespace {

using What = DropResult::What;
using Way = DropAnswer::Way;

constexpr int kLands = 2026, kInside = 2032, kWakes = 2028, kBursts = 2029, kNotThere = 2039;

constexpr DropAnswer kAnswers[] = {
    {What::Back, Way::Back, kLands},
    {What::Moved, Way::Stays, kLands},
    {What::Swapped, Way::Stays, kLands},
    {What::Merged, Way::Gone},
    {What::Loaded, Way::Gone, kInside},
    {What::Cut, Way::Gone, kBursts},
    {What::Woken, Way::Gone, kWakes},
    {What::TooSmall, Way::Back, kNotThere, "66022"},
    {What::NothingRests, Way::Back, kNotThere, "66023"},
};

}  // namespace

const DropAnswer& AnswerTo(What what) {
  return *std::find_if(std::begin(kAnswers), std::end(kAnswers), [=](const auto& one) { return one.what == what; });
}

}  // namespace game
