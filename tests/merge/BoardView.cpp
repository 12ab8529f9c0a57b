#include "merge/BoardView.h"

#include <algorithm>
#include <cmath>

#include "engine/app/VisibleObject.h"
#include "engine/base/text/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"

namespace game {
namespace {

using Cell = BoardView::Cell;
using engine::Rect;
using engine::VisibleObject;

constexpr float kSlack = 1;

int NumberOn(const VisibleObject& visible) {
  const auto* label = visible.object->Get<engine::Label>();
  return label ? engine::TryParse<int>(label->Text()).value_or(0) : 0;
}

// Reads one of the objects that make up the item in this cell.
void Mark(Cell& cell, const engine::SceneObject& object) {
  const std::string& part = object.Name();
  const bool isPicture = part == "ItemIcon" || part == "ItemIconGray";
  if (isPicture) cell.picture = object.Get<engine::Image>()->Sprite()->Name();
  cell.grey = cell.grey || part == "ItemIconGray";
  cell.spark = cell.spark || part == "BoxLightning";
  cell.coolsDown = cell.coolsDown || part == "CDTime";
  cell.crown = cell.crown || part == "MaxLevelIcon";
  cell.ordered = cell.ordered || part == "OrderedTick";
}

bool SamePlace(const Rect& a, const Rect& b) {
  return std::abs(a.Centre().x - b.Centre().x) < kSlack && std::abs(a.Centre().y - b.Centre().y) < kSlack &&
         std::abs(a.w - b.w) < kSlack && std::abs(a.h - b.h) < kSlack;
}

}  // namespace

BoardView BoardView::Look() {
  BoardView view;
  std::vector<Rect> places;
  engine::Vec2 frame{-1, -1};
  const engine::SceneObject* item = nullptr;
  Cell* under = nullptr;
  for (const VisibleObject& visible : engine::VisibleObjects()) {
    const std::string& name = visible.object->Name();
    const std::string above = visible.object->Parent() ? visible.object->Parent()->Name() : "";
    if (above == "Slots") {
      view.cells.push_back({name});
      places.push_back(visible.box);
    } else if (name.starts_with("Locked") && !view.cells.empty()) {
      view.cells.back().locked = true;
      view.cells.back().numbered = name != "Locked";
    } else if (above == "Items") {
      item = visible.object;
      const auto place = std::find_if(places.begin(), places.end(),
                                      [&](const Rect& one) { return one.Contains(visible.box.Centre()); });
      under = place == places.end() ? nullptr : &view.cells[place - places.begin()];
      if (under) under->straight = SamePlace(*place, visible.box);
    } else if (name == "Selected") {
      frame = visible.box.Centre();
    } else if (under && visible.object->IsBelow(*item)) {
      Mark(*under, *visible.object);
    } else if (name == "Text" && above == "EnergyCell") {
      view.energy = NumberOn(visible);
    } else if (name == "Text" && above == "DiamondCell") {
      view.diamonds = NumberOn(visible);
    }
  }
  for (size_t i = 0; i < places.size(); ++i) {
    if (places[i].Contains(frame)) view.chosen = view.cells[i].name;
  }
  return view;
}

int BoardView::CountFree() const {
  return static_cast<int>(std::count_if(cells.begin(), cells.end(), [](const Cell& cell) { return cell.IsFree(); }));
}

bool BoardView::IsBesideLock(const Cell& cell) const {
  constexpr int kWidth = 7;
  const int at = static_cast<int>(&cell - cells.data()), x = at % kWidth;
  const auto opens = [this](int index) {
    return index >= 0 && index < std::ssize(cells) && cells[index].locked && !cells[index].numbered;
  };
  return (x > 0 && opens(at - 1)) || (x < kWidth - 1 && opens(at + 1)) || opens(at - kWidth) || opens(at + kWidth);
}

}  // namespace game
