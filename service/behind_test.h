// For tests of the whole app: the real web service on a port of its own, with its files in a folder that goes with it.
#pragma once
#include <filesystem>

#include "engine/base/options.h"
#include "engine/base/resources.h"
#include "engine/data/credentials.h"
#include "service/service.h"

class ServiceBehindTest {
 public:
  explicit ServiceBehindTest(TestMaker tests = {}) : tests_(std::move(tests)) {
    std::string name = std::filesystem::temp_directory_path() / "service_XXXXXX";
    folder = mkdtemp(name.data());
    restart();
    setCredentials(credentialsInMemory(true));
  }
  void stop() { service_.reset(); }
  // What it has confirmed is still there.
  void restart() {
    stop();
    service_ = std::make_unique<Service>(Service::Files{folder / "service.db", resourcePath("resources/catalogue.json"), {}, tests_, madePath("films")});
    setOption("server", joined("http://127.0.0.1:", service_->start()));
  }
  ~ServiceBehindTest() {
    setOption("server", "");
    setCredentials(nullptr);
    std::filesystem::remove_all(folder);
  }
  std::filesystem::path folder;

 private:
  TestMaker tests_;
  std::unique_ptr<Service> service_;
};
