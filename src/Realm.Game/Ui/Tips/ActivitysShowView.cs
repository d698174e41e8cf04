namespace Realm.Game.Ui.Tips;

/// <summary>Announces activities that have begun, one after the other; the last flies into the button of the timed activities.</summary>
public sealed class ActivitysShowView : CornerPopUp<ActivitysShowView>
{
    const int Announcements = 556;
    const uint RobberTreasure = 103;
    /// <summary>What a row says in the place of an opening text: it lets others go first, or it is not announced at all.</summary>
    const string Modest = "0", Silent = "10";

    public override string url => "UI/Tips/ActivitysShowView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override int panelID => Announcements;
    protected override bool IsInFront => true;

    [Child("anchor")]                        SceneObject anchor;
    [Child("anchor/icon")]                   UISprite icon;
    [Child("anchor/desc")]                   UILabel desc;
    [Child("anchor/go_cost/list/sv_")]       UIScrollView sv_;
    [Child("anchor/go_cost/list/sv_/grid_")] UIGrid grid_;
    [Child("anchor/btn_use")]                Button btn_use;
    [Child("anchor/close")]                  Button close;

    SysCrontabActivity? sysVo;
    /// <summary>The text of an activity that is not timed.</summary>
    string Desc = "";

    public uint ActivitysId { get; private set; }

    // ---- the ways in

    public override void OpenView(object? param)
    {
        if (uint.TryParse(param?.ToString(), out uint id)) OpenViewById(id);
        else if (param == null || !ShowPending()) OpenView();
    }

    public void OpenViewById(uint id)
    {
        ExperienceMode.Instance.ChangeShowListState(id);
        if (!IsOpenToPlayer(id) || IsSilent(id))
        {
            CheckCanShow();
            return;
        }
        (ActivitysId, sysVo, Desc) = (id, BaseDataMgr.instance.GetDataById<SysCrontabActivity>(id), "");
        if (sysVo is not (null or { open_des: Modest }) || !ShowPending()) OpenView();
    }

    public void OpenViewByOther(uint id, string desc)
    {
        ExperienceMode.Instance.ChangeShowListState(id);
        Announce(id, desc);
    }

    public void OpenViewByActivityId(uint id)
    {
        if (BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(id) is { } daily) Announce(id, daily.open_des);
    }

    void Announce(uint id, string text)
    {
        if (!IsOpenToPlayer(id)) return;
        (ActivitysId, sysVo, Desc) = (id, null, text);
        OpenView();
    }

    static bool IsSilent(uint id) => BaseDataMgr.instance.GetDataById<SysCrontabActivity>(id) is { open_des: Silent };
    static bool IsOpenToPlayer(uint id) => OpenLevelLimitManager.CheckOpenState((int)id);

    /// <summary>Shows the next announcement, or ends them.</summary>
    public void CheckCanShow()
    {
        if (!ShowNext() && IsOpened) CloseView();
    }

    protected override bool ShowNext()
    {
        if (ShowPending()) return true;
        if (IsOpened && isInited && desc.text != "")
        {
            var at = anchor.LocalPosition;
            MainRightView.Instance.FlyToLimitActBtn(anchor.Clone(gameObject), at.X, at.Y, at.Z);
        }
        return false;
    }

    bool ShowPending()
    {
        foreach (var (id, shown) in ExperienceMode.Instance.ShowList)
        {
            // No card opens for a moment, only to find that it has nothing to say.
            if (shown || IsSilent(id)) continue;
            OpenViewById(id);
            return true;
        }
        return false;
    }

    // ---- open

    public override void Init()
    {
        base.Init();
        btn_use.onClick = OnGo;
        close.onClick = OnClickClose;
    }

    public override void HandleAfterOpenView()
    {
        if (sysVo == null && string.IsNullOrEmpty(Desc))
        {
            CheckCanShow();
            return;
        }
        StartTime();
        if (sysVo != null) LimitActFastModel.Instance.TakeAnnounced();
        desc.text = sysVo == null ? Desc : Word("ActivitysShowView_100", sysVo.name);
        var timed = BaseDataMgr.instance.GetDataById<SysCrontabActivity>(ActivitysId);
        icon.SetCommon(timed?.icon ?? "icon_events");
        int[] cacheDta = StringUtils.GetStringToInt(timed?.rewards);
        // A short line stands in the middle, a long one begins at the left and scrolls.
        float line = Math.Min(cacheDta.Length * grid_.cellWidth, sv_.panel.GetViewSize().X);
        grid_.Owner.LocalPosition = new((grid_.cellWidth - line) / 2, 0, 0);
        grid_.Fill<GoodsKindItem, int>(cacheDta);
        sv_._Reset_(Vector3.Zero);
    }

    void OnGo(SceneObject go)
    {
        if (ActivitysId == RobberTreasure) OnRobberTreasureClick(true);
        else if (MapParser.Instance.IsWildMap && !TransPowerMode.Instance.IsHook) Join();
        else
        {
            MessageManager.Show(Word(MapParser.Instance.IsWildMap ? "ActivitysShowView_300" : "ActivitysShowView_200"));
            ViewManager.CloseAllView();
        }
        CheckCanShow();
    }

    void Join()
    {
        ViewManager.CloseAllView();
        if (sysVo != null) ExperienceMode.Instance.OpenExperieItem((int)sysVo.id);
        else UIGuideConst.openByUIGuideID2((int)ActivitysId);
        LimitActFastModel.Instance.clicked = true;
        LimitActFastModel.Instance.DataUpdate(LimitActFastModel.Update_click);
    }

    static void OnRobberTreasureClick(bool goes)
    {
        if (!goes) return;
        if (MapParser.Instance.IsWildMap || MapParser.Instance.isHangUpOnline)
            MapMode.Instance.changeScene(RobberTreasureBattleMode.mapId, isBornPlace: false);
        else MessageManager.ShowError(Word("ActivitysShowView_400"));
    }


    /// <summary>Nobody has asked for it: a key that is meant for the game must not lead away.</summary>
    public override void OnReturn() { }
}
