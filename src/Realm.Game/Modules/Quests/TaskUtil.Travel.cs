namespace Realm.Game.Modules.Quests;

// The way to a quest's target: on foot, with somebody to look after, or by air.
public static partial class TaskUtil
{
    const int NpcElement = 4, ColumnsBesideNpc = 5;
    const ulong EscortId = 999999, EscortHp = 100000;
    const byte MonsterJob = 10;
    const float EscortAside = 0.5f, NoEscortWithin = 1.5f;
    const string EscortEffect = "999";
    /// <summary>Seconds after a blow by hand in which it is still the same fight, and after which the hand rests.</summary>
    const double Fight = 4, HandRests = 1;

    // ---- walking

    public static void CreateMoveTask(QuestTrace items) => DoMapMove(items, null);

    public static void DoMapMove(QuestTrace items, TaskVo? taskVo)
    {
        if (items.Map != MapParser.Instance.MapId)
        {
            CrossMapMove(items, items.Map, taskVo);
            return;
        }
        MapMode.Instance.NeedGuideMainTask = false;
        LocalMapMove(items, taskVo);
    }

    /// <returns>False when neither the target nor its tile is known.</returns>
    public static bool LocalMapMove(QuestTrace items, TaskVo? taskVo)
    {
        if (GetTaskDisplay(items) is { HasObject: true } target)
        {
            AutoRoad.intance.moveTo(target, null);
            AutoRoad.intance.LeadOn(SetOutAgain);
        }
        else if (!items.HasTile || Hero is not { } me) return false;
        else if (VectorUtils.GetTileDis(me, (int)items.X, (int)items.Y) < ShortOf(items))
        {
            Arrived(items, taskVo);
            return true;
        }
        else
        {
            var place = new Vector3(TileConstant.ToPiexls(items.X), TileConstant.ToPiexls(items.Y), 0);
            AutoRoad.intance.Lead(SetOutAgain);
            AutoRoad.intance.MoveDislayToTarget(me, place, ShortOf(items), _ => Arrived(items, taskVo), false);
        }
        return AutoRoad.intance.isRoading = true;
    }

    /// <summary>After a stop on the way. A lesson or a card may stand in the way for longer.</summary>
    static void SetOutAgain()
    {
        if (Errand is not { } quest || TaskModel.Instance.GetTaskVoById(quest.TaskId) != quest) AutoRoad.intance.StopLeading();
        else if (!DoTask(quest)) AutoRoad.intance.Hold();
    }

    /// <summary>The one for whom the hero has set out has only now come into the scene: it walks up to them, not into them, and talks.</summary>
    public static void GoToMeet(ServerNpcDisplay person)
    {
        if (AutoRoad.intance.isRoading && Errand?.Step is { Code: TaskAction.TzNpc } step && step.Target == person.ID) AutoRoad.intance.moveTo(person, null);
    }

    static int ShortOf(QuestTrace items) => items.Code is TaskAction.MONSTER or TaskAction.Fly_To_MONSTER ? ShortOfPrey(items.Target) : 0;

    /// <summary>Tiles from its prey at which a hunter with spells or arrows stops. What is to be caught is caught by hand.</summary>
    public static int ShortOfPrey(uint monsterId) => TaskModel.Instance.IsCollectionMonster((int)monsterId) ? 0 : (Hero?.FiringDistance ?? 0) / 2;

    public static void CrossMapMove(QuestTrace items, uint taskTargetMapId, TaskVo? taskVo)
    {
        AutoRoad.intance.moveTo(new RunPathVo(taskTargetMapId, items.X, items.Y, items[2], items.Code, cut: Math.Max(1, ShortOf(items)), showFly: true),
            _ => Arrived(items, taskVo), true);
        AutoRoad.intance.LeadOn(SetOutAgain);
    }

    static void Arrived(QuestTrace items, TaskVo? taskVo)
    {
        AutoRoad.intance.StopLeading();
        if (items.Code is TaskAction.MONSTER or TaskAction.Fly_To_MONSTER)
        {
            if (MeVo.instance.Level >= FightOnTheWayLevel) Hunt(items, taskVo);
            // Beginners fight by hand, and need their buttons.
            else if (!MainBottomRightView.Instance.IsHideIcon) MainBottomRightView.Instance.reset();
        }
        else if (items.Code == TaskAction.Special && taskVo != null && !(taskVo.IsMain && taskVo.TaskId == lastSpecialTaskId))
            OnSpecial(taskVo);
    }

    public static void OnSpecial(TaskVo taskVo)
    {
        if (BaseDataMgr.instance.GetDataById<SysSpecialTaskVo>(taskVo.TaskId) is not { } deed) return;
        lastSpecialTaskId = taskVo.TaskId;
        TaskSpecialView.Instance.OpenView(deed);
    }

