namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewYearActivityMode : BaseMode<NewYearActivityMode>
{
    public const int UPDATE_Monster_Event = 290, UPDATE_Monster_SelectRest = 291;
    public bool IsOutTime() => true;
}
