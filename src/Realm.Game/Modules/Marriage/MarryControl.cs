namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class MarryControl : BaseControl<MarryControl>
{
    public void Request_152_1() => Send(Module_152.write_152_1());
    public void Request_152_19(ushort bubbleId) => Send(Module_152.write_152_19(bubbleId));
    public void Request_152_23(string barrage) => Send(Module_152.write_152_23(barrage));
}
