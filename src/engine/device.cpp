#include "engine/device.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <sys/utsname.h>

#include <fstream>

namespace engine {
namespace {

/// The first line of a file that begins so, without that.
std::string LineOf(const char* file, const std::string& begin) {
  std::ifstream lines(file);
  for (std::string line; std::getline(lines, line);)
    if (line.starts_with(begin)) return line.substr(begin.size());
  return "";
}

Device::Platform OfProgram() {
  const std::string name = SDL_GetPlatform();
  return name == "Android"      ? Device::Platform::Android
         : name == "iOS"        ? Device::Platform::IPhone
         : name == "tvOS"       ? Device::Platform::AppleTv
         : name == "Mac OS X"   ? Device::Platform::Mac
         : name == "Windows"    ? Device::Platform::Windows
         : name == "Emscripten" ? Device::Platform::Web
                                : Device::Platform::Linux;
}

Device Look() {
  Device device{.platform = OfProgram()};
  utsname system;
  if (uname(&system) == 0)
    device.operatingSystem = std::string(system.sysname) + " " + system.release;
  std::string distribution = LineOf("/etc/os-release", "PRETTY_NAME=");
  std::erase(distribution, '"');
  if (!distribution.empty()) device.operatingSystem += " " + distribution;
  device.model = LineOf("/sys/devices/virtual/dmi/id/product_name", "");
  device.processor = LineOf("/proc/cpuinfo", "model name\t: ");
  device.memory = SDL_GetSystemRAM();
  return device;
}

std::string GraphicsText(GLenum name) {
  const auto* text = SDL_GL_GetCurrentContext() ? glGetString(name) : nullptr;
  return text ? reinterpret_cast<const char*>(text) : "";
}

}  // namespace

Device& Device::Present() {
  static Device device = Look();
  return device;
}

Device::Graphics Device::PresentGraphics() {
  return {.name = GraphicsText(GL_RENDERER),
          .vendor = GraphicsText(GL_VENDOR),
          .version = GraphicsText(GL_VERSION),
          .type = "OpenGLES2"};
}

}  // namespace engine
