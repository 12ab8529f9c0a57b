#include "game/chapter/line/StoryLineManager.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "game/chapter/ChapterFiles.h"
#include "game/chapter/StoryRecorder.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

constexpr int kNone = -1;

const std::vector<int>& Line() {
  return User().Model().StoryLineConfig;
}

int IndexOf(const std::vector<int>& list, int chapter) {
  const auto found = std::find(list.begin(), list.end(), chapter);
  return found == list.end() ? kNone : static_cast<int>(found - list.begin());
}

std::vector<int> ChaptersOf(const DRStoryLine& row) {
  std::vector<int> chapters;
  for (const std::string& id : engine::Split(engine::Replace(row.StoryLine, "\\n", ""), '-')) {
    chapters.push_back(engine::ParseOr(id, 0));
  }
  return chapters;
}

std::string Joined(const std::vector<int>& chapters) {
  std::string text;
  for (const int chapter : chapters) text += (text.empty() ? "" : "-") + engine::ToText(chapter);
  return text;
}

// Adds the row's chapters from `start` on, or all of them if `start` is not a chapter.
void AddLineConfig(int start, const DRStoryLine& row) {
  const std::vector<int> chapters = ChaptersOf(row);
  auto from = chapters.begin();
  if (StoryLineManager::GetStoryPart(start)) from = std::find(chapters.begin(), chapters.end(), start);
  for (; from != chapters.end(); ++from) User().AddStoryLineConfig(*from);
}

}  // namespace

StoryLineManager::StoryLineManager() {
  CreateLineConfig();
  const int chapter = User().Model().ChapterID;
  if (chapter < 1) {
    SwitchNextPart();
  } else {
    UpdateStoryLine(chapter);
  }
  isInitialized_ = true;
}

// ---- the line

void StoryLineManager::CreateLineConfig() {
  if (!GameEntry::DataTable().Table<DRStoryLine>()) return;
  if (!Line().empty()) {
    ContinueLine();
  } else if (User().Model().ChapterID < 1) {
    ChooseLine();
  } else {
    MigrateOldProfile();
  }
  NumberRewards();
}

void StoryLineManager::ContinueLine() {
  if (User().Model().StoryLineID == 0) {
    const std::string text = Joined(Line());
    const auto* row =
        FindRow<DRStoryLine>([&](const DRStoryLine& one) { return one.StoryLine.find(text) != text.npos; });
    if (row) User().SetStoryLineId(row->Id);
  }
  if (const auto* row = FindRow<DRStoryLine>(User().Model().StoryLineID)) AddLineConfig(Line().back(), *row);
}

void StoryLineManager::ChooseLine() {
  constexpr int kGroup = 3;
  const auto& rows = GameEntry::DataTable().Table<DRStoryLine>()->All();
  if (rows.empty()) return;
  const std::string& division = rows.back()->ExpDiv;
  const auto* row =
      FindRow<DRStoryLine>([&](const DRStoryLine& one) { return one.ExpDiv == division && one.KeyValue == kGroup; });
  if (!row) return;
  User().SetStoryLineId(row->Id);
  AddLineConfig(0, *row);
}

void StoryLineManager::MigrateOldProfile() {
  const int last = User().Model().ChapterID;
  for (const DRStoryTaskDB* chapter : RequireTable<DRStoryTaskDB>().All()) {
    if (chapter->Id > last) continue;
    User().AddStoryLineConfig(chapter->Id);
    User().AddStoryLineHistory(chapter->Id);
  }
  const auto& rows = GameEntry::DataTable().Table<DRStoryLine>()->All();
  if (rows.empty()) return;
  User().SetStoryLineId(rows.front()->Id);
  AddLineConfig(last, *rows.front());
}

void StoryLineManager::UpateStoryLineAfterLogin(int chapterId, int storyLineID) {
  const auto* table = GameEntry::DataTable().Table<DRStoryLine>();
  if (table && storyLineID == 0 && IndexOfStoryConfig(chapterId) == kNone && GetStoryPart(chapterId)) {
    const auto* row = table->First([&](const DRStoryLine& one) { return IndexOf(ChaptersOf(one), chapterId) > 0; });
    if (row) User().SetStoryLineId(row->Id);
  }
  // If the game doesn't know the account's line, the old one stays.
  if (const auto* row = FindRow<DRStoryLine>(User().Model().StoryLineID)) {
    User().ClearStoryLineConfig();
    AddLineConfig(0, *row);
    NumberRewards();
  }
  ReplaceSotryLineHistroy(GetChapterListInConfigBeforeChapter(chapterId));
  UpdateStoryLine(User().Model().ChapterID);
}

