/*
 * Hands the dungeon messages of module 8 to the modes that keep the state. NetListener ties each
 * command to its handler, which reads the message and, where it carries a code, passes that to
 * Accepted before or beside the update. The rest is called by other code: OpenCopyFailView picks
 * what a defeat shows, CopyEnd gives control back and leaves the dungeon, and the RunAndOpenCopy
 * pair notes which dungeon is wanted.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>Server traffic of the ordinary dungeons, and what follows when one is lost.</summary>
[MadeAtFirstUse]
public class CopyControl : BaseControl<CopyControl>
{
    /// <summary>
    /// On this map OpenCopyFailView opens no window for a defeat.
    /// </summary>
    const uint BraveChallengeMap = 25002;

    CopyType _myCopyType;
    public bool _openDetails;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_8_2, Fun_8_2);
        AppNet.main.addCMD(CMD.CMD_8_3, Fun_8_3);
        AppNet.main.addCMD(CMD.CMD_8_6, Fun_8_6);
        AppNet.main.addCMD(CMD.CMD_8_7, Fun_8_7);
        AppNet.main.addCMD(CMD.CMD_8_8, Fun_8_8);
        AppNet.main.addCMD(CMD.CMD_8_13, Fun_8_13);
        AppNet.main.addCMD(CMD.CMD_8_15, Fun_8_15);
        AppNet.main.addCMD(CMD.CMD_8_16, Fun_8_16);
        AppNet.main.addCMD(CMD.CMD_8_25, Fun_8_25);
        AppNet.main.addCMD(CMD.CMD_8_26, Fun_8_26);
        AppNet.main.addCMD(CMD.CMD_8_28, Fun_8_28);
        AppNet.main.addCMD(CMD.CMD_8_36, Fun_8_36);
        AppNet.main.addCMD(CMD.CMD_8_44, Fun_8_44);
        AppNet.main.addCMD(CMD.CMD_8_45, Fun_8_45);
        AppNet.main.addCMD(CMD.CMD_8_63, Fun_8_63);
        AppNet.main.addCMD(CMD.CMD_8_69, Fun_8_69);
        AppNet.main.addCMD(CMD.CMD_8_70, Fun_8_70);
        AppNet.main.addCMD(CMD.CMD_8_71, Fun_8_71);
        AppNet.main.addCMD(CMD.CMD_8_72, Fun_8_72);
        AppNet.main.addCMD(CMD.CMD_8_73, Fun_8_73);
    }

    public void Request_8_69() => Send(Module_8.write_8_69());
    public void Request_8_73() => Send(Module_8.write_8_73());

    void Fun_8_2(INetData data) => CopyPointMode.Instance.UpdateCopyInfo(data.Read<DungeonMapInfoMsg_8_2>().info);
    void Fun_8_3(INetData data) => MaterialCopyModel.Instance.UpdateMaterialInfo(data.Read<DungeonGroupInfoMsg_8_3>());
    /// <summary>
    /// Nothing follows an accepted pause here, so the result is not looked at.
    /// </summary>
    void Fun_8_6(INetData data) => Accepted(data.Read<DungeonPauseMsg_8_6>().code);

    void Fun_8_7(INetData data)
    {
        var reply = data.Read<DungeonResumeMsg_8_7>();
        Accepted(reply.code);
        // What is left is told with a refusal too.
        if (reply.remainTime != 0) MapControl.Instance.ChangeDungeonLeftTime(reply.remainTime);
    }

    void Fun_8_8(INetData data) => MapControl.Instance.ChangeDungeonLeftTime(data.Read<DungeonInfoMsg_8_8>().expire);
    void Fun_8_13(INetData data) => CopyPointMode.Instance.UpdateSuperHardCount(data.Read<DungeonDungeonCountMsg_8_13>());

    // A sweep. Its experience and gold are not shown. A script that has asked may have put up the busy sign.
    void Fun_8_15(INetData data)
    {
        // Closed before the code is checked, so that a refusal does not leave the busy sign up.
        WaitingView.Instance.CloseView();
        var reply = data.Read<DungeonMopUpMsg_8_15>();
        if (!Accepted(reply.code)) return;
        // The goods of all rewards and the extra ones form one sequence. Equal goods are not added
        // up: rewards of two and three goods with one extra make six entries.
        var gains = reply.reward.SelectMany(reward => reward.goods).Concat(reply.extraReward);
        // The sweep of this one map has a display of its own; any other goes to the common window
        // as pairs of id and count.
        if (reply.mapid == CopyPointMode.SweepBloodRuin) CopyPointMode.ShowGains(gains);
        else CommonNewItemsAlert1View.Instance.OpenViewByList([.. gains.Select(goods =>
            new PKeyValue64 { key = goods.id, val = goods.count })]);
        // Reached after either display, but not after a refusal.
        MaterialCopyModel.Instance.UpdateSaoDangCount();
    }

    void Fun_8_16(INetData data)
    {
        var reply = data.Read<DungeonGetMopUpRewardMsg_8_16>();
        if (Accepted(reply.code)) CopyPointMode.Instance.ShowSweepReward(reply.reward);
    }

    void Fun_8_25(INetData data)
    {
        Accepted(data.Read<DungeonResetDungeonCountMsg_8_25>().code);
        // Called whether or not the reset was accepted.
        CopyPointMode.Instance.DungeonMapInfo(0);
    }

    void Fun_8_26(INetData data)
    {
        // As with a sweep, the busy sign goes down even if the reward is refused.
        WaitingView.Instance.CloseView();
        var reply = data.Read<DungeonGetAllstarsRewardMsg_8_26>();
        if (Accepted(reply.code)) CopyMode.Instance.UpdateGetAllstarsReward(reply);
    }

    void Fun_8_28(INetData data) => CopyMode.Instance.UpdateAllStartsInfo(data.Read<DungeonAllstarsInfoMsg_8_28>());
    void Fun_8_36(INetData data) { }
    void Fun_8_44(INetData data) { }

    // A wave is beaten: the barrier behind it goes down, and the next one comes when the player is through.
    void Fun_8_45(INetData data)
    {
        // The wave is stored before the barriers are worked out, so that they can go by the new
        // number.
        MeVo.instance.monWave = (byte)data.Read<DungeonPassMonWaveMsg_8_45>().wave;
        MapElemsMgr.Instance.DoBarriersLogic();
    }

    void Fun_8_63(INetData data)
    {
        var reply = data.Read<DungeonBuyEnterCountMsg_8_63>();
        if (!Accepted(reply.code)) return;
        // The bought entries belong to different modes: those of the experience dungeon to
        // CopyMode, those of any other group to MaterialCopyModel.
        if (reply.group == CopyMode.ExpGroup) CopyMode.Instance.UpdateCopyTimes(reply);
        else MaterialCopyModel.Instance.UpdateCopyCountInfo(reply);
    }

    void Fun_8_69(INetData data) => CopyMode.Instance.UpdateExpCopyTimes(data.Read<DungeonExpDungeonMsg_8_69>());
    void Fun_8_70(INetData data) => CopyMode.Instance.UpdateExpBattleInfo(data.Read<DungeonExpDungeonProgressMsg_8_70>());
    void Fun_8_71(INetData data) => CopyMode.Instance.UpdateExpBattleInfo(data.Read<DungeonExpDungeonProgressUpdateMsg_8_71>());
    void Fun_8_72(INetData data) => CopyMode.Instance.UpdateExpSuccess(data.Read<DungeonExpDungeonResultMsg_8_72>());

    void Fun_8_73(INetData data)
    {
        // Only a refusal is announced, so that listeners can react to it; an accepted request
        // changes nothing here.
        if (!Accepted(data.Read<DungeonExpDungeonMultiRewardMsg_8_73>().code)) CopyMode.Instance.DataUpdate(CopyMode.EXP_DOUBLE_REFUSED);
    }

    // ---- a dungeon is lost

    /// <param name="reason">1 the server says so, 2 the player has died.</param>
    public void OpenCopyFailView(int reason, int remaindReliveCount)
    {
        // A running story is told to stop before any window of the defeat opens.
        StoryMode.Instance.DataUpdate(StoryMode.FORCE_STOP_STORY);
        SpeechMgr.Instance.PlayFailedSpeech();
        var map = MapParser.Instance;
        // Material dungeons, boss challenges and the brave challenge map skip the choice of window
        // and go straight to ResultFail.
        if (!map.isMaterialCopy && !map.isChallengeBoss && MeVo.instance.mapId != BraveChallengeMap)
        {
            // Noted before the window opens, so that it is already there for whatever reads it.
            if (map.IsMySteriousPlacesMap) MysteriousPlacesMode.Instance.ChallengeResults = false;
            // Mysterious places and the blood ruin share the plain defeat window. Other maps get
            // CopyFailView with the reason and the revivals left, except a 2_42 map, which gets
            // the plain window only while no guild adventure is set.
            if (map.IsMySteriousPlacesMap || map.IsBloodRuin) ShowDefeat();
            else if (!map.Is2_42) CopyFailView.Instance.show(reason, remaindReliveCount);
            else if (GuildSecretAreaNewMode.Instance.CurChallengeAdventure == null) ShowDefeat();
        }
        // Called after any defeat, not just that of a material dungeon.
        MaterialCopyModel.Instance.ResultFail();

        static void ShowDefeat()
        {
            // A second report of the same defeat leaves the open window alone.
            if (!FailView_BraveChallenge.Instance.IsOpened) FailView_BraveChallenge.Instance.OpenView();
        }
    }

    public void CopyEnd(bool normalEnded, bool isFirstPassed)
    {
        // Input and map changes are released before the dungeon is left, so that the player is not
        // stuck with them afterwards.
        CopyMode.Instance.openCopyViewFlag = MapMode.AutoChangeMap = MapMode.DisableInput = false;
        StoryBeforeExitCopySceneEnd();
    }

    public void StoryBeforeExitCopySceneEnd() => CopyMode.Instance.ApplyQuitCopy();

    // ---- the way to the window of dungeons, at whose end only a script opens one

    public void RunAndOpenCopy(CopyType type)
    {
        (CopyMode.Instance.openCopyById, _myCopyType) = (false, type);
        RunEndOpenCopy(true);
    }

    /// <summary>
    /// The id in selectedCopyPoint and the wish in _openDetails outlast this call, while
    /// openCopyById is cleared again at its end by OpenCopyByType.
    /// </summary>
    public void RunAndOpenCopy(uint copyId, bool openDetails, bool showArrow)
    {
        (CopyMode.Instance.openCopyById, CopyPointMode.Instance.selectedCopyPoint, _openDetails) = (true, copyId, openDetails);
        RunEndOpenCopy(showArrow);
    }

    public void RunEndOpenCopy(bool showArrow) => OpenCopyByType(_myCopyType);
    public void OpenCopyByType(CopyType type) => CopyMode.Instance.openCopyById = false;

    public bool IsCopyOpened(uint copyId) => CopyPointMode.Instance.IsOpendCopy(copyId);
}
