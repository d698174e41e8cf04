namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class RobberTreasureBattleMode : BaseMode<RobberTreasureBattleMode>
{
    /// <summary>A phase of a dungeon is announced; with the message.</summary>
    public const int UPDATE_FORENOTICE = 8;

    /// <summary>The gifts on offer.</summary>
    public List<PKeyValue> giftId = [];

    public void ResultSuccuss() { }
    public void Announce(MapDungeonForenoticeMsg_4_63 notice) => DataUpdateWithParam(UPDATE_FORENOTICE, notice);
}
