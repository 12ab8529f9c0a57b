#pragma once

#include <string>
#include <vector>

#include "game/data/rows/StoryRows.h"
#include "game/player/profile/UserPart.h"

namespace game {

/// The looks of persons. What is worn now is `Model().CurrentCharacter`.
class UserLooks : public UserPart {
 public:
  using UserPart::UserPart;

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
};

}  // namespace game
