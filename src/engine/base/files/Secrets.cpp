#include "engine/base/files/Secrets.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <vector>

namespace engine {
namespace {

constexpr size_t kShown = 4;

/// For the whole process, as threads may still log while a run ends.
struct Secrets {
  std::atomic<bool> any = false;
  std::mutex lock;
  std::vector<std::string> all;
};
Secrets secrets;

void MaskIn(std::string& text, const std::string& secret) {
  for (size_t at = text.find(secret); at != text.npos; at = text.find(secret, at + secret.size())) {
    std::fill_n(text.begin() + at, secret.size() - kShown, '*');
  }
}

}  // namespace

std::string Masked(std::string_view secret) {
  const size_t hidden = secret.size() - std::min(secret.size(), kShown);
  return std::string(hidden, '*').append(secret.substr(hidden));
}

void KeepSecret(std::string_view secret) {
  // What is shorter would be shown whole anyway, and may be part of any word.
  if (secret.size() <= 2 * kShown) return;
  const std::lock_guard guard(secrets.lock);
  if (std::find(secrets.all.begin(), secrets.all.end(), secret) != secrets.all.end()) return;
  secrets.all.emplace_back(secret);
  secrets.any = true;
}

std::string WithoutSecrets(std::string text) {
  if (!secrets.any) return text;
  const std::lock_guard guard(secrets.lock);
  for (const std::string& secret : secrets.all) MaskIn(text, secret);
  return text;
}

}  // namespace engine
