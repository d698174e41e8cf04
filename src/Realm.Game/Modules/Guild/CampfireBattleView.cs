/*
 * Declares a view with no members beyond those of BaseView.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class CampfireBattleView : BaseView<CampfireBattleView>;
