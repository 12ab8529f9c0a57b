#include "framework/outside/Purchases.h"

#include <utility>

#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {

void Purchases::Buy(const std::string& product, Done done) {
  Recorder::Instance().Record("Purchases", "buy", {{"product", product}});
  Ask(product, std::move(done));
}

void ScriptedPurchases::Ask(const std::string&, Done done) {
  Script::Instance().Ask("Purchases.buy", [done = std::move(done)](const Outcome& outcome) {
    done(outcome.Succeeds() ? std::nullopt : std::optional(outcome.code));
  });
}

}  // namespace framework
