namespace Realm.Game.Modules.Mounts;

public class MountMode : BaseMode<MountMode>;
