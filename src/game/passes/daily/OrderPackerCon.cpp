#include "game/passes/daily/OrderPackerCon.h"

#include <algorithm>

#include "engine/anim/Sequence.h"
#include "engine/base/text/Format.h"
#include "game/data/FindRow.h"
#include "game/data/rows/PassRows.h"
#include "game/passes/daily/BoutiqueDayDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

void OrderPackerCon::Fresh() {
  const bool isShown = BoutiqueDay().HasStarted();
  const bool hasJustEnded = awaiting_.Running() && BoutiqueDay().GetCountDown() <= 0;
  Object().SetActive(isShown);
  if (hasJustEnded) BoutiqueDayEndDialog::EndRun();  // hiding the card has just stopped AwaitEnd()
  if (!isShown) return;
  Show(BoutiqueDay().GetBoutiqueDayProgress());
  RedDot->SetActive(BoutiqueDay().NextToClaim() > 0);
  ShowTimeLeft([] { return BoutiqueDay().GetCountDown(); });
  if (!awaiting_.Running()) awaiting_ = Start(AwaitEnd());
}

engine::Routine OrderPackerCon::AwaitEnd() {
  while (BoutiqueDay().GetCountDown() > 0) co_await engine::Seconds(1);
  BoutiqueDayEndDialog::EndRun();
}

void OrderPackerCon::Show(const BoutiqueDayProxy::Progress& progress) {
  constexpr float kEachLevel = 0.3f;
  const bool goesOn = shown_ && shown_->level <= progress.level;  // otherwise a new track has begun
  const BoutiqueDayProxy::Progress before = goesOn ? *shown_ : progress;
  shown_ = progress;
  filling_.Kill();
  ShowLevel(before.level);
  if (before.level == progress.level && before.tickets == progress.tickets) {
    return ShowTickets(static_cast<float>(progress.tickets), progress.needed);
  }
  engine::Sequence levels(Object());
  for (int level = before.level; level <= progress.level; ++level) {
    const auto* row = level < progress.level ? FindRow<DRBoutiqueDayConfig>(level) : nullptr;
    const int needed = row ? row->NeedGoldedTicket : progress.needed;
    const int from = level == before.level ? before.tickets : 0, to = row ? needed : progress.tickets;
    levels.Append(engine::Tween(*Progress)
                      .Value(static_cast<float>(from), static_cast<float>(to), kEachLevel,
                             [this, needed](float tickets) { ShowTickets(tickets, needed); })
                      .Ease(engine::Ease::Linear));
    if (row) levels.Call([this, next = level + 1] { ShowLevel(next); });
  }
  filling_ = levels;
}

void OrderPackerCon::ShowTickets(float tickets, int needed) {
  ShowProgress(engine::Format("{0}/{1}", static_cast<int>(tickets), needed),
               tickets / static_cast<float>(std::max(needed, 1)));
}

void OrderPackerCon::OnClick() {
  UIExtension::OpenUIForm<BoutiqueDayDialog>({}, true);
}

}  // namespace game
