#include "game/Start.h"

#include "engine/app/App.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/TextStyles.h"
#include "engine/draw/text/Fonts.h"
#include "game/gallery/Gallery.h"

namespace game {

void Start(engine::App& app) {
  const std::filesystem::path& content = app.Options().content;
  engine::Pictures::Instance().Load(content);
  engine::Fonts::Instance().Load(content);
  engine::TextStyles::Instance().Load(content);
  Gallery::Open();
}

}  // namespace game
