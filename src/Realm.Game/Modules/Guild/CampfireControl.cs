namespace Realm.Game.Modules.Guild;

public class CampfireControl : BaseControl<CampfireControl>;
