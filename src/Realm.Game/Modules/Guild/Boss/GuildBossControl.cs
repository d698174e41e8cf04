namespace Realm.Game.Modules.Guild.Boss;

/// <summary>The beasts that all guilds fight together, one after the other, each in its own hour.</summary>
public sealed class GuildBossControl : BaseControl<GuildBossControl>
{
    /// <summary>Its number among the bosses of which one can be reminded.</summary>
    public const BossRemindMode.BossType BossType = BossRemindMode.BossType.GuildBoss;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_161_1, Fun_161_1);
        AppNet.main.addCMD(CMD.CMD_161_2, Fun_161_2);
        AppNet.main.addCMD(CMD.CMD_161_3, Fun_161_3);
        AppNet.main.addCMD(CMD.CMD_161_4, Fun_161_4);
        AppNet.main.addCMD(CMD.CMD_161_5, Fun_161_5);
    }

    public void send_161_1() => Send(Module_161.write_161_1());

    /// <summary>Pays for a cheer, which strengthens the whole guild.</summary>
    public void send_161_4() => Ask(Module_161.write_161_4());

    void Fun_161_1(INetData data)
    {
        GuildBossMode.Instance.UpdateBossInfo(data.Read<FamilyBossInfoMsg_161_1>());
        BossRemindMode.Instance.OnBossInfoInit(BossType);
    }

    void Fun_161_2(INetData data) => GuildBossMode.Instance.UpdateBossRank(data.Read<FamilyBossSceneRankMsg_161_2>());
    void Fun_161_3(INetData data) => GuildBossMode.Instance.UpdateBossCheerInfo(data.Read<FamilyBossSceneInspireMsg_161_3>());

    void Fun_161_4(INetData data)
    {
        if (Accepted(data.Read<FamilyBossInspireMsg_161_4>().code)) GuildBossMode.Instance.UpdateBossCheer();
    }

    void Fun_161_5(INetData data) => GuildBossMode.Instance.UpdateBossResult(data.Read<FamilyBossResultMsg_161_5>());
}
