#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/film/FilmFile.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/Graphic.h"

namespace engine {

class Sprite;

/// Shows a film all over its object, in step with the game's clock. It ends when the object is hidden.
class Film : public Graphic {
 public:
  Film() = default;
  /// A copy shows nothing.
  Film(const Film& other) : Graphic(other) {}

  /// Plays `films/NAME.ogv` of the content; its last picture stays. What can't be played is told of once, and is not
  /// seen.
  void Play(const std::string& name, bool withSound);
  void Stop();
  bool Playing() const { return file_ != nullptr; }

  void OnFrame(float seconds) override;
  void OnDisabled() override { Stop(); }
  void Draw(Painter& painter, float alpha) override;

 private:
  void ShowNext();
  /// One picture ahead, so that no step has to wait for it.
  void ReadNext();

  std::string path_;
  std::shared_ptr<FilmFile> file_;  ///< none once all is read; a worker may have it for a while longer
  double time_ = 0;
  std::optional<FilmFile::Picture> next_;
  const Sprite* sprite_ = nullptr;
  Sounds::Id sound_ = 0;
};

}  // namespace engine
