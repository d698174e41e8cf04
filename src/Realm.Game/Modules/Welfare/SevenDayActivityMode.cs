namespace Realm.Game.Modules.Welfare;

public class SevenDayActivityMode : BaseMode<SevenDayActivityMode>
{
    public bool SevenDayActivityIsOpen, CanGetReward;
}
