#include "game/match/play/screen/LevelBoardUI.h"

#include <cmath>
#include <utility>

#include "engine/base/text/Format.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "game/data/SoundExtension.h"
#include "game/match/LevelSounds.h"
#include "game/match/play/rules/SwapIdeas.h"

namespace game {

// ---- the board

void LevelBoardUI::Begin(LevelRun& run) {
  StopAll();  // effects of the last level may still be running
  run_ = &run;
  run.Board().Happened.Add(engine::On<&LevelBoardUI::OnHappened>(this));
  LayOut();
  Hide(!run.HasBegun());
}

// Smaller boards have larger squares.
void LevelBoardUI::LayOut() {
  const engine::Vec2 square = CellTemplate->Object().Place().Size();
  const engine::Vec2 size{square.x * static_cast<float>(Level().width), square.y * static_cast<float>(Level().height)};
  const engine::Vec2 room = Object().Place().Size();
  for (engine::SceneObject* layer : {Cells.Get(), Pieces.Get(), Covers.Get(), Effects.Get()}) {
    layer->DestroyAllChildren();
    layer->Place().SetSize(size);
    layer->Place().SetScale(std::min(room.x / size.x, room.y / size.y));
  }
  pieces_.clear();
  for (Square at; at.y < Level().height; ++at.y) {
    for (at.x = 0; at.x < Level().width; ++at.x) {
      const LevelCell& cell = Level().At(at);
      LevelGround& ground = AddTo(*Cells, *CellTemplate, at);
      ground.Object().SetActive(cell.isThere);
      ground.Ground->SetPicture((at.x + at.y) % 2 == 0 ? "cell-a" : "cell-b");
      ground.Felt->SetActive(cell.felt);
      LevelCover& cover = AddTo(*Covers, *CoverTemplate, at);
      cover.Sewn->SetActive(cell.sewn);
      cover.Parcel->SetActive(cell.parcel);
    }
  }
  Follow();
}

template <class T>
T& LevelBoardUI::AddTo(engine::SceneObject& layer, const T& original, Square at) const {
  engine::SceneObject& object = original.Object().CopyTo(layer);
  object.SetName(engine::Format("Square{0}_{1}", at.x, at.y));
  object.Place().SetAnchored(PlaceOf(at));
  object.SetActive(true);
  return *object.Get<T>();
}

engine::Vec2 LevelBoardUI::PlaceOf(Square at, engine::Vec2 offset) const {
  const engine::Vec2 square = CellTemplate->Object().Place().Size();
  return {(static_cast<float>(at.x) + offset.x - static_cast<float>(Level().width - 1) / 2) * square.x,
          (static_cast<float>(Level().height - 1) / 2 - static_cast<float>(at.y) - offset.y) * square.y};
}

std::optional<Square> LevelBoardUI::SquareAt(engine::Vec2 pixel) const {
  const engine::Vec2 square = CellTemplate->Object().Place().Size();
  const engine::Vec2 point = engine::screen::ToLocal(*Cells, pixel);
  const Square at{static_cast<int>(std::floor(point.x / square.x + static_cast<float>(Level().width) / 2)),
                  static_cast<int>(std::floor(static_cast<float>(Level().height) / 2 - point.y / square.y))};
  return Level().Find(at) ? std::optional(at) : std::nullopt;
}

LevelPiece* LevelBoardUI::PieceOn(Square at) const {
  const LevelCell* cell = Level().Find(at);
  const auto found = cell ? pieces_.find(cell->piece) : pieces_.end();
  return found == pieces_.end() ? nullptr : found->second.Get();
}

void LevelBoardUI::OnFrame(float seconds) {
  constexpr float kMaxSeconds = 0.04f;
  if (!run_) return;
  const bool rested = !std::exchange(isMoving_, !run_->Board().IsAtRest());
  run_->Step(std::min(seconds, kMaxSeconds));
  if (rested && !isMoving_) {
    if (isOpen_ && hinted_.empty() && (idle_ += seconds) > kHintDelay) ShowHint();
    return;
  }
  idle_ = 0;
  Follow();
  Changed();
}

void LevelBoardUI::Follow() {
  auto gone = std::exchange(pieces_, {});
  for (Square at; at.y < Level().height; ++at.y) {
    for (at.x = 0; at.x < Level().width; ++at.x) {
      const LevelCell& cell = Level().At(at);
      if (!cell.HasPiece()) continue;
      const auto known = gone.extract(cell.piece);
      LevelPiece& piece = known ? *known.mapped() : AddTo(*Pieces, *PieceTemplate, at);
      if (cell.glide <= 0 && !cell.isBursting) piece.Show(cell.tile, cell.trick);
      piece.Object().Place().SetAnchored(PlaceOf(at, cell.offset));
      pieces_[cell.piece] = &piece;
    }
  }
  for (const auto& [number, piece] : gone) {
    if (piece) piece->Object().Destroy();
  }
}

// ---- fingers

void LevelBoardUI::SetOpen(bool isOpen) {
  isOpen_ = isOpen;
  pressed_.reset();
  if (isOpen && isHidden_) Reveal();
  if (!isOpen) SelectBooster(std::nullopt);
  OnTouched();
  Follow();
  Changed();
}

void LevelBoardUI::OnTouched() {
  idle_ = 0;
  for (const auto& piece : std::exchange(hinted_, {})) {
    if (piece) piece->LieStill();
  }
}

void LevelBoardUI::OnPointerDown(const engine::Pointer& pointer) {
  pressed_ = isOpen_ ? SquareAt(pointer.PressedAt()) : std::nullopt;
  if (!pressed_) return;
  OnTouched();
  LevelPiece* piece = PieceOn(*pressed_);
  if (piece && Level().At(*pressed_).CanMove()) piece->Touch();
}

void LevelBoardUI::OnPointerUp(const engine::Pointer&) {
  LevelPiece* piece = pressed_ ? PieceOn(*pressed_) : nullptr;
  if (piece && Level().At(*pressed_).CanMove()) piece->Land();
}

// Swaps two pieces as soon as the direction of the drag is clear.
void LevelBoardUI::OnDrag(const engine::Pointer& pointer) {
  constexpr float kMinDistance = 38;
  const engine::Vec2 direction = pointer.At() - pointer.PressedAt();
  if (!pressed_ || booster_ || std::max(std::abs(direction.x), std::abs(direction.y)) < kMinDistance) return;
  const Square from = *std::exchange(pressed_, std::nullopt);
  const bool isAcross = std::abs(direction.x) > std::abs(direction.y);
  Swap(from, from + (isAcross ? Square{direction.x > 0 ? 1 : -1, 0} : Square{0, direction.y > 0 ? -1 : 1}));
}

void LevelBoardUI::OnPointerClick(const engine::Pointer&) {
  if (pressed_) Click(*std::exchange(pressed_, std::nullopt));
}

void LevelBoardUI::Click(Square at) {
  if (booster_) {
    if (!run_->Use(*booster_, at)) SoundExtension::PlaySound(LevelSounds::Refuse);
    return SelectBooster(std::nullopt);
  }
  const Square direction = selected_ ? at - *selected_ : Square();
  if (std::abs(direction.x) + std::abs(direction.y) == 1) return Swap(*selected_, at);
  if (run_->Tap(at)) return Select(std::nullopt);
  const bool isNew = selected_ != at && Level().At(at).CanMove();
  SoundExtension::PlaySound(LevelSounds::Pick);
  Select(isNew ? std::optional(at) : std::nullopt);
}

void LevelBoardUI::Swap(Square from, Square to) {
  Select(std::nullopt);
  const LevelCell *one = Level().Find(from), *other = Level().Find(to);
  LevelPiece *piece = PieceOn(from), *beside = PieceOn(to);
  if (run_->Swap(from, to)) {
    for (LevelPiece* moved : {piece, beside}) moved->LieStill();
    SoundExtension::PlaySound(LevelSounds::Swap);
    return;
  }
  SoundExtension::PlaySound(LevelSounds::Refuse);
  if (!one || !one->CanMove()) return;
  const engine::Vec2 direction = PlaceOf(to) - PlaceOf(from);
  piece->Refuse(direction);
  if (other && other->CanMove()) beside->Refuse(-direction);
}

void LevelBoardUI::Select(std::optional<Square> square) {
  selected_ = square;
  Selected->SetActive(square.has_value());
  if (square) Selected->Place().SetWorld(WorldOf(*square));
}

void LevelBoardUI::SelectBooster(std::optional<CandyBoosterType> booster) {
  booster_ = booster;
  Select(std::nullopt);
  BoosterChanged();
}

void LevelBoardUI::ShowHint() {
  const std::vector<SwapIdea> ideas = FindSwaps(Level());
  const auto best = std::max_element(ideas.begin(), ideas.end(),
                                     [](const SwapIdea& a, const SwapIdea& b) { return a.worth < b.worth; });
  if (best == ideas.end()) return;
  const engine::Vec2 direction = PlaceOf(best->to) - PlaceOf(best->from);
  PieceOn(best->from)->LeanTowards(direction);
  PieceOn(best->to)->LeanTowards(-direction);
  hinted_ = {PieceOn(best->from), PieceOn(best->to)};
}

}  // namespace game
