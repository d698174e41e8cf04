namespace Realm.Game.Modules.Growth;

public class GodHeadMode : BaseMode<GodHeadMode>;
