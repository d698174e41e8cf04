/*
 * Plays back the result of a sweep row by row, then offers to sweep again. Opening reads map, run
 * count and rewards from CopyPointMode, merges the goods of each run and prepares enough hidden
 * rows. Update is the clock: while startFightFlag is set it shows a run every RowTime, and after
 * the last one ShowFightEnd places the end mark, unlocks the background and sets up the button. A
 * click on that button goes back through FastFightHelp.FastFightJudge. FastFightHelp sets
 * oldPrayCount before it asks for the sweep, and ShowRun uses it up.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Dungeons.Sweeps;

/// <summary>What a sweep has brought, run after run. Whoever opens it has given <see cref="CopyPointMode"/> map, runs and result.</summary>
public sealed class FastFightView : BaseView<FastFightView>
{
    const int MAX_AWARD_GOOD_NUM = 5, FirstScrolledRow = 3;
    const byte SweepAgain = 1, ResetAttempts = 2, Close = 3;
    const float RowTime = 0.25f;

    public override string url => "UI/Copy/FastFightView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool waiting => false;

    [Child("bg/mask")]                     Button mask;
    [Child("bg/diban")]                    UICollider ground;
    [Child("ScrollView")]                  UIScrollView list;
    [Child("ScrollView/Grid")]             UIGrid grid;
    [Child("ScrollView/Grid")]             UICenterOnChild centering;
    [Child("ScrollView/Grid/01")]          SceneObject template;
    [Child("ScrollView/Grid/End")]         SceneObject end;
    [Child("ScrollView/Grid/End/saodang")] TweenScale stamp;
    [Child("other/extra")]                 SceneObject extra;
    [Child("other/btn_close")]             Button btn_close;
    [Child("other/btn_continue")]          Button btn_continue;

    /// <summary>The goods that are being looked for: their cells are marked.</summary>
    public static uint lockItemId { get => FastFightHelp.Instance.wanted; set => FastFightHelp.Instance.wanted = value; }
    /// <summary>So many runs have twice the experience, by the guild's prayer.</summary>
    public short oldPrayCount;
    /// <summary>
    /// Attempts left on a map that counts them. This class only reads it, so it must be current
    /// before showContinueBtn runs.
    /// </summary>
    public int remainCopyTimes;
    /// <summary>
    /// 0 stands for no action: the button then stays hidden at the end, and a click falls through
    /// the switch.
    /// </summary>
    public byte btnCountinueStatus;

    readonly List<SceneObject> fightResult = [];
    List<PDungeonReward> awards = [];
    List<PGoodsSimple> extraAward = [];
    uint copyPointId;
    /// <summary>
    /// fastFightTimes starts as the runs asked for, but showContinueBtn may overwrite it with the
    /// number offered next.
    /// </summary>
    int fastFightTimes, curFightTimes;
    bool startFightFlag;
    /// <summary>
    /// Opening sets this to 1, above RowTime, so the first run shows at the next Update without a
    /// wait.
    /// </summary>
    float durTime;

    public override void Init()
    {
        btn_continue.onClick = onBtnContinueClick;
        btn_close.onClick = mask.onClick = CloseFastFightView;
    }

    public override void RegisterUpdateHandler() => Listen(CopyPointMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        InitFastFightView();
        // Without a result both lists are empty, and the first tick goes straight to the end mark.
        var result = CopyPointMode.Instance.fastFightAwards;
        (awards, extraAward) = (result?.reward ?? [], result?.extraReward ?? []);
        // This replaces the goods inside the result that CopyPointMode holds. Opening again on the
        // same result is harmless to the sums, since merged stacks have distinct ids.
        foreach (var run in awards) run.goods = Merged(run.goods);

        fightResult.Clear();
        // Clones from earlier openings are still children of the grid, so they are collected again
        // and only missing rows are cloned.
        fightResult.AddRange(grid.Owner.Children.Where(row => row != end));
        while (fightResult.Count < awards.Count) fightResult.Add(template.Clone(grid.Owner));
        foreach (var (number, row) in fightResult.Index())
            (row.Name, row.Active, row.LocalPosition) = ($"{number + 1:00}", false, Vector3.Zero);
        list.ResetPosition();
        end.LocalPosition = Vector3.Zero;
        WaitingView.Instance.CloseView();
        startFightFlag = true;
    }

    void InitFastFightView()
    {
        (copyPointId, fastFightTimes) = (CopyPointMode.Instance.selectedCopyPoint, CopyPointMode.Instance.fightNum);
        (durTime, curFightTimes, startFightFlag, btnCountinueStatus) = (1, 0, false, 0);
        // With these colliders off, a click on the mask cannot close the view while rows are still
        // appearing.
        ground.Enabled = mask.Owner.Get<UICollider>()!.Enabled = false;
        extra.Active = end.Active = btn_continue.Owner.Active = false;
    }

    /// <summary>
    /// Joins stacks by id: 2 and 3 of the same goods become one stack of 5, which keeps the bind
    /// value of the first. The merged list is then sorted.
    /// </summary>
    static List<PGoodsSimple> Merged(List<PGoodsSimple> goods) =>
    [
        .. goods.GroupBy(one => one.id, (id, all) =>
                new PGoodsSimple { id = id, bind = all.First().bind, count = all.Aggregate(0ul, (sum, one) => sum + one.count) })
            .StableOrder(CopyMode.Instance.CompareGoodsOrEquip),
    ];

    public override void DataUpdated(object sender, int code)
    {
        if (code == CopyPointMode.UPDATE_COPY_INFO) showContinueBtn();
    }

    public override void Update()
    {
        // With 3 runs asked for and 2 received, the rows come at the first tick and 0.25 later,
        // and the end mark another 0.25 after that.
        if (!startFightFlag || (durTime += Platform.Clocks.Delta * Main.frameGap) < RowTime) return;
        durTime = 0;
        // A reply may hold fewer runs than were asked for.
        if (curFightTimes >= Math.Min(fastFightTimes, awards.Count)) ShowFightEnd();
        else ShowRun(++curFightTimes);
    }

    public override void OnEscape() => CloseFastFightView(null);
    public override void OnReturn() => btn_continue.PressByKey();

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        foreach (var row in fightResult) row.Active = false;
        fightResult.Clear();
        startFightFlag = false;
    }

    // ---- drawing

    void ShowRun(int number)
    {
        var (row, run) = (fightResult[number - 1], awards[number - 1]);
        // Rows go downwards from zero: run 1 at 0, run 3 at minus two cell heights.
        row.LocalPosition = new(end.LocalPosition.X, (1 - number) * grid.cellHeight, 0);
        ulong exp = RoleMode.Instance.GetWorldExpAdd(run.exp);
        Write("txtTitle", Word("FastFightView_100") + number + Word("FastFightView_200"));
        // The prayer count drops by one per run, so with 2 left, runs 1 and 2 show half the
        // experience and "×2", and run 3 the full number. Halves round up: 101 is shown as 51×2.
        Write("exp", oldPrayCount-- >= 1 ? $"{(ulong)MathF.Round(exp * 0.5f, MidpointRounding.AwayFromZero)}×2" : $"{exp:#,0}");
        Write("gold", $"{run.gold:#,0}");
        row.Active = true;
        GoodsCells.Show(row.Find("itemGrid")!, 1, MAX_AWARD_GOOD_NUM, run.goods);
        // Cells and goods are paired by position, so run.goods must keep the order in which it was
        // just shown. Zip stops at the shorter of the two.
        foreach (var (cell, goods) in row.Find("itemGrid")!.Children.Zip(run.goods)) cell.Find("hhhd")!.Active = goods.id == lockItemId;
        if (number >= FirstScrolledRow) CenterBelow(number - 1);

        void Write(string path, string text) => row.Find(path)!.Get<UILabel>()!.text = text;
    }

    /// <summary>
    /// Takes a run number counted from 1 and centres on that row's "fgx" node. ShowRun passes the
    /// run before the new one, from the third run on.
    /// </summary>
    void CenterBelow(int number)
    {
        list.InvalidateBounds();
        // ShowFightEnd leaves centering disabled, so it has to be switched on again for each use.
        centering.Enabled = true;
        centering.CenterOn(fightResult[number - 1].Find("fgx")!);
    }

    void ShowFightEnd()
    {
        (end.LocalPosition, end.Active) = (end.LocalPosition with { Y = -curFightTimes * grid.cellHeight }, true);
        stamp.Restart();
        // Must be cleared before showContinueBtn, which otherwise hides the button and returns
        // without setting a status.
        startFightFlag = false;
        if (curFightTimes > 0) CenterBelow(curFightTimes);
        centering.Enabled = false;
        ground.Enabled = mask.Owner.Get<UICollider>()!.Enabled = true;
        showExtraAward();
        showContinueBtn();
        btn_continue.Owner.Active = btnCountinueStatus != 0;
    }

    void showExtraAward()
    {
        extra.Active = true;
        GoodsCells.Show(extra.Find("extraItemGrid")!, 1, MAX_AWARD_GOOD_NUM, extraAward);
    }

    /// <summary>
    /// Decides caption and status but does not show the button; ShowFightEnd does that from the
    /// status. A counted map without attempts left gets no offer.
    /// </summary>
    void showContinueBtn()
    {
        if (startFightFlag)
        {
            btn_continue.Owner.Active = false;
            return;
        }
        bool counted = BaseDataMgr.instance.GetMapVo(copyPointId) is { enter_count: not 0 };
        if (counted && remainCopyTimes < 1) return;
        // A multiple sweep is offered again for all attempts left: after 5 runs with 3 left it
        // offers 3. A single sweep stays single.
        if (counted && fastFightTimes >= 2) fastFightTimes = remainCopyTimes;
        btn_continue.text = Word(counted ? "FastFightView_400" : "FastFightView_300", fastFightTimes);
        btnCountinueStatus = SweepAgain;
    }

    /// <summary>For a layout that has these captions.</summary>
    public void InitLabelLanguage()
    {
        // If a label is not found, the null-conditional assignment skips it.
        FindInChild<UILabel>("FastFightResult/Center/Grid/01/jlnr")?.text = Word("FastFightView.awardContent");
        FindInChild<UILabel>("FastFightResult/Center/Grid/01/hdwp")?.text = Word("FastFightView.goodsGetted");
    }

    // ---- clicks

    void onBtnContinueClick(SceneObject go)
    {
        var help = FastFightHelp.Instance;
        switch (btnCountinueStatus)
        {
            // The final 0 means that no tickets are checked. The VIP check for a single run still
            // applies.
            case SweepAgain: help.FastFightJudge(copyPointId, fastFightTimes, btn_continue, help.auto, 0); break;
            case ResetAttempts: help.ResetCopyCount(CopyPointMode.Instance.GetPointInfo(copyPointId)); break;
            case Close: CloseView(); break;
        }
    }

    void CloseFastFightView(SceneObject? go)
    {
        if (btn_close.Owner.Active) CloseView();
    }
}
