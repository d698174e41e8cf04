namespace Realm.Game.App;

/// <summary>
/// Names the text keys that a member makes from a prefix and a number, so that the check of all keys finds them. Keys
/// written out in full need no mark.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Class, AllowMultiple = true)]
public sealed class TextKeysAttribute(string prefix, int first, int last, int step = 1) : Attribute
{
    public string Prefix => prefix;

    public IEnumerable<string> Keys()
    {
        for (int number = first; number <= last; number += step) yield return prefix + number;
    }
}
