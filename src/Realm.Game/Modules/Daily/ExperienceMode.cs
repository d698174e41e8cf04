namespace Realm.Game.Modules.Daily;

public class ExperienceMode : BaseMode<ExperienceMode>
{
    public uint ChangeMapShowActivitId;
    /// <summary>A window opens over the list of activities. Answers whether it shows the money bar.</summary>
    public bool OpenTheViewIsHideExperView(int panelID) => false;
    public void CloseTheViewIsShowExperView(int panelID) { }
}
