// Pages on the web for teachers.
#pragma once

#include <string>

namespace accounts::server {

struct TeacherWeb {
  /// Bound where there is a server. An empty address leads nowhere.
  struct Settings {
    std::string home, teacherGuide, contactForm;
    std::string appCatalog;           // where newer versions of the game are
    bool enableTeacherGuide = false;  // whether anything leads to the guide

    template <class V>
    void Describe(V&& field) {
      field("home", home);
      field("teacherGuide", teacherGuide);
      field("enableTeacherGuide", enableTeacherGuide);
      field("contactForm", contactForm);
      field("appCatalog", appCatalog);
    }
  };
};

}  // namespace accounts::server
