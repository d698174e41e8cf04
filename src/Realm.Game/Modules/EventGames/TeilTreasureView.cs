namespace Realm.Game.Modules.EventGames;

public class TeilTreasureView : BaseView<TeilTreasureView>;
