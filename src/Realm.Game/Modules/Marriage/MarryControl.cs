namespace Realm.Game.Modules.Marriage;

public class MarryControl : BaseControl<MarryControl>;
