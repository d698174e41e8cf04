namespace Realm.Game.Modules.JobChange;

public class ChangeJobTaskModel : BaseMode<ChangeJobTaskModel>
{
    public void ClearInspierInfo() { }
}
