namespace Realm.Game.Modules.Dungeons;

public class BabelTowerControl : BaseControl<BabelTowerControl>;
