namespace Realm.Game.Modules.FightElves;

[Unbuilt]
public class FightElfControl : BaseControl<FightElfControl>
{
    public void Send_14_61(byte pos = 0) => Send(Module_14.write_14_61(pos));
    public void Sen_5_67(byte set) => Send(Module_5.write_5_67(set));
    public void Sen_14_77() => Send(Module_14.write_14_77());
    public void Sen_14_76() => Send(Module_14.write_14_76());
    public void Send_5_50(uint id) => Send(Module_5.write_5_50(id));
}
