#include "engine/app/VisibleObject.h"

#include "engine/base/text/Json.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Enabled.h"
#include "engine/ui/Group.h"
#include "engine/ui/Mask.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/Screen.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"

namespace engine {
namespace {

constexpr float kPixelsPerUnit = screen::kPixels.x / picture::kSize.x;

Rect BoxOf(const SceneObject& object) {
  Vec2 min{INFINITY, INFINITY}, max{-INFINITY, -INFINITY};
  for (const Vec2 corner : object.Place().WorldCorners()) {
    const Vec2 point = picture::FromPixel(screen::FromWorld(corner));
    min = {std::min(min.x, point.x), std::min(min.y, point.y)};
    max = {std::max(max.x, point.x), std::max(max.y, point.y)};
  }
  return RectBetween(min, max);
}

constexpr Rect kWholeScreen{0, 0, picture::kSize.x, picture::kSize.y};

void Collect(SceneObject& object, Rect window, std::vector<VisibleObject>& found) {
  const Group* group = GetEnabled<Group>(object);
  if (!object.Active() || (group && group->Alpha() <= 0)) return;
  if (const Canvas* canvas = GetEnabled<Canvas>(object); canvas && canvas->OwnOrder()) window = kWholeScreen;
  const Rect box = Common(BoxOf(object), window);
  if (box.w > 0 && box.h > 0) found.push_back({&object, box});
  if (GetEnabled<Mask>(object)) window = box;
  for (int i = 0; i < object.ChildCount(); ++i) Collect(object.Child(i), window, found);
}

Json Describe(const VisibleObject& visible) {
  const auto tenths = [](float value) { return std::round(value * 10.0) / 10; };
  const auto& [object, box] = visible;
  Json entry{{"name", object->Name()},
             {"path", object->Path()},
             {"rect", {tenths(box.x), tenths(box.y), tenths(box.w), tenths(box.h)}}};
  if (const Label* label = GetEnabled<Label>(*object)) entry["text"] = label->Text();
  if (const Image* image = GetEnabled<Image>(*object); image && image->Sprite()) {
    entry["picture"] = image->Sprite()->Name();
  }
  if (TakesTaps(*object)) entry["taps"] = true;
  return entry;
}

}  // namespace

Vec2 picture::ToPixel(Vec2 point) {
  return Vec2{point.x, kSize.y - point.y} * kPixelsPerUnit;
}

Vec2 picture::FromPixel(Vec2 pixel) {
  return {pixel.x / kPixelsPerUnit, kSize.y - pixel.y / kPixelsPerUnit};
}

bool TakesTaps(const SceneObject& object) {
  const Control* control = object.Get<Control>();
  return object.Get<ClickHandler>() && Group::AllowsUse(object) && (!control || control->Interactable());
}

std::vector<VisibleObject> VisibleObjects() {
  std::vector<VisibleObject> found;
  Collect(World::Instance().Root(), kWholeScreen, found);
  return found;
}

std::vector<VisibleObject> FindVisible(std::string_view name) {
  std::vector<VisibleObject> found = VisibleObjects();
  const std::string end = "/" + std::string(name);
  std::erase_if(found, [&](const VisibleObject& one) { return !("/" + one.object->Path()).ends_with(end); });
  return found;
}

std::string DescribeVisibleObjects() {
  std::string text = "[";
  for (const VisibleObject& visible : VisibleObjects())
    text += (text.size() > 1 ? ",\n " : "") + Describe(visible).dump();
  return text + "]\n";
}

}  // namespace engine
