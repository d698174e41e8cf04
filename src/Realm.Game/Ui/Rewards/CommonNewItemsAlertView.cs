using System.Collections;

namespace Realm.Game.Ui.Rewards;

/// <summary>What the player has just gained, on a card in the middle of the screen.</summary>
public sealed class CommonNewItemsAlertView : RewardWindow<CommonNewItemsAlertView>
{
    /// <summary>The main screen shows this as a floating gain.</summary>
    const uint GuildScore = 900044;
    const int PerLine = 5, PerLongLine = 7, BandMargin = 104, ScoreHeight = 40, NameRoom = 10;
    /// <summary>The half shows that there is more.</summary>
    const float MostLines = 3.5f;
    const float SoundSeconds = 1.5f, DropEvery = 0.5f, DropHeight = 135, DropSeconds = 0.1f, PopSeconds = 0.2f, PopApart = 0.04f;

    /// <summary>The sound of the next opening; after a moment it is forgotten.</summary>
    static string tmpSoundId = "";
    static int timerId;

    public override string url => "UI/CommonNewItemsAlert/CommonNewItemsAlertView.assetbundle";
    public override Kind Kind => Kind.Goods;

    [Child("crest")]             SceneObject crest;
    [Child("bg_")]               SceneObject ground;
    [Child("bg_/other")]         UISprite OtherBg;
    [Child("bg_/diban_")]        UISprite diban_;
    [Child("title")]             SceneObject title;
    [Child("go_score")]          SceneObject go_score;
    [Child("go_score/lab_desc")] UILabel lab_desc;

    /// <summary>For scripts, which may hand these over to the window of precious things.</summary>
    public readonly List<uint> needShowNewPreciousItem = [];
    List<Gain> gains = [];
    string desc = "";
    bool ShowOtherBg;
    /// <summary>The next gain to arrive.</summary>
    int index;
    TaskHandle? creating;

    /// <summary>Kept for scripts; the window shows neither.</summary>
    public string _strTitle { get; private set; } = "";
    public bool isShowEffect { get; private set; } = true;

    public void setTitle(string title) => _strTitle = title;
    public void ShowEffect(bool value) => isShowEffect = value;

    protected override string TimeText(int seconds) => Word("CommonNewItemsAlertView_500", seconds);

    // ---- collecting

    public void addOneGoods(uint tgoodsId, ulong tcount, byte tbind = 0, bool IsShowNewItem = false, bool isPet = false)
    {
        if (IsInExcludeList(tgoodsId)) return;
        Add(tgoodsId, tcount, tbind, isPet);
        if (IsShowNewItem) needShowNewPreciousItem.Add(tgoodsId);
    }

    protected override void AddGoods(uint goodsId, ulong count, byte bind) => addOneGoods(goodsId, count, bind);

    protected override void ReportUnknown(uint goodsId)
    {
        // It needs no row to spoil its batch.
        if (goodsId == GuildScore && needLoadItemDataList.Count == 0) needLoadItemDataList.Add(new(goodsId, 0, 0, false, 0));
        else Log.Warning($"What was won is unknown: {goodsId}");
    }

    public void addAllGoods(uint[][] goods)
    {
        foreach (var one in goods)
            if (one is [var id, var count, ..]) addOneGoods(id, count);
    }

    /// <param name="showAnim">They drop in one by one.</param>
    /// <param name="desc">A line below them.</param>
    public void addComplete(bool showAnim = false, bool ShowOtherBg = false, string? desc = "")
    {
        (this.ShowOtherBg, this.desc) = (ShowOtherBg, desc ?? "");
        Complete(showAnim);
    }

    public override void resetGoods()
    {
        base.resetGoods();
        needShowNewPreciousItem.Clear();
    }

    public static void SetSoundEffect(string id)
    {
        tmpSoundId = id;
        Platform.Timers.Cancel(timerId);
        timerId = Main.Session.After(SoundSeconds, static () => (tmpSoundId, timerId) = ("", 0));
    }

    // ---- showing

    public override void OpenView()
    {
        if (!needOpenView || needLoadItemDataList[0].id == GuildScore) resetGoods();
        else if (gameObject == null && !isOnLoad) base.OpenView();
    }

    public override void HandleAfterOpenView()
    {
        OtherBg.Owner.Active = ShowOtherBg;
        diban_.Owner.Active = !ShowOtherBg;
        lab_desc.text = desc;
        lab_downTime.Owner.Active = false;
        gains = SortedBatch().ConvertAll(static entry => new Gain(entry) { IsOwned = true });
        setDiBanScaleByCount(gains.Count);
        reward_grid.Fill<GainItem, Gain>(gains);
        SoundMgr.Instance.PlayUIAudio(tmpSoundId == "" ? GainSound : tmpSoundId, 0, true);
        tmpSoundId = "";
        index = 0;
        StartCreating();
    }

    /// <summary>The ground is as large as the lines on it; more than a few of them scroll.</summary>
    void setDiBanScaleByCount(int count)
    {
        int perLine = count > 2 * PerLine ? PerLongLine : PerLine;
        float line = reward_grid.cellHeight, cells = Math.Min((count + perLine - 1) / perLine, MostLines) * line;
        int score = desc == "" ? 0 : ScoreHeight;
        OtherBg.height = diban_.height = (int)cells + BandMargin + score;
        OtherBg.width = diban_.width = perLine * (int)reward_grid.cellWidth + BandMargin / 2;
        ground.LocalPosition = new(0, -score / 2f, 0);
        float top = ground.LocalPosition.Y + diban_.height / 2f, bottom = top - diban_.height;
        crest.LocalPosition = title.LocalPosition = new(0, top, 0);
        go_score.Active = desc != "";
        go_score.LocalPosition = new(0, bottom + 1.5f * ScoreHeight, 0);
        lab_downTime.Owner.LocalPosition = new(0, bottom + 0.65f * ScoreHeight, 0);
        scroll.panel.baseClipRegion = scroll.panel.baseClipRegion with { W = cells };
        (reward_grid.maxPerLine, reward_grid.arrangement) = (perLine, GridArrangement.HorizontalCentered);
        reward_grid.Owner.LocalPosition = new(0, (cells - line) / 2 + NameRoom, 0);
    }

    void StartCreating() => creating = Opening.Start(CreateItem());

    IEnumerator CreateItem()
    {
        yield return null;
        while (index < gains.Count)
        {
            if (showAnim) yield return new WaitSeconds(DropEvery);
            int at = index++;
            gains[at].IsShown = true;
            // Those that are scrolled to later are simply there.
            if (RowAt(at) is not { } cell) continue;
            cell.Bring(showAnim ? (new(0, DropHeight, 0), 0, DropSeconds) : (Vector3.Zero, PopApart * at, PopSeconds));
            // A screen full of cells is too much for one frame.
            if (index % (2 * PerLine) == 0 && index < gains.Count) yield return null;
        }
        lab_downTime.Owner.Active = true;
        StartCountdown();
    }

    /// <summary>A task for scripts: presents a pet by itself, and lets the other gains go on arriving afterwards.</summary>
    public IEnumerator ShowNewPreciousItemsAlertView(uint goodsid)
    {
        yield return null;
        if (IsOpened) NewPreciousItemsAlertView.Instance.OpenView(NewPreciousItemsAlertView.Pet, goodsid, GoOn);
    }

    void GoOn()
    {
        creating?.Stop();
        if (IsOpened && gameObject != null) StartCreating();
    }

    public override void HandleBeforeCloseView()
    {
        tmpSoundId = "";
        creating?.Stop();
        base.HandleBeforeCloseView();
    }
}
