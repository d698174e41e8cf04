namespace Realm.Game.Modules.Guild;

public class FamilyWarControl : BaseControl<FamilyWarControl>;
