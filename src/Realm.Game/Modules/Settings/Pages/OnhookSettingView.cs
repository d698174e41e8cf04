namespace Realm.Game.Modules.Settings.Pages;

/// <summary>The page of the rules that a hero follows while it fights by itself.</summary>
public sealed class OnhookSettingView : BaseView<OnhookSettingView>
{
    const string Rows = "list/sv/grids/", Green = "[00cc2d]";
    const int VipToBuy = 2, VipToDestroy = 4;
    const float LeastShare = 0.01f, MostShare = 0.99f;

    public override bool IsLazyUI => true;

    [Child(Rows + "item1/sliderhp")]                UISlider sli_HP;
    [Child(Rows + "item1/sliderhp/lab_name")]       UILabel lab_Item1HP;
    [Child(Rows + "item1/slidermp")]                UISlider sli_MP;
    [Child(Rows + "item1/slidermp/lab_name")]       UILabel lab_Item1MP;
    [Child(Rows + "item2/tog_autoPickWhite")]       UIToggle tog_autoPickWhite;
    [Child(Rows + "item2/tog_autoPickBlue")]        UIToggle tog_autoPickBlue;
    [Child(Rows + "item2/tog_autoPickGold")]        UIToggle tog_autoPickGold;
    [Child(Rows + "item2/tog_autoPickEat")]         UIToggle tog_autoPickEat;
    [Child(Rows + "item2/tog_autoPick")]            UIToggle tog_autoPick;
    [Child(Rows + "item2/tog_autoPickOther")]       UIToggle tog_autoPickOther;
    [Child(Rows + "item3/tog_autoBuyHp")]           UIToggle tog_autoBuyHp;
    [Child(Rows + "item3/tog_autoBuyMp")]           UIToggle tog_autoBuyMp;
    [Child(Rows + "item4/tog_autodestroyWhite")]    UIToggle tog_autoDestroyWhite;
    [Child(Rows + "item4/tog_autodestroyGreen")]    UIToggle tog_autoDestroyGreen;
    [Child(Rows + "item4/tog_autodestroyBlue")]     UIToggle tog_autoDestroyBlue;
    [Child(Rows + "item4/tog_autodestroyPurple")]   UIToggle tog_autoDestroyPurple;
    [Child(Rows + "item4/tog_autodestroyOrangeS")]  UIToggle tog_autoDestroyOrangeS;
    [Child(Rows + "item4/tog_autodestroyOrangeSS")] UIToggle tog_autoDestroyOrangeSS;
    [Child(Rows + "item4/pop_coll")]                DropDown pop_autoRecycle;
    [Child(Rows + "item5")]                         SceneObject revival;
    [Child(Rows + "item5/tab_autorevive")]          UIToggle tog_autoRevive;
    [Child(Rows + "item6/autoAccept")]              UIToggle tog_autoAccept;
    [Child(Rows + "item6/autoDecline")]             UIToggle tog_autoDecline;
    [Child(Rows + "item6/autoConfirm")]             UIToggle tog_autoConfirm;
    [Child(Rows + "item7/autoElite")]               UIToggle tog_autoElite;
    [Child(Rows + "item7/automaticallyAI")]         UIToggle tog_automaticallyAI;
    [Child("onhooktime/lab_time")]                  UILabel lab_time;
    [Child("onhooktime/btn_add")]                   Button btn_addTime;

    static SystemSettingMode Mode => SystemSettingMode.Instance;

    public override void Init()
    {
        btn_addTime.onClick = OnUseOnHookTime;
        InitValue();
    }

    public void InitValue()
    {
        pop_autoRecycle.Show([Word("OnhookSettingView_900"),
            .. Enumerable.Range(1, GoodsConst.MAX_STAGE).Select(grade => grade + Word("OnhookSettingView_1000"))],
                (int)Mode.sysAutoDestroyGrade);
        pop_autoRecycle.onChange = OnGradeChange;
        sli_HP.Offer(Mode.AutoEatHpPer, onChangeHP);
        sli_MP.Offer(Mode.AutoEatMpPer, onChangeMP);
        ShowShares();
        tog_autoDestroyWhite.Offer(Mode.sysAutoDestroyWhite, onChangeDestroyWhite);
        tog_autoDestroyGreen.Offer(Mode.sysAutoDestroyGreen, onChangeDestroyGreen);
        tog_autoDestroyBlue.Offer(Mode.sysAutoDestroyBlue, onChangeDestroyBlue);
        tog_autoDestroyPurple.Offer(Mode.sysAutoDestroyPurple, onChangeDestroyPurple);
        tog_autoDestroyOrangeS.Offer(Mode.sysAutoDestroyOrangeS, onChangeDestroyOrangeS);
        tog_autoDestroyOrangeSS.Offer(Mode.sysAutoDestroyOrangeSS, onChangeDestroyOrangeSS);
        tog_autoElite.Offer(Mode.sysAutoKillElite, onAutoKillElite);
        tog_autoBuyHp.Offer(Mode.AutoBuyHp, onChangeAutoBuyHp);
        tog_autoBuyMp.Offer(Mode.AutoBuyMp, onChangeAutoBuyMp);
        tog_autoRevive.Offer(Mode.sysAutoRevive, onChangeAutoRevive);
        tog_automaticallyAI.Offer(Mode.sysAutomaticallyAI, OnAutomaticallyAI);
        tog_autoPickWhite.Offer(Mode.sysAutoPickWhite, on => Mode.sysAutoPickWhite = on);
        tog_autoPickBlue.Offer(Mode.sysAutoPickBlue, on => Mode.sysAutoPickBlue = on);
        tog_autoPickGold.Offer(Mode.sysAutoPickGold, on => Mode.sysAutoPickGold = on);
        tog_autoPickEat.Offer(Mode.sysAutoPickEat, on => Mode.sysAutoPickEat = on);
        tog_autoPick.Offer(Mode.sysAutoBookPick, on => Mode.sysAutoBookPick = on);
        tog_autoPickOther.Offer(Mode.sysAutoPickOther, on => Mode.sysAutoPickOther = on);
        tog_autoAccept.Offer(Mode.sysAutoAccept, on => Answer(accept: on, decline: !on && tog_autoDecline.value));
        tog_autoDecline.Offer(Mode.sysAutoDecline, on => Answer(accept: !on && tog_autoAccept.value, decline: on));
        tog_autoConfirm.Offer(Mode.sysAutoConfirm, on => Mode.sysAutoConfirm = on);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateSkillInfoHander);

