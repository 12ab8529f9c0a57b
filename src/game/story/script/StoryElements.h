#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "game/story/script/StoryText.h"

namespace game {

/// The status shown below the player's own messages.
enum class StoryMessageTalkStatus { None, Read, SendFailed, NotDelivered };

/// A message on a phone.
struct StoryMessageTalk {
  FIELDS((std::string, name), (int, nameLocalizationId), (std::string, avatar), (bool, isSelf), (std::string, content),
         (int, contentLocalizationId), (std::string, account), (int, accountLocalizationId), (std::string, targetName),
         (int, targetNameLocalizationId), (std::string, image), (float, contentHeight, 60), (float, contentWidth, 186),
         (float, scrollOffset), (float, interval), (StoryMessageTalkStatus, status))

  std::string LocalizationName() const { return StoryText(nameLocalizationId, name); }
  std::string LocalizationContent() const { return StoryText(contentLocalizationId, content); }
  std::string LocalizationAccount() const { return StoryText(accountLocalizationId, account); }
  std::string LocalizationTargetName() const { return StoryText(targetNameLocalizationId, targetName); }
};

/// A phone that receives a message, and the conversation that follows.
struct StoryMessage {
  FIELDS((bool, skipReceiveMsgPart), (std::string, time), (std::string, date), (std::string, phoneHoldImg),
         (std::string, phoneBackgroundImg), (StoryMessageTalk, highlightTalk), (bool, showReceiveMsgButton),
         (std::string, receiveMessageButtonText), (int, receiveMsgBtnTextLocalizationId), (bool, shakePhone),
         (std::vector<StoryMessageTalk>, talkList), (int, defaultShownMsgNum), (bool, showButton, true),
         (std::string, buttonText), (int, buttonTextLocalizationId))

  std::string LocalizationButtonText() const { return StoryText(buttonTextLocalizationId, buttonText); }
  std::string ReceiveMsgLocalizationBtnText() const {
    return StoryText(receiveMsgBtnTextLocalizationId, receiveMessageButtonText);
  }
};

/// A narrator's text over the whole page.
struct StoryNarattor {
  FIELDS((std::string, content), (int, contentLocalizationId))

  std::string LocalizationContent() const { return StoryText(contentLocalizationId, content); }
};

/// One of several pictures to choose from. `locationId` is the key of its description.
struct StoryImageSelection {
  FIELDS((std::string, Image), (std::string, Icon), (std::string, Desc), (std::string, locationId), (int, nextTalk))

  std::string LocalizationDesc() const { return locationId.empty() ? Desc : LocalText(locationId); }
};

struct StoryImageSelections {
  FIELDS((std::string, DefaultSprite), (std::vector<StoryImageSelection>, Selections))
};

/// The data of a screen that takes the place of a line. Only one of these is set.
struct StoryPrefabData {
  FIELDS((std::shared_ptr<StoryMessage>, message), (std::shared_ptr<StoryNarattor>, narrator),
         (std::shared_ptr<StoryImageSelections>, imageSelections))
};

}  // namespace game
