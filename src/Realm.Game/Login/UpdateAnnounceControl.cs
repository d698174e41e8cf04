namespace Realm.Game.Login;

[Unbuilt]
public class UpdateAnnounceControl : BaseControl<UpdateAnnounceControl>
{
    /// <summary>There are news to show.</summary>
    public bool HasAnnounce => false;

    public void GetAnnounce() { }
    public void ShowAnnounce(bool isClick) { }
}
