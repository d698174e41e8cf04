namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class BraveChallengeControl : BaseControl<BraveChallengeControl>
{
    public void Init() { }
    public void Request_169_1() => Send(Module_169.write_169_1());
}
