#pragma once

#include "game/analytics/records/Event.h"

/// Stories, chapters, tasks and guides.
namespace game::TLog {

inline constexpr Event ChapterEndDoubleShow{"chapter_end_double_show", kCommon};
inline constexpr Event ChapterEndDoubleClick{"chapter_end_double_click", kCommon, Text{"click_type"}, Number{"times"}};
/// `action` is "start" or "end". `chapter` is not reported.
void ChapterPlay(int chapter, int chapterId, int lineId, int lineSeq, std::string_view storyId, std::string_view action,
                 std::string_view lastChapterId = "", std::string_view state = "");
void ChapterStep(std::string_view action);
inline constexpr Event ChapterAutoPlay{"chapter_auto_play", kOnceLoaded, kStoryLine, kScene, kTalk, kOrder,
                                       Text{"action"},      kCommon};
inline constexpr Event ChapterSkip{"chapter_skip", kOnceLoaded, kStoryLine,     kScene,
                                   kTalk,          kOrder,      Text{"action"}, kCommon};
inline constexpr Event ChapterSkipPopup{
    "chapter_skip_popup",      kOnceLoaded, kStoryLine, kScene, kTalk, kOrder, Text{"action"},
    TextIfAny{"click_record"}, kCommon};
inline constexpr Event ChapterUpgrade{"chapter_upgrade", kOnceLoaded, Text{"action"}, Number{"type"}, kCommon};
/// Records milestones for the first chapters that the player starts.
void ChapterPartX();
inline constexpr Event TalkChoice{"talk_choice",
                                  kStoryLine,
                                  kStoryId,
                                  kScene,
                                  kTalk,
                                  Text{"action"},
                                  Text{"currency"},
                                  NumberIfSet{"click_record"},
                                  NumberIfSet{"click_num"},
                                  kCommon};
inline constexpr Event NotificationPopup{"notification_popup", Text{"action"}, kCommon};
inline constexpr Event PremiumPopup{
    "premium_popup", Text{"action"}, Number{"source"}, Fixed{"num", "29.99"}, TextIfAny{"payment_status"}, kCommon};
inline constexpr Event CatalogEntranceClick{"catalog_entrance_click", kCommon};
inline constexpr Event CatalogPopupShow{"catalog_popup_show", kCommon, Number{"source_type"}, Number{"duration"}};
inline constexpr Event CatalogPopupClick{"catalog_popup_click", kCommon, Number{"source_type"}, Text{"action"}};
inline constexpr Event StoryEmailGather{"story_email_gather", kCommon, Text{"email"}};

inline constexpr TrackedEvent BranchStoryPreview{"branch_story_preview", Number{"branch_id"}};
inline constexpr TrackedEvent BranchStoryOpen{"branch_story_open", Number{"branch_id"}};
inline constexpr TrackedEvent BranchStoryComplete{"branch_story_complete", Number{"branch_index"}, Number{"plot_id"},
                                                  Number{"time_duration"}};
inline constexpr TrackedEvent BranchStoryPlay{"branch_story_play", Number{"side_chapter_index"}, Number{"plot_index"}};
inline constexpr TrackedEvent BranchSwitch{"branch_switch", Number{"pre_branch_id"}, Number{"target_branch_id"}};

// Tasks

inline constexpr Event TodoListShow{"todo_list_show",         kCommon,
                                    TextIfAny{"source_type"}, Number{"if_first_task"},
                                    List{"record_list"},      List{"reward_list", ';'},
                                    List{"energy_record"},    List{"is_delete_energy_box"}};
inline constexpr Event TodoListClick{
    "todo_list_click",      kCommon,       TextIfAny{"source_type"}, TextIfAny{"click_record"}, Number{"coin_cost"},
    TextIfAny{"item_cost"}, Text{"record"}};
inline constexpr Event TodoEntrance{"todo_entrance", Text{"action"}, Text{"type"}};
inline constexpr Event TaskUnlocked{"task_unlocked",   kCommon,           Number{"record"}, Number{"coin_cost"},
                                    Text{"item_cost"}, Text{"task_type"}, Text{"task_name"}};
void TaskFinished(int record, int coinCost, std::string_view taskType, std::string_view unlockTape, int diamondCost,
                  int chooseRecord, std::string_view taskName, int chapter, int chapterOrder, int chooseOrder);
inline constexpr SdkEvent ThinkingTaskComplete{"task_complete", Number{"task_id"}, Number{"task_sorting"},
                                               AssetCounts{"asset_info", "asset_id", "asset_num"}};
/// The player reached a merge level. `duration` is in seconds, counted from the previous one.
void LevelRecord(int currentLevel, int currentChapter, int duration);
inline constexpr SdkEvent ThinkingLevelUp{"level_up", Number{"current_level"}, Number{"duration"}};
inline constexpr Event StoryUnlock{"story_unlock",      Number{"record"},       Text{"action"},
                                   Text{"unlock_tape"}, Number{"diamond_cost"}, Text{"unlock_status"}};
inline constexpr Event ComingsoonPop{"comingsoon_pop", Text{"action"}};
/// How smoothly a part of a story ran.
inline constexpr Event RecordStoryJank{"record_story_jank", kOnceLoaded,           Number{"jank"},
                                       Number{"big_jank"},  Number{"record_time"}, Number{"part"}};

// Guides

void NoviceLevel1(std::string_view guideId);
inline constexpr Event MakeoverLevelStep{"makeover_level_step", TextIfAny{"step"}, TextIfAny{"action"},
                                         Number{"order"}};
inline constexpr Event FantasyPassStep{"fantasy_pass_step", TextIfAny{"action"}, Number{"order"}};

// Never sent: analysts know these events, but nothing in the game triggers them

inline constexpr Event TulleTaskCoinpopup{"tulle_task_coinpopup", Text{"action"}};
inline constexpr Event TulleTaskCoinlist{"tulle_task_coinlist", Text{"action"}};
inline constexpr Event FantasyPassV2Step{"pass_v2_step", TextIfAny{"action"}, Number{"order"}};

}  // namespace game::TLog
