namespace Realm.Game.Modules.Welfare;

/// <summary>Shows one activity.</summary>
public class ActivitysShowView : BaseView<ActivitysShowView>
{
    public void OpenViewById(uint id) { }
}
