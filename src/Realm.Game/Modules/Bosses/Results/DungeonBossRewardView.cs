/*
 * Shows rewards page by page. A script calls addOneGoods for each of the goods and then
 * addComplete, which queues them as one batch and opens the view if it is closed and no treasure
 * is being shown. ShowPage takes a batch from the queue and shows its first eight goods; TurnPage
 * goes on to the rest of the batch or to the next one. A tap or the countdown turns the page, and
 * closes the view after the last.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Bosses.Results;

/// <summary>Goods in batches, eight at a time: a page turns by itself or at a tap. Only scripts feed it.</summary>
public sealed class DungeonBossRewardView : BaseView<DungeonBossRewardView>
{
    const int ITEM_MAX = 8, CountedSeconds = 5, Lift = 1000;
    const string Chime = "3006";

    public override string url => "UI/Boss/DungeonBossRewardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;

    [Child("down/rank")] UILabel lab_rank;
    [Child("grid")]      UIGrid grid;
    [Child("mask")]      Button mask;
    [Child("desc")]      UILabel lab_desc;

    readonly ItemContainer[] cells = new ItemContainer[ITEM_MAX];
    readonly Queue<List<PGoodsSimple>> needLoadItemQueue = [];
    List<PGoodsSimple> tempItemDataList = [], needLoadItemDataList = [];
    bool needReShow, needOpenView = true;
    uint rank;
    int turning;

    public uint CountDown;
    public int autoCloseS = CountedSeconds, closeTime;
    public string desc = "";
    public Action? guideCallBack, CallBack;
    /// <summary>A batch came while a treasure was shown.</summary>
    public bool ShowAfterTrumpEffect { get; set; }

    // ---- feeding

    public void addOneGoods(uint goodsId, uint count, uint bind)
    {
        // Experience and gold are not listed. The latest call decides needOpenView, which OpenView
        // checks.
        needOpenView = goodsId is not (GoodsConst.EXP_GOODS_ID or GoodsConst.GOLD_GOODS_ID);
        if (needOpenView) tempItemDataList.Add(new() { id = goodsId, count = count, bind = (byte)bind });
    }

    public void addComplete(uint rank)
    {
        // Each batch is counted down, not only the first. The one on the screen keeps its own seconds.
        autoCloseS = CountedSeconds;
        if (!IsOpened) CountDown = CountedSeconds;
        ChangeTime();
        // The queue holds this very list, so a new one is started below; clearing it instead would
        // empty the queued batch.
        needLoadItemQueue.Enqueue(tempItemDataList);
        (this.rank, tempItemDataList) = (rank, []);
        if (CommonGetTreasureView.Instance.IsOpened) ShowAfterTrumpEffect = true;
        else if (!IsOpened) OpenView();
    }

    /// <summary>
    /// With 0 no countdown starts at the next page, which then waits for a tap unless closeTime is
    /// set.
    /// </summary>
    public void SetCountDownClose(uint seconds) => CountDown = seconds;

    void ChangeTime()
    {
        // A new batch calls this while a timer may be pending; without the cancel two would count
        // autoCloseS down together.
        Platform.Timers.Cancel(turningTimer);
        turningTimer = Main.Session.After(1, () =>
        {
            if (--autoCloseS > 0) ChangeTime();
            else if (closeTime > 0) CloseView();
        });
    }

    int turningTimer;

    public override void OpenView()
    {
        // During a change of scene nothing is kept for later: the queued batches are dropped.
        if (!MapMode.Instance.IsChangingScene && needOpenView) base.OpenView();
        else Forget();
    }

    void Forget()
    {
        needLoadItemDataList = [];
        needLoadItemQueue.Clear();
    }

    // ---- pages

    public override void Init()
    {
        // The cells in the prefab are named 1 to 8, so index 0 is cell 1.
        for (int i = 0; i < ITEM_MAX; i++) cells[i] = grid.Owner.Find($"{i + 1}")!.GetOrAdd<ItemContainer>();
        mask.onClick = _ => NextPage();
        lab_desc.text = desc;
        lab_desc.Owner.Active = desc != "";
    }

    public override void HandleAfterOpenView() => ShowPage();

    void ShowPage()
    {
        // While the current batch has goods left, the queue must not be touched, or the rest of
        // them would be lost.
        if (!needReShow && needLoadItemQueue.TryDequeue(out var batch)) needLoadItemDataList = batch;
        gameObject?.Get<UIPanel>()?.depth += Lift;
        lab_rank.text = $"{rank}";
        ShowAfterTrumpEffect = false;
        // A batch of 20 gives pages of 8, 8 and 4, with true, true and false here. Exactly 8 gives
        // false.
        needReShow = needLoadItemDataList.Count > ITEM_MAX;
        for (int i = 0; i < ITEM_MAX; i++)
        {
            var goods = needLoadItemDataList.ElementAtOrDefault(i);
            cells[i].Owner.Active = goods != null;
            if (goods == null) continue;
            cells[i].Show(goods.id, goods.count);
            cells[i].SetBind(goods.bind);
        }
        grid.Reposition();
        Platform.Timers.Cancel(turning);
        if (CountDown > 0) turning = Opening.Repeat(0.1f, 1, (int)CountDown, CountDownFunc);
        SoundMgr.Instance.PlayUIAudio(Chime);
    }

    void CountDownFunc()
    {
        // Closing sets CountDown to 0 without cancelling this timer, so a late tick has to end
        // here.
        if (CountDown == 0) return;
        CountDown = CountDown.Less(1);
        if (CountDown > 0) return;
        if (needReShow || needLoadItemQueue.Count > 0) TurnPage();
        else CloseView();
    }

    void NextPage()
    {
        if (needReShow || needLoadItemQueue.Count > 0)
        {
            TurnPage();
            return;
        }
        CloseView();
        // Runs only when a tap closes the last page, not when the countdown does. The field is
        // emptied first, so the callback may set a new one.
        var done = updateCallback;
        updateCallback = null;
        done?.Invoke();
    }

    void TurnPage()
    {
        // The flag means that more than eight are left, which RemoveRange needs in order not to
        // throw.
        if (needReShow) needLoadItemDataList.RemoveRange(0, ITEM_MAX);
        TweenScale.Begin(gameObject!, 0.2f, Vector3.One).from = new(0.8f);
        // Must be set before ShowPage, which takes it as the number of ticks.
        CountDown = CountedSeconds;
        ShowPage();
    }

    public override void HandleBeforeCloseView()
    {
        var guided = guideCallBack;
        guideCallBack = null;
        guided?.Invoke();
        Forget();
        // Otherwise the next opening would show the emptied list instead of taking a batch from
        // the queue.
        needReShow = false;
        Platform.Timers.Cancel(turningTimer);
        CountDown = 0;
        if (GoodsTipsView.Instance.IsOpened) GoodsTipsView.Instance.CloseView();
        base.HandleBeforeCloseView();
        // This callback comes last, after the base has done its part, whereas guideCallBack runs
        // before anything is cleared.
        var done = CallBack;
        CallBack = null;
        done?.Invoke();
    }
}
