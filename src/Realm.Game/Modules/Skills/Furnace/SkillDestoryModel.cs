namespace Realm.Game.Modules.Skills.Furnace;

/// <summary>The furnace as the server last told it. After a melting its new state comes first, then the result.</summary>
public sealed class SkillDestoryModel : BaseMode<SkillDestoryModel>
{
    public const int UPDATE_INFO = 1, UPDATE_FURNACE = 2;

    public ushort level;
    /// <summary>Within the level.</summary>
    public uint exp;
    /// <summary>What the melting in progress has brought.</summary>
    public uint AddExp;
    public bool IsUpLvl;
    /// <summary>A melting was asked for, and is not confirmed.</summary>
    public bool IsFurnace;

    public static SysFurnaceGrow? Grade(int level) => BaseDataMgr.instance.GetDataById<SysFurnaceGrow>(level);

    /// <summary>The experience, counted from the start of an earlier level.</summary>
    public uint ExpSince(int earlier)
    {
        uint sum = exp;
        for (int passed = earlier; passed < level; passed++) sum += (uint)(Grade(passed)?.exp ?? 0);
        return sum;
    }

    public void UpdateInfo(FurnaceInfoMsg_164_1 info)
    {
        var (levelBefore, expBefore) = (level, exp);
        (level, exp) = (info.level, info.exp);
        if (IsFurnace) (IsUpLvl, AddExp) = (levelBefore < level, (uint)Math.Max(0, (long)ExpSince(levelBefore) - expBefore));
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateFurnaceSucc()
    {
        MessageManager.Show(Word(IsUpLvl ? "SkillDestoryModel_100" : "SkillDestoryModel_200", AddExp));
        (IsUpLvl, IsFurnace, AddExp) = (false, false, 0);
        DataUpdate(UPDATE_FURNACE);
    }
}
