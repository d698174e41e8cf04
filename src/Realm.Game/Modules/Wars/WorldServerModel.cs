namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class WorldServerModel : BaseMode<WorldServerModel>
{
    public bool ServerCanPK;
    public int ActExitCD => 0;
    public void TryCreateHeadStone() { }
    public void OnSetPKMode() { }
    public void OnEnterScene() { }
    public bool CanAttack(BaseRoleVo? enemy, bool rest) => rest;
    public uint remainFightVig => 0;
    public string GetRoleServerName(RoleDisplay display) => "";
    public void OnMonsterDieEvent(uint monsterId) { }
    public void OnBossDied(uint monsterId) { }
    public bool CanCollection(int taskType) => false;
    /// <summary>The mark of an element.</summary>
    public string GetAttrIconName(int attrType) => "";
    public uint GetBossRemainTimes(int taskType) => 0;
    public const int UPDATE_ACT_HHHD = 247;
    public bool Act640HHHD { get; set; }

    /// <summary>The bosses and the monsters of the floor, by their ids.</summary>
    public List<PKeyValue> actBossList = [], actMonsterList = [];
    /// <summary>Seconds until a boss is back.</summary>
    public int GetFightBOSSCD(uint bossId) => 0;
    public bool IsOpenWeekDay(int[] days, int today) => days.Contains(today);
    public int GetNextWeekDay(int[] days, int today) => days.FirstOrDefault(day => day > today, days.FirstOrDefault());
    public string GetWeekDayStr(int day) => VoUtils.GetWeekTime(day);

    public string GetServerName(uint serverId) =>
        BaseDataMgr.instance.GetDataById<SysCrossSever>(serverId) is { } row ? $"[{row.name}]" : Word("WorldServerModel_500", serverId);
}
