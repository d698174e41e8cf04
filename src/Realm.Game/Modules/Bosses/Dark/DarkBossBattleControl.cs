namespace Realm.Game.Modules.Bosses.Dark;

/// <summary>Whose the dark boss is, and the copies of others on a first visit.</summary>
public sealed class DarkBossBattleControl : BaseControl<DarkBossBattleControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_157_5, Func_157_5);
        AppNet.main.addCMD(CMD.CMD_157_15, Func_157_15);
    }

    void Func_157_5(INetData data) => DarkBossBattleModel.Instance.UpdateBelonger(data.Read<DarkBossOwnerInfoMsg_157_5>());
    void Func_157_15(INetData data) => DarkBossBattleModel.Instance.CreateRobot(data.Read<DarkBossMirrorMsg_157_15>());
}
