/*
 * Derives from the record, the tables and the bag what the player could improve, which mounts
 * could be awakened and what all attributes add up to. ShowTips keeps its last result and works it
 * out again only after NeedReCheckTips was set, which the answers for aptitude, growth and skills
 * do. The awakening lists are rebuilt as a whole by CalculateMountAwakeList when fight power,
 * goods or skills change, and the short questions below only read them. Without a record the
 * checks give false and the sums are empty.
 */
using static Realm.Game.Modules.Mounts.Shared.Nurture;

namespace Realm.Game.Modules.Mounts;

// What could be improved, and what it all adds up to.
public sealed partial class MountMode
{
    /// <summary>The two kinds of mounts, by what awakens them.</summary>
    public const int ByPower = 1, ByItem = 2;

    /// <summary>
    /// Ids of the mounts that are not owned but whose condition is met; the second list holds their
    /// kinds, each once.
    /// </summary>
    public List<uint> mountCanAwakeList = [];
    public List<int> mountTypeAwakeList = [];

    bool isShowTips;

    public bool NeedReCheckTips { get; set; }

    static bool IsOpen => OpenLevelLimitManager.CheckOpenState(Function.Mounts);

    // ---- red dots

    public override bool ShowTips
    {
        get
        {
            // The right side is worked out first, then the result is stored and the flag cleared
            // together, so further reads cost nothing until the flag is set again.
            if (NeedReCheckTips) (isShowTips, NeedReCheckTips) = (CheckShowTips(), false);
            return isShowTips;
        }
    }

    public bool CheckShowTips() => CheckGrowup() || CheckUseItem();
    public bool checkAdvancedQiPqoTips() => CheckShowTips();
    public bool CheckGrowup() => IsOpen && (CheckAptitudeTips(null) || CheckGrowupTips(null));

    /// <summary>
    /// A null row stands for the current level's. The row names the item first and the cap second;
    /// at the cap, or with no item held, there is nothing to improve. Without a record the
    /// comparison with null is false.
    /// </summary>
    public bool CheckAptitudeTips(SysMountGrow? sysGrow) =>
        (sysGrow ?? Row)?.aptitude_max is [var item, var cap, ..] && m_CurMountInfo?.talent < cap && Held(item) > 0;

    public bool CheckGrowupTips(SysMountGrow? sysGrow) =>
        (sysGrow ?? Row) != null && Held(MountGrowth) > 0 && m_CurMountInfo?.grow < GetMaxCZ();

    /// <summary>All the forage in the bag would fill the bar.</summary>
    public bool CheckUseItem() => IsOpen && Row is { } row && Fills(row.goods.Sum(WorthOf));

    /// <summary>
    /// Asks whether one forage alone fills the bar. An index outside the row's goods gives null,
    /// and so false.
    /// </summary>
    public bool CheckMatrialIsEnouht(int i) => Row?.goods.ElementAtOrDefault(i) is { } forage && Fills(WorthOf(forage));

    /// <summary>
    /// Needs a record that waits for the break-through. Of the next level's special goods only the
    /// first entry is tested, as item and amount.
    /// </summary>
    public bool CheckBreakIsEnough() =>
        m_CurMountInfo is { breakThrough: 1 } && NextRow?.special_goods is [[var item, var need, ..], ..] && Held(item) >= need;

    /// <summary>
    /// Gives the place of the first forage that is held. If none is, FindIndex gives -1 and Max
    /// turns it into 0, so the first one is chosen.
    /// </summary>
    public int GetMountLvUpGoods(SysMountGrow mountnow) =>
        Math.Max(0, Array.FindIndex(mountnow.goods, forage => forage is [var item, ..] && Held(item) > 0));

