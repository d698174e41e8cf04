namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class DailyDungeonMode : BaseMode<DailyDungeonMode>
{
    public bool IsExpDungeon() => MapParser.Instance.IsExpCopy;
    public bool IsExpDungeon(uint mapId) => false;
    public bool IsGoldDungeon(uint mapId) => false;
}
