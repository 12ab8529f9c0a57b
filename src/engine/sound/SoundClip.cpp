#include "engine/sound/SoundClip.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>
#include <stdexcept>

#include "engine/base/run/Log.h"

namespace engine {

// An open OGG file, read as stereo at the common rate.
class SoundClip::Decoder {
 public:
  explicit Decoder(const std::filesystem::path& path) : name_(path.string()) {
    if (!std::filesystem::exists(path)) throw std::runtime_error("there is no such file");
    if (ov_fopen(name_.c_str(), &file_) != 0) throw std::runtime_error("it is not an OGG sound");
    const vorbis_info* info = ov_info(&file_, -1);
    channels_ = info->channels;
    if (info->rate == kRate && (channels_ == 1 || channels_ == 2)) return;
    ov_clear(&file_);
    throw std::runtime_error("it must be mono or stereo at " + std::to_string(kRate) + " samples per second");
  }
  Decoder(const Decoder&) = delete;
  Decoder& operator=(const Decoder&) = delete;
  ~Decoder() { ov_clear(&file_); }

  const std::string& Name() const { return name_; }
  int64_t Length() { return std::max<int64_t>(0, ov_pcm_total(&file_, -1)); }

  // Reads the next frames and returns how many. Returns 0 at the end and if the file is damaged.
  size_t Read(std::span<Frame> frames) {
    int16_t samples[4096];
    const size_t bytes = std::min(sizeof samples, frames.size() * channels_ * sizeof(int16_t));
    const bool bigEndian = std::endian::native == std::endian::big;
    int section = 0;
    const long read = ov_read(&file_, reinterpret_cast<char*>(samples), static_cast<int>(bytes), bigEndian,
                              sizeof(int16_t), 1, &section);
    if (read <= 0) return 0;
    const size_t count = static_cast<size_t>(read) / sizeof(int16_t) / channels_;
    for (size_t i = 0; i < count; ++i) {
      frames[i] = {samples[i * channels_], samples[i * channels_ + channels_ - 1]};
    }
    return count;
  }

 private:
  std::string name_;
  OggVorbis_File file_{};
  size_t channels_ = 0;
};

SoundClip::SoundClip(const std::filesystem::path& file, bool lengthOnly) {
  auto decoder = std::make_shared<Decoder>(file);
  length_ = decoder->Length();
  if (lengthOnly) return;
  frames_ = std::make_unique_for_overwrite<Frame[]>(static_cast<size_t>(length_));
  thread_ = std::jthread([this, decoder](const std::stop_token& stop) { Decode(*decoder, stop); });
}

SoundClip::SoundClip(std::span<const Frame> frames)
    : length_(std::ssize(frames)), frames_(std::make_unique_for_overwrite<Frame[]>(frames.size())), ready_(length_) {
  std::ranges::copy(frames, frames_.get());
}

void SoundClip::Decode(Decoder& decoder, const std::stop_token& stop) {
  while (ready_ < length_ && !stop.stop_requested()) {
    const std::span<Frame> rest(frames_.get() + ready_, frames_.get() + length_);
    const size_t count = decoder.Read(rest);
    if (count == 0) {
      Log::Warning("The sound " + decoder.Name() + " is damaged after " + std::to_string(ready_ / kRate) +
                   " seconds; the rest is silence.");
      std::ranges::fill(rest, Frame{});
      ready_ = length_;
      return;
    }
    ready_ += static_cast<int64_t>(count);
  }
}

}  // namespace engine
