using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Triggers;

/// <summary>Something that reads itself from an element of a story file.</summary>
public interface IParseNode
{
    void ParseNode(XElement node);
}

/// <summary>
/// A row of the trigger table: which story plays on which event. An event is told as an entry of the same class, the probe, and
/// <see cref="Equals"/> says whether a row answers it.
/// </summary>
public class ScriptBaseEntry : IParseNode
{
    public string? ScriptName;
    /// <summary>The level gate; it is open without either.</summary>
    public string? comparator, value;
    /// <summary>It plays although the character has seen it.</summary>
    public bool repeat;
    /// <summary>The number by which the server knows the story, and the map on which that number counts.</summary>
    public int scriptId;
    public uint mapId;

    public virtual void ParseNode(XElement node)
    {
        ScriptName = (string?)node.Attribute("scriptName");
        repeat = Convert.ToBoolean((string?)node.Attribute("repeat"), CultureInfo.InvariantCulture);
        comparator = LastGiven(node, "comparator");
        value = LastGiven(node, "value");
    }

    /// <summary>The conditions of a kind that makes no sense without any.</summary>
    protected XElement[] Conditions(XElement node) => node.Elements(StoryConst.CONDITION_NAME).ToArray() is { Length: > 0 } all
        ? all : throw new FormatException($"the trigger of {ScriptName} has no condition");

    protected static string? LastGiven(XElement node, string attribute) =>
        node.Elements(StoryConst.CONDITION_NAME).Attributes(attribute).LastOrDefault()?.Value;

    public bool LevelMatch()
    {
        if (string.IsNullOrEmpty(comparator) || string.IsNullOrEmpty(value)) return true;
        if (int.TryParse(value, CultureInfo.InvariantCulture, out int level)) return Holds((long)MeVo.instance.Level, comparator, level);
        MyDebug.LogError($"the trigger of {ScriptName} compares the level with '{value}'");
        return false;
    }

    public static bool Holds<T>(T left, string? comparator, T right) where T : INumber<T> => comparator switch
    {
        ">" => left > right,
        "<" => left < right,
        ">=" => left >= right,
        "<=" => left <= right,
        "=" => left == right,
        _ => false,
    };

    /// <summary>Whether this row answers a probe. It is not the equality of objects.</summary>
    public new virtual bool Equals(object? other) => other is ScriptBaseEntry && LevelMatch();
}
