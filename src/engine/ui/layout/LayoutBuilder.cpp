#include "engine/ui/layout/LayoutBuilder.h"

#include <algorithm>

#include "engine/draw/TextStyles.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Mask.h"
#include "engine/ui/arrange/Grid.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/arrange/LineLayout.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "engine/ui/layout/IconRow.h"
#include "engine/ui/layout/KeyedText.h"
#include "engine/ui/layout/reading/PictureKinds.h"

namespace engine {

namespace {

Colour ReadColour(const Json& text) {
  return Colour::Parse(text.text()).value_or(kWhite);
}

template <class T>
T OneOf(const std::string& word, std::initializer_list<std::pair<const char*, T>> words, T otherwise) {
  for (const auto& [name, value] : words) {
    if (word == name) return value;
  }
  return otherwise;
}

// Returns the two anchors on one axis, from whether the element keeps its distance to the lower and the upper edge.
std::pair<float, float> Anchors(bool low, bool high) {
  if (low == high) return low ? std::pair(0.0f, 1.0f) : std::pair(0.5f, 0.5f);
  return low ? std::pair(0.0f, 0.0f) : std::pair(1.0f, 1.0f);
}

void SetPlace(Place& place, const Element& element, const PageBox& parent) {
  const PageBox& box = element.box;
  const auto [left, right] = Anchors(element.hold.left, element.hold.right);
  const auto [bottom, top] = Anchors(element.hold.bottom, element.hold.top);
  const float low = parent.y + parent.h - box.y - box.h;
  place.SetAnchors({left, bottom}, {right, top});
  place.SetOffsets({box.x - parent.x - left * parent.w, low - bottom * parent.h},
                   {box.x + box.w - parent.x - right * parent.w, low + box.h - top * parent.h});
  place.SetTurn(-element.Get("turn", 0.0f));
}

Edges ReachBeyond(const PageBox& box, const std::vector<float>& touch) {
  return {box.x - touch[0], touch[1] + touch[3] - box.y - box.h, touch[0] + touch[2] - box.x - box.w, box.y - touch[1]};
}

Edges ReadPadding(const Json& pad) {
  if (pad.is_number()) {
    const float all = pad;
    return {all, all, all, all};
  }
  return {pad[0], pad[3], pad[2], pad[1]};
}

}  // namespace

std::unique_ptr<SceneObject> LayoutBuilder::Build(const Element& element, const PageBox& parent) {
  auto object = SceneObject::Make(element.name);
  SetPlace(object->Place(), element, parent);
  AddGraphic(*object, element);
  for (const Element& part : element.parts) {
    if (part.Is("sample") && samples_ == Samples::Leave) continue;
    object->Adopt(Build(part, element.box));
  }
  AddArrangement(*object, element);
  AddControl(*object, element);
  if (element.Has("values")) object->Add<LayoutValues>(element.looks["values"]);
  object->SetActive(!element.Is("hidden") && !element.Is("template"));
  return object;
}

void LayoutBuilder::AddGraphic(SceneObject& object, const Element& element) {
  if (element.Has("text")) {
    AddLabel(object, element);
  } else if (element.Has("piece") || element.Has("picture")) {
    AddPicture(object, element);
  } else if (element.Has("colour")) {
    AddBlock(object, element);
  } else if (element.Has("click") || element.Has("scroll") || element.Has("toggle") || element.Has("slider")) {
    object.Add<PointerCatcher>();
  }
  Graphic* graphic = object.Get<Graphic>();
  if (!graphic) return;
  if (element.Has("tint")) graphic->SetColour(ReadColour(element.looks["tint"]));
  if (element.Has("alpha")) graphic->SetAlpha(graphic->Alpha() * element.Get("alpha", 1.0f));
  graphic->SetCatchesPointer(element.Get("catch", !element.Has("text") || element.Has("click")));
  if (element.Has("touch")) graphic->SetReach(ReachBeyond(element.box, element.looks["touch"]));
}

void LayoutBuilder::AddPicture(SceneObject& object, const Element& element) {
  const bool piece = element.Has("piece");
  const std::string name = element.Get<std::string>(piece ? "piece" : "picture", "");
  const size_t slash = name.find('/');
  const std::string kind = slash == name.npos ? "" : name.substr(0, slash);
  if (const PictureKinds::Maker* maker = PictureKinds::Instance().Find(kind); maker && !piece) {
    return (*maker)(object, std::string_view(name).substr(slash + 1));
  }
  Image& image = object.Add<Image>(name);
  if (!image.Sprite()) Complain(element, "no picture \"" + name + "\"");
  image.SetKeepAspect(!piece);
  image.SetShadow(!kind.empty() && !piece && !element.Is("flat"));
  const std::string look = element.Get<std::string>("look", "plain");
  image.SetLook(OneOf(look, {{"grey", Look::Grey}, {"silhouette", Look::Silhouette}}, Look::Plain));
  if (image.Look() == Look::Silhouette) image.SetColour({0, 0, 0, 0.5f});
  image.SetMirrored(element.Is("mirror"));
  if (element.Has("fill")) image.SetFill(element.Get("fill", 1.0f));
  if (element.Is("ring")) image.SetFillShape(FillShape::Ring);
  image.SetRadius(element.Get("radius", 0.0f));
  if (element.Has("marks") && image.Sprite()) {
    std::vector<Colour> marks;
    for (const std::string& mark : image.Sprite()->Marks()) {
      const Json& marked = element.looks["marks"];
      marks.push_back(marked.contains(mark) ? ReadColour(marked[mark]) : kWhite);
    }
    image.SetMarks(std::move(marks));
  }
}

void LayoutBuilder::AddLabel(SceneObject& object, const Element& element) {
  TextStyle style = TextStyles::Instance().Find(element.Get<std::string>("style", "text"),
                                                element.Get<std::string>("on", "rose"), element.Get("size", 0.0f));
  if (element.Has("colour")) style.colour = ReadColour(element.looks["colour"]);
  style.across = OneOf(element.Get<std::string>("align", ""),
                       {{"left", Across::Left}, {"center", Across::Centre}, {"right", Across::Right}}, style.across);
  style.upright =
      OneOf(element.Get<std::string>("vertical", ""),
            {{"top", Upright::Top}, {"middle", Upright::Middle}, {"bottom", Upright::Bottom}}, style.upright);
  style.wrap = element.Is("wrap");
  object.Add<Label>(element.Get<std::string>("text", ""), style);
  if (element.Has("key")) object.Add<KeyedText>(element.Get("key", 0)).Show();
}

void LayoutBuilder::AddBlock(SceneObject& object, const Element& element) {
  const Json& colour = element.looks["colour"];
  Block& block = object.Add<Block>(ReadColour(colour.is_array() ? colour.front() : colour));
  if (colour.is_array()) block.SetLowColour(ReadColour(colour.back()).Faded(element.Get("alpha", 1.0f)));
  block.SetRadius(element.Get("radius", 0.0f));
  if (!element.Has("hole")) return;
  const std::vector<float> hole = element.looks["hole"];
  const PageBox& box = element.box;
  const Rect opening{hole[0] - box.x - box.w / 2, box.y + box.h / 2 - hole[1] - hole[3], hole[2], hole[3]};
  block.SetHole(Block::Opening{opening, hole.size() > 4 ? hole[4] : 0});
}

void LayoutBuilder::AddArrangement(SceneObject& object, const Element& element) {
  if (element.Has("mask")) object.Add<Mask>(element.Get("mask", 0.0f));
  if (element.Has("group")) object.Add<Group>().SetAlpha(element.Get("group", 1.0f));
  if (element.Has("canvas")) object.Add<Canvas>(element.Get("canvas", 0));
  if (element.Is("row")) AddIconRow(object, element);
  const std::string list = element.Get<std::string>("list", "");
  if (list.empty()) return;
  LayoutGroup* group = nullptr;
  if (list == "grid") {
    Grid& grid = object.Add<Grid>();
    if (!element.parts.empty()) grid.SetCellSize({element.parts.front().box.w, element.parts.front().box.h});
    grid.SetColumns(element.Get("columns", 0));
    group = &grid;
  } else {
    group = list == "row" ? static_cast<LayoutGroup*>(&object.Add<Row>()) : &object.Add<Column>();
  }
  group->SetSpacing(element.Get("gap", 0.0f));
  if (element.Has("pad")) group->SetPadding(ReadPadding(element.looks["pad"]));
  group->SetAlignment(OneOf(element.Get<std::string>("align", ""),
                            {{"center", Across::Centre}, {"right", Across::Right}}, Across::Left),
                      OneOf(element.Get<std::string>("vertical", ""),
                            {{"middle", Upright::Middle}, {"bottom", Upright::Bottom}}, Upright::Top));
}

void LayoutBuilder::AddIconRow(SceneObject& object, const Element& element) {
  SceneObject* icon = object.Find("Icon");
  const SceneObject* text = object.Find("Text");
  Label* label = text ? text->Get<Label>() : nullptr;
  if (!icon || !label) return Complain(element, "a row needs an \"Icon\" and a \"Text\"");
  object.Add<IconRow>(*icon, *label);
}

void LayoutBuilder::AddControl(SceneObject& object, const Element& element) {
  if (element.Has("click")) {
    object.Add<Button>();
    const std::string call = element.Get<std::string>("click", "");
    if (!call.empty()) object.Add<LayoutClick>(call);
  }
  if (element.Is("oneOf")) {
    ToggleGroup& group = object.Add<ToggleGroup>();
    for (Toggle* toggle : object.GetBelow<Toggle>(SceneObject::Hidden::Include)) toggle->SetGroup(&group);
  }
  if (element.Has("toggle")) {
    Toggle& toggle = object.Add<Toggle>();
    toggle.SetMarks(object.Find("On"), object.Find("Off"));
    toggle.Show(element.Is("toggle"));
  }
  if (element.Has("slider")) {
    Slider& slider = object.Add<Slider>();
    slider.SetParts(object.Find("Bar"), object.Find("Handle"));
    slider.Show(element.Get("slider", 0.0f));
  }
  if (element.Has("input")) {
    InputField& field = object.Add<InputField>();
    const auto label = [&](const char* name) {
      const SceneObject* part = object.Find(name);
      return part ? part->Get<Label>() : nullptr;
    };
    field.SetLabels(label("Text"), label("Placeholder"));
    field.SetLimit(element.Get("input", 0));
  }
  if (element.Has("scroll") && object.ChildCount() > 0) {
    const std::string ways = element.Get<std::string>("scroll", "");
    const bool sideways = ways.find('x') != ways.npos, upright = ways.find('y') != ways.npos;
    ScrollView& view = object.Add<ScrollView>();
    view.SetContent(&object.Child(0));
    view.SetDirections(sideways, upright);
    if (object.Child(0).Get<LayoutGroup>()) GrowWithContent(object.Child(0), sideways, upright);
  }
}

void LayoutBuilder::Complain(const Element& element, const std::string& what) {
  mistakes_.push_back({element.file, element.line, element.name, what});
}

}  // namespace engine
