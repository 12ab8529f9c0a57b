#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <thread>
#include <vector>

namespace engine {

/// The samples of one sound. They are decoded once, on a thread of their own, so the beginning can play while the rest
/// is still being read.
class SoundClip {
 public:
  static constexpr int kRate = 44100;
  struct Frame {
    int16_t left, right;
  };

  /// Opens an OGG file. Throws std::runtime_error if it is missing or not a sound; damage further on is only logged.
  /// With `lengthOnly` nothing is decoded, because nobody can hear it.
  SoundClip(const std::filesystem::path& file, bool lengthOnly);
  explicit SoundClip(std::span<const Frame> frames);

  int64_t Length() const { return length_; }
  double Seconds() const { return static_cast<double>(length_) / kRate; }
  /// The frames decoded so far.
  std::span<const Frame> Ready() const { return {frames_.get(), static_cast<size_t>(ready_.load())}; }

 private:
  class Decoder;
  void Decode(Decoder& decoder, const std::stop_token& stop);

  int64_t length_ = 0;
  std::unique_ptr<Frame[]> frames_;  ///< not initialised: a song takes up to 26 MB
  std::atomic<int64_t> ready_ = 0;
  std::jthread thread_;
};

}  // namespace engine
