namespace Realm.Game.Modules.EventGames;

public class TaierPassControl : BaseControl<TaierPassControl>;
