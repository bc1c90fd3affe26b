// What the login begins with.
#pragma once

namespace family::login {

struct LoginScreenLaunchData {
  enum class Actions { Login = 0, Signup = 1, ChooseSignupLoginOrSkip = 2, SharedLoginOnly = 3 };

  Actions action = Actions::Login;
  bool ignoreBrowserLoginCookie = false;  // asks for the password again
};

}  // namespace family::login
