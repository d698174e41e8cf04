namespace Realm.Game.Modules.Wars;

public class MiningWarControl : BaseControl<MiningWarControl>;
