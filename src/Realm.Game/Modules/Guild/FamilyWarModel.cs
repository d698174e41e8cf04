namespace Realm.Game.Modules.Guild;

public class FamilyWarModel : BaseMode<FamilyWarModel>;
