/*
 * Shows a page's icon and red dot on its tab, and slides the front up or down as the tab opens or
 * closes.
 */
#include "game/merge/collection/book/BookTab.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"

namespace game {

void BookTab::Show(const DRMergeCollection& page) {
  Icon->SetSprite(GetItemUISprite(page.PageId));
  CollectionManager::Instance().RedPoints()->ShowBy(*RedPoint, CollectionManager::RedPointOf(page));
}

void BookTab::SetOpen(bool open) {
  constexpr float kLower = -7, kSeconds = 0.15f;
  On->SetActive(open);
  Off->SetActive(!open);
  // Stops a slide still under way, so that quick changes don't leave two tweens pulling the front
  // to different heights.
  engine::Tweens::Kill(*Front);
  engine::Tween(*Front).AnchoredY(open ? 0 : kLower, kSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
