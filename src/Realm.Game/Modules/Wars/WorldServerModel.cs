namespace Realm.Game.Modules.Wars;

public class WorldServerModel : BaseMode<WorldServerModel>
{
    public uint remainFightVig => 0;
    public string GetRoleServerName(RoleDisplay display) => "";
    public void OnMonsterDieEvent(uint monsterId) { }
    public void OnBossDied(uint monsterId) { }
    public bool CanCollection(int taskType) => false;
    public uint GetBossRemainTimes(int taskType) => 0;
}
