/*
 * Sends two requests that carry no arguments; neither method waits for or returns an answer.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class CActivityControl : BaseControl<CActivityControl>
{
    public void RequestForDailyGiftlist() => Send(Module_29.write_29_102());
    public void RequestForGrowthFundlist() => Send(Module_29.write_29_11());
}
