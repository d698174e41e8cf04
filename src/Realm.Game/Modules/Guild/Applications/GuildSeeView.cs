/*
 * Shows one guild, chosen by guildId, with its members, and lets a player without a guild apply.
 * ShowWindow stores the id and opens the view; OpenView asks GuildMode for the guild and its
 * members. HandleAfterOpenView draws what GuildMode already holds, and DataUpdated redraws each
 * half when its data is reported. Both halves look their data up by guildId and keep no copy.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Another guild: what it says about itself, and its members. Whoever has none may ask to join.</summary>
public sealed class GuildSeeView : BaseView<GuildSeeView>
{
    public override string url => "UI/Guild/GuildSeeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsFullUI => true;

    [Child("common/topright/btn_close")]            Button btnCloseWindow;
    [Child("common/bottom/btn_cancel")]             Button btnCancel;
    [Child("common/bottom/btn_apply")]              Button btnApply;
    [Child("common/top/title/label")]               UILabel labTitle;
    [Child("center/left/flag")]                     UISprite flag;
    [Child("center/left/mz/mz")]                    UILabel labGuildName;
    [Child("center/left/info/grade")]               UILabel labGuildGrade;
    [Child("center/left/info/dj")]                  UILabel labGuildGradeDes;
    [Child("center/left/info/rank")]                UILabel labGuildRank;
    [Child("center/left/info/bp")]                  UILabel labGuildRankDes;
    [Child("center/left/info/personcount")]         UILabel labGuildPersonCnt;
    [Child("center/left/info/mz")]                  UILabel labGuildPersonCntDes;
    [Child("center/left/info/exp")]                 UILabel labGuildExp;
    [Child("center/left/info/labexp")]              UILabel labGuildExpDes;
    [Child("center/left/info/notice")]              UILabel labGuildNotice;
    [Child("center/left/info/labnotice")]           UILabel labGuildNoticeDes;
    [Child("center/right/member/bt/name")]          UILabel labMemberName;
    [Child("center/right/member/bt/grade")]         UILabel labMemberGrade;
    [Child("center/right/member/bt/job")]           UILabel labMemberPos;
    [Child("center/right/member/bt/exp")]           UILabel labMemberExp;
    [Child("center/right/member/bt/devote")]        UILabel labMemberDevote;
    [Child("center/right/member/bt/logintime")]     UILabel labMemberLogin;
    [Child("center/right/member/container/oncenter")] UIGrid memberGrid;

    /// <summary>
    /// Has to be set before OpenView, which uses it for both requests; ShowWindow does this.
    /// </summary>
    uint guildId;

    static GuildMode Mode => GuildMode.Instance;

    public void ShowWindow(uint guildId)
    {
        this.guildId = guildId;
        OpenView();
    }

    public override void OpenView()
    {
        // Both requests go out before the view opens. Data that is there by then is drawn by
        // HandleAfterOpenView, and later data by DataUpdated.
        Mode.GetGuildBaseInfo(guildId);
        Mode.GetGuildMembersInfo(guildId, false);
        base.OpenView();
    }

    public override void Init()
    {
        btnCloseWindow.onClick = btnCancel.onClick = OnClickClose;
        btnApply.onClick = ApplyOnClick;
    }

    public override void OnEscape() => CloseView();

    /// <summary>
    /// Fills the fixed captions and button texts. The values beside them come from ShowGuild and
    /// the member rows, so a new caption belongs here and a new value there.
    /// </summary>
    public override void DisposeLangText()
    {
        (btnApply.text, btnCancel.text, labTitle.text) = (Word("Guild.GuildApply"), Word("Guild.Cancel"), Word("Guild.GuildSeeTitle"));
        (labGuildGradeDes.text, labGuildRankDes.text, labGuildPersonCntDes.text) = (Word("Guild.MyGuildGrade"), Word("Guild.MyGuildRank"), Word("Guild.MyGuildPersonCnt"));
        (labGuildExpDes.text, labGuildNoticeDes.text) = (Word("Guild.MyGuildExp"), Word("Guild.MyGuildNotice"));
        (labMemberName.text, labMemberGrade.text, labMemberPos.text) = (Word("Guild.MemberName"), Word("Guild.MemberGrade"), Word("Guild.MemberPos"));
        (labMemberExp.text, labMemberDevote.text, labMemberLogin.text) = (Word("Guild.MemberExp"), Word("Guild.MemberDevote"), Word("Guild.MemberLogin"));
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Decided once per opening. That is enough, because a change of the player's guild id
        // closes the window.
        btnApply.isEnabled = MeVo.instance.guildId == 0;
        ShowGuild();
        ShowMembers();
    }

    public override void DataUpdated(object sender, int code)
    {
        // The code does not say which guild was updated. Since ShowGuild looks up its own id, news
        // about another guild causes no more than a harmless redraw.
        if (code == GuildMode.UPDATE_GUILD_INFO) ShowGuild();
        else if (code == GuildMode.UPDATE_GUILD_MEMBERS) ShowMembers();
        else if (code == GuildMode.UPDATE_GUILD_ID_CHANGED) CloseView();
    }

    void ShowGuild()
    {
        // Until the guild's data is there, the labels keep what they had; the update that brings
        // it calls this again.
        if (Mode.GetGuildItem(guildId) is not { info: { } guild }) return;
        GuildMode.SetFlag(flag, guild.icon);
        labGuildName.SetLiteral(GuildMode.GetGuildNameIcon(guild.name).name);
        labGuildGrade.text = $"{guild.lvl}";
        labGuildRank.text = FamilyWarModel.GetDjstr((int)guild.fpGrade);
        labGuildPersonCnt.text = $"{guild.memberNum}";
        // The lookup at the top of the method has just succeeded for the same id, hence the
        // null-forgiving mark. N0 groups the digits without decimals, as in 1,234,567 for English
        // formatting.
        labGuildExp.text = $"{Mode.GetGuildItem(guildId)!.other.activeValue:N0}";
        // The guild's own text passes through the chat filter and is set as literal text, while an
        // empty notice is replaced by a translated line.
        if (guild.notice.Length > 0) labGuildNotice.SetLiteral(ChatView.Instance.FilterContent(guild.notice));
        else labGuildNotice.text = Word("GuildInfoView_800");
    }

    void ShowMembers()
    {
        // Null means the members have not come yet and leaves the grid untouched.
        if (Mode.GetGuildMembersList(guildId) is { } members) memberGrid.Fill<Member, PGuildMember>(members.list);
    }

    /// <summary>
    /// No check for an existing guild is made here; HandleAfterOpenView disables the button for
    /// players who have one.
    /// </summary>
    public void ApplyOnClick(SceneObject go) => Mode.JoinGuild(guildId);

    /// <summary>
    /// One row of the member grid, redrawn from a PGuildMember each time the grid is filled.
    /// </summary>
    sealed class Member : UIEntry<PGuildMember>
    {
        [Child("head")]         HeadSpriteIcon head;
        [Child("name")]         UILabel name;
        [Child("grade")]        UILabel grade;
        [Child("job")]          UILabel job;
        [Child("exp")]          UILabel exp;
        [Child("devote")]       UILabel devote;
        [Child("logintime")]    UILabel logintime;

        /// <summary>
        /// Values do not all match the label names: exp shows the member's fightPoint, and devote
        /// shows totalDevotion.
        /// </summary>
        protected override void Show()
        {
            GuildMemberItem.ShowWho(data, head, name);
            (grade.text, job.text) = ($"{data.lvl}", GuildMode.GetJobName(data.position));
            (exp.text, devote.text) = ($"{data.fightPoint:N0}", $"{data.totalDevotion:N0}");
            // GuildMode words the time elapsed since the last logout, not the timestamp itself.
            logintime.text = GuildMode.GetLogoutTimeStr(TimeUtil.GetElapsedTime(data.lastLogoutTime));
            // A lastLogoutTime of 0 sets the row in yellow, any other value in grey.
            var colour = data.lastLogoutTime == 0 ? new Color32(255, 235, 4, 255) : new Color32(128, 128, 128);
            // Colours every text label on each drawing, so that none keeps the colour of an
            // earlier state.
            foreach (var label in (UILabel[])[name, grade, job, exp, devote, logintime]) label.color = colour;
        }
    }
}
