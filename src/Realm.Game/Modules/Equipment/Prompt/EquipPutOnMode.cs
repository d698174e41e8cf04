using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Equipment.Prompt;

/// <summary>New pieces that are better than what is worn, waiting to be offered.</summary>
public sealed class EquipPutOnMode : BaseMode<EquipPutOnMode>
{
    /// <summary>Up to this level a piece goes on by itself.</summary>
    public const int LastGuidedLevel = 85;

    const int LeastWingGrade = 3;
    const uint ElfPowerSetting = 1104;

    /// <summary>The oldest is the last, and is the one that is shown.</summary>
    public readonly List<PGoods> tipsEquipList = [];
    /// <summary>The prompt is to open when the next map is there.</summary>
    public bool ChangeMapShowTips;
    /// <summary>The piece that is shown may be auctioned.</summary>
    public bool canAuction;
    public int AutoEquipTime = 5;

    readonly HashSet<uint> takenOff = [];
    int vpTimerId;

    public static bool IsGuided => MeVo.instance.Level <= LastGuidedLevel;

    /// <summary>What the player takes off is new to the bag, but must not go on again five seconds later.</summary>
    public void NoteTakenOff(uint id) => takenOff.Add(id);

    // ---- what is worth offering

    public void CheckBetterWingEquip(PGoods item)
    {
        if (item.canAuction != 0) Offer(item);
        else if (WingMode.Instance.winginfo is { grade: >= LeastWingGrade } wings && wings.grade >= item.EquipRow?.lvl) OfferIfBetter(item);
    }

    public void CheckBetterBloodEquip(PGoods item) => OfferIfBetter(item);
    public void CheckBetterStarEquip(PGoods item) => OfferIfBetter(item);

    public void CheckBetterElfEquip(PGoods item)
    {
        if (item.canAuction != 0) Offer(item);
        else if (FightElfMode.Instance.fightpoint >= Misc.Num(ElfPowerSetting, column: (item.EquipRow?.pos ?? 0) - 1)) OfferIfBetter(item);
    }

    public void CheckBetterBadgeEquip(PGoods item)
    {
        if (item.canAuction != 0) Offer(item);
        else OfferIfBetter(item);
    }

    public void CheckBetterEquip(PGoods item)
    {
        if (takenOff.Contains(item.id)) return;
        if (item.canAuction != 0 || GoodsConst.IsConfineEquipt(item) && GoodsConst.CompareOnBodyEquipt(item) && CompareOntipsEquip(item))
            AddBetterEquip(item);
    }

    void OfferIfBetter(PGoods item)
    {
        if (!IsOutdone(item)) Offer(item);
    }

    /// <summary>
    /// Something at least as good is worn in its place. That may show only later: when two pieces change places, the old one comes into the bag
    /// before the new one is worn, and would go on again by itself.
    /// </summary>
    public bool IsOutdone(PGoods item)
    {
        if (item is not { canAuction: 0, EquipRow: { } row }) return false;
        return row.EquipKind switch
        {
            EquipType.WingEquip => IsBeatenBy(WingMode.Instance.winginfo?.wingEquips.FindAll(worn => worn.pos == row.pos), worn => contrastEquipt(item, worn)),
            EquipType.BloodEquip => IsBeatenBy(BloodMode.Instance.equipList.FindAll(worn => worn.pos == row.pos), worn => contrastEquipt(item, worn)),
            EquipType.StarEquip => IsBeatenBy(InPlace(RoleMode.Instance.starEquip), worn => worn.StarGrade < item.StarGrade),
            EquipType.ElfEquip => IsBeatenBy(InPlace(RoleMode.Instance.elfEquip), HasLessPower),
            EquipType.Badge => IsBeatenBy(InPlace(RoleMode.Instance.GetCurEquipSetList((byte)row.transfer, isBadgeEquip: true)), HasLessPower),
            _ => false,
        };

        List<PGoods> InPlace(List<PGoods> worn) => worn.FindAll(rival => rival.EquipPlace == item.EquipPlace);
        bool HasLessPower(PGoods worn) => worn.EquipRow?.job == row.job && worn.EquipPower < item.EquipPower;
        static bool IsBeatenBy(List<PGoods>? rivals, Predicate<PGoods> isWeaker) => rivals is { Count: > 0 } && !rivals.Exists(isWeaker);
    }

    void Offer(PGoods item)
    {
        if (item.EquipRow == null || takenOff.Contains(item.id)) return;
        InsertNewEquip(item);
        if (tipsEquipList.Count > 0 && !EquipPutOnView.Instance.IsOpened) EquipPutOnView.Instance.OpenView();
    }

