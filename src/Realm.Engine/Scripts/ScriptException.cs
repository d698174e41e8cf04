namespace Realm.Engine.Scripts;

/// <summary>
/// A script failed. The message begins with the script's file and line; where the client failed on the script's
/// behalf, that failure is the inner one.
/// </summary>
public sealed class ScriptException(string message, string scriptTrace, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>The script's own calls come first: they are what its author has to look at.</summary>
    public override string StackTrace => scriptTrace + base.StackTrace;
}
