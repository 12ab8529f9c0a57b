#include "game/analytics/StartAnalytics.h"

#include "engine/app/App.h"
#include "engine/base/text/Json.h"
#include "framework/Framework.h"
#include "framework/outside/script/Recorder.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/health/ExceptionLogger.h"
#include "game/analytics/health/GameStartTimerLogger.h"
#include "game/analytics/health/LogUtil.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/core/testing/FileLogHelper.h"
#include "game/core/utils/AppUtility.h"

namespace game {
namespace {

void WriteToFile(const framework::Recorder::Call& call) {
  Properties properties;
  for (const auto& [name, value] : call.fields) properties[name] = value;
  LogUtil::Instance().LogInfo(call.service, call.name + ' ' + engine::ToJson(properties));
}

}  // namespace

void StartAnalytics(engine::App& app) {
  const engine::Options& options = app.Options();
  FileLogHelper::Instance();
  ExceptionLogger::Instance();
  framework::Framework::Instance().Object().GetOrAdd<GameStartTimerLogger>();
  Facts::Instance().Provide("version", AppUtility::GetAppVersion);
  CampaignHelper::Instance().SetCountryOfRun(options.Setting("country"));
  ABTestHelper::Instance().ForceGroups(options.Setting("groups"));
  if (options.Setting("records") == "1") {
    LogUtil::Instance().EnableLog(false);
    LogUtil::Instance().EnableLogWriter(true);
    framework::Recorder::Instance().Recorded.Add(WriteToFile);
  }
}

}  // namespace game
