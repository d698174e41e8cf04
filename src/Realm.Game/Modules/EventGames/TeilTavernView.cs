/*
 * Adds nothing to BaseView, so its whole behaviour is the inherited one.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTavernView : BaseView<TeilTavernView>;
