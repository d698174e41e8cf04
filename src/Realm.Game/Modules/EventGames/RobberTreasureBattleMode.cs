namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class RobberTreasureBattleMode : BaseMode<RobberTreasureBattleMode>
{
    /// <summary>The gifts on offer.</summary>
    public List<PKeyValue> giftId = [];

    public void ResultSuccuss() { }
}
