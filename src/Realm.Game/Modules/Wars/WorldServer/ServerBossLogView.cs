/*
 * Lists what was won on the floors, one line of text for an entry of the model's log. OpenView
 * keeps the caller's callback, and opening the page requests the log and reports true; closing
 * reports false. The answer reaches DataUpdated as UPDATE_LOG, and ShowList then builds the lines.
 * Describe turns an entry into text, or into null when a table row it needs is missing, and such a
 * line is hidden.
 */
namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>What was won on the floors, and by whom. It lies over the page of the floors.</summary>
public sealed class ServerBossLogView : BaseView<ServerBossLogView>
{
    /// <summary>
    /// Boss and Monster are compared with task_type, OfElves with the type of a piece of equipment.
    /// Precious is the last colour without a mark: 4 gets none, 5 shows go_flag.
    /// </summary>
    const int Boss = 1, Monster = 2, Precious = 4, OfElves = 26;

    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsLazyUI => true;

    [Child("btn_close")]       Button btn_close;
    [Child("temp_")]           SceneObject temp_;
    [Child("list/sv_")]        UIScrollView sv_;
    [Child("list/sv_/grid_")]  UIGrid grid_;
    [Child("list/none")]       EmptyNote none;

    /// <summary>
    /// True until the first list after opening, so that later news does not scroll the reader back
    /// to the top.
    /// </summary>
    bool first = true;
    /// <summary>Told when the log opens and closes.</summary>
    Action<bool>? callback;

    static BaseDataMgr Tables => BaseDataMgr.instance;
    static WorldServerModel Model => WorldServerModel.Instance;

    public void OpenView(Action<bool>? callback)
    {
        // Must be stored before the view opens, because HandleAfterOpenView calls it.
        this.callback = callback;
        OpenView();
    }

    public override void Init()
    {
        temp_.Active = false;
        btn_close.onClick = OnClickClose;
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        WorldServerControl.Instance.Request_Log();
        callback?.Invoke(true);
    }

    public override void HandleBeforeCloseView()
    {
        first = true;
        grid_.Owner.RecycleGFLoader();
        callback?.Invoke(false);
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == WorldServerModel.UPDATE_LOG) ShowList();
    }

    void ShowList()
    {
        if (first) sv_._Reset_(Vector3.Zero);
        first = false;
        none.Show(Model.GetLogCount() == 0);
        grid_.Owner.BuildGFLoader(temp_, Model.GetLogCount(), 0, 1, OnLogItemShow).Boot();
    }

    void OnLogItemShow(SceneObject line, int index, int first, bool reposition)
    {
        // The chain stops at the first null, which hides the line. Write fills the labels and
        // returns true just so that it can stand as the last link and switch the line on.
        line.Active = Model.GetLog(index) is { } entry && Describe(entry) is { } text && Write(line, entry, text);
        if (reposition) grid_.Reposition();
    }

    static bool Write(SceneObject line, PBossLog entry, string text)
    {
        var label = line.Find("lab_")!;
        label.Get<UILabel>()!.text = text;
        label.GetOrAdd<URLItem>();
        line.Find("go_flag")!.Active = GoodsConst.GetGoodsColorInt(entry.goodsId) > Precious;
        return true;
    }

    /// <summary>Nothing for what the tables do not know any more.</summary>
    static string? Describe(PBossLog entry)
    {
        if (Tables.GetDataById<SysCrossBoss>(entry.bossId) is not { } target || Tables.GetDataById<SysCrossActivity>(target.act_id) is not { } activity) return null;
        bool isFight = target.task_type is Boss or Monster;
        var monster = Tables.getSysMonsterVo(entry.bossId);
        // The monster is required for fights alone, the link for both kinds, as && binds tighter
        // than ||.
        if (isFight && monster == null || LinkOf(entry.goodsId) is not { } link) return null;
        GoodsConst.GetNameColor(entry.goodsId, out string goods, out string color);
        return Word("ServerBossLogView_100", UILabel.Literal(entry.roleName), activity.name, Word(isFight ? "ServerBossLogView_200" : "ServerBossLogView_300"),
            isFight ? $"{monster!.name} Lv. {monster.lvl}" : target.name, Word(isFight ? "ServerBossLogView_400" : "ServerBossLogView_500"), link, $"{entry.goodsId}", color + goods);
    }

    /// <summary>
    /// Names the kind of link for the goods: "itemId" for what is no equipment, "eflEquipId" for
    /// equipment of type 26, "equipId" for the rest. Equipment without a table row gives null, and
    /// Describe then drops the entry.
    /// </summary>
    static string? LinkOf(uint goods) => !GoodsConst.IsEquip(goods) ? "itemId"
        : Tables.GetDataById<SysEquipVo>(goods) is { } piece ? piece.type == OfElves ? "eflEquipId" : "equipId" : null;
}
