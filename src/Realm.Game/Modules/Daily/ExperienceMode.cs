namespace Realm.Game.Modules.Daily;

public class ExperienceMode : BaseMode<ExperienceMode>
{
    public void UpdateMsg_LevelChange() { }
    public void checkQiPqoTips() { }
    public void OnHeroLvUp() { }
    public void UpdateMoney(uint value) => MeVo.instance.livenessCoin = value;
}
