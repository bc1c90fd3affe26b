// Which ports a computer with Windows uses, and which programs.
#pragma once

#include <string>
#include <vector>

namespace backend::oauth {

struct Port {
  int port_number = 0;
  std::string process_name;
  std::string protocol;  // "TCPv4"
  std::string state;     // "LISTENING"; none for UDP
  int pid = 0;

  /// "server (TCPv4 port 8080)"
  std::string Name() const;
};

struct OSUtils {
  // These fail where the system has no such command, thus everywhere but on Windows.
  static std::vector<Port> GetNetStatPorts();
  static std::vector<Port> GetListeningNetStatPortsForProcess(int pid);
  /// What it writes. Fails if it does.
  static std::string RunCommand(const std::string& command);

  /// The lines in which all of the filters occur. A FormatException tells of one without numbers.
  static std::vector<Port> ParseNetstatOutput(const std::string& output,
                                              const std::vector<std::string>& filters = {});
  /// "-" if nobody knows.
  static std::string LookupProcess(int pid);
};

}  // namespace backend::oauth
