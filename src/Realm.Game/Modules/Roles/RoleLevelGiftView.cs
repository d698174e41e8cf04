namespace Realm.Game.Modules.Roles;

public class RoleLevelGiftView : BaseView<RoleLevelGiftView>;
