#pragma once

#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/ui/arrange/LayoutGroup.h"

namespace engine {

/// Keeps rows, columns, grids and fitted sizes in order.
class Layout : public Singleton<Layout> {
 public:
  /// Once a step: everything in which something changed since the last time.
  void Run();
  /// The object and all below it, now: the next line may read positions.
  void RebuildNow(SceneObject& object);

 private:
  friend class Singleton<Layout>;
  Layout();
  ~Layout();

  /// An object of the branch that is being laid out, in tree order.
  struct Node;
  void Visit(SceneObject& object);
  void Gather(SceneObject& object, const Node* parent);
  void Settle(Axis axis);
  void Measure(Node& node, Axis axis);
  void Arrange(const Node& node, Axis axis);
  /// What the children of a node take, as its group sees them; good until the next call.
  std::span<LayoutCell> CellsOf(const Node& node, Axis axis);

  std::vector<Node> nodes_;
  std::vector<LayoutCell> cells_;
};

}  // namespace engine
