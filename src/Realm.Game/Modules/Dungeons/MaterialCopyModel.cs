namespace Realm.Game.Modules.Dungeons;

public class MaterialCopyModel : BaseMode<MaterialCopyModel>;
