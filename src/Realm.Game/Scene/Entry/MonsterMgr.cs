namespace Realm.Game.Scene.Entry;

/// <summary>The monsters of the map: made one by one, the nearest first, and kept for the next of their kind.</summary>
public sealed class MonsterMgr : BaseMode<MonsterMgr>
{
    public const int EventBossUpdate = 1;
    public const float AiStartDelayTime = 1.5f;

    /// <summary>Monsters may think.</summary>
    public static bool CanSetAi = true;

    /// <summary>Monsters added since the last stop, less those that died.</summary>
    public int LiveMonsterNumber;

    public MonsterVo? BossVo { get; set; } // TODO
    public bool HaveShowBornEffect { get; set; }
    public int PositionIndex { get; set; }
    public int WoodIndex { get; set; }
    public float delay => 0.1f; // TODO

    public void addMonster(string mapId, MonsterVo? vo) { } // TODO
    public void RemoveMonster(string id) { } // TODO
    public MonsterVo? GetMonster(string mapId, string monsterId) => null; // TODO
    public MonsterDisplay? GetMonster(string id) => null; // TODO
    public MonsterVo? GetCurrentMonster(string mapId) => null; // TODO
    public MonsterVo? GetMonsterWithConfigId(string id) => null; // TODO
    public void start() { } // TODO
    public void stop() { } // TODO
    public void execute() { } // TODO
    public void LoadMonsterCallBack(BaseDisplay display) { } // TODO
    public void Born(BaseDisplay display) { } // TODO
    public void BornEnd(BaseDisplay display) { } // TODO
    public void AddMonCache(MonsterDisplay md) { } // TODO
    public MonsterDisplay? TryGetMonCache(SysMonsterVo row) => null; // TODO
    public void ClearMonCache() { } // TODO
    public void AddBombMonster(ulong id) { } // TODO
    public void RemoveBombMonster(ulong id) { } // TODO
    public bool IsSelfBombing(uint id) => false; // TODO
    public void InitBloodMonster() { } // TODO
    public bool IsBloodMonster(uint monsterId, uint mapId) => false; // TODO
    public void ShowBloodMonster(uint monsterId) { } // TODO
    public void CatchBloodMonster() { } // TODO
    public void TeamCatchBlood() { } // TODO
    public void RemoveBloodMonster(MonsterDisplay mon) { } // TODO

    public string? lockKey; // TODO
}
