// Puts the local service under load and kills it in the middle of uploads: nothing that it confirmed may be lost.
//   service_soak [SECONDS] [KILLS]        60 seconds and 20 kills unless told otherwise
#include <httplib.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <thread>

#include "app/model/account.h"
#include "app/model/api_result.h"
#include "app/model/study.h"
#include "engine/base/random.h"
#include "service/service.h"

namespace fs = std::filesystem;
using Clock = std::chrono::steady_clock;
using std::chrono::milliseconds;

// Loads a service process with 50 simulated pupils, first for a set time without disturbance, then
// in rounds that each kill the process during uploads and start another on the same folder. What
// ties the stages together is Pupil::lessons: it rises only when an upload is confirmed, so it
// tells which lessons the service must still have, and missing() asks for them. Threads run only
// inside together() and for the killer, and main adds up the counts after joining them. The exit
// code is 0 only if nothing was lost, missing or answered with an error.
static constexpr int kClients = 50;
static fs::path folder;

// A service in a process of its own, so that it can be killed.
struct Child {
  pid_t process;
  int port = 0;
  Child() {
    int ends[2];
    if (pipe(ends)) throw Error("no pipe");
    // fork carries over only the calling thread, so a Child is made while no pupils' threads run.
    // The new process stays in the block below until it is killed; the port reaches this one
    // through the pipe.
    process = fork();
    if (!process) {
      Service service({folder / "service.db", folder / "catalogue.json"});
      port = service.start();
      // _exit leaves without running the exit handlers copied from the parent.
      if (write(ends[1], &port, sizeof port) != sizeof port) _exit(1);
      while (true) pause();
    }
    // With this end still open here, the read below would wait for ever if the child died before
    // it wrote its port.
    close(ends[1]);
    if (read(ends[0], &port, sizeof port) != sizeof port) throw Error("the service did not start");
    close(ends[0]);
  }
  ~Child() {
    // SIGKILL can't be caught, so the service gets no chance to tidy up. The wait makes sure that
    // it is gone before another opens the same database.
    kill(process, SIGKILL);
    waitpid(process, nullptr, 0);
  }
};

// Used by one thread at a time, so the plain counts need no lock.
struct Pupil {
  int uid = 0;
  Random random;
  std::atomic<int> lessons = 0;  // confirmed uploads, numbered from 1
  int lost = 0, errors = 0;
  std::vector<double> waits;  // milliseconds

