/*
 * Holds the player's title, the neighbouring steps and the medicines eaten, and answers whether a
 * promotion or a medicine is possible. RoleTitleControl calls the Update methods with server
 * messages; these store the new state, let CalcCurrentRankAndOrder derive the step from the title
 * number, and then send codes to listeners. The derived fields must be up to date before a code
 * goes out, because listeners read them back. Hints on other views are raised through RoleMode.
 */
namespace Realm.Game.Modules.Roles.PowerTitles;

/// <summary>
/// Where the player stands on the ladder of titles: orders of five ranks each. The server names a step by order × 10 + rank, and
/// no title by 0.
/// </summary>
public sealed partial class RoleTitleMode : BaseMode<RoleTitleMode>
{
    public const int INITTITLE_INFO = 1;
    public const int TITLE_INFO = 2;                // a promotion
    public const int ORDERREWARD_INFO = 3;
    public const int RANKREWARD_INFO = 4;
    public const int UPDATE_MEDICINE = 10;
    public const int UPDATE_USEITEM = 11;           // one was eaten; the new counts follow

    public const uint Ranks = 5;
    /// <summary>
    /// Packs order and rank into one number: order 2, rank 3 is title 23.
    /// </summary>
    const uint OrderUnit = 10;

    public uint currentTitle;
    public SysFightPointTitleVo? currentTitleVo, nextTitleVo;
    /// <summary>In <see cref="TitleList"/>; -1 without a title.</summary>
    public int currentTitleIndex;
    public bool isMaxTitle, isCanMedicine, ShowGuide;
    /// <summary>How often each medicine was eaten, by its goods id.</summary>
    public List<PKeyValue> MedicineList = [];
    /// <summary>
    /// Loaded at the first use of TitleList. Neighbours are found by index, so the rows must stand
    /// in climbing order.
    /// </summary>
    List<SysFightPointTitleVo>? titleList;

    public uint currentRank
    {
        get;
        // The right side is evaluated before either assignment, so the comparison sees the old
        // value. A flag once raised survives setting the same value again, until the rank rewards
        // are recounted.
        set => (currentRankChanged, field) = (currentRankChanged || field != value, value);
    }

    public uint currentOrder
    {
        get;
        set => (currentOrderChanged, field) = (currentOrderChanged || field != value, value);
    }

    // ---- questions

    public List<SysFightPointTitleVo> TitleList => titleList ??= BaseDataMgr.instance.GetDataListByType<SysFightPointTitleVo>();

    /// <summary>
    /// Null for the first step as well as for one that is not in the list, whose index is -1.
    /// </summary>
    public SysFightPointTitleVo? prevTitleVo =>
        currentTitleVo != null && TitleList.IndexOf(currentTitleVo) is > 0 and var index ? TitleList[index - 1] : null;

    public static SysFightPointTitleVo? Step(uint order, uint rank) => BaseDataMgr.instance.GetDataById<SysFightPointTitleVo>(order, rank);
    /// <summary>
    /// Splits the number again: 23 / 10 is order 2 and 23 % 10 is rank 3. NumberOf does the
    /// reverse.
    /// </summary>
    public static SysFightPointTitleVo? Step(uint title) => Step(title / OrderUnit, title % OrderUnit);
    static uint NumberOf(SysFightPointTitleVo step) => step.level * OrderUnit + step.grade;

    /// <summary>The power of a table's rows of [attribute, value], had so many times.</summary>
    public static uint PowerOf(uint[][] attributes, uint times = 1)
    {
        Dictionary<uint, uint> values = [];
        // A row [4, 20] had 3 times gives 60 for attribute 4. A second row for the same attribute
        // would replace the first, not add to it.
        foreach (var row in attributes) values[row[0]] = row[1] * times;
        return GoodsConst.CalcFightPoint(VoUtils.RevertFormatAttr(values), useMyWX: true);
    }

    public static uint InBag(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId);

    public bool IsGetTitle(uint lv, uint grade) => currentTitle >= lv * OrderUnit + grade;

    /// <summary>
    /// Needs the goods in the bag and the next step's floor passed. The test for the highest title
    /// must stay, since nextTitleVo is not renewed there.
    /// </summary>
    public bool isUpgradeAvailable => !isMaxTitle && nextTitleVo is { } next
        && InBag(next.goods1) >= next.goodsnum1 && MysteriousPlacesMode.Instance.IsPassed(next.floor);

