namespace Realm.Game.Modules.Dungeons;

public class DailyDungeonMode : BaseMode<DailyDungeonMode>
{
    public bool IsExpDungeon() => MapParser.Instance.IsExpCopy;
}
