namespace Realm.Game.Modules.EventGames;

public class TeilTavernView : BaseView<TeilTavernView>;
