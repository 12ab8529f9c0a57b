#include "game/home/entries/EntryIcon.h"

#include "engine/ui/layout/RequirePart.h"
#include "game/core/utils/TimeUtils.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"

namespace game {

void EntryIcon::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()), engine::On<&EntryIcon::Open>(this));
}

bool EntryIcon::CheckAndResetStatus() {
  const HomeEntry* entry = HomeEntries::Find(Object().Name());
  const bool shows = entry && (!entry->shows || entry->shows());
  Object().SetActive(shows);
  if (!shows) return false;
  const bool isReady = entry->isReady && entry->isReady();
  if (RedPoint) RedPoint->SetActive(isReady);
  if (NewTag) NewTag->SetActive(!isReady && entry->isNew && entry->isNew());
  if (Arrow) Arrow->SetActive(entry->isPointedAt && entry->isPointedAt());
  if (Icon && entry->icon) Icon->SetPicture(entry->icon());
  if (Label && entry->secondsLeft) {
    Label->SetText((entry->format ? entry->format : TimeUtils::FormatActivityTime)(entry->secondsLeft()));
  }
  return true;
}

// Checks first, because what the button leads to may have ended since the last update.
void EntryIcon::Open() {
  if (!CheckAndResetStatus()) return;
  const HomeEntry& entry = *HomeEntries::Find(Object().Name());
  if (entry.open) return entry.open();
  UIExtension::OpenUIForm(entry.form, {}, true);
}

}  // namespace game
