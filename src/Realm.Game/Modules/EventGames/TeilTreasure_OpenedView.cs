/*
 * Has no members of its own; BaseView supplies everything it does.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTreasure_OpenedView : BaseView<TeilTreasure_OpenedView>;
