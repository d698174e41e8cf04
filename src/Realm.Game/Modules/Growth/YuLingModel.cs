namespace Realm.Game.Modules.Growth;

public class YuLingModel : BaseMode<YuLingModel>;
