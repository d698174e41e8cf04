namespace Realm.Game.Modules.Welfare;

public class CActivityControl : BaseControl<CActivityControl>;
