#pragma once

#include <functional>
#include <vector>

#include "engine/ui/controls/ScrollView.h"

namespace game {

/// Shows a long list of equal rows in the ScrollView of its object. It creates only as many rows as can be seen, and
/// reuses them while the list scrolls:
///
///     PARTS((PooledTrack, LevelList), (PassLevelItem, LevelItem), (engine::SceneObject, ScrollCenter))
///
///     LevelList->Build(LevelItem->Object(), *ScrollCenter, {.pitch = 106});
///     LevelList->Fill(30, [this](int row, engine::SceneObject& cell) { ... });
///     LevelList->CentreOn(12);
class PooledTrack : public engine::Component {
 public:
  struct Shape {
    float pitch;      ///< distance from one row to the next
    int cells = 9;    ///< how many rows are created
    float below = 0;  ///< room after the last row
  };
  using Show = std::function<void(int row, engine::SceneObject& cell)>;

  /// Emitted when another row has come to the middle.
  engine::Signal<int> CentreChanged;

  /// Creates the rows. Call this once. They are copies of `sample`, which marks the place of row 0. The row at the
  /// height of `middle` is the centre.
  void Build(const engine::SceneObject& sample, engine::SceneObject& middle, const Shape& shape);
  /// Sets the number of rows. `show` fills a row whenever it comes into view.
  void Fill(int rows, Show show);
  /// Shows all rows in view again.
  void Refresh();
  /// Scrolls to `row` at once, as far as the list allows.
  void CentreOn(int row);

  int Centre() const { return centre_; }
  /// Returns the distance from the top of the list to the middle of `row`, for lines that lead there. 2.5 lies between
  /// two rows.
  float DistanceTo(float row) const { return first_ + shape_.pitch * (row + 0.5f); }
  /// Returns the object that shows `row`, or nullptr if the row is out of view.
  engine::SceneObject* Find(int row) const;

 private:
  struct Cell {
    engine::Ref<engine::SceneObject> object;
    int row = -1;
  };

  engine::ScrollView& View() const;
  float TopOf(int row) const { return first_ + shape_.pitch * static_cast<float>(row); }
  /// Returns the distance from the upper edge of the viewport to the middle.
  float Middle() const;
  void OnScrollMoved(engine::Vec2);
  void DisplayCenterItems(bool refreshAll);

  Shape shape_{};
  engine::Ref<engine::SceneObject> middle_;
  std::vector<Cell> cells_;  ///< row r is shown by cell r mod their number, so it keeps its cell while the list scrolls
  Show show_;
  engine::Vec2 place_;  ///< position of row 0
  float first_ = 0;     ///< distance from the top of the list to row 0
  int rows_ = 0, centre_ = 0;
};

}  // namespace game
