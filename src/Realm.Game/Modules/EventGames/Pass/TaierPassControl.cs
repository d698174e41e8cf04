namespace Realm.Game.Modules.EventGames.Pass;

[Unbuilt]
public class TaierPassControl : BaseControl<TaierPassControl>;
