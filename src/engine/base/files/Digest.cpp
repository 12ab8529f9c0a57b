#include "engine/base/files/Digest.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstdint>
#include <span>

namespace engine {
namespace {

// Both digests read blocks of 64 bytes as 16 words, but differ in byte order.
using Words = std::array<uint32_t, 16>;

template <std::endian order>
uint32_t ReadWord(const char* bytes) {
  uint32_t word = 0;
  for (int i = 0; i < 4; ++i) {
    const int index = order == std::endian::little ? i : 3 - i;
    word |= uint32_t{static_cast<unsigned char>(bytes[i])} << (8 * index);
  }
  return word;
}

template <std::endian order>
std::string ToHex(std::span<const uint32_t> words) {
  std::string hex;
  for (const uint32_t word : words) {
    for (int i = 0; i < 4; ++i) {
      const uint32_t byte = word >> (8 * (order == std::endian::little ? i : 3 - i)) & 0xFF;
      hex += {"0123456789abcdef"[byte >> 4], "0123456789abcdef"[byte & 15]};
    }
  }
  return hex;
}

template <std::endian order, class State>
std::string Digest(std::string_view bytes, State state, void (*mix)(State&, const Words&)) {
  const auto take = [&](std::string_view block) {
    Words words;
    for (size_t i = 0; i < words.size(); ++i) words[i] = ReadWord<order>(block.data() + 4 * i);
    mix(state, words);
  };
  const uint64_t bits = uint64_t{bytes.size()} * 8;
  for (; bytes.size() >= 64; bytes.remove_prefix(64)) take(bytes);

  std::string end = std::string(bytes) + '\x80';
  end.resize(end.size() <= 56 ? 56 : 120, '\0');
  for (int i = 0; i < 8; ++i) end += static_cast<char>(bits >> (8 * (order == std::endian::little ? i : 7 - i)));
  for (std::string_view left = end; !left.empty(); left.remove_prefix(64)) take(left);
  return ToHex<order>(state);
}

using Md5State = std::array<uint32_t, 4>;

const std::array<uint32_t, 64>& SineTable() {
  static const auto table = [] {
    std::array<uint32_t, 64> sines;
    for (int i = 0; i < 64; ++i) sines[i] = static_cast<uint32_t>(std::floor(std::abs(std::sin(i + 1.0)) * 0x1p32));
    return sines;
  }();
  return table;
}

void MixMd5(Md5State& state, const Words& words) {
  constexpr int kTurns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
  auto [a, b, c, d] = state;
  for (int i = 0; i < 64; ++i) {
    const int round = i / 16;
    const uint32_t mixed = round == 0   ? (b & c) | (~b & d)
                           : round == 1 ? (d & b) | (~d & c)
                           : round == 2 ? b ^ c ^ d
                                        : c ^ (b | ~d);
    constexpr int kSteps[] = {1, 5, 3, 7}, kStarts[] = {0, 1, 5, 0};
    const uint32_t word = words[(kStarts[round] + kSteps[round] * i) % 16];
    const uint32_t turned = std::rotl(a + mixed + word + SineTable()[i], kTurns[round][i % 4]);
    a = d, d = c, c = b, b += turned;
  }
  state[0] += a, state[1] += b, state[2] += c, state[3] += d;
}

using Sha1State = std::array<uint32_t, 5>;

void MixSha1(Sha1State& state, const Words& block) {
  std::array<uint32_t, 80> words;
  std::copy(block.begin(), block.end(), words.begin());
  for (int i = 16; i < 80; ++i) words[i] = std::rotl(words[i - 3] ^ words[i - 8] ^ words[i - 14] ^ words[i - 16], 1);

  auto [a, b, c, d, e] = state;
  for (int i = 0; i < 80; ++i) {
    constexpr uint32_t kConstants[] = {0x5A827999, 0x6ED9EBA1, 0x8F1BBCDC, 0xCA62C1D6};
    const int round = i / 20;
    const uint32_t mixed = round == 0 ? (b & c) | (~b & d) : round == 2 ? (b & c) | (b & d) | (c & d) : b ^ c ^ d;
    const uint32_t next = std::rotl(a, 5) + mixed + e + kConstants[round] + words[i];
    e = d, d = c, c = std::rotl(b, 30), b = a, a = next;
  }
  state[0] += a, state[1] += b, state[2] += c, state[3] += d, state[4] += e;
}

}  // namespace

std::string Md5(std::string_view bytes) {
  return Digest<std::endian::little, Md5State>(bytes, {0x67452301, 0xEFCDAB89, 0x98BADCFE, 0x10325476}, MixMd5);
}

std::string Sha1(std::string_view bytes) {
  return Digest<std::endian::big, Sha1State>(bytes, {0x67452301, 0xEFCDAB89, 0x98BADCFE, 0x10325476, 0xC3D2E1F0},
                                             MixSha1);
}

}  // namespace engine
