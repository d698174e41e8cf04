/*
 * Adds applying and founding to the guild list it inherits. Two countdowns run in Update: joinCd
 * hides both apply buttons after leaving a guild, and delayNum blocks asking all guilds again too
 * soon. The base calls SetButtonState after each redraw of the list, and the override there
 * decides which buttons can be pressed. Once the player's guild id becomes non-zero, the window
 * closes and the guild's own window opens.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Where a player without a guild finds one: applies to it, to all at once, or founds a new one.</summary>
public sealed class GuildJoinView : GuildListWindow<GuildJoinView>
{
    const double Tick = 1;

    public override string url => "UI/Guild/GuildJoinView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("create")]           SceneObject create;
    [Child("btn_create")]       Button btnCreate;
    [Child("btn_onekey_apply")] Button btnOnekeyApply;
    [Child("btn_apply")]        Button btnApply;
    [Child("lab_cd")]           UILabel labCd;

    /// <summary>Seconds until the player may join a guild again, when the window opened.</summary>
    uint joinCd;
    /// <summary>
    /// Game clock reading at the last cooldown redraw, not the end of the cooldown.
    /// </summary>
    double downTime;
    /// <summary>All guilds were asked at once and are not asked again for a while.</summary>
    bool delayBegin;
    /// <summary>
    /// Real clock reading at the last counted second; delayNum holds how many have been counted
    /// since the button was used.
    /// </summary>
    double delayTimer;
    int delayNum;

    protected override string OwnerWord => "GuildJoinView_800";
    protected override string NothingChosen => Word("GuildJoinView_1200");

    public override void Init()
    {
        base.Init();
        // The founding view gets a child of this window as its object, which has to be in place
        // before it is registered as a sub view.
        GuildCrateView.Instance.gameObject = create;
        SetSubViewInfo(GuildCrateView.Instance, UISubViewGroupType.None);
        (btnCreate.onClick, btnOnekeyApply.onClick, btnApply.onClick) = (OpenCreateClick, OnekeyApplyClick, ApplyEnterOnClick);
    }

    public override void HandleAfterOpenView()
    {
        ShowJoinCooldown();
        // Ends a delay left from an earlier opening. The base then clears the selection, so the
        // button stays disabled until a list is drawn.
        ResetOneKeyApplyBtn();
        base.HandleAfterOpenView();
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        if (code == GuildMode.UPDATE_ONEKEY_APPLY) BeginOneKeyDelay();
        else if (code == GuildMode.UPDATE_STATE) ShowJoinCooldown();
        else if (code == GuildMode.UPDATE_GUILD_ID_CHANGED && MeVo.instance.guildId != 0)
        {
            CloseView();
            GuildView.Instance.OpenView(GuildView.ToggleIndex.IndexInfo, null);
        }
    }

    public override void Update()
    {
        base.Update();
        // ShowJoinCooldown moves downTime forward, so this runs about once a second and stops when
        // joinCd reaches 0.
        if (joinCd != 0 && Platform.Clocks.Game - downTime >= Tick) ShowJoinCooldown();
        if (delayBegin && Platform.Clocks.Real - delayTimer >= Tick) CountOneKeyDelay();
    }

    public void OpenCreateClick(SceneObject go) => GuildCrateView.Instance.OpenView();

    // ---- after leaving a guild

    void ShowJoinCooldown()
    {
        downTime = Platform.Clocks.Game;
        // GuildMode holds the end as a timestamp. Subtracting as long lets a past end go negative
        // and be raised to 0 instead of wrapping: end 1000 at time 940 gives 60, at time 1010
        // gives 0.
        joinCd = (uint)Math.Max(GuildMode.Instance.joinCd - (long)ServerTime.Instance.Timestamp, 0);
        btnApply.Owner.Active = btnOnekeyApply.Owner.Active = joinCd == 0;
        labCd.text = joinCd == 0 ? "" : TimeUtil.GetTimeMmss((int)joinCd) + Word("GuildJoinView_500");
    }

    // ---- asking all at once

    void BeginOneKeyDelay()
    {
        (delayBegin, delayTimer, delayNum) = (true, Platform.Clocks.Real, 0);
        btnOnekeyApply.isEnabled = false;
        ShowOneKeyApplyLabel();
    }

    void CountOneKeyDelay()
    {
        delayTimer = Platform.Clocks.Real;
        // With a OneKeyApplyCD of 3 the label reads 3, 2, 1, and the third tick frees the button.
        if (++delayNum >= GuildMode.Instance.OneKeyApplyCD) ResetOneKeyApplyBtn();
        else ShowOneKeyApplyLabel();
    }

    void ShowOneKeyApplyLabel() => btnOnekeyApply.text = Word("GuildJoinView_600", GuildMode.Instance.OneKeyApplyCD - delayNum);

    void ResetOneKeyApplyBtn()
    {
        delayBegin = false;
        btnOnekeyApply.text = Word("GuildJoinView_700");
        btnOnekeyApply.isEnabled = CanAskAll;
    }

    public void OnekeyApplyClick(SceneObject go) => GuildMode.Instance.OnekeyApply([]);

    /// <summary>
    /// Not while searching, when the list shows search results instead of the pages. A selection
    /// implies that a list with at least one guild has been drawn.
    /// </summary>
    bool CanAskAll => MeVo.instance.guildId == 0 && !bSearching && selectItem != null;

    // ---- asking one

    public override void OnReturn() => btnApply.PressByKey();

    /// <summary>
    /// The first matching case names the reason on the apply button, so a full guild that is also
    /// in its apply cooldown reads as full. A level without a row yields null, which equals no
    /// member count, and the guild then counts as not full.
    /// </summary>
    protected override void SetButtonState()
    {
        base.SetButtonState();
        btnCreate.isEnabled = MeVo.instance.guildId == 0;
        // The delay is tested here as well, since a redraw of the list during the countdown would
        // otherwise enable the button again.
        btnOnekeyApply.isEnabled = CanAskAll && !delayBegin;
        (btnApply.isEnabled, btnApply.text) = selectItem switch
        {
            null => (false, Word("GuildJoinView_1300")),
            _ when MeVo.instance.guildId != 0 => (false, Word("GuildJoinView.HasGuild")),
            { } full when GuildMode.LevelRow(full.lvl)?.max_member == full.memberNum => (false, Word("GuildJoinView_900")),
            { id: var asked } when GuildMode.Instance.IsInApplyCD(asked) => (false, Word("GuildJoinView_1000")),
            _ => (true, Word("GuildJoinView_1100")),
        };
    }

    public void ApplyEnterOnClick(SceneObject go)
    {
        if (selectItem is not { } guild) return;
        // A guild already marked as applied to gets no second request; the player sees a message
        // and GuildMode is told that the application stands.
        if (!guild.isApply)
        {
            GuildMode.Instance.JoinGuild(guild.id);
            return;
        }
        MessageManager.Show(Word("GuildJoinView_200"));
        GuildMode.Instance.GuildApplySucc(guild.id);
    }
}
