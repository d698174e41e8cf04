/*
 * Holds two plain flags; setting them notifies no listener.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class SevenDayActivityMode : BaseMode<SevenDayActivityMode>
{
    public bool SevenDayActivityIsOpen, CanGetReward;
}
