namespace Realm.Game.Modules.Festivals;

public class CarnivalControl : BaseControl<CarnivalControl>;
