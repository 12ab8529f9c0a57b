// The ways between this game and our other one. WD2MergeMgr has the mission for players who come from there, and
// Merge2OrvikDialog sends advanced players over. The other game's package, its store page and the server that counts
// clicks are settings.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/records/Facts.h"
#include "game/core/Moments.h"
#include "game/sisters/Merge2OrvikDialog.h"
#include "game/sisters/WD2MergeDialog.h"
#include "game/sisters/WD2MergeMgr.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Adds a field of the attribution to every usage record: it says where the player came from.
template <class T>
void ProvideFact(const char* name, T SelfAttributionModel::*field) {
  Facts::Instance().Provide(name, [field] {
    const auto& attribution = WD2MergeMgr::Instance().SelfAttribution();
    return attribution ? AsText((*attribution).*field) : std::string();
  });
}

void ProvideFacts() {
  ProvideFact("media_source", &SelfAttributionModel::media_source);
  ProvideFact("campaign", &SelfAttributionModel::campaign);
  ProvideFact("idf", &SelfAttributionModel::idf);
  ProvideFact("order_num", &SelfAttributionModel::order_num);
  ProvideFact("appstore_media_source", &SelfAttributionModel::appstore_media_source);
  ProvideFact("book_id", &SelfAttributionModel::book_id);
}

}  // namespace
}  // namespace game

void game::Rooms::Sisters() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<WD2MergeDialog>();
  forms.Add<Merge2OrvikDialog>();
  ProvideFacts();
  AttributionManager::Instance().SelfAttributed.Add(
      [](const SelfAttributionModel& found) { WD2MergeMgr::Instance().OnReceiveSelfAttribution(found); });
  Moments& moments = Moments::Instance();
  moments.Register("WD2MergeMgr::StopAttributeBecauseOfTimeOut",
                   [] { WD2MergeMgr::Instance().StopAttributeBecauseOfTimeOut(); });
  moments.Register("WD2MergeMgr::OpenIfNews", [] { WD2MergeMgr::Instance().OpenIfNews(); });
  HomeEntries::Register("WD2MergeEntry", {.form = UIFormType::WD2MergeDialog,
                                          .open = [] { WD2MergeMgr::Instance().Open(); },
                                          .shows = [] { return WD2MergeMgr::Instance().IsNeedShowEntryBtn(); }});
  HomeEntries::Register("Merge2OrvikEntry",
                        {.form = UIFormType::Merge2OrvikDialog, .shows = Merge2OrvikDialog::IsOffered});
}