    public override void HandleAfterOpenView()
    {
        revival.Active = false;
        UpdatOnHookTime();
    }

    public void UpdateSkillInfoHander(object sender, int code)
    {
        if (code == SystemSettingMode.UpdateHookTime) UpdatOnHookTime();
    }

    public void UpdatOnHookTime() => lab_time.text = TimeUtil.GetTimeHhmm2(Mode.m_OnhookTime);

    public void OnUseOnHookTime(SceneObject go)
    {
        if (GoodsMode.Instance.GetPGoodsByGoodsId(OffHookMode.Hourglass) is { } stack)
            GoodsDetailView.Instance.OpenView(Vector3.Zero, stack);
        else GoodsGuideToGetView.Instance.OpenTheView(OffHookMode.Hourglass);
    }

    public void onChangeHP()
    {
        Mode.AutoEatHpPer = sli_HP.value = Math.Clamp(sli_HP.value, LeastShare, MostShare);
        ShowShares();
    }

    public void onChangeMP()
    {
        Mode.AutoEatMpPer = sli_MP.value = Math.Clamp(sli_MP.value, LeastShare, MostShare);
        ShowShares();
    }

    void ShowShares()
    {
        lab_Item1HP.text = Word("OnhookSettingView_100", MathF.Round(Mode.AutoEatHpPer * 100), Green);
        lab_Item1MP.text = Word("OnhookSettingView_200", MathF.Round(Mode.AutoEatMpPer * 100), Green);
    }

    public void OnGradeChange(int grade) => Mode.sysAutoDestroyGrade = (uint)grade;
    public void onAutoKillElite(bool v) => Mode.sysAutoKillElite = v;
    public void onChangeAutoRevive(bool v) => Mode.sysAutoRevive = v;
    public void OnAutomaticallyAI(bool v) => Mode.sysAutomaticallyAI = v;
    public void onChangeAutoBuyHp(bool v) => Mode.AutoBuyHp = v && IsGranted(tog_autoBuyHp, VipToBuy, Word("OnhookSettingView_300"));
    public void onChangeAutoBuyMp(bool v) => Mode.AutoBuyMp = v && IsGranted(tog_autoBuyMp, VipToBuy, Word("OnhookSettingView_400"));

    public void onChangeDestroyWhite(bool v) =>
        Mode.sysAutoDestroyWhite = v && IsGranted(tog_autoDestroyWhite, VipToDestroy, Word("OnhookSettingView_500"));

    public void onChangeDestroyGreen(bool v) =>
        Mode.sysAutoDestroyGreen = v && IsGranted(tog_autoDestroyGreen, VipToDestroy, Word("OnhookSettingView_600"));

    public void onChangeDestroyBlue(bool v) =>
        Mode.sysAutoDestroyBlue = v && IsGranted(tog_autoDestroyBlue, VipToDestroy, Word("OnhookSettingView_700"));

    public void onChangeDestroyPurple(bool v) => Mode.sysAutoDestroyPurple = v && MayDestroyRare(tog_autoDestroyPurple);
    public void onChangeDestroyOrangeS(bool v) => Mode.sysAutoDestroyOrangeS = v && MayDestroyRare(tog_autoDestroyOrangeS);
    public void onChangeDestroyOrangeSS(bool v) => Mode.sysAutoDestroyOrangeSS = v && MayDestroyRare(tog_autoDestroyOrangeSS);

    static bool MayDestroyRare(UIToggle toggle) => IsGranted(toggle, VipToDestroy, Word("OnhookSettingView_800"));

    /// <summary>A switch that the player may not turn on says why, and springs back.</summary>
    static bool IsGranted(UIToggle toggle, int vip, string refusal)
    {
        if (MeVo.instance.vip >= vip) return true;
        MessageManager.Show(refusal);
        toggle.Set(false, notify: false);
        return false;
    }

    void Answer(bool accept, bool decline)
    {
        tog_autoAccept.Set(Mode.sysAutoAccept = accept, notify: false);
        tog_autoDecline.Set(Mode.sysAutoDecline = decline, notify: false);
    }
}