    public override bool ShowTips =>
        OpenLevelLimitManager.CheckOpenState(Function.PowerTitle) && (isUpgradeAvailable || isCanMedicine);

    /// <summary>
    /// A medicine without an entry was not eaten yet and counts as 0.
    /// </summary>
    public uint TimesEaten(uint medicine) => MedicineList.Find(eaten => eaten.key == medicine)?.val ?? 0;

    /// <summary>How many of a medicine may have been eaten at a step.</summary>
    public static uint Limit(SysFightPointTitleVo? step, uint medicine) =>
        step?.medicine.FirstOrDefault(row => row[0] == medicine)?[1] ?? 0;

    /// <summary>
    /// With a limit of 5, one in the bag can be eaten after 4 but not after 5. Without a title the
    /// limit is 0, so nothing can be eaten.
    /// </summary>
    public bool CanEat(uint medicine) => InBag(medicine) > 0 && TimesEaten(medicine) < Limit(currentTitleVo, medicine);

    // ---- changes

    /// <summary>A title that the table lacks leaves the step as it was.</summary>
    public void CalcCurrentRankAndOrder()
    {
        // Without a title the player stands before the first step: index -1 makes the line at the
        // end pick index 0 as the next one.
        if (currentTitle == 0) (currentOrder, currentRank, currentTitleIndex) = (1, 0, -1);
        else
        {
            (currentOrder, currentRank) = (currentTitle / OrderUnit, currentTitle % OrderUnit);
            if (TitleList.FindIndex(step => NumberOf(step) == currentTitle) is >= 0 and var index)
            {
                (currentTitleVo, currentTitleIndex) = (TitleList[index], index);
                // On the last step the method leaves early and nextTitleVo keeps its earlier
                // value, so readers have to check isMaxTitle first.
                if (index == TitleList.Count - 1)
                {
                    isMaxTitle = true;
                    return;
                }
            }
        }
        nextTitleVo = TitleList.ElementAtOrDefault(currentTitleIndex + 1);
    }

    public void UpdateRoleTitleHhhd(FightPointTitleInfoMsg_132_1 msg)
    {
        currentTitle = msg.fightPointTitle;
        CalcCurrentRankAndOrder();
        (orderRewardedTitleList, rankRewardedTitleList) = (msg.levelRewarded, msg.gradeRewarded);
        rankRewardedTitleNum = msg.gradeRewarded.Count;
        // Comes after both reward lists are replaced, so that whoever answers the hint or the
        // codes below sees the new ones.
        RaiseHint();
        DataUpdate(INITTITLE_INFO);
        DataUpdate(RANKREWARD_INFO);
        DataUpdate(ORDERREWARD_INFO);
    }

    public void UpdateTitleUpInfo(FightPointTitleUpMsg_132_2 msg)
    {
        currentTitle = msg.fightPointTitle;
        CalcCurrentRankAndOrder();
        // A new title can raise the medicine limits, so this has to follow the recalculation of
        // the step.
        UpdateMedicineTips();
        DataUpdate(TITLE_INFO);
        DataUpdate(RANKREWARD_INFO);
        // Order rewards come with the fifth rank, so title 35 sends this code and 34 does not.
        if (currentRank == Ranks) DataUpdate(ORDERREWARD_INFO);
        RoleHeadIconModel.Instance.CheackHhhd();
        RaiseHint();
    }

    public void UpdateMedicineInfo(FightPointTitleMedicineMsg_132_10 msg)
    {
        MedicineList = msg.list;
        // Reads the list stored just above through CanEat, so the two lines must keep their order.
        UpdateMedicineTips();
        DataUpdate(UPDATE_MEDICINE);
        RaiseHint();
    }

    /// <summary>
    /// Changes no counts itself; it shows the message and lets listeners react to the eating.
    /// </summary>
    public void UpdateUseItem()
    {
        MessageManager.Show(Word("RoleTitleMode_100"));
        DataUpdate(UPDATE_USEITEM);
    }

    /// <summary>
    /// The result is stored, not computed on reading, so it must be run again when the title or the
    /// eaten counts change. One edible medicine of the current title is enough.
    /// </summary>
    public void UpdateMedicineTips() => isCanMedicine =
        currentTitleVo != null && OpenLevelLimitManager.CheckOpenState(Function.Medicine)
        && Array.Exists(currentTitleVo.medicine, row => CanEat(row[0]));

    static void RaiseHint() => RoleMode.Instance.DataUpdate(RoleMode.ShowRoleTitleTips);
}
