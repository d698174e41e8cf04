/*
 * Lists the gates with a countdown to their opening and a switch that follows them all. Opening
 * the page sends a request; the grid stays hidden until UPDATE_INFO first arrives and UpdateView
 * builds the rows. From then on Update refreshes the clock and the rows' waiting times on each
 * beat of downtime.
 */
using Realm.Game.Modules.Bosses.Gates.Apart;

namespace Realm.Game.Modules.Bosses.Gates;

/// <summary>The page of the gates: one beside the other, open or shut.</summary>
public sealed class ZazeDoorBossView : BaseView<ZazeDoorBossView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.GateBoss;

    [Child("grid")]        UIGrid grid;
    [Child("lab_time")]    UILabel time;
    [Child("follow")]      Button tog;
    [Child("follow/flag")] SceneObject flag;
    [Child("btn_wen")]     Button btn_wen;

    readonly SecondBeat downtime = new(byRealTime: false);
    readonly List<Item> itemList = [];

    static ZazeDoorBossMode Mode => ZazeDoorBossMode.Instance;
    static List<SysBossFight> Gates => BaseDataMgr.instance.GetBossFightList((int)BossRemindMode.BossType.ZazeDoor);

    public override void Init()
    {
        time.text = "";
        grid.Owner.Active = false;
        tog.onClick = OnFocus;
        btn_wen.onClick = _ => RulesView.instance.ShowWindow(panelID);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(BossRemindMode.Instance, DataUpdated);
    }

    public override void DataUpdated(object sender, int code)
    {
        // The sender is checked along with the code, since each Mode numbers its codes on its own.
        if (sender is ZazeDoorBossMode && code == ZazeDoorBossMode.UPDATE_INFO) UpdateView();
        else if (sender is BossRemindMode && code == BossRemindMode.Update) ShowFollowed();
    }

    public override void HandleAfterOpenView()
    {
        ZazeDoorBossControl.Instance.Send_156_1();
        ShowFollowed();
    }

    void ShowFollowed() => flag.Active = BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.ZazeDoor, 0);

    public void UpdateView()
    {
        grid.Owner.Active = true;
        itemList.Clear();
        grid.Fill<Item, SysBossFight>(Gates);
        foreach (var row in grid.Owner.Children)
            if (row.Active && row.Entry<Item, SysBossFight>() is { } item) itemList.Add(item);
        UpdateTime();
        ShowFollowed();
    }

    public void UpdateTime()
    {
        // In long, so that a past time comes out negative instead of wrapping: 5000 at 4400 leaves
        // 600 seconds, while 0, for open gates, falls below zero and shows the word.
        long left = (long)Mode.nextOpenTime - ServerTime.Instance.Timestamp;
        time.text = left < 0 ? Word("ZazeDoorBossView_100") : TimeUtil.GetTimeHhmmss((int)left);
    }

    public override void Update()
    {
        base.Update();
        if (itemList.Count == 0 || !downtime.IsDue()) return;
        UpdateTime();
        foreach (var item in itemList) item.UdpateDownTime();
    }

    /// <summary>One follows all gates, or none.</summary>
    public void OnFocus(SceneObject go)
    {
        // With the flag up an empty list is sent, to follow none; otherwise the monster of every
        // gate goes along. The flag is not touched here: ShowFollowed sets it from BossRemindMode.
        if (Gates is { Count: > 0 } gates)
            BossRemindControl.Instance.Request_136_2((byte)BossRemindMode.BossType.ZazeDoor, 1, flag.Active ? [] : gates.ConvertAll(static gate => gate.monster));
    }
}
