/*
 * Keeps the register of the actors in the scene: ObjectList for nearly all, and a list per kind
 * for those who look for one kind. AddDisplay and remove are the two ends of a stay and must
 * match, so a new kind needs a case in both and a line in ClearList. The player's own display sits
 * in me and playerList but not in ObjectList, which spares it when DisposeObjectList runs.
 * Clearing empties the lists by kind first and disposes afterwards. stopRender, StopAllDisplay and
 * StartAlDisplay remove nobody; they switch IsUsing.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>
/// Every actor that stands in the scene. The factory of displays registers them, a display that is disposed takes itself out; the
/// lists only refer to them.
/// </summary>
public partial class AppMap
{
    /// <summary>Seconds between two looks at how many players are shown.</summary>
    public const float updateOSD_delta = 2;

    public static AppMap Instance { get; } = new();

    readonly List<MonsterDisplay> _bossList = [];
    readonly List<MonsterDisplay> _collectionMonsterList = [];

    /// <summary>
    /// For the shared one this runs while Instance is still null, so SetAppMap must work with its
    /// argument.
    /// </summary>
    public AppMap() => MapParser.Instance.SetAppMap(this);

    /// <summary>All but the player's own display.</summary>
    public List<BaseDisplay> ObjectList { get; private set; } = [];
    /// <summary>Players and those that stand in for players; the player's own display is among them.</summary>
    public List<RoleDisplay> playerList { get; } = [];
    public List<FollowDisplay> followList { get; } = [];
    /// <summary>Those that fight. What is only gathered is kept aside.</summary>
    public List<MonsterDisplay> monsterList { get; } = [];
    public List<ElevatorDisplay> ElevatorList { get; } = [];
    public List<MapPointDisplay> MapPointList { get; } = [];
    public List<ServerNpcDisplay> serverNpcList { get; } = [];
    public List<NpcDisplay> NpcDisplayList { get; } = [];
    public List<PetDisplay> petList { get; } = [];
    public List<MonumentDisplay> MonumentDisplay { get; } = [];
    /// <summary>
    /// One place, not a list: a later statue replaces the earlier one here, while both are in
    /// ObjectList.
    /// </summary>
    public RoleDisplay? GuildTemperance { get; set; }
    public List<DropDisplay> dropList { get; } = [];
    public List<TrapDisplay> trapList { get; } = [];
    public List<SoulDisplay> soulList { get; } = [];
    public List<GuarderDisplay> guarderList { get; } = [];
    public List<HeadStoneDisplay> headStoneList { get; } = [];
    public List<BalloonDisplay> balloonList { get; } = [];

    /// <summary>The player's own display; none before the first map.</summary>
    public MeDisplay? me { get; set; }

    /// <summary>The one whom the player could talk to now.</summary>
    public NpcDisplay? NearestNpc { get; private set; }

    // ---- coming and going

    public void AddDisplay(BaseDisplay temp)
    {
        // Set before the kinds are told apart, so those that join no list have it too.
        temp.isSence = true;
        switch (temp.Type)
        {
            case DisplayType.ROLE_MODE or DisplayType.COPY_POINT or DisplayType.ANIMATION:
                return;
            case DisplayType.ROLE when temp is RoleDisplay role:
                playerList.Add(role);
                // me must be set before the player's display is added; otherwise it lands in
                // ObjectList and is disposed with the rest.
                if (role != me) ObjectList.Add(role);
                ViewMode.Instance.DataUpdateWithParam(7, null);
                ReportFighter(role, false);
                return;
            case DisplayType.ROBOT when temp is RoleDisplay role:
                playerList.Add(role);
                ObjectList.Add(role);
                ReportFighter(role, false);
                return;
        }
        ObjectList.Add(temp);
        // Type and class must both fit. A display where they disagree stays in ObjectList alone
        // and is not stepped by Render.
        switch (temp.Type, temp)
        {
            case (DisplayType.MONSTER or DisplayType.BOSS, MonsterDisplay monster): AddMonster(monster); break;
            case (DisplayType.PET, PetDisplay pet): petList.Add(pet); break;
            case (DisplayType.FOLLOW, FollowDisplay follower): followList.Add(follower); break;
            case (DisplayType.GUARDER, GuarderDisplay guarder): guarderList.Add(guarder); break;
            case (DisplayType.SOUL, SoulDisplay soul): soulList.Add(soul); break;
            case (DisplayType.ELEVATOR, ElevatorDisplay elevator): ElevatorList.Add(elevator); break;
            case (DisplayType.SERVER_NPC, ServerNpcDisplay npc): serverNpcList.Add(npc); break;
            case (DisplayType.NPC, NpcDisplay npc): NpcDisplayList.Add(npc); break;
            case (DisplayType.MAP_POINT, MapPointDisplay point): MapPointList.Add(point); break;
            case (DisplayType.Trap, TrapDisplay trap): trapList.Add(trap); break;
            case (DisplayType.Monument, MonumentDisplay monument): MonumentDisplay.Add(monument); break;
            case (DisplayType.GuildTemperance, RoleDisplay statue): GuildTemperance = statue; break;
            case (DisplayType.Drop, DropDisplay drop): dropList.Add(drop); break;
            case (DisplayType.Balloon, BalloonDisplay balloon): balloonList.Add(balloon); break;
            case (DisplayType.HEADSTONE, HeadStoneDisplay stone): headStoneList.Add(stone); break;
        }
    }

    public void AddMonster(MonsterDisplay display)
    {
        var row = display.SysMonsterVo;
        // Types 8 and 10 are gathered and kept out of the fight. A boss, quality 3, is in two
        // lists; without a row the monster counts as one that fights.
        if (row is { type: 8 or 10 }) _collectionMonsterList.Add(display);
        else
        {
            monsterList.Add(display);
            if (row is { quality: 3 }) _bossList.Add(display);
        }
        if (display.MonsterVo is not { } monster) return;
        // Hidden, yet listed: if it fights, it still counts in IsMonsterClear and MonsterNumber.
        if (StoryMode.Instance.IsStoryHideMonster(monster.monsterId)) display.SetVisible(false);
        if (MapParser.Instance.isChallengeBoss) ChallengeTheLordsModel.Instance.bossVo = monster;
    }

    /// <summary>Takes a display out of every list that it joined.</summary>
    public bool remove(BaseDisplay? display)
    {
        // The class decides here, not the type, and the derived class comes before its base: a
        // guarder is also a soul, a ServerNpcDisplay also an NpcDisplay. Removing from a list that
        // lacks the display changes nothing, so a case can try several lists that might hold it.
        switch (display)
        {
            case null: return false;
            case RoleDisplay role:
                playerList.Remove(role);
                if (role is FollowDisplay follower) followList.Remove(follower);
                if (role is MonumentDisplay monument) MonumentDisplay.Remove(monument);
                if (role == GuildTemperance) GuildTemperance = null;
                // ReportFighter stands first so that it runs for every role; notice 6 follows when
                // it did report and the one leaving was the player's target.
                if (ReportFighter(role, true) && me?.AttackRoleDis is { } target && target.ID == role.ID) ViewMode.Instance.DataUpdateWithParam(6, null);
                ViewMode.Instance.DataUpdateWithParam(8, role.ID);
                break;
            case MonsterDisplay monster:
                _collectionMonsterList.Remove(monster);
                monsterList.Remove(monster);
                _bossList.Remove(monster);
                break;
            case ElevatorDisplay elevator: ElevatorList.Remove(elevator); break;
            case MapPointDisplay point: MapPointList.Remove(point); break;
            case DropDisplay drop: dropList.Remove(drop); break;
            case BalloonDisplay balloon: balloonList.Remove(balloon); break;
            case GuarderDisplay guarder:
                guarderList.Remove(guarder);
                soulList.Remove(guarder);
                break;
            case SoulDisplay soul: soulList.Remove(soul); break;
            case HeadStoneDisplay stone: headStoneList.Remove(stone); break;
            case TrapDisplay trap: trapList.Remove(trap); break;
            case PetDisplay pet: petList.Remove(pet); break;
            case ServerNpcDisplay npc:
                serverNpcList.Remove(npc);
                NpcDisplayList.Remove(npc);
                break;
            case NpcDisplay npc: NpcDisplayList.Remove(npc); break;
        }
        if (display == NearestNpc) NearestNpc = null;
        // False for the player's own display, although it has left playerList by now.
        return ObjectList.Remove(display);
    }

    /// <summary>The fight for a boss lists those who take part.</summary>
    static bool ReportFighter(RoleDisplay role, bool gone)
    {
        // Joining is reported on a boss map, leaving on a wild boss map as well.
        if (!MapParser.Instance.IsBossMap && !(gone && MapParser.Instance.IsWildBossMap)) return false;
        DarkBossBattleModel.Instance.UpdateBattlePlayers(role.ID, gone);
        return true;
    }

    // ---- clearing

    /// <summary>Forgets everybody but the player. Those who are still in the list of all, and what lies on the ground, stay there.</summary>
    public void ClearList()
    {
        GuildTemperance = null;
        NearestNpc = null;
        playerList.Clear();
        followList.Clear();
        monsterList.Clear();
        _bossList.Clear();
        MapPointList.Clear();
        soulList.Clear();
        guarderList.Clear();
        trapList.Clear();
        _collectionMonsterList.Clear();
        NpcDisplayList.Clear();
        petList.Clear();
        serverNpcList.Clear();
        ElevatorList.Clear();
        balloonList.Clear();
        MonumentDisplay.Clear();
        headStoneList.Clear();
        // Render and PopSort reach the player through playerList, so without this line the hero
        // would no longer be stepped.
        if (me != null) playerList.Add(me);
    }

    public void DisposeObjectList()
    {
        // Disposing takes a display out of ObjectList, which a foreach would not survive; so the
        // first is taken until none is left.
        while (ObjectList is [var first, ..])
        {
            try { first.Dispose(); }
            catch (Exception error) { Log.Exception(error, $"end of {first.Key}"); }
            // One that did not take itself out must not keep the others.
            if (ObjectList.Count > 0 && ObjectList[0] == first) ObjectList.RemoveAt(0);
        }
    }

    public virtual void dispose()
    {
        // Lists by kind go first, so nobody is met in them while the displays are being disposed.
        ClearList();
        dropList.Clear();
        DisposeObjectList();
    }

    public void DiposeAllExcludeDrop()
    {
        ClearList();
        // DisposeObjectList empties the whole list, so the drops are set aside and put back;
        // dropList kept them meanwhile.
        var drops = ObjectList.FindAll(display => display is DropDisplay);
        ObjectList.RemoveAll(display => display is DropDisplay);
        DisposeObjectList();
        ObjectList.AddRange(drops);
    }

    public void stopRender()
    {
        foreach (var display in ObjectList) display.IsUsing = false;
    }

    /// <summary>The fight is over: all but the player stand still.</summary>
    public void StopAllDisplay()
    {
        // The player keeps IsUsing and loses just the half AI; StartAlDisplay does not give it
        // back.
        me?.SetHalfAi(false);
        UseOthers(false);
    }

    public void StartAlDisplay() => UseOthers(true);

    void UseOthers(bool value)
    {
        foreach (var display in ObjectList)
            if (display is not MeDisplay) display.IsUsing = value;
    }
}
