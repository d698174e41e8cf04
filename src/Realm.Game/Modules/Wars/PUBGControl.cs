namespace Realm.Game.Modules.Wars;

public class PUBGControl : BaseControl<PUBGControl>;
