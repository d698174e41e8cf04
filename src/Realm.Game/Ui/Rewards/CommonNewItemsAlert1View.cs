/*
 * Collects the gains of a sweep, turns them into at most a dozen lines and closes by itself when
 * the fade ends. Both list openers pass each gain through Add, which fills itemList, and then open
 * the window. Once it is up, HandleAfterOpenView hands the list to the grid, empties it and
 * restarts the fade, whose end calls CloseView.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Rewards;

/// <summary>The gains of a sweep as lines that fade away, one for each piece.</summary>
public sealed class CommonNewItemsAlert1View : BaseView<CommonNewItemsAlert1View>
{
    const int MostLines = 12, LinesPerFrame = 3;

    public override string url => "UI/CommonNewItemsAlert/CommonNewItemsAlert1View.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool IgnoresKeys => true;
    public override bool waiting => false;

    [Child("")]       UIPanel _uIPanel;
    [Child("")]       TweenAlpha twA;
    [Child("Grid")]   UIGrid grid;
    [Child("Grid/0")] SceneObject ItemMode;

    readonly List<SysItemVo> itemList = [];

    public void OpenViewByList(List<PKeyValue64> list)
    {
        foreach (var gain in list) Add(gain.key, gain.val);
        OpenView();
    }

    public void OpenView(List<PKeyValue> list)
    {
        foreach (var gain in list) Add(gain.key, gain.val);
        OpenView();
    }

    void Add(uint goodsId, ulong count)
    {
        // Equipment is looked up first and wrapped in an item row, so that both kinds fit one
        // list; goods found in neither table are skipped.
        var item = BaseDataMgr.instance.getEquipVo(goodsId) is { } equip
            ? new SysItemVo { id = (int)goodsId, name = equip.name, color = equip.color }
            : BaseDataMgr.instance.GetDataById<SysItemVo>(goodsId);
        // The limit is applied before the cast, so a huge count cannot overflow int. With 10 lines
        // held, a gain of 5 adds 2; with 12 held, none.
        if (item != null) itemList.AddRange(Enumerable.Repeat(item, (int)Math.Min(count, (ulong)(MostLines - itemList.Count))));
    }

    public override void Init() => twA.onFinished.Add(CloseView);

    public override void HandleAfterOpenView()
    {
        _uIPanel.alpha = 1;
        GameUtils.CreateItemrenders<CommonNewItemsAlert1Item, SysItemVo>(
            grid, itemList, OnItemCreateCompleteDaily, ItemMode, LinesPerFrame);
        // Gains left here would take up places among the 12 when the next sweep is added.
        itemList.Clear();
        twA.Restart();
    }

    public void OnItemCreateCompleteDaily(CommonNewItemsAlert1Item item, SysItemVo? vo, int index) => item.UpdateInfo(vo!);
}

public sealed class CommonNewItemsAlert1Item : ItemRender
{
    public void UpdateInfo(SysItemVo vo)
    {
        FindInChild<UILabel>("lab_desc")?.text = Word("CommonNewItemsAlert1View_100", ColorUtils.GetEquipColor(vo.color, vo.name));
        FindInChild<UISprite>("icon")?.SetItemIcon(GoodsConst.GetIcon((uint)vo.id));
    }
}
