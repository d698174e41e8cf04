namespace Realm.Game.Scene.Entry;

/// <summary>The other players of the map; their displays are made one by one.</summary>
public sealed class PlayerMgr
{
    public static readonly PlayerMgr instance = new();
    public static PlayerMgr Instance => instance;

    /// <summary>Every other player known on this map, shown or not yet.</summary>
    public readonly List<PlayerVo> playerList = [];
    public readonly List<PlayerVo> followList = [];
    public readonly List<PlayerVo> waitCreatePlayerList = [];

    public float delay => 0.1f; // TODO

    public bool addPlayer(PlayerVo? vo) => false; // TODO
    public void addFollow(PlayerVo? vo) { } // TODO
    public void removePlayer(ulong playerId, bool delay, bool isRemoveLoveFollow) { } // TODO
    public void removeFollow(ulong followId, ulong masterId) { } // TODO
    public void removeFollowsByMaster(ulong masterId, bool isFightSpirit) { } // TODO
    public PlayerVo? getPlayer(ulong playerId) => null; // TODO
    public List<PlayerVo> getFollowFromByMaster(ulong masterId) => []; // TODO
    public int GetPlayerNum() => 0; // TODO
    public void start() { } // TODO
    public void stop() { } // TODO
    public void Clear() { } // TODO
    public void execute() { } // TODO
    public static void InitPlayerHud(RoleDisplay? player) { } // TODO
    public static void UpdateBloodSliderInfo(RoleDisplay? player) { } // TODO
    public void LoadPlayerModelBack(BaseDisplay display) { } // TODO
}
