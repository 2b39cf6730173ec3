#include "lessons/numbers/51_mixed_operations/mixed_sum.h"

#include <functional>
#include <optional>

#include "app/game_manager.h"
#include "engine/base/numbers.h"

namespace {
enum Sign { Plus, Minus, Times, Divide };
constexpr const char* kSigns[] = {"+", "-", "×", "÷"};

std::string bare(std::string number) {
  std::erase_if(number, [](char c) { return c == '(' || c == ')'; });
  return number;
}

// One try at a sum. Numbers are drawn from left to right so that most divisions come out even; what doesn't is thrown away.
class Draft {
 public:
  Draft(int difficulty, Random& random) : difficulty_(difficulty), random_(random), signs_(random.distinct(4, Plus, Divide)) {}

  std::optional<MixedSum> make() {
    int last = difficulty_ == GameManager::Hard ? 8 : 6;
    for (int place = 0; place <= last; place += 2) {
      if (place > 0) stones_.push_back(kSigns[signBefore(place)]);
      std::optional<int> drawn = place == 0 ? 2 * draw(100, 151) : number(place);
      if (!drawn) return {};
      numbers_.push_back(*drawn);
      stones_.push_back(std::to_string(*drawn));
    }
    if (difficulty_ != GameManager::Easy && !hasBrackets_) enclose(last - 2);
    float value = valueOf(0, last);
    if (!(value >= 0 && value <= 999) || value != std::trunc(value)) return {};
    if (!goesInWholeSteps()) return {};
    return MixedSum{stones_, static_cast<int>(value)};
  }

 private:
  Sign signBefore(int place) const { return static_cast<Sign>(signs_[static_cast<std::size_t>(place / 2 - 1)]); }
  int numberAt(int place) const { return numbers_[static_cast<std::size_t>(place / 2)]; }
  bool addsBefore(int place) const { return signBefore(place) == Plus || signBefore(place) == Minus; }

  // Rounded to single precision, in which 200÷3×3 is whole.
  float valueOf(int first, int last, const std::string& more = "") const {
    std::string text;
    for (int i = first; i <= last; ++i) text += stones_[static_cast<std::size_t>(i)];
    return static_cast<float>(evaluate(text + more).value_or(0));
  }

  // Without decimal point and minus the child could not write down what comes out on the way.
  bool goesInWholeSteps() const {
    Stones left = stones_;
    while (left.count() > 1) {
      int i = firstOperation(left);
      double result = resultOf(left, i);
      if (result < 0 || result != std::trunc(result)) return false;
      left = afterStep(left, i, std::to_string(static_cast<int>(result)));
    }
    return true;
  }

  // From `from` up to, but without, `to`. Where `to` is the smaller one the range lies between them all the same.
  int draw(int from, int to) { return to > from ? random_.between(from, to - 1) : to < from ? random_.between(to + 1, from) : from; }
  std::optional<int> drawFitting(int from, int to, const std::function<bool(int)>& fits) {
    List<int> fitting;
    for (int n = from; n < to; ++n)
      if (fits(n)) fitting.push_back(n);
    return fitting.empty() ? std::nullopt : std::optional(random_.pick(fitting));
  }
  // The smallest one from 3 on; dividing by 2 is too easy.
  static std::optional<int> divisor(float of) {
    int whole = static_cast<int>(of);
    for (int n = 3; n <= whole; ++n)
      if (whole % n == 0) return n;
    return {};
  }

  void enclose(int place) {
    hasBrackets_ = true;
    stones_[static_cast<std::size_t>(place)].insert(0, "(");
    stones_[static_cast<std::size_t>(place + 2)] += ")";
  }
  // What is multiplied or divided next is a sum or a difference: it needs brackets.
  void encloseBefore(int place) {
    if (difficulty_ != GameManager::Easy && addsBefore(place - 2) && (place < 8 || addsBefore(place - 4))) enclose(place - 4);
  }

  std::optional<int> number(int place) {
    Sign first = signBefore(2);
    switch (signBefore(place)) {
      case Plus:
        if (place == 4 && first == Divide && signBefore(6) != Minus)
          return drawFitting(1, numberAt(0) - numberAt(2), [this](int n) { return numberAt(0) % (numberAt(2) + n) == 0; });
        if (place > 2 && signBefore(place - 2) == Minus) return draw(1, static_cast<int>(valueOf(0, place - 2)) - 2);
        return draw(1, 6) * draw(5, 26);

      case Minus:
        if (place == 2) return draw(1, 6) * draw(20, 36);
        if (place == 4 && first == Divide) return drawFitting(1, numberAt(2), [this](int n) { return numberAt(0) % (numberAt(2) - n) == 0; });
        if (place == 4 || signBefore(place - 2) == Plus || (place == 6 && first == Plus)) return draw(1, numberAt(place - 2));
        return draw(1, static_cast<int>(valueOf(0, place - 2)));

      case Times: {
        if (place == 2) return draw(2, 4);
        encloseBefore(place);
        auto fits = [&](int n) { return valueOf(0, place - 1, std::to_string(n)) <= 899; };
        int n = draw(2, 6);
        return fits(n) ? n : drawFitting(2, 5, fits);
      }
      case Divide:
        if (place == 2) return divisor(static_cast<float>(numberAt(0)));
        encloseBefore(place);
        if (place == 4) return divisor(valueOf(0, 2));
        if (place == 6) return divisor(first == Times || signBefore(4) == Times ? valueOf(0, 4) : valueOf(2, 4));
        return divisor(first == Times ? valueOf(4, 6) : signBefore(6) == Times ? valueOf(2, 6) : static_cast<float>(numberAt(6)));
    }
    return {};
  }

  int difficulty_;
  Random& random_;
  List<int> signs_, numbers_;
  Stones stones_;
  bool hasBrackets_ = false;
};
}  // namespace

MixedSum drawMixedSum(int difficulty, Random& random) {
  while (true)
    if (auto sum = Draft(difficulty, random).make()) return *sum;
}

int firstOperation(const Stones& sum) {
  for (int i = 0; i + 2 < sum.count(); i += 2)
    if (sum[i].starts_with('(') && sum[i + 2].ends_with(')')) return i;
  for (int i = 0; i + 2 < sum.count(); i += 2)
    if (sum[i + 1] == "×" || sum[i + 1] == "÷") return i;
  return 0;
}

double resultOf(const Stones& sum, int index) { return evaluate(bare(sum[index]) + sum[index + 1] + bare(sum[index + 2])).value_or(-1); }

Stones afterStep(Stones sum, int index, std::string result) {
  auto from = sum.begin() + index, to = from + 3;
  std::string picked = from[0] + from[1] + from[2];
  bool opens = picked.find('(') != std::string::npos, closes = picked.find(')') != std::string::npos;
  if (opens && !closes) result.insert(0, "(");
  if (closes && !opens) result += ")";
  *from = result;
  sum.erase(from + 1, to);
  return sum;
}
