/*
 * Takes an activity's id and returns at once, with no window opened.
 */
namespace Realm.Game.Modules.Welfare;

/// <summary>Shows one activity.</summary>
[Unbuilt]
public class ActivitysShowView : BaseView<ActivitysShowView>
{
    public void OpenViewById(uint id) { }
}
