namespace Realm.Game.Login;

public class UpdateAnnounceMode : BaseMode<UpdateAnnounceMode>;