    /// <summary>
    /// Multiplies as long, so a big stack does not overflow an int. With 3 held at 50 each the
    /// result is 150; an entry without both numbers is worth 0.
    /// </summary>
    static long WorthOf(int[] forage) => forage is [var item, var exp, ..] ? Held(item) * (long)exp : 0;
    /// <summary>
    /// With 80 in the bar and 100 needed by the next row, 20 is enough. Without a record or a next
    /// level one side is null and the answer is false.
    /// </summary>
    bool Fills(long exp) => m_CurMountInfo?.exp + exp >= NextRow?.exp;

    // ---- awakening

    public static int KindOf(SysMount mount) => mount.qlty == ByPower ? ByPower : ByItem;

    public bool CheckHavItem() => mountTypeAwakeList.Count > 0;
    public bool IsCanAwake() => mountCanAwakeList.Count > 0;
    public bool IsCanAwake(uint id) => mountCanAwakeList.Contains(id);
    public bool IsCanTypeAwake(int type) => mountTypeAwakeList.Contains(type);
    /// <summary>
    /// A goods value of 0 means that no item activates this mount.
    /// </summary>
    public bool CanUseGoodsActiveMount(SysMount vo) => !IsHasMount(vo.id) && vo.goods != 0 && Held(vo.goods) > 0;

    public void OnFightVChanged() => CalculateMountAwakeList();
    public void OnGoodsChanged() => CalculateMountAwakeList();

    public void CalculateMountAwakeList()
    {
        mountCanAwakeList.Clear();
        mountTypeAwakeList.Clear();
        foreach (var mount in AllMounts)
        {
            int kind = KindOf(mount);
            // The activate column is a fight power for one kind and an item id for the other. With
            // 5000 in it, a power of 4999 is passed over and 5000 is listed; for the other kind
            // one piece of the item is enough.
            if (IsHasMount(mount.id) || (kind == ByPower ? MeVo.instance.fightPoint < mount.activate : Held(mount.activate) == 0)) continue;
            mountCanAwakeList.Add(mount.id);
            if (!IsCanTypeAwake(kind)) mountTypeAwakeList.Add(kind);
        }
        // Raised after each rebuild, even if the lists came out the same.
        DataUpdate(UPDATE_MOUNT_AWAKE);
    }

    // ---- sums

    /// <summary>How many growth items may be fed: the more mounts, the more.</summary>
    public int GetMaxCZ() => m_CurMountInfo?.mountList.Count is > 0 and int owned ? CapOf(MountGrowth, owned) : 0;

    /// <param name="lv">The id of a mount.</param>
    public List<PKeyValue> GetMountGrowAttrs(uint lv) => Listed(MountOf(lv)?.attribute);

    /// <summary>
    /// Adds up the level's row, the exp in the bar, each owned mount, aptitude and growth. The
    /// result is empty until there are both a record and a row for its level.
    /// </summary>
    public static Dictionary<int, int> AllAttr()
    {
        Dictionary<int, int> sum = [];
        if (Instance is not { m_CurMountInfo: { } info, Row: { } row } mode) return sum;
        sum.Sum(Listed(row.attribute));
        // The bar's exp is counted by the first forage of the first row, whichever forage was fed.
        // Having found Row, the table cannot be empty here.
        if (mode.mountDic[0].goods is [[var forage, ..], ..]) sum.SumFed(forage, info.exp);
        foreach (var mount in info.mountList) sum.Sum(mode.GetMountGrowAttrs(mount.mountId));
        sum.SumFed(row.aptitude_max.FirstOrDefault(), info.talent);
        sum.SumFed(MountGrowth, info.grow);
        return sum;
    }

    public uint GetZhanli() => PowerOf(AllAttr());

    /// <summary>
    /// Covers only what aptitude and growth items have given, not the level or the mounts.
    /// </summary>
    public Dictionary<uint, ItemSAttr> GetItemSAttr() => m_CurMountInfo is { } info && Row is { } row
        ? Contributions((uint)row.aptitude_max.FirstOrDefault(), info.talent, MountGrowth, info.grow) : [];
}
