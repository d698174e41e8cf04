namespace Realm.Game.Modules.EventGames;

public class TeilTreasureControl : BaseControl<TeilTreasureControl>;
