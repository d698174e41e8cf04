namespace Realm.Game.Modules.Daily;

public class ExperienceMode : BaseMode<ExperienceMode>
{
    public uint ChangeMapShowActivitId;
}
