#include "game/dressup/charm/CharmRewardCell.h"

#include "engine/base/text/Numbers.h"

namespace game {

void CharmRewardCell::SetData(const DRCharmReward& row, State state, float progress) {
  row_ = &row;
  const bool isStart = row.Level == 0;
  initialImage->SetActive(isStart);
  LevelText->Object().SetActive(!isStart);
  LevelText->SetText(engine::ToText(row.Level));
  LevelFrame->SetPicture(state == State::Ahead ? "track-level-off" : "track-level");
  progressFab->SetActive(!isStart);
  ProgressSlider->Show(progress);

  coinPrefab->SetActive(row.Coin > 0);
  CoinText->SetText(engine::ToText(row.Coin));
  diamonPrefab->SetActive(row.Diamond > 0);
  DiamondText->SetText(engine::ToText(row.Diamond));
  skinPrefab->SetActive(!row.SpriteName.empty());
  const bool isOfEverybody = row.Type == 0;
  if (isOfEverybody) SkinImage->SetPicture(row.SpriteName);

  bgDefault->SetActive(state != State::Reached);
  bgCurret->SetActive(state == State::Reached);
  lockIcon->SetActive(state == State::Ahead);
  claimBtn->SetActive(state == State::Reached);
  claimIcon->SetActive(state == State::Taken);
}

}  // namespace game
