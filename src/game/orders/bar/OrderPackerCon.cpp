#include "game/orders/bar/OrderPackerCon.h"

#include <algorithm>

#include "engine/anim/Sequence.h"
#include "engine/base/text/Numbers.h"
#include "game/data/FindRow.h"
#include "game/data/rows/PassRows.h"
#include "game/passes/daily/BoutiqueDayDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void OrderPackerCon::Refresh() {
  const bool isShown = BoutiqueDay().HasStarted();
  Object().SetActive(isShown);
  if (!isShown) return;
  Show(BoutiqueDay().GetBoutiqueDayProgress());
  RedDot->SetActive(BoutiqueDay().NextToClaim() > 0);
  CountDownText->Follow([] { return BoutiqueDay().GetCountDown(); }, BoutiqueDayEndDialog::EndRun);
}

void OrderPackerCon::Show(const BoutiqueDayProxy::Progress& progress) {
  constexpr float kEachLevel = 0.3f;
  const BoutiqueDayProxy::Progress before = shown_.value_or(progress);
  shown_ = progress;
  filling_.Kill();
  if (before.level == progress.level && before.tickets == progress.tickets) {
    return ShowTickets(progress.level, static_cast<float>(progress.tickets), progress.needed);
  }
  engine::Sequence levels(Object());
  for (int level = before.level; level <= progress.level; ++level) {
    const auto* row = level < progress.level ? FindRow<DRBoutiqueDayConfig>(level) : nullptr;
    const int needed = row ? row->NeedGoldedTicket : progress.needed;
    const int from = level == before.level ? before.tickets : 0, to = row ? needed : progress.tickets;
    levels.Append(
        engine::Tween(*Progress).Value(static_cast<float>(from), static_cast<float>(to), kEachLevel,
                                       [this, level, needed](float tickets) { ShowTickets(level, tickets, needed); }));
  }
  filling_ = levels;
}

void OrderPackerCon::ShowTickets(int level, float tickets, int needed) {
  LevelText->SetText(engine::ToText(level));
  ProgressText->SetText(engine::ToText(static_cast<int>(tickets)) + "/" + engine::ToText(needed));
  Progress->SetFill(tickets / static_cast<float>(std::max(needed, 1)));
}

void OrderPackerCon::OnClick() {
  UIExtension::OpenUIForm(UIFormType::BoutiqueDayDialog, {}, true);
}

}  // namespace game
