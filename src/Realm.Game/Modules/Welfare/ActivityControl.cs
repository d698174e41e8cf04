namespace Realm.Game.Modules.Welfare;

public class ActivityControl : BaseControl<ActivityControl>
{
    public void RequestRankOpenActivityInfo() => Send(Module_29.write_29_133());
}
