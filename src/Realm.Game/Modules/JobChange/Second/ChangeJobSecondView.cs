/*
 * Hosts three pages behind three toggles, the second and third of which open as the model's phase
 * advances. Init wires the pages and buttons, HandleAfterOpenView sends a request and paints what
 * the model holds already, and DataUpdated repaints when the model reports a change. The first two
 * pages share the tip and the running time at the bottom, which OnShowView sets for the page shown
 * and Update keeps current.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>The second change of job, a page for each phase: the purification, the four stages, and the last trials.</summary>
public sealed class ChangeJobSecondView : BaseView<ChangeJobSecondView>
{
    public override string url => "UI/ChangeJob/ChangeJobSecondView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("toggles/tog_1")]      UIToggle tog1;
    [Child("toggles/tog_2")]      UIToggle tog2;
    [Child("toggles/tog_3")]      UIToggle tog3;
    [Child("toggles/tog_1/hhhd")] SceneObject tog1_hhhd;
    [Child("bottomRight")]        SceneObject bottomGo;
    [Child("bottomRight/tip")]    UILabel tip;
    [Child("bottomRight/time")]   UILabel time;
    [Child("head")]               SceneObject headGo;
    [Child("head")]               Button btn;
    [Child("head/photo")]         HeadSpriteIcon photo;
    [Child("head/roleName")]      UILabel opener;
    [Child("Lock_desc")]          SceneObject Lock_desc;
    [Child("Lock_desc/btn_go")]   Button btn_jump;
    [Child("btn_rule")]           Button btn_rule;
    [Child("btn_show")]           Button btn_show;

    /// <summary>
    /// Kept in a field, unlike the other two pages, because PopSrc passes its calls on to it.
    /// </summary>
    readonly ChangeJobSecSubView3 trials = new();
    int showGuildPanelId = Function.SecondJobChangePage1;
    /// <summary>
    /// The server second for which the time was last written, so that Update writes the label once
    /// a second and not on each frame.
    /// </summary>
    int shownSecond;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    public override void Init()
    {
        AddSubView(new ChangeJobSecSubView1(), "view1", tog1, UISubViewGroupType.One);
        AddSubView(new ChangeJobSecSubView2(), "view2", tog2, UISubViewGroupType.Two);
        AddSubView(trials, "view3", tog3, UISubViewGroupType.Three);
        // The field is read at the click, so the rules follow the page without wiring the button
        // again.
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(showGuildPanelId);
        btn.onClick = OnViewOtherPlayer;
        btn_show.onClick = _ => ChangeJob2PreView.Instance.OpenView();
        btn_jump.onClick = _ => UIGuideConst.openByUIGuideID2(Function.GodHeadStars);
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ChangeJobTaskControl.Instance.Send_8_101();
        UpdateTopRight();
        UpdatePahse();
        tog1_hhhd.Active = Model.isShowSecondTips();
        // Only when no page is chosen yet, so a page that was picked before stays open.
        if (curSubType == UISubViewGroupType.None) tog1.ForceOn();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Other codes touch neither the head nor the tabs, only the mark on the first tab.
        if (code == ChangeJobTaskModel.TWOTURN_PAHSE_UPDATE)
        {
            UpdateTopRight();
            UpdatePahse();
        }
        tog1_hhhd.Active = Model.isShowSecondTips();
    }

    public override void OnShowView(SimpleView view, UISubViewGroupType type)
    {
        base.OnShowView(view, type);
        bottomGo.Active = IsTimed;
        // Needs a timed page, a limit row and the level: with a row whose lvl is 300, level 299
        // hides it and 300 shows it. A missing row hides it too.
        Lock_desc.Active = IsTimed
            && BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Function.GodHeadStars) is { } stars && MeVo.instance.Level >= stars.lvl;
        // The third page has no tip or time of its own, and the rules button keeps the page number
        // set last.
        if (!IsTimed) return;
        bool isFirst = type == UISubViewGroupType.One;
        tip.text = Word(isFirst ? "ChangeJobSecondView_100" : "ChangeJobSecondView_200");
        showGuildPanelId = isFirst ? Function.SecondJobChangePage1 : Function.SecondJobChangePage2;
        UpdateBottomRight();
    }

    public override void Update()
    {
        base.Update();
        curSubView?.Update();
        // Compared for difference and not for order, so a server clock that is set back also
        // refreshes the label.
        if (IsTimed && shownSecond != ServerTime.Instance.Timestamp) UpdateBottomRight();
    }

    bool IsTimed => curSubType is UISubViewGroupType.One or UISubViewGroupType.Two;

    void UpdateBottomRight()
    {
        // Noted here and not in Update, so the call from OnShowView counts as this second's
        // refresh too.
        shownSecond = ServerTime.Instance.Timestamp;
        time.text = Model.GetFirstPhaseRemainTime();
    }

    /// <summary>Who opened the change to the world.</summary>
    void UpdateTopRight()
    {
        headGo.Active = Model.Opener != null;
        if (Model.Opener is not { } who) return;
        opener.text = Word("ChangeJobSecondView_300", UILabel.Literal(who.name));
        // Whoever opened it had changed once.
        photo.SetInfo(who.id, who.job, 1, who.customIcon, isRect: true, sex: who.sex);
    }

    void OnViewOtherPlayer(SceneObject go)
    {
        // Asked again at the click, as the model's opener may have changed since the head was
        // drawn.
        if (Model.Opener is { } who) OtherInfoView.Instance.OpenView(who.id);
    }

    void UpdatePahse()
    {
        // Both comparisons are strict: in the Purifying phase itself the second tab is still shut,
        // and in the Expelling phase the third is.
        SetTogEnabled(tog2, Model.CurPhase > ChangeJobTaskModel.Purifying);
        SetTogEnabled(tog3, Model.CurPhase > ChangeJobTaskModel.Expelling);
    }

    /// <summary>
    /// A shut tab loses its collider, so it takes no clicks, and shows its "disable" child. A tab
    /// that lacks either part is passed over without an error.
    /// </summary>
    static void SetTogEnabled(UIToggle tog, bool enable)
    {
        tog.Owner.Get<UICollider>()?.Enabled = enable;
        tog.Owner.Find("disable")?.Active = !enable;
    }

    public void PopSrc(Vector3 pos, uint id) => trials.PopSrc(pos, id);
}
