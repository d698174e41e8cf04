namespace Realm.Game.Modules.Bloodline;

/// <summary>One of a talent's skills, as it is learned, or as it would be.</summary>
public sealed class BloodSkillVo
{
    public SysSkillBaseVo? skill;
    public uint id;
    public bool isActive;
    /// <summary>Its talent.</summary>
    public uint type;
    /// <summary>How far the godhead has sublimed it; 0 is not at all.</summary>
    public uint quality;
    public SysGodHood? godHood;
}
