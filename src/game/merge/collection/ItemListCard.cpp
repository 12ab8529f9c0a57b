/*
 * Fills a card with captioned pictures, one for each config id, and switches the whole card off
 * when the list is empty.
 */
#include "game/merge/collection/ItemListCard.h"

#include "game/merge/board/rows/GameConfig.h"
#include "game/ui/UIExtension.h"

namespace game {

void CaptionedItem::Show(const std::string& configId, const std::string& word) {
  Icon->SetSprite(GetItemUISprite(configId));
  Word->SetText(word);
}

void ItemListCard::ShowItems(const std::vector<std::string>& configIds, const std::vector<std::string>& words) {
  Object().SetActive(!configIds.empty());
  const auto show = [&](int i, engine::SceneObject& cell) {
    const size_t index = i;
    // Items past the end of the captions get an empty text, so a cell never keeps a word from an
    // earlier call.
    cell.Get<CaptionedItem>()->Show(configIds[index], index < words.size() ? words[index] : "");
  };
  UIExtension::ResumeChildren(static_cast<int>(configIds.size()), Item->Object(), *Items, show);
}

}  // namespace game
