namespace Realm.Game.Modules.Bloodline.Tasks;

/// <summary>The end of a fight for old blood.</summary>
[MadeAtFirstUse]
public sealed class BloodTaskBattleControl : BaseControl<BloodTaskBattleControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_8_68, Fun_8_68);

    /// <summary>Somebody of the team has drawn the beast's blood.</summary>
    public void Send_8_68() => Send(Module_8.write_8_68());

    void Fun_8_68(INetData data) => BloodTaskBattleModel.Instance.UpdatenextTask(data.Read<DungeonSuckFinishMsg_8_68>().nextTask);
}
