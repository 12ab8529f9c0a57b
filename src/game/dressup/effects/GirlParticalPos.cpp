#include "game/dressup/effects/GirlParticalPos.h"

#include <algorithm>
#include <iterator>

#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"

namespace game {
namespace {

using engine::Vec3;

struct Anchor {
  std::string_view name;
  Vec3 usual, ofChloe;
};
constexpr Anchor kAnchors[] = {
    {"Face", {-1.6f, -0.6f, 0}, {-0.78f, 0.4f, 0}},
    {"FootL", {-2.09f, -2.85f, 0}, {-2.09f, -2.65f, 0}},
    {"FootR", {-1.25f, -2.75f, 0}, {-1.45f, -2.55f, 0}},
    {"Bracelet", {0.2f, -3.11f, 0}, {1.02f, -2.11f, 0}},
    {"Bag", {-2.22f, -1.8f, 0}, {-1.4f, -1.3f, 0}},
    {"Hair", {-1.6f, -0.35f, 0}, {-1.6f, 0.65f, 0}},
    {"Neck", {-1.6f, -1, 0}, {-1.6f, -0.1f, 0}},
    {"Eye", {-1.6f, -0.35f, 0}, {-0.78f, 0.65f, 0}},
    {"EarringL", {-1.8f, -0.6f, 0}, {-0.98f, 0.4f, 0}},
    {"EarringR", {-1.4f, -0.6f, 0}, {-0.58f, 0.4f, 0}},
    {"Eyebrow", {-1.6f, -0.6f, 0}, {-0.78f, 0.4f, 0}},
    {"Blush", {-1.18f, -0.38f, 0}, {-0.36f, 0.62f, 0}},
    {"Lipstick", {-1.22f, -1, 0}, {-0.4f, 0, 0}},
    {"Washhair", {-1.6f, -0.4f, 0}, {-0.78f, 0.6f, 0}},
    {"HandBracelet", {-1.15f, -1.6f, 0}, {-1.15f, -1.1f, 0}},
    {"HandBraceletR", {-2.15f, -1.6f, 0}, {-2.15f, -0.9f, 0}},
    {"Floder", {-1, 1.2f, 0}},
    {"StickersPos", {0.48f, 2, 0}},
    {"GirlBrooch", {-1.385f, -1.166f, 0}},
    {"MomHandR", {-0.9f, 1, 0}},
};

struct GirlSlot {
  SkinSlot slot;
  std::string_view first, second = "";
};
constexpr GirlSlot kGirlSlots[] = {
    {{ChangeSectionType::DressUp, DressUpTypeGirlShoes}, "FootL", "FootR"},
    {{ChangeSectionType::DressUp, DressUpTypeGirlSocks}, "FootL", "FootR"},
    {{ChangeSectionType::DressUp, DressUpTypeSusieAnklet}, "FootL", "FootR"},
    {{ChangeSectionType::DressUp, DressUpTypeGirlBraceletR}, "HandBraceletR"},
    {{ChangeSectionType::DressUp, DressUpTypeGirlBracelet}, "HandBracelet"},
    {{ChangeSectionType::MakeUp, MakeUpTypeGirlHair}, "Hair"},
    {{ChangeSectionType::MakeUp, MakeUpTypeGirlHairband}, "Hair"},
    {{ChangeSectionType::MakeUp, MakeUpTypeGirlNecklace}, "Neck"},
};

}  // namespace

Vec3 GirlParticalPos::Of(std::string_view name, int characterId) {
  constexpr int kChloe = 33;
  const auto anchor =
      std::find_if(std::begin(kAnchors), std::end(kAnchors), [=](auto& one) { return one.name == name; });
  if (anchor == std::end(kAnchors)) return {};
  return characterId == kChloe && anchor->ofChloe != Vec3{} ? anchor->ofChloe : anchor->usual;
}

bool GirlParticalPos::IsGirl(int taskId) {
  const auto* given = FindRow<DREffectPos>(taskId);
  return given && given->IsGirl == 1;
}

std::vector<Vec3> GirlParticalPos::PlacesOf(const SkinSlot& slot, int taskId, int characterId) {
  const auto girlSlot =
      std::find_if(std::begin(kGirlSlots), std::end(kGirlSlots), [&](auto& one) { return one.slot == slot; });
  if (girlSlot == std::end(kGirlSlots)) return {};
  const bool isPair = !girlSlot->second.empty();
  std::vector<Vec3> places{Of(girlSlot->first, characterId)};
  if (isPair) places.push_back(Of(girlSlot->second, characterId));
  if (!IsGirl(taskId)) return places;
  const auto* given = FindRow<DREffectPos>(taskId);
  places.front() = given->EffectPosL;
  if (isPair) places.back() = given->EffectPosR;
  return places;
}

}  // namespace game
