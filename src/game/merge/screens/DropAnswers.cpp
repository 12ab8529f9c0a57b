#include "game/merge/screens/DropAnswers.h"

#include <algorithm>
#include <iterator>

namespace game {
namespace {

using Drop = DropResult::What;
using Way = DropAnswer::Way;

constexpr int kLands = 2026, kInside = 2032, kWakes = 2028, kBursts = 2029, kNotThere = 2039;

constexpr DropAnswer kDropAnswers[] = {
    {Drop::Back, Way::Back, kLands},
    {Drop::Moved, Way::Stays, kLands},
    {Drop::Swapped, Way::Stays, kLands},
    {Drop::Merged, Way::Gone},
    {Drop::Loaded, Way::Gone, kInside},
    {Drop::Cut, Way::Gone, kBursts},
    {Drop::Woken, Way::Gone, kWakes},
    {Drop::TooSmall, Way::Back, kNotThere, "66022"},
    {Drop::NothingRests, Way::Back, kNotThere, "66023"},
};

}  // namespace

const DropAnswer& AnswerTo(Drop what) {
  return *std::find_if(std::begin(kDropAnswers), std::end(kDropAnswers),
                       [=](const auto& one) { return one.what == what; });
}

}  // namespace game
