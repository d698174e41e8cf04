namespace Realm.Game.Modules.Roles;

public class ChangeNameControl : BaseControl<ChangeNameControl>;
