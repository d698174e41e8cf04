/*
 * Shows the flower log as tabs over one paged list. Turning on a tab empties the pages kept in
 * FlowerMode, sets its logType and page, and asks the server for page 1; reaching the end of the
 * list asks for the next page. An answer stored in the mode comes back as UPDATE_CODE_11, on which
 * ShowRows fills the grid. A row reads the mode's logType besides its own entry and takes its base
 * positions from the view, so Init must have run before any row is shown.
 */
namespace Realm.Game.Modules.Marriage.Flowers;

/// <summary>What the player has been given, by kinds, and what it has given away.</summary>
public sealed class FlowerLogView : BaseView<FlowerLogView>
{
    public override string url => "UI/Flower/FlowerLogView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.FlowerLog;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("top/my_num")] UILabel my_num;
    [Child("list")]       UIScrollView list;
    [Child("list/grid")]  UIGrid grid;
    [Child("none")]       EmptyNote none;
    [Child("tab")]        SceneObject tabs;

    /// <summary>Where the layout has these parts of a row, which stand further aside in some pages.</summary>
    internal Vector3 numPlace, timePlace;

    static FlowerMode Mode => FlowerMode.Instance;

    public override void Init()
    {
        // Later rows are copies of one that may have been shifted.
        var row = grid.Owner.Child(0)!;
        (numPlace, timePlace) = (row.Find("num")!.LocalPosition, row.Find("time")!.LocalPosition);
        // OnTab parses the tab's name as a LogType number, so the layout has to name its tabs 1 to
        // 5.
        foreach (var tab in tabs.Children) tab.Get<UIToggle>()!.onChange = on => OnTab(tab, on);
        list.onReachedEnd = NextPage;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowCount();
        // Hidden until an answer has come, so that waiting for the first page does not look like
        // an empty log.
        none.Show(false);
        tabs.Child(0)!.Get<UIToggle>()!.ForceOn();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is FlowerMode.UPDATE_CODE_1 or FlowerMode.UPDATE_CODE_2) ShowCount();
        else if (code == FlowerMode.UPDATE_CODE_11) ShowRows();
    }

    void ShowCount() => my_num.text = $"{Mode.MyFlowerCount:N0}";

    void ShowRows()
    {
        // The mode appends each page to the earlier ones, so this is the whole list so far and not
        // just the newest page.
        var rows = Mode.GetFlowerLogList();
        grid.Fill<FlowerLogItem, PFlowerLog>(rows);
        none.Show(rows.Count == 0);
    }

    void OnTab(SceneObject tab, bool on)
    {
        // A change of tab also reports the one that goes off, which must not ask for anything.
        if (!on) return;
        list.ResetPosition();
        // Pages are appended as they come. Without this, page 1 of a tab opened before would be
        // added behind its old rows.
        Mode.ClearDictFlowerLog();
        (Mode.page, Mode.logType) = (1, byte.Parse(tab.Name));
        FlowerControl.Instance.request11(Mode.logType, Mode.page);
    }

    void NextPage()
    {
        // Right after a change of tab totalPage still belongs to the tab before, and the empty
        // list holds the request back until page 1 is there. With 3 pages this asks for 2, then 3,
        // then stops.
        if (Mode.GetFlowerLogList().Count == 0 || Mode.page >= Mode.totalPage) return;
        FlowerControl.Instance.request11(Mode.logType, ++Mode.page);
    }
}

/// <summary>Something that the player has received or given.</summary>
sealed class FlowerLogItem : UIEntry<PFlowerLog>
{
    const float NumAside = 70, TimeAside = 50;

    [Child("headicon")]     UISprite headicon;
    [Child("name")]         UILabel name;
    [Child("num")]          UILabel num;
    [Child("time")]         UILabel time;
    [Child("flower")]       Button flower;
    [Child("flower/label")] UILabel lab_flower;

    static FlowerMode Mode => FlowerMode.Instance;

    protected override void Init()
    {
        // The handlers are set once but read data when clicked, so they follow whatever entry the
        // row shows by then.
        name.Owner.GetOrAdd<Button>().onClick = _ =>
        {
            if (data.player.roleId != 0) OtherInfoView.Instance.OpenView(data.player.roleId);
        };
        flower.onClick = _ =>
        {
            // A window for flowers that is open already lies below the log.
            if (data.player.roleId != 0 && FlowerView.Instance.OpenView(data.player.roleId) && FlowerView.Instance.IsOpened) FlowerLogView.Instance.CloseView();
        };
    }

    /// <summary>What nobody knows counts as the smallest.</summary>
    public static string? getFlowerName(byte type) => (Mode.getSysFlowerByType(type) ?? Mode.getSysFlowerByType((byte)FlowerType.one))?.name;

    protected override void Show()
    {
        // Giving or receiving is decided by the page of the log, eggs or flowers by the entry
        // itself.
        bool given = Mode.logType == (byte)LogType.giveFlower, isEggs = data.type == (byte)FlowerType.eggs;
        headicon.SetHeadIcon("", data.player.job, data.player.sex);
        time.text = TimeUtil.GetElapesdTimeDesc(data.presentTime);
        string player = $"[FED600]{ChatText.Name(data.player.name)}[-]", goods = FlowerMode.Amount(getFlowerName(data.type), data.num);
        name.text = !given ? $"[u]{player}[/u]" : isEggs ? Word("FlowerLogItem_300", player) : Word("FlowerLogItem_100") + player;
        num.text = given ? goods : Word(isEggs ? "FlowerLogItem_400" : "FlowerLogItem_200") + goods;
        lab_flower.text = Word(isEggs ? "FlowerLogItem_500" : "FlowerLogItem_600");
        flower.Owner.Active = !given;
        // Counted from the stored place and not from the present one, so a row used again neither
        // drifts further nor stays aside.
        num.Owner.LocalPosition = FlowerLogView.Instance.numPlace + new Vector3(given ? NumAside : 0, 0, 0);
        time.Owner.LocalPosition = FlowerLogView.Instance.timePlace + new Vector3(given ? TimeAside : 0, 0, 0);
    }
}
