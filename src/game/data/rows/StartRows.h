#pragma once

#include <string>
#include <vector>

#include "framework/data/Columns.h"

namespace game {

/// A scene that can be entered.
struct DRScene {
  FIELDS((int, Id), (std::string, AssetName), (int, BackgroundMusicId))
};

/// A screen, with the id that opens it.
struct DRUIForm {
  /// If no form loaded, the game would start with an empty page.
  static constexpr bool kNeedsRows = true;
  FIELDS((int, Id), (std::string, AssetName), (std::string, UIGroupName), (int, UIResolution),
         (bool, AllowMultiInstance), (bool, PauseCoveredUIForm), (bool, Mutex), (int, Priority))
};

/// A sound or a piece of music.
struct DRSound {
  FIELDS((int, Id), (int, AssetId), (std::string, SoundGroup), (float, SpatialBlend), (float, Time), (float, Volume),
         (int, Priority), (float, MaxDistance), (float, DopplerLevel), (float, Pitch), (bool, Loop))
};

/// One group of an experiment; rows with the same `Div` belong together.
struct DRABExperience {
  FIELDS((int, Id), (int, ShowGroup), (std::string, Div), (int, ExpGroup), (std::string, Remark), (std::string, Desc),
         (int, OffLineiOS), (int, OffLineAndroid), (int, RealExp), (std::string, DivValue1), (std::string, DivValue2),
         (std::string, DivValue3), (std::string, DivValue4))
  COLUMN_GROUP(std::string, DivValue)
};

/// One value of the game's rules.
struct DRCommonConfig {
  FIELDS((int, Id), (std::string, Data), (std::string, Des), (std::string, Sort))
};

}  // namespace game
