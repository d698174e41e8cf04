namespace Realm.Game.Modules.Mounts;

public class WingControl : BaseControl<WingControl>;
