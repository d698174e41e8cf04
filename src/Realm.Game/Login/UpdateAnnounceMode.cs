namespace Realm.Game.Login;

[Unbuilt]
public class UpdateAnnounceMode : BaseMode<UpdateAnnounceMode>
{
    public void ClearReadInfo() => Platform.Preferences.Delete("Announce");
}
