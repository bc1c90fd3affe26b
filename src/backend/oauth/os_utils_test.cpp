#include "backend/oauth/os_utils.h"

#include <gmock/gmock.h>

#include "engine/errors.h"

namespace backend::oauth {
namespace {

TEST(OSUtilsTest, ReadsWhatNetstatWrites) {
  const std::string output =
      "\r\nActive Connections\r\n\r\n"
      "  Proto  Local Address          Foreign Address        State           PID\r\n"
      "  TCP    0.0.0.0:80             0.0.0.0:0              LISTENING       999999991\r\n"
      "  TCP    [::]:135               [::]:0                 LISTENING       999999992\r\n"
      "  TCP    127.0.0.1:5000         127.0.0.1:80           ESTABLISHED     999999991\r\n"
      "  UDP    [fe80::1%4]:500        *:*                                    999999992\r\n";
  std::vector<std::string> names;
  for (auto& port : OSUtils::ParseNetstatOutput(output))
    names.push_back(port.Name() + port.state + std::to_string(port.pid % 10));
  EXPECT_THAT(names,
              testing::ElementsAre("- (TCPv4 port 80)LISTENING1", "- (TCPv6 port 135)LISTENING2",
                                   "- (TCPv4 port 5000)ESTABLISHED1", "- (UDPv6 port 500)2"));
  const auto listening = OSUtils::ParseNetstatOutput(output, {"999999991", "LISTENING"});
  ASSERT_EQ(listening.size(), 1);
  EXPECT_EQ(listening[0].port_number, 80);
  EXPECT_THROW(OSUtils::ParseNetstatOutput("  UDP  1.1.1.1:x  *:*  1"), engine::FormatException);
  EXPECT_THROW(OSUtils::GetNetStatPorts(), engine::Exception);
}

}  // namespace
}  // namespace backend::oauth