    /// <summary>The player has chosen a way of its own.</summary>
    /// <param name="strikes">Or only strikes on after the last prey has fallen: what went on by itself then waits until the hand rests.</param>
    public static void ForgetWalk(bool strikes = false)
    {
        var memory = Memory.Instance;
        double now = Platform.Clocks.Real;
        memory.Walking = null;
        memory.Next = strikes && memory.Next is { } next && now - next.Time < HandRests ? (next.Quest, MapParser.Instance.MapId, now) : null;
    }

    /// <summary>A quest goes on by itself, often in the moment of the last blow.</summary>
    static bool GoOnWith(TaskVo vo)
    {
        double now = Platform.Clocks.Real;
        bool isFoughtFor = now - Hero?.HandTime < Fight && IsBeingDone(vo);
        if (!DoTask(vo)) return false;
        // Whatever is no walk has been done by now.
        if (isFoughtFor && Errand == vo) Memory.Instance.Next = (vo, MapParser.Instance.MapId, now);
        return true;
    }

    /// <summary>Her hand rests, and she is led on. Only once: whoever strikes again after that wants to stay.</summary>
    /// <param name="isFree">No window holds the hero.</param>
    public static void GoOnAfterFight(bool isFree)
    {
        if (Errand != null || Memory.Instance.Next is not var (quest, map, time)) return;
        bool isOver = Hero is not { IsDie: false } || map != MapParser.Instance.MapId || !MapParser.Instance.IsCommonMap()
            || TaskModel.Instance.GetTaskVoById(quest.TaskId) != quest || IsAwayFrom(quest);
        bool isDue = isFree && MayGoOn && Platform.Clocks.Real - time >= HandRests;
        if (isOver || isDue && DoTask(quest)) Memory.Instance.Next = null;
    }

    /// <summary>A quest leads the hero through the open country, where it would stand among beasts behind a window.</summary>
    public static bool IsOnItsWay => Errand != null && AutoRoad.intance.IsUnderWay && MapParser.Instance.IsWildMap;
    /// <summary>The quest for which the hero walks now.</summary>
    public static TaskVo? Errand => Memory.Instance.Walking;

    /// <summary>
    /// The player has sent the hero somewhere else: news of this quest does not call it back. Rounds of the experience quest give way to the story.
    /// </summary>
    public static bool IsAwayFrom(TaskVo vo) =>
        AutoRoad.intance.IsLeading && Errand?.type != vo.type && !(vo.IsMain && Errand?.type == TaskType.Exp);

    // ---- targets

    public static BaseDisplay? GetTaskDisplay(QuestTrace items) => items.Code switch
    {
        TaskAction.Npc or TaskAction.Fly_To_Npc => GetNpcDisplay(items),
        TaskAction.TzNpc => GetServerNpc(items),
        TaskAction.Collect => GetTrapDisplay(items),
        TaskAction.FB => GetMapPointDisplay(items),
        _ => null,
    };

    public static NpcDisplay? GetNpcDisplay(QuestTrace items) => AppMap.Instance.GetNpcDisplay(items.Target);
    public static ServerNpcDisplay? GetServerNpc(QuestTrace items) => AppMap.Instance.GetServerNpc(items.Target.ToString());
    public static TrapDisplay? GetTrapDisplay(QuestTrace items) => AppMap.Instance.GetTrapDisplay(items.Target);
    /// <summary>No dungeon is walked to.</summary>
    public static MapPointDisplay? GetMapPointDisplay(QuestTrace items) => null;

    static MapElementVo? FindNpc(MapDataVo? map, uint npcId) =>
        map?.elements.FirstOrDefault(one => one.itemType == NpcElement && one.id == npcId);

    /// <summary>Ground beside an NPC, as far aside as one may talk from.</summary>
    public static (ushort X, ushort Y)? GetNpcNearPoint(uint mapId, uint NpcId)
    {
        if (FindNpc(MapParser.GetMapDataVo(mapId, 1), NpcId) is not { tx: var x, ty: var y }) return null;
        AutoRoad.FindClickPointNearWalkTile(ref x, ref y, out bool found, mapId);
        if (!found) return null;
        for (int aside = ColumnsBesideNpc; aside > 0; aside--)
            foreach (int column in (int[])[x + aside, x - aside])
                if (column >= 0 && MapParser.Instance.isCanMoveByTile(mapId, column, y)) return ((ushort)column, (ushort)y);
        return ((ushort)x, (ushort)y);
    }

    // ---- escorting

    /// <summary>A new map ends the wait for an escort.</summary>
    public static void ResetStatus() => Memory.Instance.EscortLoads = false;

    public static bool CheckNeedProtect(MeDisplay me, uint npcId) => AppMap.Instance.GetMonster(EscortId.ToString()) == null
        && (AppMap.Instance.GetNpcDisplay(npcId) is not { } goal || Vector3.Distance(me.Position, goal.Position) > NoEscortWithin);

