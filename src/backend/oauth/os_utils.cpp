#include "backend/oauth/os_utils.h"

#include <charconv>
#include <cstdio>
#include <fstream>
#include <regex>

#include "engine/errors.h"
#include "engine/log.h"

#ifdef _WIN32
#define popen _popen
#define pclose _pclose
#define WEXITSTATUS(status) (status)
#endif

namespace backend::oauth {
namespace {

int Number(std::string_view text) {
  int number = 0;
  const char* const end = text.data() + text.size();
  const auto [stop, error] = std::from_chars(text.data(), end, number);
  if (error != std::errc() || stop != end) throw engine::FormatException("This is no number");
  return number;
}

std::vector<Port> Ports(const std::vector<std::string>& filters) {
  try {
    return OSUtils::ParseNetstatOutput(OSUtils::RunCommand("netstat.exe -a -n -o"), filters);
  } catch (const std::exception& error) {
    engine::LogException(std::current_exception());
    throw engine::Exception(std::string("Failed running Netstat.exe ") + error.what(),
                            std::current_exception());
  }
}

}  // namespace

std::string Port::Name() const {
  return process_name + " (" + protocol + " port " + std::to_string(port_number) + ")";
}

std::vector<Port> OSUtils::GetNetStatPorts() { return Ports({}); }

std::vector<Port> OSUtils::GetListeningNetStatPortsForProcess(int pid) {
  return Ports({std::to_string(pid), "LISTENING"});
}

std::string OSUtils::RunCommand(const std::string& command) {
  engine::Log("Starting " + command);
  std::string output;
  FILE* const pipe = popen((command + " 2>&1").c_str(), "r");
  char part[4096];
  while (const size_t size = pipe ? fread(part, 1, sizeof part, pipe) : 0)
    output.append(part, size);
  const int code = pipe ? WEXITSTATUS(pclose(pipe)) : -1;
  if (code == 0) return output;
  engine::LogError("Command failed " + std::to_string(code) + " " + output);
  throw engine::Exception("Failed running command " + std::to_string(code));
}

std::vector<Port> OSUtils::ParseNetstatOutput(const std::string& output,
                                              const std::vector<std::string>& filters) {
  static const std::regex address(R"((\[.*\]|[^:]*):([^:]*).*)");
  std::vector<Port> ports;
  std::istringstream lines(output);
  for (std::string line; std::getline(lines, line);) {
    const auto isIn = [&](auto& filter) { return line.find(filter) != line.npos; };
    if (!std::ranges::all_of(filters, isIn)) continue;
    // "  TCP    [::]:135    [::]:0    LISTENING    1234"
    std::istringstream text(line);
    const std::vector<std::string> columns{std::istream_iterator<std::string>(text), {}};
    if (columns.size() < 4 || (columns[0] != "TCP" && columns[0] != "UDP")) continue;
    const bool isUdp = columns[0] == "UDP";
    std::smatch local;
    if (!std::regex_match(columns[1], local, address) || (!isUdp && columns.size() < 5))
      throw engine::FormatException("A line has no port or no process");
    Port port{.port_number = Number(local.str(2)),
              .protocol = columns[0] + (columns[1].starts_with('[') ? "v6" : "v4"),
              .state = isUdp ? "" : columns[3],
              .pid = Number(columns[isUdp ? 3 : 4])};
    port.process_name = LookupProcess(port.pid);
    ports.push_back(port);
  }
  return ports;
}

std::string OSUtils::LookupProcess(int pid) {
  std::string name;
  std::ifstream file("/proc/" + std::to_string(pid) + "/comm");
  return std::getline(file, name) ? name : "-";
}

}  // namespace backend::oauth
