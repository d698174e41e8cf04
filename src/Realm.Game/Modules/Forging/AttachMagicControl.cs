namespace Realm.Game.Modules.Forging;

public class AttachMagicControl : BaseControl<AttachMagicControl>;
