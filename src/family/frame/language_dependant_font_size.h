// Text for places that are too small for the longest languages.
#pragma once

#include "engine/widgets.h"

namespace family::frame {

/// Sits beside a label, whose letters it makes as high as the selected language allows.
class LanguageDependantFontSize : public engine::Component {
 public:
  /// By the language's English name and its code. Others have letters of 12.
  std::map<std::string, float> languageFontSize{{"English(en)", 13},
                                                {"Japanese(ja)", 12},
                                                {"French(fr)", 8},
                                                {"German(de)", 10},
                                                {"Norwegian Bokmål(nb)", 12},
                                                {"Polish(pl)", 12},
                                                {"Portuguese (Brazil)(pt-BR)", 9},
                                                {"Spanish(es)", 9},
                                                {"Turkish(tr)", 8},
                                                {"Danish(da)", 13},
                                                {"Dutch(nl)", 8},
                                                {"Swedish(sv)", 13},
                                                {"Ukrainian(uk)", 10}};

  void Start() override;

 private:
  void Adapt();
};

}  // namespace family::frame
