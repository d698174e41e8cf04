namespace Realm.Game.Modules.Bloodline.Ruin;

/// <summary>Server traffic of the blood ruin. How far the player has come is told without being asked for.</summary>
public sealed class BloodRuinControl : BaseControl<BloodRuinControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_8_74, Fun_8_74);
        AppNet.main.addCMD(CMD.CMD_8_75, Fun_8_75);
        AppNet.main.addCMD(CMD.CMD_8_76, Fun_8_76);
    }

    /// <summary>Claims what the last victory has earned.</summary>
    public void RequestReward() => Ask(Module_8.write_8_76());

    void Fun_8_74(INetData data) => BloodRuinMode.Instance.UpdateInfo(data.Read<DungeonBloodRuinInfoMsg_8_74>());

    void Fun_8_75(INetData data)
    {
        var result = data.Read<DungeonBloodRuinResultMsg_8_75>();
        // The stars over the fight stand still from now on.
        BloodRuinMode.Instance.DataUpdate(BloodRuinMode.RESULT);
        ViewManager.CloseAllView();
        BloodRuinResultView.Instance.OpenView(result.layer, result.star, result.rewardStars);
    }

    void Fun_8_76(INetData data) => Accepted(data.Read<DungeonBloodRuinRewardMsg_8_76>().code);
}