// ---- the current chapter

void StoryLineManager::SwitchNextPart() {
  const int next = FindNextId(User().Model().ChapterID);
  if (next > 0) UpdateStoryLine(next);
}

void StoryLineManager::UpdateStoryLine(int storyPartID) {
  if (isInitialized_) {
    const std::string sequence = engine::ToText(User().Model().StroyLineHistroy.size());
    const std::string before = engine::ToText(FindPreId(storyPartID));
    DebugLogHelper::LogCommond("storyid :" + before);
    DebugLogHelper::LogCommond("storyid seq :" + sequence);
    StoryRecorder::SendChapterID("chapter_count", sequence, before);
  }
  current_ = GetStoryPart(storyPartID);
  next_ = GetStoryPart(FindNextId(storyPartID));
  User().SetChapterID(storyPartID);
  User().AddStoryLineHistory(storyPartID);
  const std::vector<int>& history = User().Model().StroyLineHistroy;
  if (history.size() > 1) last_ = GetStoryPart(history[history.size() - 2]);
}

void StoryLineManager::ReplaceSotryLineHistroy(std::vector<int> chapters) {
  User().ReplaceStoryLineHistory(std::move(chapters));
}

// ---- questions

const DRStoryTaskDB* StoryLineManager::GetStoryPart(int partID) {
  return FindRow<DRStoryTaskDB>(partID);
}

int StoryLineManager::IndexOfStoryConfig(int chapterID) {
  return IndexOf(Line(), chapterID);
}

int StoryLineManager::FindNextId(int chapterID) const {
  const size_t next = IndexOfStoryConfig(chapterID) + 1;
  return next < Line().size() ? Line()[next] : kNone;
}

int StoryLineManager::FindPreId(int chapterID) const {
  const int index = IndexOfStoryConfig(chapterID);
  return index > 0 ? Line()[index - 1] : kNone;
}

bool StoryLineManager::IsFirstChapter(const DRStoryTaskDB* chapter) const {
  if (!chapter) chapter = current_;
  return chapter && !Line().empty() && chapter->Id == Line().front();
}

bool StoryLineManager::IsLastChapter(const DRStoryTaskDB* chapter) const {
  if (!chapter) chapter = current_;
  return chapter && chapter->Id == LastChapterFileID();
}

int StoryLineManager::LastChapterFileID() {
  return Line().empty() ? kNone : Line().back();
}

std::vector<int> StoryLineManager::GetChapterListInConfigBeforeChapter(int chapter) {
  return {Line().begin(), Line().begin() + (IndexOfStoryConfig(chapter) + 1)};
}

std::string StoryLineManager::GetStoryId() const {
  constexpr int kLastLine = 4;
  std::string id;
  for (const int chapter : Line()) {
    const DRStoryTaskDB* row = GetStoryPart(chapter);
    if (row && row->LineID <= kLastLine) id += engine::ToText(chapter) + "_";
  }
  return id;
}

void StoryLineManager::UpdateRecorder() const {
  StoryRecorder& recorder = StoryRecorder::Instance();
  recorder.chapterId = User().Model().ChapterID;
  recorder.chapterSequence = static_cast<int>(User().Model().StroyLineHistroy.size());
  recorder.lineId = current_ ? current_->LineID : 0;
  recorder.lineSeq = current_ ? current_->LineSequence : 0;
  recorder.storyId = GetStoryId();
}

std::string StoryLineManager::StroyLineHistoryStr() {
  return Joined(User().Model().StroyLineHistroy);
}

// ---- tasks of the chapters

std::optional<std::vector<int>> StoryLineManager::GetChapterTaskIds(int chapter) {
  const auto file = ChapterFiles::LoadTaskData(chapter);
  if (file) return file->TaskIds();
  engine::Log::Error(engine::Format("LoadTaskData({0}) Failed!", chapter));
  return std::nullopt;
}

void StoryLineManager::NumberRewards() {
  rewards_.clear();
  const auto* row = FindRow<DRStoryLine>(User().Model().StoryLineID);
  if (!row) return;
  for (const int chapter : ChaptersOf(*row)) {
    const auto tasks = GetChapterTaskIds(chapter);
    if (tasks && tasks->size() > 1) rewards_.emplace(chapter, static_cast<int>(rewards_.size()) + 1);
  }
}

int StoryLineManager::ChapterRewardIndex(int chapter) const {
  const auto index = rewards_.find(chapter);
  return index == rewards_.end() ? 0 : index->second;
}

}  // namespace game
