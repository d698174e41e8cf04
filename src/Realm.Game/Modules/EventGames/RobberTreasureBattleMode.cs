namespace Realm.Game.Modules.EventGames;

public class RobberTreasureBattleMode : BaseMode<RobberTreasureBattleMode>;
