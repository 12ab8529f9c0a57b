#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/core/TransferScenes.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/profile/UserModel.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace TLog {
enum class StoreShowSourceFrom;
inline constexpr StoreShowSourceFrom kFromNowhere{99};
}  // namespace TLog

/// With what a change of diamonds is explained:
///
///     if (!user.UseDiamond(price, {.exParam = row.ProductKey, .scene = DiamondTransferScene::EnergyPack})) return;
struct UseDiamondExtParameters {
  std::string exParam = "";
  bool notify = true;
  DiamondTransferScene scene = kOtherDiamonds;
  TLog::StoreShowSourceFrom OpenFrom = TLog::kFromNowhere;
};

/// The player's profile. Every function that changes it saves it.
///
/// `notify`: the counters on the screen change at once. Where a picture flies to them first, use a Flight.
class UserProxy : public ModelProxy<UserModel> {
 public:
  static constexpr const char* kName = "UserProxy";
  static constexpr int kNoOrder = -1;

  UserProxy();
  void OnRegister() override;

  // Coins, diamonds, lives. None falls below 0

  /// A loss takes what there is.
  void AddCoin(int count, bool notify, CoinTransferScene scene, std::string_view exParam = "",
               int fromOrderId = kNoOrder);
  void AddDiamond(int count, const UseDiamondExtParameters& parameters);
  /// Pays, or leads to where the store sells diamonds and answers false.
  bool UseDiamond(int count, const UseDiamondExtParameters& parameters);
  void AddLive(int count, bool notify = true);
  void SetReadyToMinusLive(bool ready);

  // Merge level

  int MergeLevel() const { return Model().MergeLevel; }
  int GetDisplayLevel() const { return MergeLevel(); }
  /// From 0 to 1: how far the next level is.
  float GetExpProcess() const;
  /// The same for the bar on the home page.
  float GetMainUIExpProcess() const;
  void SetMergeLevel(int level);
  /// The level that the screen showed last.
  int LastMergeLevel() const { return lastMergeLevel_; }
  void SetLastMergeLevel(int level) { lastMergeLevel_ = level; }
  /// True once after each rise: the level then counts as shown.
  bool IsUpgradeLevel();

  bool NoLevelUpRewardToShow() const;
  /// Whoever shows the reward of a new level says so here.
  void SetLevelRewardState(bool noneWaiting) { noLevelReward_ = noneWaiting; }
  /// The time since the last rise begins anew, or leaves out the seconds for which the game was away.
  void RefershLevelUpTime(bool reset, int64_t offlineSeconds);

  // Tasks

  /// With its experience the merge level may rise.
  void AddFinishTask(int taskId);
  void SetTaskListGroupID(int index);
  void ResetGroupID() { SetTaskListGroupID(0); }
  /// The tasks of a chapter begin anew.
  void ResetChapterData();
  /// What energy the player had when the rewards of a task were first shown; later values are ignored.
  void SetTaskEnergy(const std::string& taskId, int value);
  void AddTaskCostStoryItem(int count);
  void InitTaskCostStoryItem();
  /// Tasks that only a purchase opens.
  void AddIAPLockID(int taskId);
  void RemoveIAPLockID(int taskId);

  // Story

  void SetChapterID(int chapterId);
  /// "" for an unknown one.
  std::string GetChapterName(int chapterId) const;
  void SetStoryLineId(int id);
  void AddStoryLineConfig(int chapterId);
  void ClearStoryLineConfig();
  void AddStoryLineHistory(int chapterId);
  void ReplaceStoryLineHistory(std::vector<int> chapterIds);
  void SetIsReachAllStroyEnd(bool reached);
  void SetSceneStatus(SceneStatus status);

  // Guides, wheel, experiments, account

  /// Each guide keeps its progress in one digit of a number: `current` is its place, `next` that of its neighbour.
  bool CheckNewUserGuideStatus(int status, int current, int next) const;
  /// One step on, if the guide stands at `status`.
  void CompleteNewUserGuide(int status, int current, int next);
  void SetScore();
  void SetWheelState(bool firstSpinDone);
  void SetWheelRefreshTime(int64_t unixSeconds);
  void AddABTestDiv(const std::string& div);
  bool IsLoginUser() const { return !Model().UserID.empty(); }

  // The looks of persons. What is worn now is `Model().CurrentCharacter`

  /// None when the table has no such person.
  const DRCharacters* GetCurrentDRCharacter() const;
  /// Keeps the present look and takes on the one that `characterId` had.
  void SwitchCharacter(int characterId);
  /// Of the present look, of a kept one, or of the one that is handed in; "" for an empty slot.
  std::string GetSkinPath(int characterId, ChangeSectionType section, int slot,
                          const CharacterModel* look = nullptr) const;
  void SetSkinPath(ChangeSectionType section, int slot, const std::string& path);
  /// The present look or the kept one of that person; a new one where there was none.
  CharacterModel& LookOf(int characterId);
  /// All that the person wears.
  void KeepLook(const CharacterModel& look);
  void ClearSkinData(int characterId);
  /// `clearType` is the number of a section.
  void ClearSkinDataByType(int characterId, int clearType, bool clearOrnaments);
  CharacterModel ClearSkinModelDataByType(CharacterModel look, int clearType, bool clearOrnaments) const;
  void ClearFaceSkinData();
  void ClearFaceSkinDataButHair();
  void ClearEquipmentSkinData();
  void ClearRachaelExtraSkin();
  /// How she looked at the end of that chapter; none before.
  const CharacterModel* GetCharacterModelInChapter(int chapterId) const;
  void AddCharacterInChapter(int chapterId, const CharacterModel& look);
  /// Tells the wardrobe what the person wears.
  void RelaceModel(int characterId);

  enum class DinnerStep { Scene = 1, Rose, Wine, Candle };
  void SetDinnerSkinPath(DinnerStep step, const std::string& path);
  void SetRestaurantType(int type);
  void SetPumkinShapeType(int type);
  void AddSpecialSpineSkin(const std::string& skin);
  void AddSpecialClickSpineSkin(const std::string& skin);
  /// That slot no longer shows what was worn in an earlier chapter.
  void AddNeedToRemoveUnderTakeType(ChangeSectionType section, int slot);
  void SetIsInMasking(bool masking);
  /// Skins that are never drawn.
  void SetNeedToRemoveSkin(std::vector<std::string> skins);

 private:
  /// Puts the value there and saves, also when it is the same.
  template <class T, class Value>
  void Keep(T& field, Value&& value) {
    field = std::forward<Value>(value);
    Save();
  }
  /// False when it was there already.
  template <class T>
  static bool AddOnce(std::vector<T>& list, const T& value) {
    if (std::find(list.begin(), list.end(), value) != list.end()) return false;
    list.push_back(value);
    return true;
  }
  void ProvideFacts();
  void RaiseLevel();

  int lastMergeLevel_ = 0;
  bool noLevelReward_ = true;
};

/// The present player.
inline UserProxy& User() {
  return *ProxyManager::Get<UserProxy>();
}

}  // namespace game
