namespace Realm.Game.Modules.Welfare;

public class CActivityControl : BaseControl<CActivityControl>
{
    public void RequestForDailyGiftlist() => AppNet.gameNet.send(Module_29.write_29_102());
    public void RequestForGrowthFundlist() => AppNet.gameNet.send(Module_29.write_29_11());
}
