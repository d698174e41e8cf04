namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class DailyDungeonMode : BaseMode<DailyDungeonMode>
{
    public bool IsExpDungeon() => MapParser.Instance.IsExpCopy;
    public bool IsExpDungeon(uint mapId) => false;
    public bool IsGoldDungeon(uint mapId) => false;
    public const int UPDATE_REMAIN_EXP = 3, UPDATE_REMAIN_GOLD = 4;
    public uint remainExp, remainGold;
}
