using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Rewards;

/// <summary>
/// What the player has just won. Features add the goods of one event and then complete it; the window shows them together, the best
/// first, and closes by itself.
/// </summary>
public class CommonNewItemsAlertView : BaseView<CommonNewItemsAlertView>
{
    const uint GuildScore = 900044;
    const int PerLine = 5, Seconds = 6;

    readonly record struct CommonItemVo(uint id, ulong count, int color, bool IsPet);

    /// <summary>The sound of the next opening; after a moment it is forgotten.</summary>
    static string tmpSoundId = "";
    static int timerId;

    public override string url => "UI/CommonNewItemsAlert/CommonNewItemsAlertView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("bg_/other")]         SceneObject OtherBg;
    [Child("bg_/diban_")]        UISprite diban_;
    [Child("title")]             SceneObject title;
    [Child("time")]              UILabel lab_downTime;
    [Child("panel/grid")]        UIGrid reward_grid;
    [Child("go_score")]          SceneObject go_score;
    [Child("go_score/lab_desc")] UILabel lab_desc;
    [Child("mask")]              Button mask;

    readonly List<CommonItemVo> needLoadItemDataList = [];
    readonly List<uint> excludeList = [];
    Action? guideCallBack;
    string desc = "";
    bool showAnim, ShowOtherBg;
    int autoCloseS;
    TaskHandle? creating;

    /// <summary>Run once when the window has closed.</summary>
    public Action? CallBack;
    /// <summary>The goods wait until the window that reveals a treasure has closed; that one opens this.</summary>
    public bool ShowAfterTrumpEffect { get; private set; }

    // ---- collecting

    public void addOneGoods(uint tgoodsId, ulong tcount, byte tbind, bool IsShowNewItem, bool isPet)
    {
        if (excludeList.Contains(tgoodsId)) return;
        int? color = isPet ? BaseDataMgr.instance.GetDataById<SysPetBase>(tgoodsId) is { } pet ? (int)pet.quality : null
            : BaseDataMgr.instance.getEquipVo(tgoodsId)?.color ?? BaseDataMgr.instance.getGoodsVo(tgoodsId)?.color;
        if (color == null) Log.Warning($"What was won is unknown: {tgoodsId}");
        else needLoadItemDataList.Add(new(tgoodsId, tcount, (int)color, isPet));
    }

    public void addPGoodsList(List<PGoodsSimple> goods)
    {
        foreach (var one in goods) addOneGoods(one.id, one.count, one.bind, false, false);
    }

    public void addPKeyValueList(List<PKeyValue> goods)
    {
        foreach (var one in goods) addOneGoods(one.key, one.val, 0, false, false);
    }

    public void addAllGoods(uint[][] goods)
    {
        foreach (var one in goods) addOneGoods(one[0], one[1], 0, false, false);
    }

    /// <param name="showAnim">They come in one by one.</param>
    /// <param name="desc">A line below them.</param>
    public void addComplete(bool showAnim, bool ShowOtherBg, string desc)
    {
        (this.showAnim, this.ShowOtherBg, this.desc) = (showAnim, ShowOtherBg, desc ?? "");
        excludeList.Clear();
        if (CommonGetTreasureView.Instance.IsOpened) ShowAfterTrumpEffect = true;
        else OpenView();
    }

    /// <summary>Goods that the next event does not show, because somebody else does.</summary>
    public void AddExcludeId(uint goodsId)
    {
        if (!excludeList.Contains(goodsId)) excludeList.Add(goodsId);
    }

    public void ClearExclude() => excludeList.Clear();
    public bool IsInExcludeList(uint goodsId) => excludeList.Contains(goodsId);
    public void AddGuideCallBack(Action callBack) => guideCallBack = callBack;
    public void resetGoods() => needLoadItemDataList.Clear();

    public static void SetSoundEffect(string id)
    {
        tmpSoundId = id;
        Platform.Timers.Cancel(timerId);
        timerId = Platform.Timers.After(1.5f, static () => (tmpSoundId, timerId) = ("", 0));
    }

    // ---- opening

    public override void OpenView()
    {
        if (MapMode.Instance.IsChangingScene) MapMode.Instance.changeMapFunc = OpenView;
        else if (needLoadItemDataList.Count == 0 || needLoadItemDataList[0].id == GuildScore) resetGoods();
        else if (!IsOpened) base.OpenView();
    }

    public override void Init() => mask.onClick = OnClickMask;

