namespace Realm.Game.Modules.Daily;

public class ExperienceView : BaseView<ExperienceView>
{
    public enum SubViewType { DailyTask = 1 }

    /// <summary>Opens a page of the activities.</summary>
    public void OpenSubView(SubViewType subPageId, object? param = null) { }
}
