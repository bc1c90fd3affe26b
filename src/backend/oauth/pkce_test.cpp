#include "backend/oauth/pkce.h"

#include <gmock/gmock.h>

#include "engine/errors.h"

namespace backend::oauth {
namespace {

TEST(Pkce, ChallengesWithTheHashOfItsVerifier) {
  // From appendix B of RFC 7636.
  EXPECT_EQ(ShaAndUrlEncode("dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk"),
            "E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM");
  CryptoRandom random;
  const std::string verifier = GenerateCodeVerifier(random);
  EXPECT_THAT(verifier, testing::MatchesRegex("[-A-Za-z0-9_.~]+"));
  EXPECT_EQ(verifier.size(), 43);
  EXPECT_NE(GenerateCodeVerifier(random), verifier);
}

TEST(Pkce, TurnsBase64IntoWhatStandsInAddresses) {
  EXPECT_EQ(Base64Url::Encode("\xff\xfe\xfd\xfb\xef"), "__79--8");
  EXPECT_EQ(Base64Url::ToBase64("__79--8"), "//79++8=");
  EXPECT_EQ(Base64Url::Decode("__79--8"), "\xff\xfe\xfd\xfb\xef");
}

TEST(CryptoRandoms, StayWithinTheirBounds) {
  CryptoRandom random;
  std::set<int> drawn;
  for (int i = 0; i < 1000; i++) {
    drawn.insert(random.Next(-1, 2));
    EXPECT_GE(random.Next(), 0);
    EXPECT_EQ(random.Next(1), 0);
    const double part = random.NextDouble();
    EXPECT_TRUE(part >= 0 && part < 1);
  }
  EXPECT_THAT(drawn, testing::ElementsAre(-1, 0, 1));
  EXPECT_EQ(random.Next(5, 5), 5);
  random.Next(INT32_MIN, INT32_MAX);
  const auto errorOf = [](auto call) -> std::string {
    try {
      call();
    } catch (const engine::ArgumentOutOfRangeException& error) {
      return error.what();
    }
    return "";
  };
  EXPECT_EQ(errorOf([&] { random.Next(6, 5); }), "minValue");
  EXPECT_EQ(errorOf([&] { random.Next(-1); }), "maxValue");
}

}  // namespace
}  // namespace backend::oauth
