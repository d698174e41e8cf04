namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>The page of the rewards on which the player signs in: a calendar, and chests for signing in on many days.</summary>
public sealed class LoginAwardView : BaseView<LoginAwardView>
{
    const int VisibleLines = 3;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("lab_dayDesc")]                UILabel lab_dayDesc;
    [Child("go_rest/lab_restDesc")]       UILabel lab_restDesc;
    [Child("go_dayAward/slider_dayAward")] UISlider slider_dayAward;
    [Child("go_dayAward/grid_dayAward")]  UIGrid grid_dayAward;
    [Child("content")]                    UIScrollView scrollView;
    [Child("content/grid")]               UIGrid signItemGrid;
    [Child("btn_today")]                  Button btn_today;

    /// <summary>The next calendar is the first one of this opening.</summary>
    bool isFirst;

    static LoginAwardMode Mode => LoginAwardMode.Instance;
    static List<SysSignReward> Rewards => BaseDataMgr.instance.GetDataListByType<SysSignReward>();

    public override void DisposeLangText() => lab_restDesc.text = Word("LoginAwardView_500");

    public override void Init() => btn_today.onClick = _ => getOnClick(Mode.SignDay);

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(Mode, updateSignHandler);
    }

    public override void HandleAfterOpenView()
    {
        isFirst = true;
        ShowDaysNum();
        ShowDayAward();
        if (Mode.signInfo != null) setEverySignItemInfo();
        Mode.ApplySignInfo();
    }

    void updateSignHandler(object sender, int code)
    {
        ShowDaysNum();
        ShowDayAward();
        if (code != LoginAwardMode.UPDATE_SIGN) return;
        setEverySignItemInfo();
        if (isFirst) SetScrollViewPos();
        isFirst = false;
    }

    void ShowDaysNum()
    {
        lab_dayDesc.text = Word("LoginAwardView_600", Mode.GetSignDays());
        bool canSign = Mode.SignStatus == (int)LoginAwardConst.SignState.CanSign;
        btn_today.isEnabled = canSign;
        btn_today.text = Word(canSign ? "LoginAwardView.SignIn" : "LoginAwardView.Tomorrow");
    }

    // ---- the chests

    void ShowDayAward()
    {
        // The bar begins half a cell before the first chest.
        grid_dayAward.Fill<DayAward, SysSignReward?>([null, .. Rewards]);
        slider_dayAward.value = Mode.GetSignDays() < GetMaxDays() ? GetDaysExp(Mode.GetSignDays()) : 1;
    }

    public static int GetMaxDays() => (int)(Rewards.LastOrDefault()?.day ?? 0);

    /// <summary>How full the bar is: each chest has an equal share of it, whatever the days between them.</summary>
    public static float GetDaysExp(int day)
    {
        var rewards = Rewards;
        int next = rewards.FindIndex(reward => reward.day >= day);
        if (next < 0) return 1;
        float share = 1f / rewards.Count, from = next == 0 ? 0 : rewards[next - 1].day;
        return share * next + share / (rewards[next].day - from) * (day - from);
    }

    /// <summary>A chest for signing in on many days. The first entry is the empty start of the bar.</summary>
    sealed class DayAward : UIEntry<SysSignReward?>
    {
        const string Ready = "10034";

        [Child("root")]       SceneObject root;
        [Child("root/item")]  ItemContainer item;
        [Child("root/txt")]   UILabel txt;
        [Child("root/get")]   SceneObject get;
        [Child("root/claim")] Button claim;
        [Child("root/claim/go_eff")] EffectSlot go_eff;
        [Child("root/claim/hhhd")]  RedDot hhhd;

        protected override void Init() => claim.onClick = _ => LoginAwardControl.Instance.Request_29_4_2((ushort)data!.day);

        protected override void Show()
        {
            root.Active = data != null;
            if (data == null) return;
            bool taken = Mode.IsGetDayAward(data.day), ready = !taken && Mode.GetSignDays() >= data.day;
            var (goods, count) = data.reward is [[var id, var many, ..], ..] ? (id, many) : default;
            item.Show(goods, count);
            item.SetClickEventViable(!ready);
            txt.text = Word("LoginAwardView_700", data.day);
            (get.Active, claim.Owner.Active) = (taken, ready);
            go_eff.Show(Ready, ready);
            hhhd.Show(ready);
        }
    }

    // ---- the calendar

    void setEverySignItemInfo() => signItemGrid.Fill<SignItem, SysSignVo>(BaseDataMgr.instance.GetDataListByType<SysSignVo>());

    /// <summary>Where the calendar is longer than its room, today stands in the line after the visible ones.</summary>
    void SetScrollViewPos()
    {
        scrollView.ResetPosition();
        int lines = signItemGrid.maxPerLine == 0 ? 0 : (Mode.SignDay + signItemGrid.maxPerLine - 1) / signItemGrid.maxPerLine;
        if (lines > VisibleLines) scrollView.MoveRelative(new(0, (int)((lines - VisibleLines) * signItemGrid.cellHeight)));
    }

    void getOnClick(ushort day) => Mode.ApplyGetSignAward(day);

    public override void OnReturn() => btn_today.PressByKey();
}
