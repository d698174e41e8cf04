/*
 * Tests whether the story of a change of HP may play. ConditionFactory picks a class by the node's
 * type attribute and lets it parse the node; IsMatch then compares the result with the probe entry
 * and the live state of the game.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Triggers;

/// <summary>One of the things that must hold for the story of a change of HP.</summary>
public class BaseCondition
{
    public const string SCENE = "scene", HP_CHANGE = "hp_change";

    public string? type;

    /// <summary>
    /// Init runs before the body of a derived constructor, so an override must not rely on anything
    /// set there.
    /// </summary>
    public BaseCondition() => Init();

    public virtual void Init() { }
    public virtual void Parse(XElement node) { }
    public virtual bool IsMatch(ScriptBaseEntry entry) => false;
}

public static class ConditionFactory
{
    /// <summary>
    /// An unknown or missing type gives null, which the caller has to handle.
    /// </summary>
    public static BaseCondition? GetCondition(XElement node)
    {
        BaseCondition? condition = (string?)node.Attribute("type") switch
        {
            BaseCondition.SCENE => new SceneCondition(),
            BaseCondition.HP_CHANGE => new HPChangeCondition(),
            _ => null,
        };
        condition?.Parse(node);
        return condition;
    }
}

public sealed class SceneCondition : BaseCondition
{
    public uint sceneId;

    public override void Init() => type = SCENE;
    /// <summary>
    /// A missing attribute reads as 0; text that is no number throws.
    /// </summary>
    public override void Parse(XElement node) =>
        sceneId = Convert.ToUInt32((string?)node.Attribute("sceneId"), CultureInfo.InvariantCulture);
    public override bool IsMatch(ScriptBaseEntry entry) => MapParser.Instance.MapResouceId == sceneId;
}

public sealed class HPChangeCondition : BaseCondition
{
    public string? roleType, comparator;
    /// <summary>A player, or a kind of monster; none is the local player.</summary>
    public string? roleId;
    public ulong value;

    public override void Init() => type = HP_CHANGE;

    public override void Parse(XElement node)
    {
        roleType = (string?)node.Attribute("roleType");
        comparator = (string?)node.Attribute("comparator");
        value = Convert.ToUInt64((string?)node.Attribute("value"), CultureInfo.InvariantCulture);
        // An empty attribute and a missing one both become null, the local player.
        roleId = (string?)node.Attribute("roleId") is { Length: > 0 } id ? id : null;
    }

    public override bool IsMatch(ScriptBaseEntry entry)
    {
        if (entry is not ScriptHpChangeEntry probe) return IsReachCondition();
        // Example: a probe with role type "" and id "-1" is compared as "role" and null.
        return (string.IsNullOrEmpty(probe.RoleType) ? StoryConst.ROLE : probe.RoleType) == roleType
            && (probe.Id == StoryConst.SELF_ID ? null : probe.Id) == roleId && IsReachCondition();
    }

    public bool IsReachCondition()
    {
        // An absent actor gives null and so no match, while an unknown role type is compared as 0
        // HP. The value is current HP, not a percentage.
        ulong? hp = roleType switch
        {
            StoryConst.MONSTER => MonsterMgr.Instance.GetMonsterWithConfigId(roleId ?? "")?.CurHp,
            StoryConst.ROLE => (roleId == null ? AppMap.Instance.me : AppMap.Instance.GetPlayer(roleId))?.CurHp,
            _ => 0,
        };
        return hp != null && ScriptBaseEntry.Holds(hp.Value, comparator, value);
    }
}
