/*
 * Declares the monster score page as a BaseView without own members.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewYearMonsterScoreView : BaseView<NewYearMonsterScoreView>;
