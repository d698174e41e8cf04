namespace Realm.Game.Login;

[Unbuilt]
public class UpdateAnnounceMode : BaseMode<UpdateAnnounceMode>;
