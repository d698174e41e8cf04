namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LoginAwardMode : BaseMode<LoginAwardMode>
{
    public void ApplySignInfo() => Send(Module_29.write_29_3());
    /// <summary>The gift for a whole download was taken.</summary>
    public bool SplitStatus;
    public void OpenActivityOpenHint() { }
}
