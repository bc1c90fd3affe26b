// For tests of what speaks to Android.
#pragma once

#include "backend/browser/android.h"
#include "engine/errors.h"

namespace backend::browser {

/// Writes down what is asked of it, and what is released.
class RecordedAndroid : public IAndroid {
 public:
  std::vector<std::string> calls;
  std::string intentData;  // the address that opened the game
  std::string failing;     // a method that throws

  // Keeps what follows the last dot: "a.b.C" becomes "C". Without a dot rfind gives npos, and npos
  // + 1 is 0, so the whole name stays.
  std::unique_ptr<IAndroidObject> FindClass(const std::string& name) override {
    return Make(name.substr(name.rfind('.') + 1));
  }
  std::unique_ptr<IAndroidObject> CurrentActivity() override { return Make("activity"); }

 private:
  // Refers to its maker and writes there even while it is destroyed, so it must be released before
  // the RecordedAndroid goes.
  struct Object : IAndroidObject {
    Object(RecordedAndroid& android, std::string name) : android(android), name(std::move(name)) {}
    ~Object() override { android.calls.push_back("~" + name); }
    void Set(const std::string& staticField, const IAndroidObject& to) override {
      android.calls.push_back(name + "." + staticField + " = " + to.ToString());
    }
    std::unique_ptr<IAndroidObject> Call(const std::string& method,
                                         const Arguments& arguments) override {
      struct Written {
        std::string operator()(const std::string& text) const { return text; }
        std::string operator()(bool truth) const { return truth ? " true" : " false"; }
        std::string operator()(const IAndroidObject* object) const {
          return "<" + object->ToString() + ">";
        }
      };
      std::string call = name + "." + method + "(";
      for (auto& argument : arguments) call += std::visit(Written(), argument);
      android.calls.push_back(call + ")");
      // Thrown after the call is written down, so a failed call shows up in the list, too.
      if (method == android.failing) throw engine::InvalidOperationException(method);
      if (method == "getDataString") return android.Make(android.intentData);
      // The result is named after the method that gave it, hence entries such as "~getInstance".
      return android.Make(method);
    }
    std::string ToString() const override { return name; }

    RecordedAndroid& android;
    const std::string name;
  };
  // An empty name makes null, the interface's "nothing". So getDataString gives null as long as
  // intentData is empty.
  std::unique_ptr<IAndroidObject> Make(const std::string& name) {
    return name.empty() ? nullptr : std::make_unique<Object>(*this, name);
  }
};

}  // namespace backend::browser
