#pragma once

#include <string>
#include <vector>

#include "game/data/rows/StoryRows.h"
#include "game/player/profile/UserPart.h"

namespace game {

/// What the characters wear. The look on the stage is `Model().CurrentCharacter`.
class UserLooks : public UserPart {
 public:
  using UserPart::UserPart;

  /// Returns nullptr if the character is not in the table.
  const DRCharacters* GetCurrentDRCharacter() const;
  /// Saves the current look and restores that of `characterId`.
  void SwitchCharacter(int characterId);
  /// Reads the given look, or else the character's current or saved one. Returns "" for an empty slot.
  std::string GetSkinPath(int characterId, ChangeSectionType section, int slot,
                          const CharacterModel* look = nullptr) const;
  void SetSkinPath(ChangeSectionType section, int slot, const std::string& path);
  /// Returns the character's current or saved look, and creates one if there is none.
  CharacterModel& LookOf(int characterId);
  /// Saves everything that the character wears.
  void SaveLook(const CharacterModel& look);
  void ClearSkinData(int characterId);
  /// `clearType` is a ChangeSectionType. A copy stays whole with 0, which means "no type" in the chapters.
  void ClearSkinDataByType(int characterId, int clearType, bool clearOrnaments);
  CharacterModel ClearSkinModelDataByType(CharacterModel look, int clearType, bool clearOrnaments) const;
  /// How the character looked at the end of a chapter; nullptr before that.
  const CharacterModel* GetCharacterModelInChapter(int chapterId) const;
  void AddCharacterInChapter(int chapterId, const CharacterModel& look);
  /// Records everything that the character wears in the wardrobe.
  void RelaceModel(int characterId);

  enum class DinnerStep { Scene = 1, Rose, Wine, Candle };
  void SetDinnerSkinPath(DinnerStep step, const std::string& path);
  void SetRestaurantType(int type);
  void SetPumkinShapeType(int type);
  void AddSpecialSpineSkin(const std::string& skin);
  void AddSpecialClickSpineSkin(const std::string& skin);
};

}  // namespace game
