namespace Realm.Game.Modules.Dungeons;

public class DailyDungeonMode : BaseMode<DailyDungeonMode>;
