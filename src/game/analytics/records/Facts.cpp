/*
 * Answers questions about the game's state by name, as text, and copies chosen answers into
 * analytics records. Two tables list the names with their fallback values, and readers_ holds one
 * reader per row under the same index. Set puts a reader in place, Read calls it or takes the
 * fallback, and Get, AddCommon and GetDynamicProperties build on Read. Values aren't cached here
 * but read anew at each request, so a record shows the state at the moment it is filled in.
 */
#include "game/analytics/records/Facts.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Guid.h"
#include "engine/store/Settings.h"
#include "framework/flow/BaseComponent.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/records/Snapshot.h"
#include "game/core/Awaited.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

// A row with only a name falls back to "0", as "coin" does. A row such as "campaign" falls back to
// empty text, which AddFact leaves out of a record unless sentIfEmpty is set.
struct KnownFact {
  std::string_view name;
  // The value until a reader is provided.
  std::string_view otherwise = "0";
  // Whether records have it even if it is empty.
  bool sentIfEmpty = false;
};

// The facts of every usage record, in the order of the record.
constexpr KnownFact kCommon[] = {
    // The install and the run
    {"user_first_appversion", ""},  // without dots, as a number
    {"user_first_resource_version", ""},
    {"user_resource_appverion", ""},
    {"multi_energy_status", "1"},  // 2 while energy counts double
    {"dailyoffer_item_list", "", true},
    // What the attribution service says
    {"media_source", ""},
    {"campaign", ""},
    {"idf", ""},
    {"order_num", ""},
    {"appstore_media_source", ""},
    {"book_id", ""},
    {"task_coin_cost"},
    {"daily_session_id", ""},
    // The player
    {"user_level"},
    {"chapter"},
    {"chapter_order", "-1"},  // place in the player's story line
    {"task_id", "-1"},        // the first unfinished task
    {"task_order"},           // number of finished tasks
    {"energy"},
    {"coin"},
    {"gem"},
    {"plot_item_a"},
    {"plot_item_b"},
    {"plot_item_c"},
    {"game_duration"},
    {"total_game_duration"},
    {"total_coin_consum"},
    {"total_gem_consum"},
    {"total_coin_get"},
    {"total_gem_get"},
    {"coin_cost_acc"},
    {"diamond_cost_acc"},
    {"coin_get_acc"},
    {"diamond_get_acc"},
    {"space_lattice"},      // free cells of the board
    {"bag_space_lattice"},  // free places in the storage
    {"version", ""},
    {"total_reward_num"},
    {"total_pay"},
    {"total_pay_num"},
    {"total_energy_consum"},
    {"total_energy_get"},
    {"energy_cost_acc"},
    {"energy_get_acc"},
    {"max_order_id"},
    {"user_group"},
    {"RFM_id", "8"},
    {"is_infinity_energy_status"},
    // Timed events
    {"cat_level"},
    {"food_level"},
    {"cat_activity_day"},
    {"ski_activity_level"},
    {"ski_activity_day"},
    {"spring_activity_level"},
    {"spring_activity_day"},
    {"coin_activity_level"},
    {"coin_activity_day"},
    {"gamepass_level"},
    {"gamepass_activity_day"},
    {"gamepass_exp_level"},
    {"gamepass_exp_activity_day"},
    {"user_ski_level"},
    {"branch_chapter_id", "-1"},
    {"branch_id", "-1"},
    {"fps"},
};

