namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LimitActFastModel : BaseMode<LimitActFastModel>
{
    public void Init() { }
}
