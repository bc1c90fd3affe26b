// The errors that the system raises, told apart by class. `Cancelled` is none of them: see flows.h.
#pragma once

#include <exception>
#include <string>
#include <utility>

namespace engine {

/// The base of all. The log writes an error as "TypeName: message".
class Exception : public std::exception {
 public:
  explicit Exception(std::string message, std::exception_ptr inner = nullptr)
      : message(std::move(message)), inner(std::move(inner)) {}
  const char* what() const noexcept override { return message.c_str(); }
  /// What led to this error, if anything did.
  const std::exception_ptr& Inner() const { return inner; }
  virtual const char* TypeName() const { return "Exception"; }

 private:
  std::string message;
  std::exception_ptr inner;
};

template <size_t size>
struct Name {
  constexpr Name(const char (&from)[size]) { std::copy(from, from + size, text); }
  char text[size];
};

/// A class of errors of its own: `using QuizException = Kind<"QuizException">;`
template <Name typeName, class Base = Exception>
class Kind : public Base {
 public:
  using Base::Base;
  const char* TypeName() const override { return typeName.text; }
};

using ArgumentException = Kind<"ArgumentException">;
using ArgumentNullException = Kind<"ArgumentNullException", ArgumentException>;
using ArgumentOutOfRangeException = Kind<"ArgumentOutOfRangeException", ArgumentException>;
using InvalidOperationException = Kind<"InvalidOperationException">;
using KeyNotFoundException = Kind<"KeyNotFoundException">;
using IndexOutOfRangeException = Kind<"IndexOutOfRangeException">;
using InvalidCastException = Kind<"InvalidCastException">;
using NullReferenceException = Kind<"NullReferenceException">;
using FormatException = Kind<"FormatException">;
using NotSupportedException = Kind<"NotSupportedException">;
using NotImplementedException = Kind<"NotImplementedException">;
using ArithmeticException = Kind<"ArithmeticException">;
using DivideByZeroException = Kind<"DivideByZeroException", ArithmeticException>;
using OverflowException = Kind<"OverflowException", ArithmeticException>;
using IOException = Kind<"IOException">;
using FileNotFoundException = Kind<"FileNotFoundException", IOException>;
using DirectoryNotFoundException = Kind<"DirectoryNotFoundException", IOException>;

}  // namespace engine
