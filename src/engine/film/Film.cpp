#include "engine/film/Film.h"

#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Worker.h"
#include "engine/base/text/Format.h"
#include "engine/draw/Painter.h"

namespace engine {

void Film::Play(const std::string& name, bool withSound) {
  Stop();
  if (!ActiveAndEnabled()) return;
  path_ = PathOf(name);
  try {
    file_ = std::make_shared<FilmFile>(Files::Instance().Content().Full(path_));
    next_ = file_->Next(0);  // decoded at once, or what lies behind the film would flash up
  } catch (const std::exception& mistake) {
    Log::Error("The film " + path_ + " can't be played: " + mistake.what());
  }
  if (!next_) file_ = nullptr;
  if (!file_) return;
  time_ = 0;
  if (withSound && file_->HasSound()) sound_ = Sounds::Instance().PlayFile(path_);
  ShowNext();
}

void Film::Stop() {
  if (sprite_) Pictures::Instance().Put(path_, {}, sprite_->Size());
  sprite_ = nullptr;
  next_.reset();
  file_ = nullptr;
  Sounds::Instance().Stop(std::exchange(sound_, 0));
}

void Film::ReadNext() {
  const double nextStep = time_ + Clock::Instance().Delta();
  auto read = [file = file_, path = path_, nextStep]() -> std::optional<FilmFile::Picture> {
    try {
      return file->Next(nextStep);
    } catch (const std::exception& mistake) {
      Log::Error(Format("The film {0} stops after {1} seconds: {2}", path, file->Until(), mistake.what()));
      return std::nullopt;
    }
  };
  auto take = [film = Ref<Film>(*this), file = file_](std::optional<std::optional<FilmFile::Picture>> picture) {
    if (!film || film->file_ != file) return;
    film->next_ = picture ? std::move(*picture) : std::nullopt;
    if (!film->next_) film->file_ = nullptr;
  };
  Worker::Instance().Run(std::move(read), std::move(take));
}

void Film::OnFrame(float seconds) {
  if (!file_) return;
  time_ += seconds;
  Sounds::Instance().SyncTo(sound_, time_);
  if (next_ && next_->from <= time_) ShowNext();
}

void Film::ShowNext() {
  const Vec2 size{static_cast<float>(next_->image.w), static_cast<float>(next_->image.h)};
  sprite_ = Pictures::Instance().Put(path_, std::move(next_->image), size);
  next_.reset();
  ReadNext();
}

void Film::Draw(Painter& painter, float alpha) {
  if (!sprite_) return;
  const Place& place = Object().Place();
  painter.Draw(*sprite_, place.ToWorld(), place.Box(), {.colour = Colour().Faded(alpha)});
}

}  // namespace engine
