/*
 * Shows one opened door: the name of the map behind it, how many are inside, and its best drops.
 * OpenView copies ids and counts from the NpcVo before the base opening, because
 * HandleAfterOpenView draws from those fields. While the window is open, messages of MapMode
 * refresh the head count. On the player's own door Update also counts down, then closes the window
 * and goes on to the next map.
 */
namespace Realm.Game.Modules.EventGames.Digging;

/// <summary>A door that a treasure map has opened: who may still go in, and what lies behind it.</summary>
public sealed class MysticalFBView : BaseView<MysticalFBView>
{
    const int Cells = 12;

    public override string url => "UI/Wabao/MysticalFBView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("title_2")]    UILabel title_2;
    [Child("desc")]       UILabel desc;
    [Child("pepoleNum")]  UILabel currentLbl;
    [Child("downTime")]   UILabel downTime;
    [Child("content")]    RewardRow content;
    [Child("btn_join")]   Button btn_join;
    [Child("btn_close")]  Button btn_close;

    public uint NpcId, mapId;
    uint pepole_curEnterNum, pepole_max, kind;
    int down = 10;
    double time = Platform.Clocks.Game;

    /// <summary>The player dug it up itself, and has more maps to follow.</summary>
    bool IsMine => NpcId == DiggerModle.Instance.myNpcId && DiggerModle.Instance.HasMaps;

    public void OpenView(BaseDisplay display)
    {
        // Anything but an NpcVo opens nothing. Its Id, which messages are matched against, becomes
        // NpcId; its NpcId, by which the map and the drops are looked up, becomes kind.
        if (display.GetVo() is not NpcVo vo) return;
        (NpcId, kind, pepole_curEnterNum, pepole_max) = ((uint)vo.Id, vo.NpcId, vo.currEnterNum, vo.enterNumMax);
        mapId = (uint)(BaseDataMgr.instance.GetNpcVoById(kind)?.mapid ?? 0);
        base.OpenView();
    }

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_join.onClick = onClickJoin;
    }

    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, DataHandlerParm);

    public override void HandleAfterOpenView()
    {
        title_2.text = BaseDataMgr.instance.GetMapVo(mapId)?.name ?? Word("MysticalFBView_100");
        desc.text = Word("MysticalFBView_200");
        updateEnterNum(pepole_curEnterNum);
        updateItemIcon();
        ShowDown();
    }

    public void DataHandlerParm(object sender, int code, object? param)
    {
        // The message needs at least the door's id and the new count; more numbers are ignored,
        // and so are the counts of other doors.
        if (code == MapMode.UPDATE_NPCFB_ENTERNUM && param is uint[] and [var npc, var count, ..] && npc == NpcId) updateEnterNum(count);
    }

    public void updateEnterNum(uint curEnterNum)
    {
        currentLbl.text = Word("MysticalFBView_300", curEnterNum, pepole_max);
        // At 5 of 5 the button is off; a message with 4 turns it on again.
        btn_join.isEnabled = curEnterNum < pepole_max;
    }

    /// <summary>The best things that were seen behind such a door.</summary>
    public void updateItemIcon()
    {
        // Sorting comes before the cut to Cells, so with more than twelve goods the lowest ones
        // are left out.
        var goods = getList(BaseDataMgr.instance.GetDropItems(kind, true) ?? []).StableOrder(sortList);
        content.Show(goods.Take(Cells));
    }

    /// <summary>
    /// Rows with fewer than two numbers are dropped and further columns ignored: [[1001, 2, 50],
    /// [7]] gives the single pair 1001 and 2.
    /// </summary>
    public List<PKeyValue> getList(ulong[][] itemArray) =>
        [.. itemArray.Where(row => row.Length >= 2).Select(row => new PKeyValue { key = (uint)row[0], val = (uint)row[1] })];

    /// <summary>
    /// Compares b with a, so higher values come first: with a of quality 3 and b of 5 the result is
    /// positive and b goes ahead. At equal quality, equipment stands before other goods.
    /// </summary>
    public int sortList(PKeyValue a, PKeyValue b)
    {
        int better = Quality(b.key).CompareTo(Quality(a.key));
        return better != 0 ? better : GoodsConst.IsEquip(b.key).CompareTo(GoodsConst.IsEquip(a.key));
    }

    /// <summary>
    /// Equipment has its own table; goods without a row in theirs count as quality 0.
    /// </summary>
    static int Quality(uint goods) =>
        (GoodsConst.IsEquip(goods) ? BaseDataMgr.instance.getEquipVo(goods)?.color : BaseDataMgr.instance.getGoodsVo(goods)?.color) ?? 0;

    // ---- its digger goes on after a while

    void ShowDown() => downTime.text = IsMine ? Word("MysticalFBView_400", down) : "";

    public override void Update()
    {
        if (!IsMine || Platform.Clocks.Game - time < 1) return;
        // Starts again from now instead of adding a second, so a frame that comes five seconds
        // late still costs one step, not five.
        time = Platform.Clocks.Game;
        down--;
        ShowDown();
        if (down > 0) return;
        CloseView();
        DiggerModle.Instance.FollowNextMap();
    }

    public void onClickJoin(SceneObject go)
    {
        // The window stays open when the change of scene is turned down, so the player can try
        // again.
        if (MapMode.Instance.changeScene(mapId, isBornPlace: false, npcId: NpcId)) CloseView();
    }
}