  // The reply's text, or none; every request is a connection of its own, as the app's are.
  std::optional<std::string> post(int port, const std::string& path, const std::string& body, const char* type) {
    httplib::Client client("127.0.0.1", port);
    client.set_read_timeout(10);
    auto start = Clock::now();
    auto reply = client.Post(path, body, type);
    // Requests without a reply are timed, too.
    waits.push_back(std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    if (!reply) {
      ++lost;
      return {};
    }
    // A failure may also come with status 200, so the text counts as well.
    errors += reply->status != 200 || reply->body == "fail" || reply->body == "error";
    return reply->body;
  }

  void signUp(int port, int number) {
    random.seed(number + 1);
    UserModel user;
    user.Email = joined("pupil", number, "@school.test");
    user.Password = user.ConfirmPassword = "soak-test";
    auto reply = post(port, "/User/RegisterStudentApi", toJson(user), "application/json");
    // The user is JSON inside the JSON of the reply, hence the two readings.
    uid = fromJson<UserModel>(fromJson<ApiResultModel>(reply.value()).value().ResultData).value().Uid;
  }

  // Ten answers that carry the lesson's number twice, as Category2 and as ClearTime, so that
  // missing() can tell whether they belong together.
  List<StudyDataModel> lesson(int number) const {
    List<StudyDataModel> studies;
    for (int i = 1; i <= 10; ++i)
      studies.push_back({.UserId = uid, .Category1 = "1", .Category2 = std::to_string(number), .Category3 = "game1", .QuestionNumber = i, .ClearTime = number});
    return studies;
  }
  void play(int port) {
    // The number moves on only after a confirmation. An upload whose reply was cut off is sent
    // again under the same number, and "already" then confirms it. So the confirmed lessons run
    // from 1 without a gap.
    int next = lessons + 1;
    auto reply = post(port, "/StudyData/UpdateStudyResult", toJson(lesson(next)), "application/json");
    if (reply == "succeed" || reply == "already") lessons = next;
  }
  // What a child at the start menu asks for between two lessons.
  void look(int port) {
    post(port, "/Game/GetHighestLevel?count=3", "", "application/x-www-form-urlencoded");
    post(port, "/StudyData/GetStudyResultDataNoAnswer", joined("userId=", uid, "&category1=1&category2=", lessons, "&category3="),
         "application/x-www-form-urlencoded");
    post(port, "/Game/UpdateUserGameData", toJson(UserGameDataWeb{.Level = lessons, .UserModelUid = uid}), "application/json");
  }
  // How many confirmed lessons are not there with all their answers.
  int missing(int port) {
    auto reply =
        post(port, "/StudyData/GetStudyResultDataNoAnswer", joined("userId=", uid, "&category1=1&category2=&category3="), "application/x-www-form-urlencoded");
    std::map<std::string, int> answers;
    auto studies = fromJson<List<StudyDataSimple>>(reply.value()).value();
    // Adds 1 for an answer whose ClearTime fits its lesson, otherwise 0.
    for (auto& study : studies) answers[study.Category2] += study.ClearTime == std::stoi(study.Category2);
    int gone = 0;
    // Too many answers count as wrong just like too few. A lesson stored but not confirmed has a
    // number above `lessons` and isn't looked at.
    for (int i = 1; i <= lessons; ++i) gone += answers[std::to_string(i)] != 10;
    return gone;
  }
};

static void together(std::vector<Pupil>& pupils, const std::function<void(Pupil&)>& work) {
  std::vector<std::thread> threads;
  for (auto& pupil : pupils) threads.emplace_back([&] { work(pupil); });
  for (auto& thread : threads) thread.join();
}

int main(int argc, char** argv) {
  int seconds = std::clamp(argc > 1 ? std::atoi(argv[1]) : 60, 1, 600), kills = std::clamp(argc > 2 ? std::atoi(argv[2]) : 20, 0, 200);
  // mkdtemp writes the real name over the X's, so it needs a string that it may change.
  std::string name = fs::temp_directory_path() / "service_soak_XXXXXX";
  folder = mkdtemp(name.data());
  std::ofstream(folder / "catalogue.json") << "{}";
  std::vector<Pupil> pupils(kClients);
  int missing = 0, lost = 0, errors = 0;
  std::vector<double> waits;
  {
    Child service;
    // The pupil's place in the vector is its number, which makes each address different.
    together(pupils, [&](Pupil& pupil) { pupil.signUp(service.port, static_cast<int>(&pupil - pupils.data())); });
    double longest = 0;
    // The first wait is the sign-up; cleared here, it doesn't distort the figures for the load.
    for (auto& pupil : pupils) longest = std::max(longest, pupil.waits[0]), pupil.waits.clear();
    std::cout << kClients << " sign-ups at once: the last is done after " << longest << " ms" << std::endl;
    auto end = Clock::now() + std::chrono::seconds(seconds);
    together(pupils, [&](Pupil& pupil) {
      while (Clock::now() < end) {
        pupil.play(service.port);
        pupil.look(service.port);
        std::this_thread::sleep_for(milliseconds(pupil.random.between(0, 100)));
      }
    });
    for (auto& pupil : pupils) {
      // missing() sends a request itself, so it comes before the counts and waits are collected.
      missing += pupil.missing(service.port);
      lost += pupil.lost, errors += pupil.errors;
      waits.insert(waits.end(), pupil.waits.begin(), pupil.waits.end());
    }
  }
  // The median and the 99 % are read by position, which needs sorted waits: of 5000, those at 2500
  // and 4950.
  std::sort(waits.begin(), waits.end());
  std::cout << kClients << " clients for " << seconds << " s: " << waits.size() << " requests, " << lost << " lost, " << errors << " answered with an error, "
            << missing << " confirmed lessons missing; milliseconds: median " << waits[waits.size() / 2] << ", 99 % below " << waits[waits.size() * 99 / 100]
            << ", longest " << waits.back() << std::endl;

  int confirmed = 0, gone = 0;
  for (int round = 0; round < kills; ++round) {
    int before = 0, after = 0;
    for (auto& pupil : pupils) before += pupil.lessons;
    std::atomic<bool> dead = false;
    {
      auto service = std::make_unique<Child>();
      // A copy, because the killer destroys the Child while the pupils still use the port.
      int port = service->port;
      std::thread killer([&] {
        // From 50 ms in round 0 to 275 ms in round 9, so that the kills hit at different moments.
        std::this_thread::sleep_for(milliseconds(50 + 25 * (round % 10)));
        service.reset();
        // Set only after the kill, so that the pupils are still uploading when it comes.
        dead = true;
      });
      together(pupils, [&](Pupil& pupil) {
        while (!dead) pupil.play(port);
      });
      killer.join();
    }
    Child again;
    // Checks all lessons confirmed since the start, not only this round's. Requests that the kill
    // cut off are no fault: `lost` and `errors` were added up before.
    for (auto& pupil : pupils) after += pupil.lessons, gone += pupil.missing(again.port);
    confirmed += after - before;
  }
  if (kills) std::cout << kills << " kills: " << confirmed << " lessons confirmed before them, " << gone << " of these missing" << std::endl;
  fs::remove_all(folder);
  return lost || errors || missing || gone;
}