    public bool contrastEquipt(PGoods a, PGoods b) => a.canAuction != 0 || BasePower(a) > BasePower(b);

    static uint BasePower(PGoods piece) => GoodsConst.CalcFightPoint(GoodsConst.GetEquipProperty(piece), true);

    /// <summary>False when a piece at least as good waits for the same place; a weaker one makes way.</summary>
    public bool CompareOntipsEquip(PGoods item)
    {
        if (tipsEquipList.Find(queued => queued.EquipRow?.pos == item.EquipRow?.pos) is not { } rival) return true;
        return GoodsMode.Instance.GetUpdateEquipFight(rival.id) < GoodsMode.Instance.GetUpdateEquipFight(item.id)
            && tipsEquipList.Remove(rival);
    }

    public void InsertNewEquip(PGoods item)
    {
        if (tipsEquipList.Exists(queued => queued.id == item.id)) return;
        if (item.EquipRow is { EquipKind: EquipType.BloodEquip } row && !BloodMode.Instance.IsEquipPosOpened(row.pos)) return;
        tipsEquipList.Insert(0, item);
    }

    public void AddBetterEquip(PGoods item)
    {
        if (item.EquipRow == null) return;
        tipsEquipList.Insert(0, item);
        bool now = MapParser.Instance.IsWildMap || IsGuided;
        if (now && EquipPutOnView.Instance.IsOpened) return;
        // No window opens between two maps, whatever the level.
        if (now && !MapMode.Instance.IsChangingScene) EquipPutOnView.Instance.OpenView();
        else ChangeMapShowTips = true;
    }

    // ---- putting on

    public void DelayAutoEquip()
    {
        RemoveAutoEquip();
        if (IsGuided)
            vpTimerId = Platform.Timers.After(AutoEquipTime, () => EquipPutOn(EquipPutOnView.Instance.GetPos(), null), Main.Session);
    }

    public void RemoveAutoEquip() => Platform.Timers.Cancel(vpTimerId);

    /// <summary>
    /// A piece that waits for a click must not hold up those that go on by themselves: they move ahead of it. False when none did.
    /// </summary>
    public bool LetOthersPass()
    {
        if (!IsGuided || tipsEquipList is not [.., _, var shown] || GoesOnByItself(shown)) return false;
        var passing = tipsEquipList.FindAll(GoesOnByItself);
        tipsEquipList.RemoveAll(passing.Contains);
        tipsEquipList.AddRange(passing);
        return passing.Count > 0;
    }

    static bool GoesOnByItself(PGoods item) => item.canAuction == 0 && item.EquipRow?.EquipKind switch
    {
        EquipType.Common or EquipType.BloodEquip or EquipType.ElfEquip => true,
        EquipType.WingEquip => WingMode.Instance.CheckEquipCanOnPut(item.goodsId, false),
        _ => false,
    };

    /// <param name="item">None: the one that is shown.</param>
    public void EquipPutOn(Vector3 position, PGoods? item)
    {
        StatisLog.SendNewbieStep(StatisLog.S_10180);
        if (item == null && EquipPutOnView.Instance.curGoods is { } shown && !IsOutdone(shown)) item = shown;
        if (item == null) EquipPutOnView.Instance.ShowBetterEquip(false);
        if (item is not { canAuction: 0, EquipRow: { } row }) return;
        switch (row.EquipKind)
        {
            case EquipType.Common: Equip1Control.Instance.requestTakeOnEquip(item, GoodsMode.GOODS_REPOS, (byte)row.transfer, true); break;
            case EquipType.WingEquip when WingMode.Instance.CheckEquipCanOnPut(item.goodsId, true):
                WingControl.Instance.request10(0, item.id);
                break;
            case EquipType.BloodEquip: BloodControl.Instance.BloodEquipPuton(item.id, position, byPlayer: false); break;
            case EquipType.ElfEquip: FightElfControl.Instance.Send_5_50(item.id); break;
        }
    }

    /// <summary>The prompt closes over pieces that still wait: each goes on, once.</summary>
    public void CloseAutoEquipAll()
    {
        RemoveAutoEquip();
        if (!IsGuided) return;
        PGoods?[] waiting = [EquipPutOnView.Instance.curGoods, .. Enumerable.Reverse(tipsEquipList)];
        EquipPutOnView.Instance.curGoods = null;
        tipsEquipList.Clear();
        foreach (var item in waiting.OfType<PGoods>().DistinctBy(item => item.id).Where(item => !IsOutdone(item)).ToList()) EquipPutOn(Vector3.Zero, item);
    }
}
