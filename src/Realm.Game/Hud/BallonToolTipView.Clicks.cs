/*
 * Holds what a click on a balloon does; Init binds these methods to their buttons. Most open the
 * window that the balloon stands for and then put out its reason to show, either a flag that its
 * refresh reads or the button itself. Where only a flag changes, the balloon goes at the next
 * UpdateShowTips.
 */
namespace Realm.Game.Hud;

// Where the balloons lead.
public sealed partial class BallonToolTipView
{
    /// <summary>Up to so many guilds on the server, founding another costs nothing.</summary>
    const uint FewGuilds = 2;

    static void OnClickMining()
    {
        long end = MiningWarMode.Instance.finishTime;
        // With an end of 5000, a click at 4000 opens the mining entry, while one at 5000 opens the
        // hiring window and puts out the mark for good.
        if (end == 0 || end > ServerTime.Instance.Timestamp)
        {
            UIGuideConst.openByUIGuideID(Function.MiningEntry);
            return;
        }
        HireMinersView.Instance.OpenView();
        LocalVarManager.SetBool(HasDug, true);
    }

    void OnClickMail()
    {
        FriendView.Instance.OpenMailView();
        isOpenNewMailTips = true;
    }

    void OnClickFindBack()
    {
        ExperienceView.Instance.OpenView(ExperienceViewType.QUICKSWEEP);
        isOpenResourcesBackTips = true;
    }

    void OnClickNoGuild()
    {
        // Set before the question is asked, so the balloon stays away even if the player cancels.
        isOpeNoGouldTips = true;
        uint guilds = GuildMode.Instance.GuildCount;
        if (guilds <= FewGuilds) GuildMode.Instance.IsCreateFreeGuild = true;
        // No guild gives the first text, 1 or 2 the second, and 3 or more the third.
        string advice = guilds == 0 ? "BallonToolTipView_100" : guilds <= FewGuilds ? "BallonToolTipView_200" : "BallonToolTipView_300";
        ConfirmMgr.Instance.ShowCommonAlert(Word(advice), ConfirmCommands.OK_CANCEL, static () => GuildJoinView.Instance.OpenView(),
            Word("BallonToolTipView_1100"));
    }

    static void OnClickChangeGuild()
    {
        // Lowered first, so a refusal also ends the suggestion. Leaving takes two confirmations:
        // this one leads to AskAgain, and only that one leaves the guild.
        GuildMode.Instance.NeedSuggestChange = false;
        ConfirmMgr.Instance.ShowCommonAlert(Word("BallonToolTipView_400"), ConfirmCommands.OK_CANCEL, AskAgain,
            Word("BallonToolTipView_500"));

        static void AskAgain() => ConfirmMgr.Instance.ShowOkCancelAlert(Word("GuildMemberView_100"), ConfirmCommands.OK_CANCEL,
            () => GuildMode.Instance.LeaveGuild());
    }

    void OnClickRedPacket()
    {
        if ((RedPacketType)redPacketType is (RedPacketType.World or RedPacketType.Family) and var kind)
            RedPacketView.Instance.OpenView(kind);
        // Back to 0, so that SetRedPacket can take the next kind. This happens even if the kind
        // was unknown and no window opened.
        redPacketType = 0;
        ShowAtOnce(btn_redPacket, false);
    }

    void OnClickRobberTreasure()
    {
        ActivitysShowView.Instance.OpenViewById(RobberActivity);
        // Hides the button. As OpenRobberTreasureBtn clicks only while the button is active,
        // passing false here also ends the calls between the two.
        OpenRobberTreasureBtn(false);
    }
}
