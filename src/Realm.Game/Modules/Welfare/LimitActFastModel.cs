namespace Realm.Game.Modules.Welfare;

public class LimitActFastModel : BaseMode<LimitActFastModel>
{
    public void Init() { }
}
