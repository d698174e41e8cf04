/*
 * Declares a view that takes all its behaviour from BaseView.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTreasureView : BaseView<TeilTreasureView>;
