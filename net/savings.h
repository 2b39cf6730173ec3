// What has to be saved before the child may go on: each thing is tried at once, and kept until it is saved or the child gives up.
//
//   Savings savings;
//   savings.add([=](auto told) { NetworkData::UpdateStudyResultData(records, [=](auto& reply) { told(reply != "fail"); }); });
//   savings.finish([](bool all) { … });   // asks whether to try again as long as something is missing
#pragma once
#include <memory>

#include "net/shared_records.h"

class Savings {
 public:
  void add(SharedRecords::Saving saving);
  void finish(std::function<void(bool all)> then);  // `then` comes once

 private:
  struct State;
  std::shared_ptr<State> state_ = make();
  static std::shared_ptr<State> make();
};
