/*
 * Finds the topmost changed objects that arrange themselves and lays out each such branch as a
 * whole. Gather() flattens the branch into `nodes_`, then X is finished before Y, because the
 * height of wrapped text or of a grid depends on the final width. On each axis, needs travel from
 * the leaves up and sizes from the top down. `nodes_` is refilled for each branch and `cells_` for
 * each group, so neither may be kept across calls.
 */
#include "engine/ui/arrange/Layout.h"

#include "engine/scene/World.h"
#include "engine/ui/Enabled.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/arrange/LayoutParts.h"

namespace engine {
namespace {

bool ArrangesItself(const SceneObject& object) {
  return GetEnabled<LayoutGroup>(object) || GetEnabled<SizeFitter>(object);
}

// Clears the layout marks of a branch. Hidden objects keep theirs until they are shown.
void ClearLayoutMarks(SceneObject& object) {
  object.TakeLayoutDirty();
  for (int i = 0; i < object.ChildCount(); ++i) {
    SceneObject& child = object.Child(i);
    if (child.Active() && child.TakeLayoutDirty()) ClearLayoutMarks(child);
  }
}

float PaddingAlong(const LayoutGroup& group, Axis axis) {
  const Edges& padding = group.Padding();
  return axis == Axis::X ? padding.left + padding.right : padding.bottom + padding.top;
}

Vec2 InnerSize(const LayoutGroup& group) {
  return group.Object().Place().Size() - Vec2{PaddingAlong(group, Axis::X), PaddingAlong(group, Axis::Y)};
}

void Resize(Place& place, Axis axis, float length) {
  const Vec2 size = place.Size();
  if (Along(axis, size) != length) place.SetSize(axis == Axis::X ? Vec2{length, size.y} : Vec2{size.x, length});
}

// Places a child relative to the upper left corner of its parent, along one axis.
void Put(Place& place, Axis axis, float at, float size) {
  const Vec2 min = place.AnchorMin(), max = place.AnchorMax(), pivot = place.Pivot();
  if (axis == Axis::X) {
    place.SetAnchors({0, min.y}, {0, max.y});
    Resize(place, axis, size);
    // The anchored position is that of the pivot: at 10 with size 100 and pivot 0.5 it is 60.
    place.SetAnchored({at + pivot.x * size, place.Anchored().y});
  } else {
    place.SetAnchors({min.x, 1}, {max.x, 1});
    Resize(place, axis, size);
    // `at` counts down from the top while y grows upwards: at 10 with size 40 and pivot 0.5 gives
    // -10 - 20 = -30.
    place.SetAnchored({place.Anchored().x, -at - (1 - pivot.y) * size});
  }
}

}  // namespace

struct Layout::Node {
  SceneObject* object;
  const LayoutGroup* group;
  const SizeFitter* fitter;
  const LayoutHints* hints;
  const Graphic* graphic;
  // Whether the group above chooses the object's size, for each axis.
  bool resized[2];
  // Index just after the last descendant.
  size_t end;
  // Holds one axis at a time: measuring Y overwrites the result for X.
  LayoutGroup::Need need;

