using static Realm.Game.Modules.Bosses.Reminders.BossRemindMode;

namespace Realm.Game.Modules.Bosses.Reminders;

/// <summary>Following bosses, and word of their return.</summary>
[MadeAtFirstUse]
public sealed class BossRemindControl : BaseControl<BossRemindControl>
{
    const uint LevelSetting = 1037, DarkTicket = 100056;
    const float UntilFirst = 3;
    const int FollowedByPower = 2;

    /// <summary>The level from which more power chooses the blood bosses that one follows.</summary>
    int remindLvLimit;

    static int Level => MeVo.instance.Level;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_136_1, Func_136_1);
        AppNet.main.addCMD(CMD.CMD_136_2, Func_136_2);
        AppNet.main.addCMD(CMD.CMD_136_3, Func_136_3);
        AppNet.main.addCMD(CMD.CMD_136_6, Fun_136_6);
    }

    public void Init()
    {
        BossRemindMode.Instance.Boot();
        foreach (byte type in (ReadOnlySpan<byte>)[1, 7, 6, 3, 5, 4, 9]) Request_136_1(type);
        remindLvLimit = BaseDataMgr.instance.GetDataById<SysMiscClient>(LevelSetting)?.num is [[var level, ..], ..] ? (int)level : 0;
    }

    public void Request_136_1(byte type) => Send(Module_136.write_136_1(type));

    /// <param name="focus">The list is the whole set that is followed; this is not sent.</param>
    public void Request_136_2(byte type, byte focus, List<uint> bossIds) => Send(Module_136.write_136_2(type, bossIds));

    public void Request_136_6() => Send(Module_136.write_136_6());

    void Func_136_1(INetData data) => BossRemindMode.Instance.UpdateMsg_136_1(data.Read<BossFocusInfoMsg_136_1>());
    /// <summary>The set that is followed comes back by 136/1.</summary>
    void Func_136_2(INetData data) { }

    /// <summary>One reminder at a time, and only in the open country.</summary>
    void Func_136_3(INetData data)
    {
        var msg = data.Read<BossNoticeMsg_136_3>();
        if (!MapParser.Instance.IsWildMap) return;
        for (int i = msg.list.Count - 1; i >= 0; i--)
            if (Show(msg.type, msg.list[i])) return;
    }

    void Fun_136_6(INetData data) => BossRemindMode.Instance.UpdateLog(data.Read<BossDropLogMsg_136_6>().logList);

    // ---- reminders

    /// <summary>Reminds the player of a boss that they could fight now.</summary>
    public bool Show(byte type, uint id)
    {
        if (!MayFight((BossType)type, id)) return false;
        if ((BossType)type == BossType.ZazeDoor) BossSceneResurgenceRemindView.Instance.OpenView(type, id);
        else BossResurgenceRemindView.Instance.OpenView((BossType)type, id);
        return true;
    }

    static bool MayFight(BossType type, uint id)
    {
        var boss = BaseDataMgr.instance.GetDataById<SysBossFight>(id);
        return type switch
        {
            BossType.WorldLeader => IsOpen(Function.WorldLeader) && WorldLeaderMode.Instance.bossInfo.remainTimes > 0 && boss != null && Level >= boss.enter,
            BossType.BloodBoss => IsOpen(Function.BloodBoss) && boss != null && BloodBossModel.Instance.IsCanEnter(id),
            BossType.DarkBoss => IsOpen(Function.DarkBoss) && boss != null && Level >= boss.enter
                && (DarkBossModel.Instance.RemanTimes > 0 || GoodsMode.Instance.getGoodsCountInBag(DarkTicket) > 0),
            BossType.ZazeDoor => IsOpen(Function.GateBoss),
            BossType.GuildBoss => IsOpen(Function.GuildBoss) && MeVo.instance.guildId != 0,
            _ => true,
        };
    }

    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function);

    /// <summary>Tries soon whether there is something to say after the sign-in.</summary>
    public void FirstShow() => Main.Session.After(UntilFirst, FirstShowWait);

    void FirstShowWait()
    {
        if (!MapParser.Instance.IsWildMap || !MainView.Instance.IsOpened || !BossRemindMode.Instance.firstShow) return;
        BossRemindMode.Instance.firstShow = false;
        uint boss = 0;
        if (ZazeDoorBossMode.Instance.ShowTips && ZazeDoorBossMode.Instance.GetMyFouceAndAliveBossId() is not 0 and var gate)
        {
            Show((byte)BossType.ZazeDoor, gate);
            boss = gate;
        }
        if (IsOpen(Function.WorldLeader) && WorldLeaderMode.Instance.bossInfo.remainTimes > 0) boss = WorldLeaderMode.Instance.GetMyFouceAndAliveBossId();
        // A gate that was shown already is no leader of the world, and is refused here.
        if (boss != 0) Show((byte)BossType.WorldLeader, boss);
        else if (IsOpen(Function.BloodBoss) && BloodBossModel.Instance.GetRemainTimes() > 0 && BloodBossModel.Instance.GetMyFouceAndAliveBossId() is not 0 and var blood)
            Show((byte)BossType.BloodBoss, blood);
        else if (IsOpen(Function.DarkBoss) && DarkBossModel.Instance.RemanTimes > 0 && DarkBossModel.Instance.GetMyFouceAndAliveBossId() is not 0 and var dark)
            Show((byte)BossType.DarkBoss, dark);
        else if (IsOpen(Function.GuildBoss) && MeVo.instance.guildId != 0 && GuildBossMode.Instance.GetMyFouceAndAliveBossId() is not 0 and var guild)
            Show((byte)BossType.GuildBoss, guild);
        else if (IsOpen(Function.WorldServer) && WorldServerModel.Instance.GetMyFouceAndAliveBossId() is not 0 and var server)
            Show((byte)BossType.WorldServerBoss, server);
    }

    /// <summary>Who has grown strong enough for a new blood boss follows the last two that they can fight.</summary>
    public void OnFightPointChange(ulong oldF, ulong newF)
    {
        if (Level < remindLvLimit || !IsOpen(Function.BloodBoss)) return;
        var reached = BaseDataMgr.instance.GetBossFightList((int)BossType.BloodBoss).FindAll(boss => boss.enter <= Level && boss.score <= newF);
        if (reached.Exists(boss => boss.score > oldF))
            Request_136_2((byte)BossType.BloodBoss, 1, [.. reached.TakeLast(FollowedByPower).Select(static boss => boss.monster)]);
    }

    /// <summary>Kept for scripts.</summary>
    public void OnRoleLvChange(int oldLv, int newLv, bool checkGuildBoss, bool checkZazeDoor) { }
}
