#include "framework/Framework.h"

#include <cstdlib>

#include "engine/app/App.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"
#include "framework/data/ConfigComponent.h"
#include "framework/data/DataManager.h"
#include "framework/data/DataTableComponent.h"
#include "framework/flow/BaseComponent.h"
#include "framework/flow/EntityComponent.h"
#include "framework/flow/EventComponent.h"
#include "framework/flow/FsmComponent.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/flow/UnusedComponents.h"
#include "framework/forms/DebuggerComponent.h"
#include "framework/forms/SoundComponent.h"
#include "framework/forms/UIComponent.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/outside/Outside.h"
#include "framework/outside/script/Answers.h"
#include "framework/resources/DownloadComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "framework/resources/scenes/SceneComponent.h"

namespace framework {
namespace {

// Without a window, the result must not depend on the computer's language.
Language LanguageOf(const engine::Options& options) {
  const std::string& set = options.Setting("language");
  if (const auto language = FindLanguage(set)) return *language;
  if (!set.empty())
    throw engine::OptionError("--set: there is no language \"" + set +
                              "\"; write its English name, such as \"German\"");
  const char* locale = std::getenv("LANG");
  return options.headless || !locale ? Language::English : LanguageOfLocale(locale);
}

}  // namespace

template <class... Parts>
void Framework::AddParts() {
  ((part_<Parts> = &object_->Add<Parts>()), ...);
}

Framework::Framework() : object_(&engine::World::Instance().Root().AddChild("Framework")) {
  engine::World::Instance().Keep(*object_);
  AddParts<BaseComponent, ConfigComponent, DataManager, DataNodeComponent, DataTableComponent, DebuggerComponent,
           DownloadComponent, EntityComponent, EventComponent, FsmComponent, LocalizationComponent, NetworkComponent,
           ObjectPoolComponent, ProcedureComponent, ResourceComponent, SceneComponent, SoundComponent, UIComponent,
           WebRequestComponent>();
}

void Framework::Join(engine::App& app) {
  const engine::Options& options = app.Options();
  Get<LocalizationComponent>().SetSystemLanguage(LanguageOf(options));
  Outside& outside = Outside::Instance();
  if (!options.headless) outside.ShowOnScreen();
  outside.Attribution().SetCampaign(options.Setting("campaign"));
  outside.Device().SetUseTestConfig(options.Setting("test") == "1");
  outside.SetUseMakerInterstitials(options.Setting("maker_ads") == "1");
  app.AddToStage(engine::Stage::Framework, "framework", [this] { Step(); });
  // Opens forms in the step in which they are requested, so that the player can't open anything else in between.
  app.AddToStage(engine::Stage::LateFrames, "forms", [this] { Get<UIComponent>().OpenWaiting(); });
}

void Framework::Step() {
  const auto seconds = static_cast<float>(engine::Clock::Instance().Delta());
  const auto realSeconds = static_cast<float>(engine::Clock::Instance().RealDelta());
  Get<ProcedureComponent>().Update();
  Get<FsmComponent>().Update(seconds, realSeconds);
  Get<ResourceComponent>().Update();
  Get<DownloadComponent>().Update();
  Answers::Instance().DeliverDue();
  Get<EventComponent>().Deliver();
  Get<UIComponent>().OpenWaiting();
  Get<UIComponent>().Update(seconds, realSeconds);
}

}  // namespace framework
