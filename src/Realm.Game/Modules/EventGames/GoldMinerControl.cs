namespace Realm.Game.Modules.EventGames;

public class GoldMinerControl : BaseControl<GoldMinerControl>;