// AddCommon doesn't send these. They are reached by name, as has_loaded is in
// GetDynamicProperties, or through kDynamic, as mission_id is. Moving a row to kCommon therefore
// adds it to the usage records.
constexpr KnownFact kOthers[] = {
    {"has_loaded", "False"},  // whether the saved game is loaded
    {"day_number", "1"},      // since the first start
    {"activate_second"},      // since the first start
    {"experiment_divs", ""},  // groups that the player has entered, each followed by ","
    {"chapter_name", ""},
    {"mission_id"},  // the last finished task
    {"max_order_show"},
    {"order_sorting"},     // number of finished orders
    {"match_level", "1"},  // of the three-match game
    {"boutique_level"},
    {"endless_gift_index"},
    {"endless_gift_cycle"},
    {"board_state", ""},  // the whole board as JSON
    // The current place in a story
    {"story.chapter_id"},
    {"story.line_id"},
    {"story.line_seq"},
    {"story.story_id", ""},
    {"story.scene"},
    {"story.talk"},
    {"story.order"},
    {"story.since"},  // real time in seconds
    {"story.parts"},  // number of chapters the player has started
};

constexpr size_t kCommonCount = std::size(kCommon), kCount = kCommonCount + std::size(kOthers);

// Treats the two tables as one: indexes below kCommonCount belong to kCommon, and kCommonCount
// itself is the first row of kOthers, "has_loaded". The index must be below kCount.
constexpr const KnownFact& At(size_t index) {
  return index < kCommonCount ? kCommon[index] : kOthers[index - kCommonCount];
}

// The analytics SDK's names for facts, in its order.
constexpr std::pair<std::string_view, std::string_view> kDynamic[] = {
    {"total_ad_times_new", "total_reward_num"},
    {"total_pay_amount_new", "total_pay"},
    {"total_pay_num_new", "total_pay_num"},
    {"user_first_appversion", "user_first_appversion"},
    {"user_first_resource_version", "user_first_resource_version"},
    {"user_resource_appverion", "user_resource_appverion"},
    {"multi_energy_status", "multi_energy_status"},
    {"dailyoffer_item_list", "dailyoffer_item_list"},
    {"media_source", "media_source"},
    {"campaign", "campaign"},
    {"idf", "idf"},
    {"order_num", "order_num"},
    {"appstore_media_source", "appstore_media_source"},
    {"book_id", "book_id"},
    {"task_coin_cost", "task_coin_cost"},
    {"daily_session_id", "daily_session_id"},
    {"rfm", "RFM_id"},
    {"level", "user_level"},
    {"chapter_id", "chapter"},
    {"chapter_order", "chapter_order"},
    {"chapter_name", "chapter_name"},
    {"mission_id", "mission_id"},
    {"task_order", "task_order"},
    {"energy_new", "energy"},
    {"coin_new", "coin"},
    {"diamond_new", "gem"},
    {"total_coin_consum_new", "total_coin_consum"},
    {"total_diamond_consum_new", "total_gem_consum"},
    {"total_coin_get_new", "total_coin_get"},
    {"total_diamond_get_new", "total_gem_get"},
    {"total_energy_consum_new", "total_energy_consum"},
    {"total_energy_get_new", "total_energy_get"},
    {"space_lattice", "space_lattice"},
    {"game_duration_new", "game_duration"},
    {"total_game_duration_new", "total_game_duration"},
    {"max_order_id", "max_order_id"},
    {"max_order_show", "max_order_show"},
    {"order_sorting", "order_sorting"},
    {"cat_level", "cat_level"},
    {"food_level", "food_level"},
    {"cat_activity_day", "cat_activity_day"},
    {"ski_activity_level", "ski_activity_level"},
    {"ski_activity_day", "ski_activity_day"},
    {"spring_activity_level", "spring_activity_level"},
    {"spring_activity_day", "spring_activity_day"},
    {"coin_activity_level", "coin_activity_level"},
    {"coin_activity_day", "coin_activity_day"},
    {"gamepass_level", "gamepass_level"},
    {"gamepass_activity_day", "gamepass_activity_day"},
    {"gamepass_exp_level", "gamepass_exp_level"},
    {"gamepass_exp_activity_day", "gamepass_exp_activity_day"},
};

// Returns kCount if no row has the name. That is one past the last row, so it must not be passed
// on to At or Read.
size_t IndexOf(std::string_view name) {
  size_t index = 0;
  while (index < kCount && At(index).name != name) ++index;
  if (index == kCount) engine::Log::Error("there is no fact \"" + std::string(name) + '"');
  return index;
}

