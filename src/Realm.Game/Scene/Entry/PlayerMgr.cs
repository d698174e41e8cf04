/*
 * Keeps the records of other players and their followers and makes displays from one waiting list
 * that both share. addPlayer and addFollow put a record into its own list and into
 * waitCreatePlayerList; execute takes from the waiting list alone, so the other list goes on
 * telling who is known. Removal therefore has to reach the display and both lists, however far the
 * record has come. execute works between start and stop; stop leaves the lists as they are, and
 * Clear empties them.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>
/// The other players of the map. They come in crowds; their displays are made one by one, so that no frame stalls.
/// </summary>
public sealed class PlayerMgr
{
    public static readonly PlayerMgr instance = new();
    public static PlayerMgr Instance => instance;

    /// <summary>Every other player known on this map, shown or not yet.</summary>
    public readonly List<PlayerVo> playerList = [];
    /// <summary>Copies of players who follow them.</summary>
    public readonly List<PlayerVo> followList = [];
    public readonly List<PlayerVo> waitCreatePlayerList = [];

    double beginTime;
    bool isRuning;

    /// <summary>In peace nobody has to be seen at once.</summary>
    public float delay => MapParser.Instance.fightMode == FightMode.PEACE ? 0.5f : 0.1f;

    public void start()
    {
        if (isRuning) return;
        isRuning = true;
        beginTime = Platform.Clocks.Game;
    }

    public void stop() => isRuning = false;

    public void Clear()
    {
        playerList.Clear();
        followList.Clear();
        waitCreatePlayerList.Clear();
        CrystalShieldMgr.instance.Clear();
    }

    public void execute()
    {
        if (!isRuning || Platform.Clocks.Game - beginTime < delay) return;
        beginTime = Platform.Clocks.Game;
        // Stands before the check for waiting players, so the shields get their beat even when
        // nobody waits.
        CrystalShieldMgr.instance.execute();
        if (waitCreatePlayerList.Count == 0) return;
        var vo = waitCreatePlayerList[0];
        waitCreatePlayerList.RemoveAt(0);
        // Followers are created without LoadPlayerModelBack, so the steps in that callback are not
        // run for them from here.
        if (vo.IsFollow()) DisplayCreater.CreateFollow(vo);
        else DisplayCreater.CreatePlayer(vo, isScene: true, LoadPlayerModelBack);
    }

    public void LoadPlayerModelBack(BaseDisplay display)
    {
        var player = (RoleDisplay)display;
        InitPlayerHud(player);
        if (player.ID != 0) player.ChangeDirect(MapParser.Instance.IsPvpSoloMap ? Directions.Left : Directions.Right);
        else
        {
            // A figure of a story: nobody can tap it.
            player.ChangeDirect(Directions.DownRight);
            player.BoxCollider?.Enabled = false;
        }
        if (player.PlayerVo is not { CreateCallBack: { } created } vo) return;
        // Cleared before the call, so that a callback which leads to another load of the same
        // record is not run twice.
        vo.CreateCallBack = null;
        created(player);
    }

    public static void InitPlayerHud(RoleDisplay? player)
    {
        // Nothing is done for a missing player or one without a record; the player's own display
        // is accepted too and is told apart by isMe.
        if (player?.PlayerVo is not { } vo) return;
        bool isEnemy = SkillMode.Instance.CheckEmenyByFightMode(MeVo.instance, vo);
        bool isMe = player == AppMap.Instance.me;
        player.InitGoName();
        player.InitGoAutoRoad(isMe);
        player.ResetNameColor(isMe, isEnemy, TeamMode.Instance.CheckTeamMember(vo.Id));
        player.InitGoTitle();
        vo.UpdateTitleInfo();
        player.SetGuildName(vo.guildName, vo.guildPosition, vo.Id, isEnemy);
        player.SetLoveName(vo.loveName);
        player.SetFightPointTitle(vo.fightTitle);
        player.SetVip(vo.vip);
        if (player.GoName.Alive() && player.GoName.Find("obj/CampInfo") is { } camp)
        {
            bool camps = MapParser.Instance.IsStarCraftMap;
            camp.SetActive_EX(camps);
            if (camps)
            {
                // Camp 1 shows blue and camp 2 red; with another value neither is shown. Off such
                // maps the parent node is hidden, so its children need no change.
                camp.Find("camp_blue")?.SetActive_EX(vo.fightCamp == 1);
                camp.Find("camp_red")?.SetActive_EX(vo.fightCamp == 2);
            }
        }
        UpdateBloodSliderInfo(player);
    }

    public static void UpdateBloodSliderInfo(RoleDisplay? player)
    {
        if (player == null) return;
        // A map without a row is treated like one whose show_blood is 0: the health bar is
        // removed.
        if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) is { show_blood: not 0 }) player.InitHealthView();
        else player.DestoryHealth();
    }

    /// <summary>A player who is known comes anew; a partner who walks behind somebody stays as it is.</summary>
    public bool addPlayer(PlayerVo? vo)
    {
        if (vo == null) return false;
        if (Find(playerList, vo.Id) is { } known)
        {
            if (known.IsFollowLove) return false;
            // Takes away the old display and the old entries in both lists, so the new record does
            // not stand beside them. The last argument lets the removal go through even if the old
            // record is a partner who still waits.
            removePlayer(vo.Id, false, true);
        }
        playerList.Add(vo);
        waitCreatePlayerList.Add(vo);
        return true;
    }

    public void addFollow(PlayerVo? vo)
    {
        if (vo == null) return;
        if (Find(followList, vo.Id) != null) removeFollow(vo.Id, vo.followMasterId);
        followList.Add(vo);
        waitCreatePlayerList.Add(vo);
    }

    public void removePlayer(ulong playerId, bool delay, bool isRemoveLoveFollow)
    {
        // Only the fight spirits go with the player here; other followers stay until they are
        // removed themselves.
        removeFollowsByMaster(playerId, true);
        var display = AppMap.Instance.GetRoleDisplay(playerId);
        // A partner who waits and has no display yet is kept unless the caller asks for its
        // removal too. The spirits are already gone by this point.
        if (display == null && !isRemoveLoveFollow && Find(waitCreatePlayerList, playerId) is { IsFollowLove: true }) return;
        // The player's own display is never disposed here, though the records under that id are
        // still removed.
        if (display != null && display != AppMap.Instance.me)
        {
            display.RemoveAllBuffEffect();
            display.Dispose();
        }
        // A record that waits is normally in both lists, so each has to be searched.
        Remove(playerList, playerId);
        Remove(waitCreatePlayerList, playerId);

        static void Remove(List<PlayerVo> list, ulong id)
        {
            if (Find(list, id) is not { } vo) return;
            // First out of the list: letting the partner go comes back here.
            list.Remove(vo);
            vo.FollowLove = null;
        }
    }

    public void removeFollow(ulong followId, ulong masterId)
    {
        AppMap.Instance.GetFollow(followId.ToString())?.Dispose();
        if (Find(followList, followId) is { } vo) followList.Remove(vo);
        // The waiting list holds players as well as followers, so the id alone is not enough and
        // the master must match too.
        int waits = waitCreatePlayerList.FindIndex(entry => entry.Id == followId && entry.followMasterId == masterId);
        if (waits >= 0) waitCreatePlayerList.RemoveAt(waits);
    }

    /// <summary>All who follow a player, or only the spirits that fight for it.</summary>
    public void removeFollowsByMaster(ulong masterId, bool isFightSpirit)
    {
        // Runs backwards because RemoveAt moves the later entries down; going forwards would skip
        // the one after each removal.
        for (int i = followList.Count - 1; i >= 0; i--)
        {
            var vo = followList[i];
            // Skipped are followers of somebody else and, when only spirits are wanted, those
            // whose FightSpirit is null.
            if (vo.followMasterId != masterId || isFightSpirit && vo.FightSpirit == null) continue;
            followList.RemoveAt(i);
            waitCreatePlayerList.Remove(vo);
            AppMap.Instance.GetFollow(vo.Id.ToString())?.Dispose();
        }
    }

    public PlayerVo? getPlayer(ulong playerId) => Find(playerList, playerId) ?? Find(waitCreatePlayerList, playerId);
    public List<PlayerVo> getFollowFromByMaster(ulong masterId) => followList.FindAll(vo => vo.followMasterId == masterId);

    /// <summary>Who still waits counts twice; the limits of crowds are meant so.</summary>
    public int GetPlayerNum() => playerList.Count + waitCreatePlayerList.Count + followList.Count;

    /// <summary>
    /// The first record with the id, or null; addPlayer and addFollow remove a known id before they
    /// add it again.
    /// </summary>
    static PlayerVo? Find(List<PlayerVo> list, ulong id)
    {
        foreach (var vo in list)
            if (vo.Id == id) return vo;
        return null;
    }
}
