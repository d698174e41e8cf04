/*
 * Declares the monster event page as a BaseView without own members.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewYearMonsterEventView : BaseView<NewYearMonsterEventView>;
