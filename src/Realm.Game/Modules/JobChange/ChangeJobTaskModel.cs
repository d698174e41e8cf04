namespace Realm.Game.Modules.JobChange;

public class ChangeJobTaskModel : BaseMode<ChangeJobTaskModel>
{
    /// <summary>Whether a change of class holds the level back.</summary>
    public bool IsGradeSeal => false;

    public void ClearInspierInfo() { }
}
