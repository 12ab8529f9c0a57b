#include "game/dressup/wardrobe/WardrobeGuide.h"

#include "game/analytics/events/HomeEvents.h"

namespace game {
namespace {

constexpr struct {
  WardrobeGuideStep step, next;
  const char* record;
} kSteps[] = {
    {Wardro2, Wardro3, "2"}, {Wardro3, Wardro4, "3"}, {Wardro4, Wardro6, "4"},
    {Wardro6, Wardro8, "5"}, {Wardro8, Wardro8, "6"},
};

}  // namespace

void WardrobeGuide::Begin() {
  if (WardrobeHints().Model().IsGuideFinish || WardrobeHints().Model().IsGuiding) return;
  WardrobeHints().GuideStart();
  WardrobeHints().SetGuideStep(Wardro2);
}

bool WardrobeGuide::IsAt(WardrobeGuideStep step) {
  return WardrobeHints().Model().IsGuiding && WardrobeHints().Model().GuideStatus == step;
}

void WardrobeGuide::CompleteStep(WardrobeGuideStep step, bool isRecorded) {
  if (!IsAt(step)) return;
  for (const auto& each : kSteps) {
    if (each.step != step) continue;
    if (isRecorded) TLog::WardrobeGuideClick(each.record);
    if (each.next != step) return WardrobeHints().SetGuideStep(each.next);
    WardrobeHints().GuideFinish();
  }
}

}  // namespace game
