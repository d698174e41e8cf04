namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class AttachMagicControl : BaseControl<AttachMagicControl>;
