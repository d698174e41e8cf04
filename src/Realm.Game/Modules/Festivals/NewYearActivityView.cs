/*
 * Declares the activity page as a BaseView without members of its own.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewYearActivityView : BaseView<NewYearActivityView>;
