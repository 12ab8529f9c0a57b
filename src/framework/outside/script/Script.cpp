#include "framework/outside/script/Script.h"

#include <utility>

#include "framework/outside/script/Answers.h"

namespace framework {

std::optional<Outcome> Script::Next(const std::string& question) {
  if (std::deque<Outcome>& planned = planned_[question]; !planned.empty()) {
    const Outcome next = std::move(planned.front());
    planned.pop_front();
    return next;
  }
  const auto always = always_.find(question);
  return always == always_.end() ? std::nullopt : std::optional(always->second);
}

void Script::Ask(const std::string& question, std::function<void(const Outcome&)> answer, const std::string& about) {
  std::optional<Outcome> planned = about.empty() ? std::nullopt : Next(question + ' ' + about);
  if (!planned) planned = Next(question);
  const Outcome outcome = planned.value_or(Outcome());
  if (outcome.kind == Outcome::Kind::NoAnswer) return;
  Answers::Instance().Later([=, answer = std::move(answer)] { answer(outcome); }, outcome.seconds);
}

}  // namespace framework
