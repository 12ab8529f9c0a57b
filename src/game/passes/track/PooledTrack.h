#pragma once

#include <functional>
#include <vector>

#include "engine/ui/controls/ScrollView.h"

namespace game {

/// Its upper edge stays where it is when the height is set.
void GrowDownwards(engine::SceneObject& object);

/// Stands beside a ScrollView with a long list of equal rows. Only as many exist as can be seen; they move along:
///
///     PARTS((PooledTrack, LevelList), (PassLevelItem, LevelItem), (engine::SceneObject, ScrollCenter))
///
///     LevelList->Build(LevelItem->Object(), *ScrollCenter, {.pitch = 106});
///     LevelList->Fill(30, [this](int row, engine::SceneObject& cell) { ... });
///     LevelList->CentreOn(12);
class PooledTrack : public engine::Component {
 public:
  struct Shape {
    float pitch;      ///< from one row to the next
    int cells = 9;    ///< how many exist
    float below = 0;  ///< room after the last row
  };
  using Show = std::function<void(int row, engine::SceneObject& cell)>;

  /// Another row has come to the middle.
  engine::Signal<int> CentreChanged;

  /// Once. Rows are copies of the sample, which stands where row 0 will. The row at the height of `middle` is the
  /// centre.
  void Build(const engine::SceneObject& sample, engine::SceneObject& middle, const Shape& shape);
  /// Shows each row as it comes into view.
  void Fill(int rows, Show show);
  /// Shows again all that are there.
  void Refresh();
  /// Scrolls there at once, as far as the list allows.
  void CentreOn(int row);

  int Centre() const { return centre_; }
  /// From the upper end of the list to the middle of that row; 2.5 lies between two. For lines that lead there.
  float DownTo(float row) const { return first_ + shape_.pitch * (row + 0.5f); }
  /// None while it is out of view.
  engine::SceneObject* Find(int row) const;

 private:
  struct Cell {
    engine::Ref<engine::SceneObject> object;
    int row = -1;
  };

  engine::ScrollView& View() const;
  float TopOf(int row) const { return first_ + shape_.pitch * static_cast<float>(row); }
  /// From the upper edge of the window to the middle.
  float Middle() const;
  void OnMoved(engine::Vec2);
  void Lay(bool anew);

  Shape shape_{};
  engine::Ref<engine::SceneObject> middle_;
  std::vector<Cell> cells_;  ///< row r is shown by cell r mod their number, so that it keeps its own while it moves
  Show show_;
  engine::Vec2 place_;  ///< of row 0
  float first_ = 0;     ///< how far below the upper end it begins
  int rows_ = 0, centre_ = 0;
};

}  // namespace game
