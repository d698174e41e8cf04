namespace Realm.Game.Modules.Daily;

[Unbuilt]
public class ExperienceControl : BaseControl<ExperienceControl>
{
    public void GetInfo() => Send(Module_53.write_53_1());
    public void Request53_8() => Send(Module_53.write_53_8());
    public void RewardFindInfoMsgs() => Send(Module_118.write_118_1());
    public void Send_53_6(uint id) => Send(Module_53.write_53_6(id));
}
