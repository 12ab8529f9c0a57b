// Telephones in stories: messages, chats, calls and live streams. StoryTeller.h has the overview.
#include <stdexcept>

#include "builder/stories/StoryTeller.h"
#include "engine/base/text/Text.h"

namespace builder {
namespace {

constexpr auto kHeroine = "MILA";
constexpr int kFullNames = 142000, kShortNames = 142100, kContinue = 30063, kReadIt = 990513;
constexpr auto kTownsLantern = "emoji/1f3ee";

// Somebody is seen typing before a message comes.
constexpr float kFirstMoment = 0.9f, kLettersASecond = 28;
constexpr float kPictureWidth = 176, kPictureHeight = 164;

std::string AvatarOf(const StoryNames::Speaker& speaker) {
  return speaker.kind == StoryNames::Kind::Drawn ? speaker.picture + "?face=smile&crop=head" : speaker.picture;
}

// Returns the time that a telephone shows at that hour of the place.
std::string ClockOf(const std::string& hour) {
  const std::map<std::string, std::string> kClocks = {{"day", "11:20"}, {"dawn", "6:05"}, {"night", "21:30"}};
  const auto clock = kClocks.find(hour);
  return clock == kClocks.end() ? "18:46" : clock->second;
}

game::StoryMessageTalkStatus StatusOf(const std::string& manner) {
  using Status = game::StoryMessageTalkStatus;
  return manner == "read"          ? Status::Read
         : manner == "failed"      ? Status::SendFailed
         : manner == "undelivered" ? Status::NotDelivered
                                   : Status::None;
}

}  // namespace

void StoryTeller::Buzz(const ScriptLine&) {
  RequireWholePage("telephone");
  auto message = std::make_shared<game::StoryMessage>();
  message->time = ClockOf(hour_);
  AddScreen("StoryPhoneShakeUI").message = std::move(message);
}

void StoryTeller::Open(const ScriptLine& line) {
  if (!block_.empty()) throw std::invalid_argument(block_ + " is still open");
  partner_ = line.text.substr(0, line.text.find(' '));
  if (line.word != "chat" && !names_.Has("person", partner_)) {
    throw std::invalid_argument("names.txt has no character called " + partner_);
  }
  block_ = line.word;
  if (line.word == "call") return Ring(line);
  if (line.word == "live") return GoLive(line);
  messages_ = std::make_shared<game::StoryMessage>();
  messages_->time = ClockOf(hour_);
  messages_->buttonTextLocalizationId = kContinue;
  messages_->receiveMsgBtnTextLocalizationId = kReadIt;
  messages_->showReceiveMsgButton = messages_->shakePhone = true;
  game::StoryMessageTalk& header = messages_->highlightTalk;
  if (line.word == "chat") {
    header.nameLocalizationId = Key(line);
    header.targetNameLocalizationId = kShortNames + names_.FindSpeaker(kHeroine)->number;
    header.avatar = kTownsLantern;
  } else {
    header.nameLocalizationId = kFullNames + names_.FindSpeaker(partner_)->number;
    header.avatar = AvatarOf(*names_.FindSpeaker(partner_));
  }
}

void StoryTeller::Write(const ScriptLine& line) {
  const Mark mark = ReadMarks(line.marks, true);
  const StoryNames::Speaker& speaker = *names_.FindSpeaker(line.word);
  if (!speaker.number) throw std::invalid_argument(line.word + " can't write messages");
  game::StoryMessageTalk talk;
  talk.isSelf = line.word == kHeroine;
  talk.nameLocalizationId = kShortNames + speaker.number;
  talk.avatar = AvatarOf(speaker);
  talk.status = StatusOf(mark.manner);
  if (mark.manner == "picture") {
    Require("picture", line.text);
    talk.image = "room/" + line.text;
    talk.contentWidth = kPictureWidth;
    talk.contentHeight = kPictureHeight;
  } else {
    talk.contentLocalizationId = Key(line);
  }
  std::vector<game::StoryMessageTalk>& talks = messages_->talkList;
  if (!talks.empty()) {
    talks.back().interval = kFirstMoment + static_cast<float>(engine::CodePoints(line.text).size()) / kLettersASecond;
  }
  talks.push_back(std::move(talk));
}

// The telephone lights up for messages from others. If the heroine writes first, she already has it in her hand.
void StoryTeller::SendMessages() {
  if (messages_->talkList.empty()) throw std::invalid_argument("there are no messages before \"end\"");
  const game::StoryMessageTalk& first = messages_->talkList.front();
  game::StoryMessageTalk& header = messages_->highlightTalk;
  messages_->skipReceiveMsgPart = first.isSelf || !first.image.empty();
  header.contentLocalizationId = first.contentLocalizationId;
  const bool chat = block_ == "chat";
  AddScreen(chat ? "StoryInsChatUI" : "StoryMessageUI").message = std::exchange(messages_, nullptr);
}

// Begins a call. It rings until it is answered, or for some seconds.
void StoryTeller::Ring(const ScriptLine& line) {
  constexpr float kRingsFor = 5;
  constexpr game::StoryPoint kAbovePeople{0, 152};
  const StoryNames::Speaker& speaker = *names_.FindSpeaker(partner_);
  const bool comesIn = line.text.ends_with(" in");
  if (!comesIn && !line.text.ends_with(" out"))
    throw std::invalid_argument("write \"call NAME in\" or \"call NAME out\"");
  stage_.GetOrAddCharacter(partner_);
  call_ = std::make_shared<game::StoryPhoneCall>();
  call_->character = speaker.number;
  call_->characterNameLocalizationId = kFullNames + speaker.number;
  call_->characterAvatar = AvatarOf(speaker);
  call_->phoneBg = "room/street?set=night";
  call_->phoneCallType = comesIn ? game::StoryPhoneCall::ReceiveCall : game::StoryPhoneCall::GiveCall;
  call_->talkNum = 1;
  call_->firstTalkClickable = true;
  pendant_ = {.obj = "StoryPhoneCallUI", .pos = kAbovePeople, .phoneCall = call_};
  pendantWaits_ = true;
  stage_.SetSmall(true);
  game::StoryTalk& talk = Add();
  talk.isAutoEnd = true;
  talk.autoEndTime = kRingsFor;
  stage_.KeepPair(talk);
}

void StoryTeller::GoLive(const ScriptLine& line) {
  const StoryNames::Speaker& speaker = *names_.FindSpeaker(partner_);
  const std::string watching = line.text.substr(line.text.rfind(' ') + 1);
  if (watching.find_first_not_of("0123456789") != watching.npos) {
    throw std::invalid_argument("write \"live NAME VIEWERS\", with a number of viewers");
  }
  live_ = std::make_shared<game::StoryLiveStreaming>();
  live_->anchorNameLocalizationId = kFullNames + speaker.number;
  live_->anchorImg = AvatarOf(speaker);
  live_->liveWatchNum = watching;
  pendant_ = {.obj = "StoryLiveStreamUI", .liveStreaming = live_};
  pendantWaits_ = true;
  stage_.SetSmall(true);
}

void StoryTeller::Comment(const ScriptLine& line) {
  if (!live_ || live_->totalBullets.empty())
    throw std::invalid_argument("comments belong under a line of a live stream");
  const StoryNames::Speaker* speaker = names_.FindSpeaker(line.word);
  if (!speaker) throw std::invalid_argument("names.txt has no character called " + line.word);
  game::StoryBulletScreen& bullet = live_->totalBullets.back().bulletList.emplace_back();
  bullet.senderLocalizationId = kShortNames + speaker->number;
  bullet.contentLocalizationId = Key(line);
}

void StoryTeller::End(const ScriptLine&) {
  if (block_.empty()) throw std::invalid_argument("there is nothing to end");
  if (messages_) SendMessages();
  if (call_ || live_) stage_.SetSmall(!picture_.empty());
  const bool silent =
      live_ && (live_->totalBullets.empty() || std::any_of(live_->totalBullets.begin(), live_->totalBullets.end(),
                                                           [](const auto& one) { return one.bulletList.empty(); }));
  call_ = nullptr;
  live_ = nullptr;
  block_.clear();
  if (silent) throw std::invalid_argument("each line of a live stream needs a comment");
}

}  // namespace builder
