#include "game/Start.h"

#include "engine/app/App.h"
#include "engine/base/run/Log.h"
#include "engine/scene/World.h"
#include "framework/Framework.h"
#include "game/Rooms.h"
#include "game/analytics/StartAnalytics.h"
#include "game/core/assets/Visuals.h"
#include "game/debug/bot/BeginBot.h"
#include "game/gallery/Gallery.h"
#include "game/gallery/Rehearsal.h"
#include "game/gallery/TryForm.h"
#include "game/launch/Procedures.h"
#include "game/launch/WholeApp.h"
#include "game/launch/files/DataFiles.h"

namespace game {
namespace {

constexpr auto kGallery = "gallery";

// The background colour: the night sky of the launch page.
constexpr engine::Colour kNight = *engine::Colour::Parse("#271E40");

// Shows a single form, filled with its sample data and with nothing behind it.
void ShowAlone(const std::string& form) {
  Rehearsal::Begin([form] {
    bool isShown = false;
    engine::TryOrLog("--form", [&] { isShown = TryForm(form); });
    if (!isShown) engine::App::Instance().Fail("--form: there is no form \"" + form + "\"");
  });
}

}  // namespace

void Start(engine::App& app) {
  app.ShowBackground(kNight);
  StartAnalytics(app);
  LoadVisuals();
  framework::Framework::Instance().Join(app);
  const std::string& form = app.Options().form;
  if (form == kGallery) {
    Gallery::Open();
  } else if (!form.empty()) {
    ShowAlone(form);
  } else {
    DataFiles::Prepare();
    Rooms::RegisterAll();
    engine::World::Instance().AddScene("Start").AddChild("WholeApp").Add<WholeApp>();
    BeginProcedures(app.Options());
    if (app.Options().bot) BeginBot();
  }
}

}  // namespace game
