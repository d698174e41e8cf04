/*
 * Matches events at a place: entering or leaving a scene, stages, monsters, areas and weddings.
 * Each ParseNode calls its base first, so one element fills the scene, then the stage or monster.
 * Equals climbs the same chain from the sealed class, which fixes the kind of event, through the
 * ids to the level gate; the row is the receiver and the probe the argument. The weddings leave
 * this chain and check their type alone.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Triggers;

// The triggers that belong to a place. Their ids are compared as they are written.

public class ScriptBaseSceneEntry : ScriptBaseEntry
{
    public string? SceneId;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        // The last condition that gives a sceneId wins, even if later ones lack it. Without any it
        // is null, which is no wildcard: it equals only a probe whose SceneId is null too.
        SceneId = Conditions(node).Attributes("sceneId").LastOrDefault()?.Value;
    }

    public override bool Equals(object? other) => other is ScriptBaseSceneEntry probe && probe.SceneId == SceneId && base.Equals(other);
}

public sealed class ScriptEnterSceneEntry : ScriptBaseSceneEntry
{
    /// <summary>
    /// The type check keeps this row from answering an exit probe for the same scene, since the
    /// base compares only the id and the level.
    /// </summary>
    public override bool Equals(object? other) => other is ScriptEnterSceneEntry && base.Equals(other);
}

public sealed class ScriptExitSceneEntry : ScriptBaseSceneEntry
{
    public override bool Equals(object? other) => other is ScriptExitSceneEntry && base.Equals(other);
}

public class ScriptBaseStageEntry : ScriptBaseSceneEntry
{
    public string? StageId;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        // Looked up apart from the scene, so the two ids may stand in different conditions.
        StageId = LastGiven(node, "stageId");
    }

    public override bool Equals(object? other) => other is ScriptBaseStageEntry probe && probe.StageId == StageId && base.Equals(other);
}

public sealed class ScriptStartStageEntry : ScriptBaseStageEntry
{
    public override bool Equals(object? other) => other is ScriptStartStageEntry && base.Equals(other);
}

public sealed class ScriptEndStageEntry : ScriptBaseStageEntry
{
    public override bool Equals(object? other) => other is ScriptEndStageEntry && base.Equals(other);
}

public sealed class ScriptFightStageEntry : ScriptBaseStageEntry
{
    public string? MonsterId;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        // Unlike ScriptMonsterEntry, this takes the last monsterId given in any condition.
        MonsterId = LastGiven(node, "monsterId");
    }

    public override bool Equals(object? other) =>
        other is ScriptFightStageEntry probe && probe.MonsterId == MonsterId && base.Equals(other);
}

/// <summary>What happens to a monster. Only the first condition names it.</summary>
public abstract class ScriptMonsterEntry : ScriptBaseSceneEntry
{
    public string? monsterId;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        // The index is in range because Conditions throws on an empty list. A monsterId in a later
        // condition is not seen.
        monsterId = (string?)Conditions(node)[0].Attribute("monsterId");
    }

    public override bool Equals(object? other) => other is ScriptMonsterEntry probe && probe.monsterId == monsterId && base.Equals(other);
}

public sealed class ScriptBorn : ScriptMonsterEntry
{
    public override bool Equals(object? other) => other is ScriptBorn && base.Equals(other);
}

public sealed class ScriptDead : ScriptMonsterEntry
{
    public override bool Equals(object? other) => other is ScriptDead && base.Equals(other);
}

/// <summary>
/// Here the two sides hold different things: the row has the rectangle, the probe has the hero's
/// Position.
/// </summary>
public sealed class ScriptHeroArriveAreaEntry : ScriptBaseSceneEntry
{
    public Vector3 Position;
    /// <summary>The area, as "[x,y|x,y]" from its lower left to its upper right.</summary>
    public new string? value;
    public float bottomLeftX, bottomLeftY, topRightX, topRightY;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        // This fills the field declared here. The base has its own value, already read by
        // base.ParseNode, and LevelMatch looks at that one; the gate stays open as long as the
        // trigger gives no comparator.
        value = (string?)Conditions(node)[^1].Attribute("value");
        ParseCoordinate();
    }

    public void ParseCoordinate()
    {
        if (value == null) throw new FormatException($"the trigger of {ScriptName} names no area");
        // Fewer than two corners leave the four fields as they were; anything after the second is
        // ignored.
        if (StringUtils.GetValueListFromString(value, '|') is not [var low, var high, ..]) return;
        (bottomLeftX, bottomLeftY) = Corner(low);
        (topRightX, topRightY) = Corner(high);

        static (float, float) Corner(string text) => text.Split(',') is [var x, var y, ..]
            ? (float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture))
            : throw new FormatException($"'{text}' is no corner");
    }

    /// <summary>
    /// The edges belong to the area and z is not looked at. With corners 10,20 and 30,40 the point
    /// 30,25 is inside and 31,25 is not.
    /// </summary>
    public bool InArea(float x, float y, float z) => bottomLeftX <= x && x <= topRightX && bottomLeftY <= y && y <= topRightY;

    public override bool Equals(object? other) =>
        other is ScriptHeroArriveAreaEntry { Position: var at } && base.Equals(other) && InArea(at.X, at.Y, at.Z);
}

// A wedding has its story wherever it is held, and at any level.

public sealed class ScriptMarry1 : ScriptBaseSceneEntry
{
    /// <summary>
    /// Parsing still demands a condition, although nothing read from it is compared.
    /// </summary>
    public override bool Equals(object? other) => other is ScriptMarry1;
}

public sealed class ScriptMarry2 : ScriptBaseSceneEntry
{
    public override bool Equals(object? other) => other is ScriptMarry2;
}

public sealed class ScriptMarry3 : ScriptBaseSceneEntry
{
    public override bool Equals(object? other) => other is ScriptMarry3;
}
