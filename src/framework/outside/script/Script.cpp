#include "framework/outside/script/Script.h"

#include <utility>

#include "framework/outside/script/Answers.h"

namespace framework {

Outcome Script::Next(const std::string& question) {
  std::deque<Outcome>& planned = planned_[question];
  if (planned.empty()) return always_[question];
  Outcome next = std::move(planned.front());
  planned.pop_front();
  return next;
}

void Script::Ask(const std::string& question, std::function<void(const Outcome&)> answer) {
  const Outcome outcome = Next(question);
  if (outcome.kind == Outcome::Kind::NoAnswer) return;
  Answers::Instance().Later([=, answer = std::move(answer)] { answer(outcome); }, outcome.seconds);
}

}  // namespace framework
