#include "builder/pictures/Emoji.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/base/text/Text.h"

namespace builder {

namespace {

using engine::Split;
using Kind = EmojiLayer::Kind;

/// "1f48ex3" is three of 1f48e.
struct Several {
  std::string code;
  int count = 1;
};
Several ReadCount(const std::string& text) {
  const size_t sign = text.rfind('x');
  if (sign == std::string::npos) return {text};
  return {text.substr(0, sign), std::atoi(text.c_str() + sign + 1)};
}

std::vector<EmojiLayer> Group(const Several& main) {
  const auto square = [&](double x, double y, double side) { return EmojiLayer{main.code, {x, y, side, side}}; };
  switch (main.count) {
    case 2:
      return {square(0, 0.03, 0.74), square(0.26, 0.23, 0.74)};
    case 3:
      return {square(-0.1, 0.27, 0.66), square(0.44, 0.27, 0.66), square(0.17, 0.11, 0.66)};
    default:
      return {square(0, 0, 1)};
  }
}

}  // namespace

std::vector<EmojiLayer> EmojiLayers(const std::string& picture) {
  const std::vector<std::string> words = Split(picture, '~');
  const std::vector<std::string> codes = Split(words[0], '+');
  const auto has = [&](const char* word) { return std::find(words.begin(), words.end(), word) != words.end(); };

  std::vector<EmojiLayer> layers;
  if (has("glow")) layers.push_back({"glow-soft", {-0.18, -0.18, 1.36, 1.36}, Kind::Glow});
  for (EmojiLayer& layer : Group(ReadCount(codes[0]))) layers.push_back(std::move(layer));
  for (size_t i = 1; i < codes.size(); ++i) {
    layers.push_back({ReadCount(codes[i]).code, {0.48, 0.48, 0.54, 0.54}, Kind::Badge});
  }
  if (has("ribbon")) layers.push_back({"1f380", {-0.04, -0.04, 0.42, 0.42}});
  return layers;
}

std::string EmojiFile(const std::string& code) {
  std::string file;
  for (const std::string& part : Split(code, '-')) {
    if (!file.empty()) file += '-';
    file += part == "1f3fc" ? "1f3fd" : part == "1f3fd" ? "1f3fc" : part;
  }
  return file + ".webp";
}

double Overhang(const std::vector<EmojiLayer>& layers) {
  constexpr double kHalo = 4;
  double most = 0;
  for (const auto& [code, where, kind] : layers) {
    const double over = std::max({-where.x, -where.y, where.x + where.w - 1, where.y + where.h - 1}) * kEmojiSide;
    most = std::max(most, over + (kind == Kind::Badge ? kHalo : 0));
  }
  return std::ceil(most - 1e-9);
}

}  // namespace builder
