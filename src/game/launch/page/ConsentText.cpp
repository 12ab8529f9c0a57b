#include "game/launch/page/ConsentText.h"

#include <algorithm>

#include "engine/app/App.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/launch/page/LaunchTexts.h"

namespace game {
namespace {

// Returns how many pieces the first line has in that language.
size_t PiecesInFirstLine(framework::Language language) {
  using enum framework::Language;
  constexpr size_t kAll = 5;
  return language == French ? 1 : language == Indonesian || language == Spanish ? 3 : kAll;
}

float WidthOf(const engine::Row& line) {
  float width = 0;
  for (const engine::Label* piece : line.Object().GetBelow<engine::Label>()) width += piece->PreferredSize(0).x;
  return width;
}

void Fit(engine::Row& line) {
  const float room = line.Object().Place().Width(), width = WidthOf(line);
  if (width <= room) return;
  for (engine::Label* piece : line.Object().GetBelow<engine::Label>()) {
    piece->SetSize(std::floor(piece->Style().size * room / width * 10) / 10);
  }
}

}  // namespace

void ConsentText::OnCreated() {
  for (engine::Row* line : {policyTextContainer.Get(), policyTextContainer_2.Get()}) {
    line->SetChildSize(engine::ChildSize::Preferred, engine::ChildSize::Own);
  }
}

void ConsentText::MoveToSecondLine(engine::Label& piece) {
  piece.Object().SetParent(policyTextContainer_2->Object(), engine::SceneObject::Keep::InParent);
}

void ConsentText::Show() {
  engine::Label* pieces[] = {policyText_1.Get(), policyText_2.Get(), policyText_3.Get(), policyText_4.Get(),
                             policyText_5.Get()};
  const LaunchTexts* texts = LaunchTexts::InCurrentLanguage();
  policyText_5->Object().SetParent(policyTextContainer->Object(), engine::SceneObject::Keep::InParent);
  const size_t first = PiecesInFirstLine(GameEntry::Localization().Language());
  for (size_t i = 0; i < std::size(pieces); ++i) {
    if (texts) pieces[i]->SetText(texts->policyText[i]);
    if (i >= first) MoveToSecondLine(*pieces[i]);
  }
}

void ConsentText::OnFrame(float) {
  const float page = Object().Place().Width();
  if (WidthOf(*policyTextContainer) > page && policyText_5->Object().Parent() != &policyTextContainer_2->Object()) {
    MoveToSecondLine(*policyText_5);
  }
  Fit(*policyTextContainer);
  Fit(*policyTextContainer_2);
}

void ConsentText::OnClickLink(const std::string& link) {
  engine::App::Instance().OpenUrl(link);
}

}  // namespace game
