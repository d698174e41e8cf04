/*
 * Tells the story module whether a task, a level, a first pet, a resumed story or a change of HP
 * sets off a story. ParseNode fills a row from its XML element, and Equals is then asked of the
 * row with the probe as argument. Most classes check the type, then their own key, then leave the
 * level gate to the base.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Triggers;

// The triggers that follow the hero's own way.

public class ScriptBaseTaskEntry : ScriptBaseEntry
{
    public string? TaskId;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        // Only the last condition counts, and a missing attribute gives null. Conditions has
        // thrown before this if there is none.
        TaskId = (string?)Conditions(node)[^1].Attribute("value");
    }

    public override bool Equals(object? other) => other is ScriptBaseTaskEntry probe && probe.TaskId == TaskId && base.Equals(other);
}

public sealed class ScriptReveiveTaskEntry : ScriptBaseTaskEntry
{
    public override bool Equals(object? other) => other is ScriptReveiveTaskEntry && base.Equals(other);
}

public sealed class ScriptFinishTaskEntry : ScriptBaseTaskEntry
{
    public override bool Equals(object? other) => other is ScriptFinishTaskEntry && base.Equals(other);
}

public sealed class ScriptLevelUpEntry : ScriptBaseEntry
{
    /// <summary>
    /// The probe carries no level: LevelMatch reads the hero's current one. A row with "&gt;=" and
    /// "10" answers at 10 and 12, not at 9.
    /// </summary>
    public override bool Equals(object? other) => other is ScriptLevelUpEntry && base.Equals(other);
}

public sealed class ScriptFirstPet : ScriptBaseEntry
{
    /// <summary>
    /// The base is not asked, so a level gate on the row has no effect.
    /// </summary>
    public override bool Equals(object? other) => other is ScriptFirstPet;
}

/// <summary>A story that the server has kept the number of, to go on with it after a new sign-in.</summary>
public sealed class ScriptQueryEntry : ScriptBaseEntry
{
    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        // Convert turns a missing attribute into 0, but throws on text that is no number.
        scriptId = Convert.ToInt32((string?)node.Attribute("scriptId"), CultureInfo.InvariantCulture);
        mapId = Convert.ToUInt32((string?)node.Attribute("mapId"), CultureInfo.InvariantCulture);
    }

    public override bool Equals(object? other) => other is ScriptQueryEntry probe && probe.scriptId == scriptId && base.Equals(other);
}

public sealed class ScriptHpChangeEntry : ScriptBaseEntry
{
    /// <summary>Of a probe: whose HP have changed.</summary>
    public string? RoleType, Id;
    public List<BaseCondition> conditions = [];

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        conditions = [.. Conditions(node).Select(ConditionFactory.GetCondition).OfType<BaseCondition>()];
    }

    public override bool Equals(object? other)
    {
        if (other is not ScriptHpChangeEntry probe) return false;
        foreach (var condition in conditions)
            if (!condition.IsMatch(probe)) return false;
        // Every condition has accepted the probe. The level gate plays no part here.
        return true;
    }
}
