/*
 * An empty control, marked Unbuilt, with no members of its own.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TaierPassControl : BaseControl<TaierPassControl>;
