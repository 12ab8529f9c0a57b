/*
 * Fills the shared pictures, fonts and text styles from the content folder, then makes the layouts
 * forget what they hold.
 */
#include "game/core/assets/Looks.h"

#include "engine/base/files/Files.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/TextStyles.h"
#include "engine/draw/text/Fonts.h"
#include "engine/ui/layout/Layouts.h"

void game::ReadLooks() {
  const engine::ContentFolder& content = engine::Files::Instance().Content();
  engine::Pictures::Instance().Load(content);
  engine::Fonts::Instance().Load(content);
  engine::TextStyles::Instance().Load(content);
  engine::Layouts::Instance().Forget();
}
