#include "game/player/profile/CharacterModel.h"

#include <algorithm>
#include <iterator>

namespace game {
namespace {

struct Ornament {
  ChangeSectionType section;
  int slot;
};
constexpr ChangeSectionType kDressUp = ChangeSectionType::DressUp, kMakeUp = ChangeSectionType::MakeUp;
constexpr Ornament kOrnaments[] = {
    {kDressUp, 4},    // bag
    {kDressUp, 5},    // bracelet
    {kDressUp, 8},    // glasses
    {kDressUp, 12},   // tie
    {kDressUp, 15},   // scarf
    {kDressUp, 16},   // hat
    {kDressUp, 17},   // goggles
    {kDressUp, 19},   // gloves
    {kDressUp, 27},   // jewellery
    {kDressUp, 28},   // belt
    {kDressUp, 35},   // right bracelet
    {kDressUp, 36},   // mask
    {kDressUp, 104},  // the girl's bracelets, bag, brooch and anklet
    {kDressUp, 105}, {kDressUp, 106}, {kDressUp, 110}, {kDressUp, 112}, {kMakeUp, 5},  // necklace
    {kMakeUp, 6},                                                                      // earrings
    {kMakeUp, 35},                                                                     // hair band
    {kMakeUp, 107},  // the girl's necklace, glasses and hair band
    {kMakeUp, 108},  {kMakeUp, 135},
};

bool IsOrnament(ChangeSectionType section, int slot) {
  return std::any_of(std::begin(kOrnaments), std::end(kOrnaments),
                     [&](const Ornament& one) { return one.section == section && one.slot == slot; });
}

}  // namespace

std::string CharacterModel::Skin(ChangeSectionType section, int slot) const {
  const Slots* slots = skins.Find(static_cast<int>(section));
  return slots ? slots->Get(slot) : "";
}

void CharacterModel::SetSkin(ChangeSectionType section, int slot, const std::string& path) {
  Slots& slots = skins[static_cast<int>(section)];
  if (path.empty()) {
    slots.Remove(slot);
  } else {
    slots[slot] = path;
  }
}

void CharacterModel::ClearSection(ChangeSectionType section, bool withOrnaments) {
  Slots* slots = skins.Find(static_cast<int>(section));
  if (!slots) return;
  Slots left;
  for (const auto& [slot, path] : *slots) {
    if (!withOrnaments && IsOrnament(section, slot)) left[slot] = path;
  }
  *slots = left;
}

std::vector<std::string> CharacterModel::DinnerSkins() const {
  std::vector<std::string> skins = {DinnerScenesSkin, DinnerRoseSkin, DinnerWineSkin, DinnerCandleSkin};
  std::erase(skins, "");
  return skins;
}

}  // namespace game
