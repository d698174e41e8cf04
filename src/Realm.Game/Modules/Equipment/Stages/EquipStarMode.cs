namespace Realm.Game.Modules.Equipment.Stages;

/// <summary>The stages that the stars of all worn pieces open, as far as they are activated.</summary>
public sealed class EquipStarMode : BaseMode<EquipStarMode>
{
    public const int UPDATE_STAR = 1;

    const int LastColorWithoutStars = 4;

    /// <summary>The stage and its chosen option, counted from 1.</summary>
    public List<PKeyValue> selectList = [];
    /// <summary>The red dot is worked out anew when it is next asked for.</summary>
    public bool NeedCheckEquipStar = true;

    readonly List<uint> allStars = [];
    uint getStarId;
    bool canUp;

    /// <summary>The last stage that is activated.</summary>
    public uint GetStar => getStarId;

    /// <summary>What each stage needs.</summary>
    public List<uint> AllEquipStars
    {
        get
        {
            if (allStars.Count == 0)
                allStars.AddRange(BaseDataMgr.instance.GetDataListByType<SysEquipStarVo>().Select(stage => stage.star));
            return allStars;
        }
    }

    public bool CanUp
    {
        get
        {
            if (NeedCheckEquipStar) (NeedCheckEquipStar, canUp) = (false, CheckEquipStarTips(false));
            return canUp;
        }
    }

    /// <summary>The option of a stage, counted from 0; −1 while none is chosen.</summary>
    public int ChoiceOf(SysEquipStarVo stage) => (int)(selectList.Find(choice => choice.key == stage.id)?.val ?? 0) - 1;

    /// <param name="set">One set, or <see cref="EquipSetMode.AllSets"/>.</param>
    public int GetAllEquipStar(int set) => RoleMode.Instance.dicEquipt.Where(worn => set == EquipSetMode.AllSets || worn.Key == set)
        .Sum(worn => worn.Value.Sum(piece => piece.EquipRow?.StarCount ?? 0));

    public int GetEquipStar(int color) => Math.Max(color - LastColorWithoutStars, 0);

    /// <summary>Whether a further stage can be activated; it may also be announced.</summary>
    public bool CheckEquipStarTips(bool showTips)
    {
        int total = GetAllEquipStar(EquipSetMode.AllSets), best = AllEquipStars.FindLastIndex(needed => total >= needed);
        if (best < getStarId || !OpenLevelLimitManager.CheckOpenState(Function.EquipStar)) return false;
        if (!showTips) return true;
        if (AlchemyView.Instance.IsOpened) SynthesisTips.Instance.closedCallback = Announce;
        else Announce();
        return true;

        void Announce() => EquipStarEnoughTipsView.Instance.OpenView(allStars[best]);
    }

    public void UpdateStar(byte sellectId, uint star)
    {
        if (sellectId != 0) selectList.Add(new() { key = star, val = sellectId });
        UpdateStar(selectList, star);
    }

    public void UpdateStar(List<PKeyValue> list, uint star)
    {
        (NeedCheckEquipStar, selectList, getStarId) = (true, list, star);
        DataUpdate(UPDATE_STAR);
    }
}
