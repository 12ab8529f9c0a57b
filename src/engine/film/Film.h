#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/film/FilmFile.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/Graphic.h"

namespace engine {

class Sprite;

/// Plays a film that fills its object, in step with the game's clock. It ends when the object is hidden.
class Film : public Graphic {
 public:
  Film() = default;
  /// The copy shows nothing.
  Film(const Film& other) : Graphic(other) {}

  /// Returns where the content has the film of that name.
  static std::string PathOf(const std::string& name) { return "films/" + name + ".ogv"; }
  /// Plays a film from the content. Its last picture stays visible. A film that can't be played is logged and shows
  /// nothing.
  void Play(const std::string& name, bool withSound);
  void Stop();
  bool Playing() const { return file_ != nullptr; }

  void OnFrame(float seconds) override;
  void OnDisabled() override { Stop(); }
  void Draw(Painter& painter, float alpha) override;

 private:
  void ShowNext();
  /// Decodes one picture ahead, so that no step has to wait for it.
  void ReadNext();

  std::string path_;
  std::shared_ptr<FilmFile> file_;  ///< nullptr once everything is read; a worker may hold it a little longer
  double time_ = 0;
  std::optional<FilmFile::Picture> next_;
  const Sprite* sprite_ = nullptr;
  Sounds::Id sound_ = 0;
};

}  // namespace engine
