namespace Realm.Game.Modules.Mounts;

public class MountControl : BaseControl<MountControl>;
