#include "game/story/catalog/ChapterShelf.h"

#include <algorithm>
#include <cmath>

#include "engine/anim/Tweens.h"
#include "game/ui/UIExtension.h"

namespace game {

void ChapterShelf::OnCreated() {
  chapterParentRT->Place().MovePivot({0.5f, 1});  // the list grows downwards
  View().SetInertia(false);
  View().SetKind(engine::ScrollView::Movement::Free);  // OnChapterListDragEnd() brings the list back
  Object().GetOrAdd<ScrollContent>().SetEndDragAction(
      [this](ScrollContent::Direction vertical, auto) { OnChapterListDragEnd(vertical); });
}

void ChapterShelf::Fill(int count, const std::function<void(int, engine::SceneObject&)>& show) {
  if (chapterParentRT->ChildCount() == 0) return;
  count_ = count;
  const engine::SceneObject& first = chapterParentRT->Child(0);
  const float top = first.Place().Anchored().y;
  UIExtension::ResumeChildren(count, first, *chapterParentRT, [&](int row, engine::SceneObject& cell) {
    cell.Place().SetAnchored({cell.Place().Anchored().x, top - Pitch * static_cast<float>(row)});
    show(row, cell);
  });
  chapterParentRT->Place().SetHeight(View().Viewport().Place().Height() + HeightOf(LastStop()));
}

void ChapterShelf::JumpTo(int row) {
  engine::Tweens::Kill(*chapterParentRT);
  View().SetPosition({View().Position().x, HeightOf(row)});
}

void ChapterShelf::MoveTo(int row, float seconds, engine::Ease ease) {
  engine::Tweens::Kill(*chapterParentRT);
  engine::Tween(*chapterParentRT).AnchoredY(HeightOf(row), seconds).Ease(ease);
}

void ChapterShelf::OnBeginDrag(const engine::Pointer&) {
  engine::Tweens::Kill(*chapterParentRT);
}

void ChapterShelf::OnChapterListDragEnd(ScrollContent::Direction direction) {
  if (count_ == 0) return;
  using enum ScrollContent::Direction;
  const float now = View().Position().y / Pitch, nearest = std::ceil(now - 0.5f);
  const float stop = direction == Down ? std::ceil(now) : direction == Up ? std::floor(now) : nearest;
  const int row = std::clamp(static_cast<int>(stop), 0, LastStop());
  MoveTo(row);
  if (settled_) settled_(row);
}

}  // namespace game
