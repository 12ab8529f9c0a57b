#pragma once

namespace engine {
class Sprite;
}

/// The pictures of items. GameConfig.h has forms that look up the row.
namespace game {

struct DRMergeItem;

// Return nullptr for no row and for a row without a picture

const engine::Sprite* GetItemBoardSprite(const DRMergeItem* row);
/// Returns the picture for dialogs and lists of rewards.
const engine::Sprite* GetItemUISprite(const DRMergeItem* row);

}  // namespace game
