/*
 * Adds nothing of its own: its behaviour comes from BaseView.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class SevenDayActivityView : BaseView<SevenDayActivityView>;
