/*
 * Offers the passing of experience between guild members while the configured hours last.
 * SetTransBtn checks map and time about once a second; a click opens the list and asks for the
 * members, and UdpateTransMember fills it at once and again when GuildMode reports them. Choosing
 * a row leads through a confirmation to the request, and TransPowerMode.UPDATE_START closes the
 * list.
 */
namespace Realm.Game.Hud;

// On the guild's land, at one hour of the day, members pass experience to each other.
public sealed partial class MainRightView
{
    const uint TransferHours = 1083, TransferRates = 1093;
    const float Whole = 10000;

    [Child("btn_trans")]                                Button btn_trans;
    [Child("btn_trans/tips")]                           SceneObject go_trans;
    [Child("btn_trans/tips/mask")]                      UIWidgetContainer transMask;
    [Child("btn_trans/tips/scrollview/ScrolView/grid")] UIGrid gri_member;
    [Child("btn_trans/tips/none")]                      SceneObject go_noneMember;

    SysMiscClient? transTime;

    void InitTransfer()
    {
        transTime = BaseDataMgr.instance.GetDataById<SysMiscClient>(TransferHours);
        btn_trans.onClick = OnClickTransfer;
        transMask.onClick = CloseTransList;
        go_trans.ClosesOnEscape(() => CloseTransList(null));
    }

    void SetTransBtn()
    {
        bool shows = MapParser.Instance.MapId == MapTypeConst.Guild_MAP && IsTransferTime();
        // Only a change goes further. The hint to grow stronger gives way to this button, so
        // needCheckFunOpen makes a later pass of Update arrange both again.
        if (shows == btn_trans.Owner.Active) return;
        (btn_trans.Owner.Active, needCheckFunOpen) = (shows, true);
    }

    bool IsTransferTime()
    {
        // The second and third entries hold start and end as hour and minute. A missing or shorter
        // row means that there is no transfer.
        if (transTime?.num is not [_, [var fromHour, var fromMinute, ..], [var toHour, var toMinute, ..], ..]) return false;
        var now = TimeUtil.GetServerDateTime();
        int minute = now.Hour * 60 + now.Minute;
        // With [20, 0] and [21, 30] the minutes 1200 to 1289 count and 1290 does not. Start and
        // end must lie in the same day, in that order.
        return minute >= fromHour * 60 + fromMinute && minute < toHour * 60 + toMinute;
    }

    void OnClickTransfer(SceneObject go)
    {
        // Opened first, because UdpateTransMember does nothing for a closed list.
        go_trans.Active = true;
        GuildMode.Instance.GetGuildMembersInfo(MeVo.instance.guildId, true);
        UdpateTransMember();
    }

    void CloseTransList(SceneObject? go) => go_trans.Active = false;

    void UdpateTransMember()
    {
        if (!go_trans.Active) return;
        var me = MeVo.instance;
        // Keeps members whose lastLogoutTime is 0, without the player, and puts the widest level
        // gap first. Where there is no list yet, an empty one is shown along with go_noneMember.
        List<PGuildMember> members = [.. (GuildMode.Instance.GetGuildMembersList(me.guildId)?.list ?? [])
            .Where(member => member.lastLogoutTime == 0 && member.id != me.Id).OrderByDescending(LevelsApart)];
        gri_member.Fill<MemberRow, PGuildMember>(members, AskToTransfer);
        go_noneMember.Active = members.Count == 0;
    }

    static int LevelsApart(PGuildMember member) => Math.Abs(member.lvl - MeVo.instance.Level);

    static ulong GainWith(PGuildMember member)
    {
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(TransferRates)?.num is not [[var factor, var cap, ..], ..]
            || BaseDataMgr.instance.GetDataById<SysTransPower>(MeVo.instance.Level)?.earning is not [[_, var earning, ..], ..]) return 0;
        // A gap of 60 with a cap of 50 and a factor of 200 counts as 50: (50 * 200 + 10000) /
        // 10000 = 2, so twice the earning goes into GetWorldExpAdd. With no gap it is the plain
        // earning.
        float counted = Math.Min(LevelsApart(member), cap);
        return RoleMode.Instance.GetWorldExpAdd((ulong)((counted * factor + Whole) / Whole * earning));
    }

    static void AskToTransfer(PGuildMember member) => ConfirmMgr.Instance.ShowOkCancelAlert(
        Word("MainRightView_300", UILabel.Literal(member.name)), ConfirmCommands.OK_CANCEL,
        () => TransPowerControl.Instance.requset2(member.id));

    sealed class MemberRow : UIEntry<PGuildMember>
    {
        [Child("name")] UILabel name;
        [Child("lvl")]  UILabel gain;

        protected override void Show()
        {
            name.SetLiteral(Word("MainRightView_200", data.name, data.lvl));
            gain.text = Word("MainRightView.Gain", VoUtils.GetStringValue(GainWith(data)).Grouped());
        }
    }
}
