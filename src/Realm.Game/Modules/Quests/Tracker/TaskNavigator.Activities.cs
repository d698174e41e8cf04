/*
 * Shows daily activities as tracker rows, picks the one to do today and answers clicks on them.
 * ShowActivity hands each row the activity's id as text, and the click handlers read it back from
 * the name of the button's parent, so the two must stay in step. Attempts and rewards come from
 * Hub.Infos, with the activity table filling in where the hub has no entry.
 */
namespace Realm.Game.Modules.Quests.Tracker;

// The daily activities that the hub puts below the quests.
public sealed partial class TaskNavigator
{
    const int WorldLeader = 117, WorldLeaderTimes = 5, DoneBonus = 100;
    // Rows of the client's settings that price further attempts.
    const uint ArenaPrices = 1042, WorldLeaderPrices = 1038, MaterialPrices = 1044;

    void ShowActivity(TaskRow row, SysDailyActivityVo activity)
    {
        row.Show(activity.id.ToString(), null, dailyLook);
        row.ShowBorder(false);
        row.ShowHint(0);
        row.addTimes.Owner.Active = activity.can_add == 1;
        (row.button.onClick, row.addTimes.onClick) = (OnDailyTaskBtnClick, OnDailyTaskAddBtnClick);
        var (count, limit) = Attempts((uint)activity.id, activity.limit);
        // The world leader shows 5 as its limit whatever Attempts returned, so two attempts read
        // (2/5).
        row.name.text = $"[b3eb63]{activity.name}[-] ({count}/{(activity.id == WorldLeader ? WorldLeaderTimes : limit)})";
    }

    /// <summary>Attempts made today and allowed; the hub's number wins over the table's.</summary>
    static (int Count, long Limit) Attempts(uint id, long usual) =>
        Hub.Infos.GetValueOrDefault(id) is { } info ? (info.count, info.totalTimes != 0 ? info.totalTimes : usual) : (0, usual);

    // ---- what should be done today

    SysDailyActivityVo? ChooseActivity()
    {
        var open = BaseDataMgr.instance.GetDataListByType<SysDailyActivityVo>()
            .FindAll(one => one.each != 0 && one.level <= MeVo.instance.Level);
        // ReturnVo takes the first match, so this order decides the choice; activities of equal
        // rank keep their table order.
        open.StableSort(Sort);
        return ReturnVo(open);
    }

    public int Sort(SysDailyActivityVo vo, SysDailyActivityVo vo1) => Check(vo) - Check(vo1);
    /// <summary>
    /// Lower comes first. An activity that is over moves ahead by 100: order 30 becomes -70 and
    /// precedes an open one of order 5.
    /// </summary>
    public int Check(SysDailyActivityVo vo) => vo.order - (ExperienceMode.CheckIsOver((uint)vo.id) ? DoneBonus : 0);

    /// <summary>
    /// An entry whose isReward is 0 wins over the sorted order of the rest; failing that, the first
    /// activity not yet over is taken, and null means neither exists.
    /// </summary>
    public SysDailyActivityVo? ReturnVo(List<SysDailyActivityVo> listVo) =>
        listVo.Find(vo => Hub.Infos.GetValueOrDefault((uint)vo.id) is { isReward: 0 }) ?? listVo.Find(vo => !ExperienceMode.CheckIsOver((uint)vo.id));

    public void InitIcon(ItemContainer ic, SysDailyActivityVo vo)
    {
        ic.spriteIcon?.SetCommon(vo.icon);
        ic.spriteEffectBackground?.SetCommon(UIUtils.getItemFrameBorder(vo.color));
    }

    // ---- clicks: a row bears the id of its activity

    public void OnDailyTaskBtnClick(SceneObject go)
    {
        if (uint.TryParse(go.Parent?.Name, out uint id)) ExperienceView.Instance.OpenSubView(ExperienceView.SubViewType.DailyTask, id);
    }

    /// <summary>
    /// A parent name that is no number, or an id without a branch below, leaves the click without
    /// effect.
    /// </summary>
    public void OnDailyTaskAddBtnClick(SceneObject go)
    {
        if (!int.TryParse(go.Parent?.Name, out int id)) return;
        if (id == Function.Arena) Buy(ArenaMode.Instance.myArenaVo.buyTimes, ArenaPrices, id);
        else if (id == WorldLeader) Buy(WorldLeaderMode.Instance.bossInfo.remain, WorldLeaderPrices, 0);
        else if (id == Function.ExpDungeon) ExpCopyView.OfferVisit();
        else if (id == Function.MaterialDungeon && FirstMaterialDungeon() is { } dungeon) Buy(dungeon.buyTimes, MaterialPrices, id);

        static void Buy(long bought, uint prices, int panel) =>
            ConfirmView3.Instance.InitOpenView((int)bought, prices, 0, null, null, (uint)panel);
    }

    /// <summary>
    /// Takes the first row of type 1, in table order, for which the model has information; with
    /// none, the click opens nothing.
    /// </summary>
    static PDungeonMapInfo? FirstMaterialDungeon() =>
        BaseDataMgr.instance.GetDataListByType<SysDungeonMaterial>().Where(row => row.type == 1)
        .Select(row => MaterialCopyModel.Instance.GetSysDungeonMaterial((uint)row.map)).FirstOrDefault(info => info != null);
}
