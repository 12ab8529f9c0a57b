#pragma once

#include <optional>
#include <unordered_map>

#include "engine/base/links/Signal.h"
#include "engine/ui/PointerHandlers.h"
#include "game/match/play/LevelRun.h"
#include "game/match/play/screen/LevelPiece.h"
#include "game/match/widgets/LevelMessages.h"

namespace game {

/// The board of a level on the screen. It passes on what the player does, and shows what happens.
class LevelBoardUI : public engine::Component,
                     public engine::PressHandler,
                     public engine::ClickHandler,
                     public engine::DragHandler {
  PARTS((engine::SceneObject, Cells), (engine::SceneObject, Pieces), (engine::SceneObject, Covers),
        (engine::SceneObject, Effects), (LevelGround, CellTemplate), (LevelPiece, PieceTemplate),
        (LevelCover, CoverTemplate), (engine::SceneObject, Selected), (game::ScoreText, ScoreText))

 public:
  /// Shows that level, which can't be played yet. If it has not begun, its pieces stay hidden until SetOpen().
  void Begin(LevelRun& run);
  void SetOpen(bool isOpen);
  bool IsOpen() const { return isOpen_; }
  /// Shows a hint for a possible move sooner than usual.
  void HintSoon() { idle_ = kHintDelay - 1; }

  /// Lets the next tap use that booster, or be a normal tap again if there is none.
  void SelectBooster(std::optional<CandyBoosterType> booster);
  std::optional<CandyBoosterType> SelectedBooster() const { return booster_; }
  engine::Vec2 WorldOf(Square at) const { return Cells->Child(IndexOf(at)).Place().World(); }
  /// Sent after every change of moves, goals or score.
  engine::Signal<> Changed;
  /// Sent when the player chooses a booster, uses it or puts it back.
  engine::Signal<> BoosterChanged;

  void OnFrame(float seconds) override;
  void OnPointerDown(const engine::Pointer& pointer) override;
  void OnPointerUp(const engine::Pointer& pointer) override;
  void OnPointerClick(const engine::Pointer& pointer) override;
  void OnDrag(const engine::Pointer& pointer) override;

 private:
  static constexpr float kHintDelay = 5;  ///< seconds until a hint is shown

  const LevelRecord& Level() const { return run_->Record(); }
  int IndexOf(Square at) const { return at.x + at.y * Level().width; }
  engine::Vec2 PlaceOf(Square at, engine::Vec2 offset = {}) const;
  std::optional<Square> SquareAt(engine::Vec2 pixel) const;
  LevelPiece* PieceOn(Square at) const;

  void LayOut();
  template <class T>
  T& AddTo(engine::SceneObject& layer, const T& original, Square at) const;
  /// Moves each piece to its place on the board.
  void Follow();

  void Click(Square at);
  void Swap(Square from, Square to);
  void Select(std::optional<Square> square);
  void OnTouched();
  void ShowHint();

  // What can be seen and heard: LevelEffects.cpp

  void Hide(bool hides);
  /// Shows the pieces one after the other, from the upper left.
  void Reveal();
  void OnHappened(const LevelEvent& event);
  engine::Routine ShowLater(LevelEvent event);
  void Show(const LevelEvent& event);
  void ShowScore(Square at, int points) const;
  void ShowTrick(const LevelEvent& event) const;
  void ShowFound(const LevelEvent& event) const;
  void FlyNeedles(Square from, bool isRow) const;
  void PlayEffect(Square at, const char* look, const char* picture = "") const;
  void Shake() const;

  LevelRun* run_ = nullptr;
  std::unordered_map<int, engine::Ref<LevelPiece>> pieces_;  ///< by the numbers of the pieces
  std::optional<Square> pressed_, selected_;
  std::optional<CandyBoosterType> booster_;
  bool isOpen_ = false, isMoving_ = false, isHidden_ = false;
  float idle_ = 0;
  double lastLanding_ = 0;
  std::vector<engine::Ref<LevelPiece>> hinted_;
};

}  // namespace game
