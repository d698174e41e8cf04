namespace Realm.Game.Modules.Daily;

public class ExperienceMode : BaseMode<ExperienceMode>
{
    public void UpdateMsg_LevelChange() { }
    public void checkQiPqoTips() { }
    public void OnHeroLvUp() { }
    public void UpdateMoney(uint value) => MeVo.instance.livenessCoin = value;
    public uint ChangeMapShowActivitId;
    /// <summary>A window opens over the list of activities. Answers whether it shows the money bar.</summary>
    public bool OpenTheViewIsHideExperView(int panelID) => false;
    public void CloseTheViewIsShowExperView(int panelID) { }
    public void OnHeroVipLvUp() { }
}
