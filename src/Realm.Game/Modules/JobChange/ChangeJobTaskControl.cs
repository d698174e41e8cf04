namespace Realm.Game.Modules.JobChange;

[Unbuilt]
public class ChangeJobTaskControl : BaseControl<ChangeJobTaskControl>
{
    public void Send_8_101() => Send(Module_8.write_8_101());
    public void Request144_5() => Send(Module_144.write_144_5());
    public void Request144_6() => Send(Module_144.write_144_6());
    public void Send_8_102() => Send(Module_8.write_8_102());
    public void RequestTwoTurnInfo(byte type) => Send(Module_144.write_144_4(type));
}
