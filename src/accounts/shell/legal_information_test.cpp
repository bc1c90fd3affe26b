#include "accounts/shell/legal_information.h"

#include <gtest/gtest.h>

namespace accounts::shell {
namespace {

TEST(LegalInformationTest, TellsOfWhatShipsOnThisDevice) {
  using enum engine::Device::Platform;
  const LegalInformation legal{{{"One", "Be kind."}, {"Two", "Be good.", {IPhone}}}};
  const std::string line = "\n-------------------------\n";
  EXPECT_EQ(legal.GetLegalInfoContent("Thanks", Android),
            "Thanks\n* One\n\n\n" + line + "One\n\nBe kind.");
  EXPECT_EQ(legal.GetLegalInfoContent("Thanks", IPhone),
            "Thanks\n* One\n* Two\n\n\n" + line + "One\n\nBe kind." + line + "Two\n\nBe good.");
  EXPECT_EQ(LegalInformation().GetLegalInfoContent("Thanks", IPhone), "Thanks\n\n\n");
}

TEST(LegalInformationTest, EachNoticeThatShipsIsShown) {
  const std::string text = ReadLegalInformation().GetLegalInfoContent("");
  for (const char* part : {"* Andika", "SIL OPEN FONT LICENSE", "* FluidR3Mono GM", "Frank Wen"})
    EXPECT_NE(text.find(part), text.npos) << part;
}

}  // namespace
}  // namespace accounts::shell