    public override void OnEscape() => mask.PressByKey();
    public override void OnReturn() => mask.PressByKey();

    void OnClickMask(SceneObject sender)
    {
        var call = updateCallback;
        updateCallback = null;
        CloseView();
        call?.Invoke();
    }

    public override void HandleAfterOpenView()
    {
        ShowAfterTrumpEffect = false;
        OtherBg.Active = ShowOtherBg;
        diban_.Owner.Active = !ShowOtherBg;
        lab_desc.text = desc;
        go_score.Active = desc != "";
        lab_downTime.Owner.Active = false;
        needLoadItemDataList.Sort(static (a, b) => b.color.CompareTo(a.color));
        ArrangeFor(needLoadItemDataList.Count);
        foreach (var cell in VoUtils.GetGameObjList(reward_grid, needLoadItemDataList.Count, reposition: false) ?? []) cell.LocalScale = Vector3.Zero;
        reward_grid.Reposition();
        SoundMgr.Instance.PlayUIAudio(tmpSoundId == "" ? "3006" : tmpSoundId, 0, true);
        tmpSoundId = "";
        creating = Platform.Tasks.Start(CreateItem(), gameObject!.Scope);
    }

    /// <summary>The band is as high as the rows on it.</summary>
    void ArrangeFor(int count)
    {
        int rows = Math.Max(1, (count + PerLine - 1) / PerLine);
        float cells = rows * reward_grid.cellHeight, half = (cells + 100) / 2;
        diban_.height = (int)(half * 2) + (desc != "" ? 40 : 0);
        diban_.Owner.LocalPosition = new(0, desc != "" ? -20 : 0, 0);
        title.LocalPosition = title.LocalPosition with { Y = half };
        reward_grid.arrangement = GridArrangement.HorizontalCentered;
        reward_grid.Owner.LocalPosition = new(0, (rows - 1) * reward_grid.cellHeight / 2 + 16, 0);
        go_score.LocalPosition = new(0, -half + 8, 0);
        lab_downTime.Owner.LocalPosition = new(0, -half + (desc != "" ? -22 : 24), 0);
    }

    IEnumerator CreateItem()
    {
        yield return null;
        for (int i = 0; i < needLoadItemDataList.Count; i++)
        {
            if (showAnim) yield return new WaitSeconds(0.5f);
            var cell = reward_grid.Owner.Child(i)!;
            Fill(cell, needLoadItemDataList[i]);
            TweenScale.Begin(cell, 0.15f + 0.04f * Math.Min(i, PerLine), Vector3.One);
        }
        autoCloseS = Seconds;
        ChangeTime();
    }

    static void Fill(SceneObject cell, CommonItemVo entry)
    {
        var name = cell.Find("name")?.Get<UILabel>();
        var item = cell.Find("item")!.GetOrAdd<ItemContainer>().initContainer();
        if (entry.IsPet && BaseDataMgr.instance.GetDataById<SysPetBase>(entry.id) is { } pet)
        {
            item.SetItem(ItemManager.EMPTY_ICON, 1);
            item.spriteIcon?.SetItemIcon(pet.head_icon);
            item.spriteColorBorder?.SetCommon(UIUtils.getItemFrameBorder(entry.color));
            item.spriteEffectBackground?.SetCommon(UIUtils.getItemFrameBg(entry.color));
            item.labelNumber?.text = entry.count > 1 ? entry.count.ToString() : "";
            name?.text = GoodsConst.GetItemColorName(pet.name, entry.color);
            return;
        }
        item.SetItem(entry.id, entry.count);
        name?.text = GoodsConst.GetItemName(entry.id, true);
    }

    void ChangeTime()
    {
        if (autoCloseS-- <= 0)
        {
            CloseView();
            return;
        }
        lab_downTime.Owner.Active = true;
        lab_downTime.text = Word("CommonNewItemsAlertView_500", autoCloseS);
        Platform.Timers.After(1, ChangeTime, gameObject?.Scope);
    }

    // ---- closing

    public override void CloseView()
    {
        base.CloseView();
        var call = CallBack;
        CallBack = null;
        call?.Invoke();
    }

    public override void HandleBeforeCloseView()
    {
        tmpSoundId = "";
        var call = guideCallBack;
        guideCallBack = null;
        call?.Invoke();
        creating?.Stop();
        Platform.Timers.Cancel(ChangeTime);
        resetGoods();
        base.HandleBeforeCloseView();
    }
}
