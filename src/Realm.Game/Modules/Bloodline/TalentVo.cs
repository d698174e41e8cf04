namespace Realm.Game.Modules.Bloodline;

/// <summary>What a talent is at one of its levels.</summary>
public sealed class TalentVo
{
    /// <summary>None above the last level.</summary>
    public SysBloodTalent? talent;
    /// <summary>The bloodline has reached the level that wakes it.</summary>
    public bool isActive;
    public int curLvl;
    /// <summary>There is no such level.</summary>
    public bool isFull;
    /// <summary>What was fed since the level below.</summary>
    public uint exp;

    /// <summary>The sprite of its godhead.</summary>
    public string godHeadIcon => talent?.type switch
    {
        100 => "btn_smzb",
        200 => "btn_gdzd",
        300 => "btn_gjzg",
        400 => "btn_kbzr",
        _ => "",
    };
}