std::string Setting(const char* name) {
  return engine::Settings::Instance().GetString(name);
}

}  // namespace

Facts::Facts() : readers_(kCount) {
  // A name counts as awaited until Set erases it, so this must come before the Provide calls
  // below. Afterwards it would list their facts again.
  for (size_t i = 0; i < kCount; ++i) awaited->insert(At(i).name);
  // Keeps dynamic_[i] in step with kDynamic[i], so these facts need no search by name later. The
  // second name of each row must exist in one of the tables above, because AddFact takes the index
  // without a check.
  for (const auto& [key, fact] : kDynamic) dynamic_.push_back(IndexOf(fact));
  Provide("user_first_resource_version", [] { return Setting("ActivateResVersion"); });
  Provide("user_resource_appverion", [] { return Setting("CurrentResVersion"); });
  // The id is made once, here, and captured, so each read during the life of this object gives the
  // same one.
  Provide("daily_session_id", [id = engine::NewGuid()] { return id; });
  Provide("user_group", [] { return CampaignHelper::Instance().IsCppUser() ? 2 : 1; });
  // Passes on another fact, including its fallback "0" while that one has no reader. A reader may
  // call Get like this as long as the chain doesn't lead back to itself, which would never end.
  Provide("user_ski_level", [this] { return Get("ski_activity_level"); });
  Provide("fps", [] { return GameEntry::Base().FrameRate(); });
}

// Stores what Provide has wrapped to return text. A later reader for the same name replaces the
// earlier one, and an unknown name is logged by IndexOf and changes nothing.
void Facts::Set(std::string_view name, Reader read) {
  const size_t index = IndexOf(name);
  if (index == kCount) return;
  readers_[index] = std::move(read);
  awaited->erase(At(index).name);
}

std::string Facts::Read(size_t index) const {
  return readers_[index] ? readers_[index]() : std::string(At(index).otherwise);
}

// An unknown name gives empty text after the logged error, so Number turns it into 0 and Holds
// into false.
std::string Facts::Get(std::string_view name) const {
  const size_t index = IndexOf(name);
  return index < kCount ? Read(index) : "";
}

// The key may differ from the fact's own name: kDynamic sends "gem" as "diamond_new". A skipped
// empty value leaves the properties untouched, so an entry already stored under the key survives.
void Facts::AddFact(size_t index, std::string_view key, Properties& properties) const {
  std::string value = Read(index);
  if (!value.empty() || At(index).sentIfEmpty) properties[key] = std::move(value);
}

void Facts::AddCommon(Properties& properties) const {
  for (size_t i = 0; i < kCommonCount; ++i) {
    AddFact(i, kCommon[i].name, properties);
  }
  AddBoardParams(SnapShotManager::Instance().Now(), properties);
}

Properties Facts::GetDynamicProperties() const {
  Properties properties{{"version", Get("version")}};
  // Until has_loaded reads exactly "True", the version is all that is returned, so fallbacks such
  // as level "0" aren't reported for a player whose game is still loading.
  if (!Holds("has_loaded")) return properties;
  const CampaignHelper& install = CampaignHelper::Instance();
  // Must come before the loop, which handles the same key: a non-empty media_source fact replaces
  // this value, while an empty one leaves it in place.
  properties["media_source"] = install.MediaSource();
  properties["campagin_id"] = install.Campaign();
  properties["group"] = install.UserGroup();
  for (size_t i = 0; i < dynamic_.size(); ++i) {
    AddFact(dynamic_[i], kDynamic[i].first, properties);
  }
  // Assigned directly and not through AddFact, so these keys are present even if their values are
  // empty.
  properties["country"] = install.Country();
  properties["abtest_div"] = Get("experiment_divs");
  properties["branch_chapter_id"] = Get("branch_chapter_id");
  properties["branch_id"] = Get("branch_id");
  AddBoardParams(SnapShotManager::Instance().Now(), properties);
  return properties;
}

}  // namespace game
