/*
 * Carries the 135 messages between the server and WorldLeaderMode. NetListener has to run first,
 * since it ties the commands to their handlers; a handler then reads its message and hands it to
 * the mode, which keeps it and tells the views. The list of bosses is also reported to
 * BossRemindMode, which waits for several kinds before the first reminder.
 */
namespace Realm.Game.Modules.Bosses.Leaders;

/// <summary>The leaders of the world.</summary>
[MadeAtFirstUse]
public sealed class WorldLeaderControl : BaseControl<WorldLeaderControl>
{
    const byte Followed = 1;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_135_1, Func_135_1);
        AppNet.main.addCMD(CMD.CMD_135_3, Func_135_3);
        AppNet.main.addCMD(CMD.CMD_135_6, Func_135_6);
        AppNet.main.addCMD(CMD.CMD_135_7, Func_135_7);
        AppNet.main.addCMD(CMD.CMD_135_8, Func_135_8);
        AppNet.main.addCMD(CMD.CMD_135_9, Func_135_9);
        AppNet.main.addCMD(CMD.CMD_135_10, Func_135_10);
    }

    public void Requeset_135_1() => Send(Module_135.write_135_1());

    /// <summary>Kept for scripts: the window buys attempts by the common dialog.</summary>
    public void Requeset_135_7(byte way) => Send(Module_135.write_135_7(way));

    /// <summary>Following goes by the reminders.</summary>
    public void Request_135_8(uint bossId, byte opType) { }

    void Func_135_1(INetData data)
    {
        WorldLeaderMode.Instance.UpdateInfo(data.Read<WildLeaderInfoMsg_135_1>());
        // Comes after the update: if this is the last kind waited for, the first reminder is set
        // going, and that reads the remaining attempts and the bosses from the mode.
        BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.WorldLeader);
    }

    void Func_135_3(INetData data) => WorldLeaderMode.Instance.UpdateBattleInfo(data.Read<WildLeaderRankMsg_135_3>());
    void Func_135_6(INetData data) => WorldLeaderMode.Instance.CreateRobot(data.Read<WildLeaderMirrorMsg_135_6>());

    void Func_135_7(INetData data)
    {
        var msg = data.Read<WildLeaderBuyEnterCountMsg_135_7>();
        // An answer whose code is not accepted leaves the counts as they were.
        if (Accepted(msg.code)) WorldLeaderMode.Instance.UpdateTimes(msg);
    }

    void Func_135_8(INetData data)
    {
        var msg = data.Read<WildLeaderFocusMsg_135_8>();
        // Any opType other than 1 gets the second text.
        MessageManager.Show(Word(msg.opType == Followed ? "WorldLeaderControl_100" : "WorldLeaderControl_200"));
        WorldLeaderMode.Instance.UpdateFollow(msg);
    }

    /// <summary>Word of a return comes with the reminders.</summary>
    void Func_135_9(INetData data) { }

    void Func_135_10(INetData data) => WorldLeaderMode.Instance.UpdateOwnerInfo(data.Read<WildLeaderOwnerInfoMsg_135_10>());
}
