namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class ActivityControl : BaseControl<ActivityControl>
{
    public void RequestRankOpenActivityInfo() => Send(Module_29.write_29_133());
}
