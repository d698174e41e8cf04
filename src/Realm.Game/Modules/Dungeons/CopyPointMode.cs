namespace Realm.Game.Modules.Dungeons;

public class CopyPointMode : BaseMode<CopyPointMode>;
