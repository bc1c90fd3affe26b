#include "engine/format.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

enum class Taste { Sweet, Sour = 5 };

}  // namespace

TEST(Formats, PutValuesIntoTheirPlaces) {
  struct Case {
    std::string formatted, text;
  };
  const Case cases[] = {
      {Format("{1} and {0} and {1}", "a", "b"), "b and a and b"},
      {Format("{{{0}}} }}{{", 3), "{3} }{"},
      {Format("{0}{1}{2}{3}{4}", 'x', true, Taste::Sour, Taste(3), Taste(-1)), "xTrueSour3-1"},
      {Format("[{0}] [{1}]", std::optional<int>(), std::optional(7)), "[] [7]"},

      {Format("{0} {1} {2}", 0.1f, 1 / 3., -0.), "0.1 0.3333333333333333 0"},
      {Format("{0} {1} {2}", 2.f, 1234567.f, 12345678.f), "2 1234567 12345678"},
      {Format("{0} {1} {2}", 1e7f, -1e20, 1e14), "1E+07 -1E+20 100000000000000"},
      {Format("{0} {1} {2}", 1e-4, 1e-5, 1.5e-7f), "0.0001 1E-05 1.5E-07"},
      {Format("{0} {1}", INT64_MIN, UINT64_MAX), "-9223372036854775808 18446744073709551615"},

      {Format("{0:P} {1:P} {2:P}", 1 / 3., 0.5f, 1), "33.33 % 50.00 % 100.00 %"},
      {Format("{0:X2}{1:X2}{2:X}", 10, 255, 4095), "0AFFFFF"},
      {Format("{0:0.##} {1:0.##} {2:0.00} {3:00}", 2.5, 3, 3, 7), "2.5 3 3.00 07"},
      {Format("{0:0.##…} {1:#.0#}", 10 / 3., 0.25), "3.33… .25"},
      {Format("{0:0.00} {1:0.00} {2:0}", 1.005, 0.125f, 0.5), "1.01 0.13 1"},
      {Format("{0:0.00} {1:0.0} {2:0}", -0.004, 99.96, 1.5e20), "0.00 100.0 150000000000000000000"},
      {Format("{0:0.00} {1:0.00}", 1.5e-7, "soup"), "0.00 soup"},

      {Format("{0:?none|one|many} {1:?none|one|many} {2:?none|one|many}", 0, 1, 9),
       "none one many"},
      {Format("{0:?off|on}{1:?off|on}{2:?a||c}{3:?a||c}", true, false, 1, "2"), "onoffc"},
  };
  for (auto& [formatted, text] : cases) EXPECT_EQ(formatted, text);
  for (auto* wrong : {"{0", "}", "{1}", "{-1}", "{x}", "{}", "{0:Q}", "{0:X2", "{0 }", "{0:Xx}"})
    EXPECT_THROW(Format(wrong, 5), FormatException) << wrong;
  EXPECT_THROW(Format("{0:?a|b}", "c"), FormatException);
  EXPECT_THROW(Format("{0:X2}", -1), FormatException);
}

}  // namespace engine
