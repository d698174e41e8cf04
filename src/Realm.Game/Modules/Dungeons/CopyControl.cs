namespace Realm.Game.Modules.Dungeons;

public class CopyControl : BaseControl<CopyControl>;
