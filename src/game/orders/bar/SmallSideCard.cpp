#include "game/orders/bar/SmallSideCard.h"

#include <algorithm>
#include <utility>

namespace game {

void SmallSideCard::ShowProgress(std::string_view number, float part) {
  Number->SetText(number);
  Bar->SetActive(true);
  Progress->SetFill(std::min(part, 1.0f));
}

void SmallSideCard::ShowTimeLeft(std::function<int64_t()> secondsLeft) {
  TimeLeft->SetActive(true);
  CountDownText->Follow(std::move(secondsLeft));
}

}  // namespace game
