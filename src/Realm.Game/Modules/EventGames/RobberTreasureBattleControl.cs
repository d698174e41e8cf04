namespace Realm.Game.Modules.EventGames;

public class RobberTreasureBattleControl : BaseControl<RobberTreasureBattleControl>;
