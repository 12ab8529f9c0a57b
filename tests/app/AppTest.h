#pragma once

#include <gtest/gtest.h>

#include <memory>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Block.h"
#include "support/TestOptions.h"

namespace engine {

class AppTest : public testing::Test {
 protected:
  /// Adds a coloured rectangle to the canvas. `box` counts from the upper left, as in a picture.
  SceneObject& AddField(SceneObject& parent, const char* name, Rect box, const Colour& colour = kWhite) {
    SceneObject& field = parent.AddChild(name);
    field.Place().SetAnchors({0, 1}, {0, 1});
    field.Place().SetPivot({0, 1});
    field.Place().SetAnchored({box.x, -box.y});
    field.Place().SetSizeDelta(box.Size());
    field.Add<Block>().SetColour(colour);
    return field;
  }
  static SceneObject& AddScreen() {
    SceneObject& screen = World::Instance().AddScene("Screen");
    screen.Add<Canvas>().FitScreen({375, 812});
    return screen;
  }

  App app_{TestOptions()};
  Hands hands_{app_};
  SceneObject& screen_ = AddScreen();
};

}  // namespace engine
