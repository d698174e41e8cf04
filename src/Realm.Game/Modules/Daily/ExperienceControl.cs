namespace Realm.Game.Modules.Daily;

public class ExperienceControl : BaseControl<ExperienceControl>
{
    public void GetInfo() => AppNet.gameNet.send(Module_53.write_53_1());
    public void Request53_8() => AppNet.gameNet.send(Module_53.write_53_8());
    public void RewardFindInfoMsgs() => AppNet.gameNet.send(Module_118.write_118_1());
}