  bool Ignored() const { return hints && hints->Ignored(); }
  bool Fits(Axis axis) const {
    // The group above wins over the fitter, otherwise both would set the same size.
    if (!fitter || resized[static_cast<int>(axis)]) return false;
    return axis == Axis::X ? fitter->FitsWidth() : fitter->FitsHeight();
  }
};

Layout::Layout() = default;
Layout::~Layout() = default;

void Layout::Run() {
  Visit(World::Instance().Root());
}

void Layout::Visit(SceneObject& object) {
  // The order matters: an inactive object returns before its mark is taken. An unmarked object
  // ends the descent, so a change further down is found only if the objects above it are marked
  // too.
  if (!object.ActiveInTree() || !object.TakeLayoutDirty()) return;
  if (ArrangesItself(object)) return RebuildNow(object);
  for (int i = 0; i < object.ChildCount(); ++i) Visit(object.Child(i));
}

void Layout::RebuildNow(SceneObject& object) {
  nodes_.clear();
  Gather(object, nullptr);
  MeasureAndArrange(Axis::X);
  MeasureAndArrange(Axis::Y);
  // Comes last, so that marks set while sizes and positions were being applied don't cause another
  // layout.
  ClearLayoutMarks(object);
}

void Layout::Gather(SceneObject& object, const Node* parent) {
  const size_t index = nodes_.size();
  Node node{&object,
            GetEnabled<LayoutGroup>(object),
            GetEnabled<SizeFitter>(object),
            object.Get<LayoutHints>(),
            GetEnabled<Graphic>(object),
            {},
            0,
            {}};
  if (parent && parent->group && !node.Ignored()) {
    node.resized[0] = parent->group->Resizes(Axis::X);
    node.resized[1] = parent->group->Resizes(Axis::Y);
  }
  // Added before its children to keep parents first. The recursion can reallocate `nodes_`, so
  // children get a pointer to the local copy, and `end` is written through the index.
  nodes_.push_back(node);
  for (int i = 0; i < object.ChildCount(); ++i) {
    if (object.Child(i).Active()) Gather(object.Child(i), &node);
  }
  nodes_[index].end = nodes_.size();
}

// `nodes_` lists parents before their children. Children are measured first and arranged last.
void Layout::MeasureAndArrange(Axis axis) {
  for (size_t i = nodes_.size(); i-- > 0;) Measure(nodes_[i], axis);
  for (const Node& node : nodes_) {
    // The fitter comes first, since the group reads its own object's size as the room for its
    // children.
    if (node.Fits(axis)) Resize(node.object->Place(), axis, node.need.preferred);
    if (node.group) Arrange(node, axis);
  }
}

void Layout::Measure(Node& node, Axis axis) {
  // The X pass has already set the widths when heights are measured. While X itself is measured,
  // there is no width to give yet, hence 0.
  const float width = axis == Axis::X ? 0 : node.object->Place().Width();
  node.need = {};
  if (node.group) {
    node.need = node.group->Measure(axis, CellsOf(node, axis), InnerSize(*node.group).x);
    node.need.least += PaddingAlong(*node.group, axis);
    node.need.preferred += PaddingAlong(*node.group, axis);
  } else if (node.graphic) {
    node.need.preferred = Along(axis, node.graphic->PreferredSize(width));
  }
  if (!node.hints) return;
  const float fixed = Along(axis, node.hints->Preferred());
  // A hint can't push the size below what the content needs: 50 with a least size of 80 gives 80.
  if (fixed > 0) node.need.preferred = std::max(fixed, node.need.least);
}

std::span<LayoutCell> Layout::CellsOf(const Node& node, Axis axis) {
  cells_.clear();
  // Jumps from child to child: if the first is at 4 and its branch ends at 7, the next child is at
  // 7. `node` must be an element of `nodes_`, not a copy, because its index comes from its
  // address.
  for (size_t i = &node - nodes_.data() + 1; i < node.end; i = nodes_[i].end) {
    const Node& child = nodes_[i];
    if (child.Ignored()) continue;
    const bool keeps = !child.resized[static_cast<int>(axis)] && !child.Fits(axis);
    cells_.push_back({.least = child.need.least,
                      .preferred = keeps ? Along(axis, child.object->Place().Size()) : child.need.preferred});
  }
  return cells_;
}

void Layout::Arrange(const Node& node, Axis axis) {
  const std::span<LayoutCell> cells = CellsOf(node, axis);
  node.group->Arrange(axis, cells, InnerSize(*node.group));
  const float before = axis == Axis::X ? node.group->Padding().left : node.group->Padding().top;
  size_t cell = 0;
  // Must skip the same children as CellsOf(), otherwise cells and objects no longer match.
  for (size_t i = &node - nodes_.data() + 1; i < node.end; i = nodes_[i].end) {
    if (nodes_[i].Ignored()) continue;
    Put(nodes_[i].object->Place(), axis, before + cells[cell].at, cells[cell].size);
    ++cell;
  }
}

}  // namespace engine
