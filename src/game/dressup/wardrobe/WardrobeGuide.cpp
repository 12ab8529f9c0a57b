#include "game/dressup/wardrobe/WardrobeGuide.h"

#include "game/analytics/events/HomeEvents.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr struct {
  WardrobeGuideStep step, next;
  const char* record;
} kSteps[] = {
    {Wardro2, Wardro3, "2"}, {Wardro3, Wardro4, "3"}, {Wardro4, Wardro6, "4"},
    {Wardro6, Wardro8, "5"}, {Wardro8, Wardro8, "6"},
};

WardrobeOneProxy& Seen() {
  return *ProxyManager::Get<WardrobeOneProxy>();
}

}  // namespace

void WardrobeGuide::Begin() {
  if (Seen().Model().IsGuideFinish || Seen().Model().IsGuiding) return;
  Seen().GuideStart();
  Seen().SetGuideStep(Wardro2);
}

bool WardrobeGuide::IsAt(WardrobeGuideStep step) {
  return Seen().Model().IsGuiding && Seen().Model().GuideStatus == step;
}

void WardrobeGuide::CompleteStep(WardrobeGuideStep step) {
  if (!IsAt(step)) return;
  for (const auto& each : kSteps) {
    if (each.step != step) continue;
    TLog::WardrobeGuideClick(each.record);
    if (each.next != step) return Seen().SetGuideStep(each.next);
    Seen().GuideFinish();
  }
}

}  // namespace game
