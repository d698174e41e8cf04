/*
 * Turns values into text and hands them to the engine's log, from which QVLog, once its Init has
 * subscribed, collects errors and exceptions for sending.
 */
using System.Globalization;

namespace Realm.Game.Common.Diag;

/// <summary>Lines for the program's log. Errors and exceptions are also sent to the error service.</summary>
public static class MyDebug
{
    public static void Log(object? str) => Realm.Engine.Diagnostics.Log.Info($"{str}");
    public static void LogWarning(object? str) => Realm.Engine.Diagnostics.Log.Warning($"{str}");
    public static void LogError(object? str) => Realm.Engine.Diagnostics.Log.Error($"{str}");
    /// <summary>
    /// A null second value leaves out the parentheses as well.
    /// </summary>
    public static void LogError(object? str, object? c) => Realm.Engine.Diagnostics.Log.Error(c is null ? $"{str}" : $"{str} ({c})");
    /// <summary>
    /// Braces in the format are placeholders, so text with stray braces throws a FormatException;
    /// pass finished text to LogError.
    /// </summary>
    public static void LogErrorFormat(string format, params object?[] args) => LogError(string.Format(CultureInfo.InvariantCulture, format, args));
    public static void LogFormat(string format, params object?[] args) => Log(string.Format(CultureInfo.InvariantCulture, format, args));
    public static void LogException(Exception str) => Realm.Engine.Diagnostics.Log.Exception(str, "game");
}
