namespace Realm.Game.Modules.Welfare;

public class ActivityControl : BaseControl<ActivityControl>
{
    public void RequestRankOpenActivityInfo() => AppNet.gameNet.send(Module_29.write_29_133());
}
