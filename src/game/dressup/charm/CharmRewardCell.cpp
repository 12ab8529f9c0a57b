#include "game/dressup/charm/CharmRewardCell.h"

#include "engine/base/text/Numbers.h"

namespace game {

void CharmRewardCell::SetData(const DRCharmReward& row, State state, float progress) {
  row_ = &row;
  const bool isStart = row.Level == 0;
  InitialImage->SetActive(isStart);
  LevelText->Object().SetActive(!isStart);
  LevelText->SetText(engine::ToText(row.Level));
  LevelFrame->SetPicture(state == State::Ahead ? "track-level-off" : "track-level");
  ProgressFab->SetActive(!isStart);
  ProgressSlider->Show(progress);

  CoinPrefab->SetActive(row.Coin > 0);
  CoinText->SetText(engine::ToText(row.Coin));
  DiamonPrefab->SetActive(row.Diamond > 0);
  DiamondText->SetText(engine::ToText(row.Diamond));
  SkinPrefab->SetActive(!row.SpriteName.empty());
  const bool isOfEverybody = row.Type == 0;
  if (isOfEverybody) SkinImage->SetPicture(row.SpriteName);

  BgDefault->SetActive(state != State::Reached);
  BgCurret->SetActive(state == State::Reached);
  LockIcon->SetActive(state == State::Ahead);
  ClaimBtn->SetActive(state == State::Reached);
  ClaimIcon->SetActive(state == State::Taken);
}

}  // namespace game
