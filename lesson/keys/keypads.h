// Keypads for typed answers. AnswerKeypad stands in a scene, by <use template="lesson/keys/keypad" name="Keypad"/>; SimpleKeypadController is a
// plain helper for a lesson's own fields.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/label.h"

// Keys named "0" to "9", "Clear" and "Enter" below `keypad`; the last two may lie below `AnswerObj`.
class AnswerKeypad : public Component {
 public:
  Ref<Worded> questionText, answerText;
  Ref<SceneObject> keypad, AnswerObj, selectBox;
  bool UpdateAnswerTxtSelf = true;  // off: digits only reach the key listener
  FIELDS(AnswerKeypad, questionText, answerText, keypad, AnswerObj, selectBox, UpdateAnswerTxtSelf)
  ACTIONS(AnswerKeypad, OnClickListener, InPutNumberBtn, ClearAnswer)

  void SetAnswerListener(std::function<void(int)> listener) { answerListener_ = std::move(listener); }              // on Enter
  void SetKeyListener(std::function<void(const std::string&)> listener) { keypadListener_ = std::move(listener); }  // on every key
  void RemoveAllListener() { answerListener_ = nullptr, keypadListener_ = nullptr; }
  // Signs an entry may have; one more starts it anew. Two are always possible with the keys 1 to 9.
  void SetStringLengthLimit(int limit) { STRING_LENGTH = limit; }
  void SetQuestionText(const std::string& text);
  void SetAnswerText(const std::string& text);  // a number that is not negative becomes the entry, too
  int GetAnswer() const;
  void ClearAnswer();
  void SetAnswerPadText(const std::string& key);
  void OnClickListener(std::string key);
  // The same for a key pressed by a tutorial, while no finger reaches the keys.
  void InPutNumberBtn(std::string key);

 protected:
  void start() override;

 private:
  void pressKey(const std::string& key);
  void AnswerTextScaleAnim();
  void colourEnter(bool ready);
  void write(const std::string& text);

  int STRING_LENGTH = 5;
  std::string answerString_;
  std::function<void(int)> answerListener_;
  std::function<void(const std::string&)> keypadListener_;
};

class SimpleKeypadController {
 public:
  // Reported like values; typed ones stay below 100 with at most two digits.
  static constexpr int KEY_ENTER = 100, KEY_CLEAR = 101;

  SimpleKeypadController(int stringLengthLimit, std::function<void(int)> callback) : lengthLimit_(stringLengthLimit), callback_(std::move(callback)) {}
  void KeyPressed(const std::string& key);                          // "0" to "9", "enter", "clear"
  void PushSelectedObjects(const List<Ref<SceneObject>>& objects);  // the first one tagged "Key" is pressed
  int GetCurrentKeyValueInt() const;
  const std::string& GetCurrentKeyValueString() const { return keyString_; }
  void SetDefaultKeyString(int value) { keyString_ = value ? std::to_string(value) : "00"; }
  void SetStringLengthLimit(int limit) { lengthLimit_ = limit; }
  void SetValueLimit(int limit) { valueLimit_ = limit; }
  void SetCallback(std::function<void(int)> callback) { callback_ = std::move(callback); }
  void SetWorldLabel(const Ref<Worded>& label) { worldLabel_ = label; }
  void SetUILabel(const Ref<Worded>& label) { uiLabel_ = label; }
  void UpdateText();

 private:
  int lengthLimit_, valueLimit_ = 100;
  std::string keyString_;
  std::function<void(int)> callback_;
  Ref<Worded> worldLabel_, uiLabel_;
};
