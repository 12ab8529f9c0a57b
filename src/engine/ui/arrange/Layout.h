#pragma once

#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/ui/arrange/LayoutGroup.h"

namespace engine {

/// Lays out rows, columns, grids, and objects that take the size of their content.
class Layout : public Singleton<Layout> {
 public:
  /// Lays out everything that has changed since the last call. Runs once a step.
  void Run();
  /// Lays out the object and everything below it at once, so that the next line can read positions.
  void RebuildNow(SceneObject& object);

 private:
  friend class Singleton<Layout>;
  Layout();
  ~Layout();

  /// An object of the branch that is being laid out. `nodes_` lists them in tree order.
  struct Node;
  void Visit(SceneObject& object);
  void Gather(SceneObject& object, const Node* parent);
  void MeasureAndArrange(Axis axis);
  void Measure(Node& node, Axis axis);
  void Arrange(const Node& node, Axis axis);
  /// The children of a node along one axis, as their group sees them. Valid until the next call.
  std::span<LayoutCell> CellsOf(const Node& node, Axis axis);

  std::vector<Node> nodes_;
  std::vector<LayoutCell> cells_;
};

}  // namespace engine
