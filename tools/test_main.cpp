// The test program: every *_test.cpp of the tree.
//
//   tests --gtest_filter=Tween*   in one process, to debug
//   tests --apart [Tween]         in as many processes as there are cores: all, or those with such names (a regular expression)
#include <gtest/gtest.h>
#include <stdlib.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <iostream>
#include <map>
#include <regex>
#include <thread>

#include "engine/base/list.h"
#include "engine/data/credentials.h"
#include "engine/data/files.h"

namespace {
constexpr unsigned kLongest = 600;  // seconds for one test

// Each test begins with an empty data folder, and with nobody's key ring.
class OwnFolder : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    folder = testing::TempDir() + "starland-test-XXXXXX";
    if (!mkdtemp(folder.data())) throw Error("no folder for the test's files");
    setDataFolder(folder);
    setCredentials(credentialsInMemory());
  }
  void OnTestEnd(const testing::TestInfo&) override { std::filesystem::remove_all(folder); }

  std::string folder;
};

std::string nameOf(const testing::TestInfo& test) { return joined(test.test_suite_name(), ".", test.name()); }

List<std::string> testsCalled(const std::string& wanted) {
  const std::regex pattern(wanted);
  List<std::string> names;
  const testing::UnitTest& all = *testing::UnitTest::GetInstance();
  for (int i = 0; i < all.total_test_suite_count(); ++i)
    for (int j = 0; j < all.GetTestSuite(i)->total_test_count(); ++j)
      if (std::string name = nameOf(*all.GetTestSuite(i)->GetTestInfo(j)); std::regex_search(name, pattern)) names.push_back(name);
  return names;
}

enum class Mark : char { Waits, Runs, Passed, Failed };

// In a process of its own: marks how far it has come, and ends itself when a test hangs.
class Marks : public testing::EmptyTestEventListener {
 public:
  Marks(const List<std::string>& tests, Mark* marks) : tests_(tests), marks_(marks) {}
  void OnTestStart(const testing::TestInfo& test) override {
    of(test) = Mark::Runs;
    alarm(kLongest);
  }
  void OnTestEnd(const testing::TestInfo& test) override { of(test) = test.result()->Failed() ? Mark::Failed : Mark::Passed; }

 private:
  Mark& of(const testing::TestInfo& test) { return marks_[tests_.find(nameOf(test))]; }
  const List<std::string>& tests_;
  Mark* marks_;  // one for each
};

// Tests that follow each other, in one process.
struct Group {
  int begin, end;
  std::FILE* output;
};

int runApart(const List<std::string>& tests) {
  const int atOnce = std::max(1, static_cast<int>(std::thread::hardware_concurrency()));
  auto* marks = static_cast<Mark*>(mmap(nullptr, tests.size() + 1, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  std::map<pid_t, Group> running;
  List<std::string> failed;
  std::ptrdiff_t told = 0;
  setenv("LP_NUM_THREADS", "1", 1);  // the software that draws would start as many threads in each process

  // The process begins as a copy of this one, which has loaded the program.
  auto start = [&](int begin, int end) {
    const Group group{begin, end, std::tmpfile()};
    const pid_t id = fork();
    if (id < 0 || !group.output) throw Error("cannot start a process for tests");
    if (id > 0) {
      running[id] = group;
      return;
    }
    dup2(fileno(group.output), STDOUT_FILENO);
    dup2(fileno(group.output), STDERR_FILENO);
    std::string names;
    for (int i = begin; i < end; ++i) names += tests[i] + ":";
    GTEST_FLAG_SET(filter, names);
    testing::UnitTest::GetInstance()->listeners().Append(new Marks(tests, marks));
    std::exit(RUN_ALL_TESTS());
  };

  for (int next = 0; next < tests.count() || !running.empty();) {
    if (next < tests.count() && static_cast<int>(running.size()) < atOnce) {
      const int size = std::max(1, (tests.count() - next) / (4 * atOnce));  // ever smaller: all cores are busy to the end
      start(next, next + size);
      next += size;
      continue;
    }
    int status = 0;
    const Group group = running.extract(wait(&status)).mapped();
    const int failedBefore = failed.count();
    for (int i = group.begin; i < group.end; ++i) {
      if (marks[i] == Mark::Failed) failed.push_back(tests[i]);
      if (marks[i] != Mark::Runs) continue;
      marks[i] = Mark::Failed;
      failed.push_back(tests[i] + (WIFSIGNALED(status) && WTERMSIG(status) == SIGALRM ? " (took too long)" : " (crashed)"));
      if (i + 1 < group.end) start(i + 1, group.end);
      break;
    }
    if (status != 0) {
      if (failed.count() == failedBefore) failed.push_back(joined("at the end of ", tests[group.begin], " … ", tests[group.end - 1]));
      std::rewind(group.output);
      for (int c; (c = std::fgetc(group.output)) != EOF;) std::cout.put(static_cast<char>(c));
    }
    std::fclose(group.output);
    const auto done = std::count_if(marks, marks + tests.count(), [](Mark mark) { return mark >= Mark::Passed; });
    if (done / 100 > told / 100) std::cout << (told = done) << " of " << tests.count() << std::endl;
  }
  std::cout << tests.count() << " tests have run, " << failed.count() << " failed" << (failed.empty() ? "\n" : ":\n");
  for (const std::string& test : failed) std::cout << "  " << test << "\n";
  return failed.empty() && !tests.empty() ? 0 : 1;
}
}  // namespace

int main(int argc, char** argv) {
  const bool apart = argc > 1 && std::string_view(argv[1]) == "--apart";
  if (apart) GTEST_FLAG_SET(brief, true);
  testing::InitGoogleTest(&argc, argv);
  testing::UnitTest::GetInstance()->listeners().Append(new OwnFolder);
  return apart ? runApart(testsCalled(argc > 2 ? argv[2] : "")) : RUN_ALL_TESTS();
}
