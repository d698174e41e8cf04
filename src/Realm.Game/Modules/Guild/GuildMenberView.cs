/*
 * Shows the player's guild members from the list that GuildMode caches. Opening draws what is
 * cached and then asks for another page; the answer comes back as a GuildMode event, which fills
 * the grid again. A tap on a column head sorts a copy of that list, while a timer in Update keeps
 * the buttons and the red dot in step with the player's post. The rows read Chosen from here to
 * mark the tapped member.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's members, whom one can sort, and from where one calls for more, lets them in, or leaves.</summary>
public sealed class GuildMenberView : SimpleView
{
    /// <summary>
    /// The numeric values matter: column heads are named by these numbers, and SortHeads is pointed
    /// by them.
    /// </summary>
    public enum SortType { lvl, Job, Title, Fight, Activity, Online }

    const double Tick = 1;
    const int PowerGuide = 998;
    const string GuideWasShown = "power_guide";

    [Child("left/guild_info/list/sv_")]         UIScrollView m_memberSV;
    [Child("left/guild_info/list/sv_/grid")]    UIGrid m_memberGrid;
    [Child("btn_oneKey")]                       Button m_btnHiring;
    [Child("btn_apply")]                        Button m_btnApply;
    [Child("btn_apply/hhhd")]                   SceneObject m_redPoint;
    [Child("btn_remove")]                       Button m_btnQuit;
    [Child("onLine")]                           UILabel labOnline;
    [Child("sort")]                             SceneObject sort;

    SortHeads heads = null!;
    SortType curSort = SortType.Online;
    bool isUp = true;
    /// <summary>The player came in order to share power with somebody.</summary>
    bool isPower;
    /// <summary>
    /// Game-clock time before which Update does nothing.
    /// </summary>
    double redPointCheck;

    /// <summary>The member who was tapped last; 0 for none.</summary>
    public ulong Chosen { get; private set; }

    static GuildMode Mode => GuildMode.Instance;

    public override void Init()
    {
        heads = new(sort, SortOnClick);
        heads.Point((int)curSort, isUp);
        m_btnHiring.onClick = OnHiringClick;
        m_btnApply.onClick = OnApplyClick;
        m_btnQuit.onClick = QuitGuildOnClick;
    }

    public override void OnRegiest() => Listen(Mode, UpdateMemberHandle);

    public void OpenTheView(bool isPower)
    {
        this.isPower = isPower;
        Show();
        ShowRights();
        UpdateMemberInfo(true, null);
        // With false the cached pages stay and the one after them is requested; with no cache that
        // is page 1.
        Mode.GetGuildMembersInfo(MeVo.instance.guildId, false);
    }

    public override void Hide()
    {
        Chosen = 0;
        // The heads exist only after Init, and Hide may run before that.
        if (isInit) heads.Point((int)SortType.Online, isUp);
        base.Hide();
    }

    void UpdateMemberHandle(object sender, int code)
    {
        // New member data can change the number of rows, so the grid is filled again from the top.
        if (code == GuildMode.UPDATE_GUILD_MEMBERS) UpdateMemberInfo(true, null);
        // The rows of who stays only change a word.
        else if (code == GuildMode.UPDATE_MEMBER_MANAGER && Mode.ManagerPos != 0) m_memberGrid.Owner.Get<UIList>()?.Refresh();
        else if (code == GuildMode.UPDATE_MEMBER_MANAGER) UpdateMemberInfo(false, null);
    }

    public override void Update()
    {
        // A hidden page skips the check without moving the time on, so it is checked at once when
        // it is visible again.
        if (view is not { ActiveInTree: true } || Platform.Clocks.Game < redPointCheck) return;
        redPointCheck = Platform.Clocks.Game + Tick;
        ShowRights();
    }

    void ShowRights()
    {
        // Posts 1 to 3 see both buttons; the dot needs post 1 or 2 and at least one waiting
        // applicant.
        m_btnHiring.Owner.Active = m_btnApply.Owner.Active = Mode.CheckPermission();
        m_redPoint.Active = Mode.ShowApplyTips;
    }

    // ---- the list

    public void SortOnClick(SceneObject header)
    {
        // The head's object name must be a whole number, or the parse throws. The direction is
        // worked out from the old curSort: from Online, a first tap on Fight sorts up, a second
        // one down, a third up again.
        var type = (SortType)int.Parse(header.Name);
        (curSort, isUp) = (type, type != curSort || !isUp);
        heads.Point((int)curSort, isUp);
        if (Mode.GetGuildMembersList(MeVo.instance.guildId) is { } members) UpdateMemberInfo(true, Sorted(members.list));
    }

    /// <summary>Up shows the highest first; of posts that is the lowest number.</summary>
    List<PGuildMember> Sorted(List<PGuildMember> members)
    {
        // Each case builds a new list, so neither sorting nor the reversal below disturbs the
        // cached order. Online keeps the order in which the members are cached.
        List<PGuildMember> sorted = curSort switch
        {
            SortType.lvl => [.. members.OrderByDescending(static member => member.lvl)],
            SortType.Job => [.. members.OrderBy(static member => member.position)],
            SortType.Title => [.. members.OrderByDescending(static member => member.fightPointTitle)],
            SortType.Fight => [.. members.OrderByDescending(static member => member.fightPoint)],
            SortType.Activity => [.. members.OrderByDescending(static member => member.liveness)],
            _ => [.. members],
        };
        if (!isUp) sorted.Reverse();
        return sorted;
    }

    /// <param name="list">In place of the members in their own order.</param>
    public void UpdateMemberInfo(bool resetScroll, List<PGuildMember>? list)
    {
        if (resetScroll) m_memberSV.ResetPosition();
        list ??= Mode.GetGuildMembersList(MeVo.instance.guildId)?.list;
        // Before any members have arrived the grid and the online count stay as they are.
        if (list == null) return;
        m_memberGrid.Fill<GuildMemberItem, PGuildMember>(list, OnMemberItemClickCB);
        ShowPowerGuide(list.Count);
        // A logout time of 0 means online; only members in the given list are counted.
        labOnline.text = Word("GuildMenberView_300") + list.Count(static member => member.lastLogoutTime == 0) + Word("GuildMenberView_400");
    }

    void OnMemberItemClickCB(PGuildMember member)
    {
        // Must be set before the refresh, because each row compares its own id with Chosen while
        // it draws.
        Chosen = member.id;
        m_memberGrid.Owner.Get<UIList>()?.Refresh();
    }

    void ShowPowerGuide(int members)
    {
        // The guide needs a second member to point at and runs once, as the stored flag blocks it
        // afterwards.
        if (!isPower || members < 2 || LocalVarManager.GetBool(GuideWasShown)) return;
        LocalVarManager.SetBool(GuideWasShown, true);
        GuideScriptManager.Instance.BeginScript(PowerGuide);
    }

    // ---- who comes and goes

    public void OnHiringClick(SceneObject go)
    {
        int now = ServerTime.Instance.Timestamp;
        // Three cases in order: still cooling down, so only the remaining time is shown
        // (hiringTime 1000 at second 940 leaves 60); calls left, so one is sent at once; none
        // left, so the cost must be confirmed first.
        if (now < Mode.hiringTime) MessageManager.Show(Word("GuildMenberView_100") + TimeUtil.GetRemainTime((int)(Mode.hiringTime - now)));
        else if (Mode.hiringTimes != 0) Mode.Hiring();
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("GuildMenberView_200", Mode.hiringCost), ConfirmCommands.OK_CANCEL, Mode.Hiring);
    }

    void OnApplyClick(SceneObject go)
    {
        // Stricter than the button's visibility: post 3 sees the button but gets only the message.
        if (Mode.CheckPermissionNoneElder()) GuildApplyView.Instance.OpenView();
        else MessageManager.Show(Word("GuildApplyItem_100"));
    }

    public void QuitGuildOnClick(SceneObject go)
    {
        // Leaving the system guild needs no confirmation; leaving another guild asks first.
        if (MeVo.instance.guildId == Mode.systemGuildId) LeaveGuild();
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("GuildMemberView_100"), ConfirmCommands.OK_CANCEL, LeaveGuild);
    }

    public void LeaveGuild() => Mode.LeaveGuild();
}
