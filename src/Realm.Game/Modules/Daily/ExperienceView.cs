/*
 * Opens the window through the parameterless OpenView. The page arguments of OpenView have no
 * effect on it, and OpenSubView has an empty body.
 */
namespace Realm.Game.Modules.Daily;

[Unbuilt]
public class ExperienceView : BaseView<ExperienceView>
{
    public enum SubViewType { None, DailyTask }

    /// <summary>Opens a page of the activities.</summary>
    public void OpenSubView(SubViewType subPageId, object? param = null) { }
    public void OpenView(ExperienceViewType type, SubViewType openViewSubType = SubViewType.None, object? subPageParam = null) => OpenView();
}
