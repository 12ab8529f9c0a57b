#pragma once

namespace game {

/// Events that the rooms of the game send each other. The comments list their arguments.
enum class EventId {
  LaunchProgress = 108,     ///< float, 0 to 1
  SceneLoadProgress = 132,  ///< float, 0 to 1

  ClearResources = 200,  ///< SceneType that was left
  SceneSwitched = 201,   ///< SceneType that was entered
  LanguageChanged = 202,

  FormOpened = 300,  ///< int, form id
  FormClosed = 301,  ///< int, form id
  LaunchEntered = 302,

  CoinsChanged = 400,
  TaskSectionSwitched = 401,
  AllStoriesFinished = 402,
  TaskTabChosen = 403,  ///< int, index of the tab
  DiamondsChanged = 404,
  LivesChanged = 405,
  BoosterCountChanged = 406,
  LivesCountdownChanged = 408,
  TaskFinished = 410,  ///< int, task
  MatchLevelsReady = 415,
  ServerTextsLoaded = 419,
  WheelOrAdChanged = 420,

  AccountReplaced = 500,
  GuideStepClosed = 501,  ///< int, how it was closed

  StoryAutoPlayToggled = 600,
  StorySkipRequested = 601,
  StorySkipShown = 602,
  StorySkipHidden = 603,
  StoryScreenActive = 605,  ///< true
  StoryTalkStopped = 606,

  SkinsChanged = 802,
  WardrobeRedDotsChanged = 803,
  WardrobeTabChosen = 804,
  WardrobeListChanged = 805,
  WardrobePersonShown = 806,  ///< text, background that is worn or tried on, or none
  WardrobeChanged = 807,
  MemoryPictureChanged = 808,

  BecamePayingCampaignUser = 900,
  DailyOffersRefreshed = 901,

  EnergyChanged = 10001,
  EnergyRecoveryTick = 10002,  ///< int64, seconds until the next point, or none
  MergeLevelChanged = 10004,   ///< true
  PurchaseGranted = 10005,
  DailyBonusChanged = 10006,
  UIGuideStarted = 10007,  ///< UIGuideType, and for some an int, state
  UIGuideEnded = 10008,    ///< UIGuideType
  BackFromBackground = 10009,
  CoinAnimationDone = 10010,
  LevelPassClaimed = 10011,
  CatFeedChanged = 10012,
  PassTaskAdded = 10013,  ///< int, form id of the pass, and int, task: none when a new day has brought others
  CoinsAdded = 10014,     ///< int change, CoinTransferScene, text
  CoinRaceRanked = 10015,
  CoinRaceRoundEnded = 10016,
  CoinRaceRoundStarted = 10017,  ///< bool, whether to show the first tips
  CoinRaceCompleted = 10018,
  SkiChanged = 10020,
  BranchStoryChanged = 10021,  ///< int, story, or none
  OrderDone = 10030,           ///< int, order
  SpringChanged = 10040,

  BoardChanged = 11001,
};

}  // namespace game
