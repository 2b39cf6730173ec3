/*
 * Keeps a list of saves, each tried when it is added and put back to waiting when it fails. Adding
 * another tries the waiting ones again, too. Once finish() has left its callback, each answer
 * leads to look(), which chooses between loading panel, question and final word.
 */
#include "net/savings.h"

#include "app/dialogs/lumo_ui_panel.h"

struct Savings::State : std::enable_shared_from_this<State> {
  struct One {
    SharedRecords::Saving save;
    enum { Waits, UnderWay, Saved } is = Waits;
  };
  List<std::shared_ptr<One>> all;
  std::function<void(bool)> then;  // once the child waits for it

  bool any(int what) const {
    return std::ranges::any_of(all, [&](auto& one) { return one->is == what; });
  }
  void start() {
    // Goes over a copy: a save that answers at once may lead to add(), which would move the
    // elements under the loop.
    for (const auto& one : List(all)) {
      if (one->is != One::Waits) continue;
      one->is = One::UnderWay;
      one->save([one, self = shared_from_this()](bool saved) {
        one->is = saved ? One::Saved : One::Waits;
        self->look();
      });
    }
  }
  void wait() {
    LumoUIPanel::Instance()->ShowLoading();
    start();
    look();
  }
  void look() {
    if (!then) return;
    if (any(One::UnderWay)) return LumoUIPanel::Instance()->ShowLoading();  // one that has ended may have hidden it
    LumoUIPanel::Instance()->HideLoadingPanel();
    // exchange() empties `then` before the call, so that it comes once.
    if (!any(One::Waits)) return std::exchange(then, nullptr)(true);
    LumoUIPanel::Instance()->AskToTryAgain([self = shared_from_this()](bool again) { again ? self->wait() : std::exchange(self->then, nullptr)(false); });
  }
};

std::shared_ptr<Savings::State> Savings::make() { return std::make_shared<State>(); }

void Savings::add(SharedRecords::Saving saving) {
  state_->all.push_back(std::make_shared<State::One>(State::One{std::move(saving)}));
  state_->start();
}

void Savings::finish(std::function<void(bool)> then) {
  state_->then = std::move(then);
  state_->wait();
}
