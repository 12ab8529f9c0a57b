#include "game/dressup/wardrobe/WardrobeGuide.h"

#include <algorithm>
#include <iterator>

#include "game/analytics/events/HomeEvents.h"

namespace game {
namespace {

struct Step {
  WardrobeGuideStep step, next;
  const char* record = nullptr;  // null: the guide moves on from here by itself
};
constexpr Step kSteps[] = {
    {Wardro2, Wardro3, "2"}, {Wardro3, Wardro4, "3"}, {Wardro4, Wardro5, "4"}, {Wardro5, Wardro6},
    {Wardro6, Wardro7, "5"}, {Wardro7, Wardro8},      {Wardro8, Wardro8, "6"},
};

const Step* Find(WardrobeGuideStep step) {
  const auto* found =
      std::find_if(std::begin(kSteps), std::end(kSteps), [=](const Step& one) { return one.step == step; });
  return found == std::end(kSteps) ? nullptr : found;
}

}  // namespace

void WardrobeGuide::Begin() {
  if (WardrobeHints().Model().IsGuideFinish || WardrobeHints().Model().IsGuiding) return;
  WardrobeHints().GuideStart();
  ShowWardrobeGuide(Wardro2);
}

bool WardrobeGuide::IsAt(WardrobeGuideStep step) {
  return WardrobeHints().Model().IsGuiding && WardrobeHints().Model().GuideStatus == step;
}

void WardrobeGuide::CompleteStep(WardrobeGuideStep step, bool isRecorded) {
  const Step* done = IsAt(step) ? Find(step) : nullptr;
  if (!done) return;
  if (isRecorded && done->record) TLog::WardrobeGuideClick(done->record);
  if (done->next == step) return WardrobeHints().GuideFinish();
  ShowWardrobeGuide(done->next);
}

void WardrobeGuide::ShowWardrobeGuide(WardrobeGuideStep step) {
  WardrobeHints().SetGuideStep(step);
  const Step* shown = Find(step);
  if (shown && !shown->record) CompleteStep(step);
}

}  // namespace game
