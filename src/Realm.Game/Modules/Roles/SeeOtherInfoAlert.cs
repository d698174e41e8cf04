namespace Realm.Game.Modules.Roles;

public class SeeOtherInfoAlert : BaseView<SeeOtherInfoAlert>;
