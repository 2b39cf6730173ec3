// What the developer's panel sends.
#include "net/unit_sort.h"

#include <gtest/gtest.h>

#include "engine/base/options.h"
#include "engine/scene/world.h"
#include "engine/web/test_server.h"

TEST(UnitSort, sendsItsFixedRecord) {
  TestServer server([](auto&, auto& reply) { reply.set_content("junk", "text/plain"); });
  setOption("server", server.url());
  Ref<UnitSort> panel = makeObject("Panel")->add<UnitSort>();
  world().step();
  auto sent = [&] {
    finishRequests();
    return fromJson<Cate3GameTest>(MaybeText(server.last.body)).value();
  };
  panel->AddBtn();
  EXPECT_EQ(sent().Cate3TestResults->count(), 5);
  panel->AddBtn();
  EXPECT_EQ(sent().Cate3TestResults->count(), 10);
  EXPECT_EQ(sent().Cate3TestResults->back().TestType, 5);
  panel->Updatetn();
  EXPECT_EQ(sent().ID, 153183);
  EXPECT_EQ(sent().GamePoint6, 666);
  setOption("server", "");
  world().clear();
}
