/*
 * Loads the pictures, fonts and text styles, and can replace them while the game runs. A reload
 * rebuilds the pages, destroys the shared readers of other content and then loads the three again.
 */
#include "game/core/assets/Visuals.h"

#include "engine/anim/Motions.h"
#include "engine/anim/particles/ParticleLook.h"
#include "engine/anim/person/Cast.h"
#include "engine/anim/scenery/Room.h"
#include "engine/base/files/Files.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/TextStyles.h"
#include "engine/draw/text/Fonts.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/forms/UIComponent.h"
#include "framework/resources/Asset.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

// The fold destroys the instances in the order of the list, here from Cast to Assets. Pictures,
// fonts and text styles aren't listed, because LoadVisuals loads into them again.
template <class... Readers>
void ForgetAll() {
  (Readers::DestroyInstance(), ...);
}

}  // namespace

void LoadVisuals() {
  const engine::ContentFolder& content = engine::Files::Instance().Content();
  engine::Pictures::Instance().Load(content);
  engine::Fonts::Instance().Load(content);
  engine::TextStyles::Instance().Load(content);
}

void ReloadVisuals() {
  GameEntry::UI().RebuildAllExcept(nullptr);
  ForgetAll<engine::Cast, engine::Rigs, engine::Rooms, engine::Motions, engine::ParticleLooks, engine::Layouts,
            framework::Assets>();
  LoadVisuals();
}

}  // namespace game