    /// <param name="items">The way.</param>
    /// <param name="npcId">Who comes along.</param>
    public static void DoCreateProtectNpc(QuestTrace items, uint npcId)
    {
        if (Hero is not { HasObject: true } me || Memory.Instance.EscortLoads) return;
        if (!CheckNeedProtect(me, items.Target))
        {
            CreateMoveTask(items);
            return;
        }
        var escort = new MonsterVo
        {
            isProtectTaskNpc = true, job = MonsterJob, monsterId = npcId, Id = EscortId, Name = $"npc_{npcId}",
            X = me.Position.X - EscortAside, Y = me.Position.Y + EscortAside, CurHp = EscortHp,
        };
        if (BaseDataMgr.instance.GetNpcVoById(npcId) is { } npc)
            (escort.Name, escort.ModelID, escort.ClothUrl) =
                (npc.name, npc.model.ToString(), UrlUtils.npcModeUrl(npc.model.ToString(), npc.model_url));
        (Memory.Instance.EscortLoads, Memory.Instance.EscortRoute) = (true, items);
        DisplayCreater.CreateNpcToMonster(escort, LoadProtectNpcCallback, false, true);
    }

    public static void LoadProtectNpcCallback(BaseDisplay display)
    {
        if (display.gameObject is { } escort) EffectMgr.Instance.CreateMainFollowEffect(EscortEffect, escort, Vector3.Zero);
        if (Memory.Instance is { EscortLoads: true, EscortRoute: { } route }) CreateMoveTask(route);
        ResetStatus();
    }

    // ---- flying

    public static bool ShowFlyShoe(TaskVo taskVo)
    {
        // Three ids of goods, one for each job, are longer than this.
        const int oneGoods = 10;
        if (taskVo.type is not (TaskType.Main or TaskType.Week)) return false;
        var items = QuestTrace.Parse(GetTraceInfo(taskVo));
        if (items.Code != TaskAction.Item)
            return items.Code is TaskAction.Npc or TaskAction.MONSTER or TaskAction.Collect or TaskAction.TzNpc or TaskAction.Special;
        return items[1].Length <= oneGoods ? taskVo.Statu == TaskStatu.StatuFinished
            : GoodsConst.IsEquip((uint)StringUtils.GetStringToInt(items[1])[0]);
    }

    public static void OnFlyToTask(TaskVo? taskVo)
    {
        const string toMerchant = "n.10000.100115";
        if (taskVo == null || MapMode.Instance.IsChangingScene) return;
        var items = taskVo.Step;
        if (items.Code == TaskAction.Item) items = QuestTrace.Parse(toMerchant);
        else if (items.Code is not (TaskAction.Npc or TaskAction.Fly_To_Npc or TaskAction.MONSTER or TaskAction.Fly_To_MONSTER
            or TaskAction.Collect or TaskAction.TzNpc or TaskAction.Special)) return;
        bool far = items.Map != MeVo.instance.mapId;
        if (items.Code == TaskAction.Fly_To_Npc || far && (items.Code == TaskAction.Fly_To_MONSTER || PaysFlight(taskVo)))
            FlayTo2(items, false, taskVo);
        else FlayTo(items, false, taskVo);
    }

    /// <summary>Some quests pay a young player's flight to another map.</summary>
    public static bool PaysFlight(TaskVo vo) =>
        (vo, MeVo.instance.Level) is ({ TaskId: >= 100035 and <= 100074 }, >= 26 and <= 60) or ({ type: TaskType.Exp }, >= 40 and <= 60);

    /// <summary>With a winged shoe; or only offers to.</summary>
    public static void FlayTo(QuestTrace items, bool justShow, TaskVo? taskVo)
    {
        if (items is { Code: TaskAction.Fly_To_Npc, HasTile: false } || LandingTile(items) is not var (x, y)) return;
        if (justShow) MainBottomView.Instance.ShowAutoRoad(items.Map, x, y, true, taskVo);
        else if (!MeVo.instance.CheckTeamFollowState(true)) MapControl.Instance.FlyToMap(items.Map, x, y, true, taskVo);
    }

    /// <summary>For nothing.</summary>
    public static void FlayTo2(QuestTrace items, bool Waiting, TaskVo? taskVo)
    {
        if (LandingTile(items) is var (x, y) && !MeVo.instance.CheckTeamFollowState(true))
            MapControl.Instance.FlyToMap2(items.Map, x, y, true, Waiting, taskVo);
    }

    /// <summary>0, 0 leaves it to the map.</summary>
    static (ushort X, ushort Y)? LandingTile(QuestTrace items)
    {
        if (items.HasTile) return ((ushort)items.X, (ushort)items.Y);
        if (items.Code is not (TaskAction.Npc or TaskAction.Fly_To_Npc or TaskAction.Collect)) return null;
        if (BaseDataMgr.instance.GetMapVo(items.Map) is not { } map || MapParser.GetMapDataVo(items.Map, 1) is not { } ground) return null;
        if (items.Code != TaskAction.Collect)
            return FindNpc(ground, items.Target) is { } npc ? ((ushort)npc.tx, (ushort)npc.ty) : (default, default);
        return StringUtils.GetArrayStringToInt2(map.memo).LastOrDefault(point => point is [var id, _, _, ..] && id == items.Target)
            is [_, var x, var y, ..] ? ((ushort)x, (ushort)y) : (default, default);
    }
}
