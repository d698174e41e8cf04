/*
 * Draws the purification's progress bar with its rewards and lets the hero enter one of two
 * altars. Show sends a request and meanwhile draws what the model already holds; later change
 * codes redraw the parts they touch. UpdateRemainTimes decides what the main button offers and
 * leaves needBuy for OnChallenge, which buys, warns, refuses or enters accordingly. Each
 * ChangeJobValueItem handles its own reward and asks for it when tapped.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>The purification: how far the world has come, what that brings, and the two altars.</summary>
public sealed class ChangeJobSecSubView1 : SimpleView
{
    /// <summary>
    /// From this level on the second altar is preselected and may be entered. Below it, OnChallenge
    /// refuses that altar.
    /// </summary>
    const int HighLevel = 260;
    const ushort Inspiration = (ushort)GeneralMode.InspireType.ChangeJob;

    public override bool IsLazyUI => true;

    [Child("slider")]                   UISlider slider;
    [Child("progress")]                 UILabel purity;
    [Child("grid")]                     UIGrid grid;
    [Child("select")]                   SceneObject selectFrame;
    [Child("grid2/0/bg")]               Button btn1;
    [Child("grid2/1/bg")]               Button btn2;
    [Child("grid2/0/scrollView/items")] UIGrid reward1;
    [Child("grid2/1/scrollView/items")] UIGrid reward2;
    [Child("grid2/0/tip")]              UILabel firstTip;
    [Child("grid2/1/tip")]              UILabel levelTip;
    [Child("btn_go")]                   Button btn_challenge;
    [Child("btn_Add")]                  Button btn_add;
    [Child("tip")]                      UILabel tip;
    [Child("remain")]                   SceneObject remain;
    [Child("remain/value")]             UILabel lableRemain;

    int curIndex;
    /// <summary>No attempt is left, but one can be bought.</summary>
    bool needBuy;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;
    static bool IsHigh => MeVo.instance.Level >= HighLevel;

    public override void Init()
    {
        base.Init();
        btn1.onClick = _ => SelectItem(0);
        btn2.onClick = _ => SelectItem(1);
        btn_challenge.onClick = OnChallenge;
        btn_add.onClick = OnAdd;
        // The grid's own layout spaces the cells, so the rewards have to be moved to their stops
        // after each repositioning.
        grid.onReposition = PlaceRewards;
        firstTip.text = Word("ChangeJobSecSubView1.From", BaseDataMgr.instance.GetMapVo(Model.GetMapId(0))?.lvl ?? 0);
        reward1.Fill<GoodsCell, (uint, ulong)>(Prizes(0));
        reward2.Fill<GoodsCell, (uint, ulong)>(Prizes(1));
    }

    /// <summary>
    /// The table gives only goods ids, while GoodsCell wants an id with an amount, so each is
    /// paired with 1.
    /// </summary>
    static List<(uint, ulong)> Prizes(int altar) => [.. Model.GetCopyReward(altar).Select(static goods => (goods, 1ul))];

    public override void OnRegiest() => Listen(Model, DataUpdated);

    public override void Show()
    {
        base.Show();
        ChangeJobTaskControl.Instance.Request144_5();
        // Index 1 is the altar for high heroes. This choice is made anew on every Show, so an
        // earlier one is not kept.
        SelectItem(IsHigh ? 1 : 0);
        UpdateProgress();
        UpdateProgressGrid();
        UpdateRemainTimes();
        levelTip.text = Word("ChangeJobSecSubView1_1100", IsHigh ? "[6ef345]" : "[db0606]") + (IsHigh ? "" : "\n" + Word("ChangeJobSecSubView1.Unheard"));
    }

    void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case ChangeJobTaskModel.TWOTURN_PAHSE_UPDATE:
                UpdateRemainTimes();
                UpdateProgressGrid();
                break;
            case ChangeJobTaskModel.TWOTURN_INFO1_UPDATE:
                UpdateProgress();
                UpdateRemainTimes();
                UpdateProgressGrid();
                break;
            // The cells are filled again as a whole, which runs UpdateRewardState in each.
            case ChangeJobTaskModel.UPDATE_AWARD_STATE: UpdateProgressGrid(); break;
        }
    }

    // ---- drawing

    void UpdateProgressGrid() =>
        grid.Fill<ChangeJobValueItem, SysSecondJobClean>(BaseDataMgr.instance.GetDataListByType<SysSecondJobClean>());

    /// <summary>Each reward stands over the place of the bar where it is reached.</summary>
    void PlaceRewards()
    {
        var bar = slider.Owner.Get<UIWidget>()!.LocalBounds;
        // The bar's left edge, expressed from the grid's origin, since the cells are placed
        // relative to the grid. With the bar at 0, its left bound at -200 and the grid at -50 this
        // is -150; a stop of 0.5 on a width of 400 then puts the cell at 50.
        float left = slider.Owner.LocalPosition.X + bar.Left - grid.Owner.LocalPosition.X;
        // Cells and stops are paired by position, and whichever side has more leaves its surplus
        // untouched.
        foreach (var (cell, stop) in grid.Owner.Children.Zip(Model.GetProgressFloat()))
            cell.LocalPosition = cell.LocalPosition with { X = left + stop * bar.Width };
    }

    void UpdateProgress()
    {
        long cur = Model.GetCurValue();
        int[] values = Model.GetProgressValue();
        float[] stops = Model.GetProgressFloat();
        // Finds the first goal not yet passed, which needs the values in ascending order. With
        // goals 100 and 400 at stops 0.25 and 1, a value of 150 finds 400 and fills 150 * 1 / 400
        // = 0.375.
        int i = Array.FindIndex(values, value => value >= cur);
        // Past the last goal the last one is used and the shown value is capped at it, so 500 is
        // written as 400. With no goals at all the index stays -1, and both bar and number become
        // 0.
        if (i < 0) i = values.Length - 1;
        long shown = i < 0 ? 0 : Math.Min(cur, values[i]);
        slider.value = i < 0 || i >= stops.Length || values[i] == 0 ? 0 : shown * stops[i] / values[i];
        purity.text = Word("ChangeJobSecSubView1_1200", shown);
    }

    void UpdateRemainTimes()
    {
        byte left = Model.GetRemainTimes(), buy = Model.GetBuyTimes();
        uint free = Model.GetRemainFreeTimes();
        bool isOpen = Model.CurPhase == ChangeJobTaskModel.Purifying;
        // Stricter than the condition for the add button below: with no free attempt, two to buy
        // and one left, the add button is visible, yet the main button still enters.
        needBuy = free == 0 && buy != 0 && left == 0;
        tip.text = !isOpen ? ""
            : free != 0 ? Word("ChangeJobSecSubView1_800", free, Model.GetMaxFreeTimes())
            : Word("ChangeJobSecSubView1_900", buy != 0 ? "129f31" : "db0606", buy, Model.GetMaxBuyTimes());
        btn_add.Owner.Active = isOpen && free == 0 && buy != 0;
        remain.Active = isOpen;
        lableRemain.text = left.ToString();
        btn_challenge.isEnabled = isOpen;
        btn_challenge.text = Word(!isOpen ? "ChangeJobSecSubView1_700" : needBuy ? "ChangeJobSecSubView1_500" : "ChangeJobSecSubView1_600");
    }

    public void SelectItem(int index)
    {
        curIndex = index;
        selectFrame.SetParent((index == 0 ? btn1 : btn2).Owner, keepWorldPlace: false);
        selectFrame.LocalPosition = Vector3.Zero;
    }

    // ---- clicks

    void OnAdd(SceneObject? go)
    {
        // The cost must hold at least a currency and a price. Anything shorter ends the click
        // without a question.
        if (Model.GetCost() is not [var money, var price, ..]) return;
        ConfirmMgr.Instance.ShowCommonAlert2(Word("ChangeJobSecSubView1_1000", price, VoUtils.GetMoneyName(money)), "TWO_TURN_TIME_BUY_COST",
            () => ChangeJobTaskControl.Instance.Request8_98());
    }

    void OnChallenge(SceneObject go)
    {
        // Buying comes before any question of level, as there is no attempt to spend. The
        // remaining cases depend on the chosen altar and the hero's level.
        if (needBuy) OnAdd(go);
        else if (curIndex == 0 && IsHigh)
        {
            // A high hero at the first altar is asked beforehand: one answer enters it all the
            // same, the other only moves the selection to the second altar.
            var chooseOther = Opening.Guard(() => SelectItem(1));
            ConfirmMgr.Instance.ShowCommonAlert(Word("ChangeJobSecSubView1_100"), "OK_CANCEL", () => Enter(0), Word("ChangeJobSecSubView1_200"),
                () => chooseOther(), Word("ChangeJobSecSubView1_300"));
        }
        else if (curIndex == 1 && !IsHigh) MessageManager.Show(Word("ChangeJobSecSubView1_400"));
        else
        {
            Enter(curIndex);
            ChangeJobTaskControl.Instance.Send_178_2(Inspiration);
        }
    }

    static void Enter(int altar) => MapMode.Instance.changeScene(Model.GetMapId(altar));
}

/// <summary>A reward of the purification.</summary>
public sealed class ChangeJobValueItem : UIEntry<SysSecondJobClean>
{
    const string Glow = "10034";

    [Child("value")]  UILabel label1;
    [Child("num")]    UILabel label2;
    [Child("item")]   ItemContainer item;
    [Child("glow")]   EffectSlot eff;
    [Child("hhhd")]   SceneObject hhhd;
    [Child("finish")] SceneObject finish;

    protected override void Show()
    {
        label1.text = Word("ChangeJobSecSubView1_1300", data.id);
        // Only the first pair of the reward is shown, as goods and count. A reward without one
        // gives goods 0 and no count.
        item.Show(data.reward is [[var goods, ..], ..] ? goods : 0);
        label2.text = data.reward is [[_, var count, ..], ..] ? $"×{count}" : "";
        UpdateRewardState();
    }

    public void UpdateRewardState()
    {
        int state = ChangeJobTaskModel.Instance.GetRewardState((ushort)data.id);
        // State 1 alone is not enough: outside the purifying phase the reward neither glows nor
        // can be claimed by a tap. State 2 shows the finish mark in any phase.
        bool isReady = state == 1 && ChangeJobTaskModel.Instance.CurPhase == ChangeJobTaskModel.Purifying;
        finish.Active = state == 2;
        hhhd.Active = isReady;
        eff.Show(Glow, isReady);
        // Otherwise a tap explains the goods.
        item.SetClickEventViable(true);
        if (isReady) item.onClick = OnGetReward;
    }

    void OnGetReward(SceneObject go) => ChangeJobTaskControl.Instance.Request144_7((ushort)data.id);
}
