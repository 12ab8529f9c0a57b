#include "engine/base/files/Secrets.h"

#include <algorithm>
#include <atomic>
#include <cctype>
#include <mutex>
#include <vector>

#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"

namespace engine {
namespace {

constexpr size_t kVisibleLetters = 4;

// Shared by the whole process instead of one run, because threads may still log while a run ends.
struct Secrets {
  std::atomic<bool> any = false;
  std::mutex lock;
  std::vector<std::string> all;
};
Secrets secrets;

void MaskIn(std::string& text, const std::string& secret) {
  for (size_t at = text.find(secret); at != text.npos; at = text.find(secret, at + secret.size())) {
    std::fill_n(text.begin() + at, secret.size() - kVisibleLetters, '*');
  }
}

bool InAddress(char c) {
  return std::isalnum(static_cast<unsigned char>(c)) || std::string_view("._%+-").find(c) != std::string_view::npos;
}

// Whether the "@" belongs to a file name such as "gem@2x.pix", which error messages must show in full.
bool IsPicture(const std::string& text, size_t at) {
  const size_t end = text.find_first_not_of("0123456789.", at + 1);
  return end != text.npos && text.compare(end, 5, "x.pix") == 0;
}

// Masks what precedes each "@".
void MaskMailAddresses(std::string& text) {
  for (size_t at = text.find('@'); at != text.npos; at = text.find('@', at + 1)) {
    if (IsPicture(text, at)) continue;
    for (size_t i = at; i > 0 && InAddress(text[i - 1]); --i) text[i - 1] = '*';
  }
}

}  // namespace

std::string Masked(std::string_view secret) {
  const size_t hidden = secret.size() - std::min(secret.size(), kVisibleLetters);
  return std::string(hidden, '*').append(secret.substr(hidden));
}

void RegisterSecret(std::string_view secret) {
  // A shorter text could be part of any word, and most of it would be shown anyway.
  if (secret.size() <= 2 * kVisibleLetters) return;
  const std::lock_guard guard(secrets.lock);
  const std::string text(secret);
  for (const std::string& form : {text, PercentEncoded(text)}) {
    if (!Contains(secrets.all, form)) secrets.all.push_back(form);
  }
  secrets.any = true;
}

std::string WithoutSecrets(std::string text) {
  MaskMailAddresses(text);
  if (!secrets.any) return text;
  const std::lock_guard guard(secrets.lock);
  for (const std::string& secret : secrets.all) MaskIn(text, secret);
  return text;
}

}  // namespace engine
