namespace Realm.Game.Modules.Daily;

// The way to an activity.
public sealed partial class ExperienceMode
{
    const float AfterAccepting = 0.5f, TilesOfUnit = 5;
    const uint MineMap = 37101;
    // Panels that are reached in a way of their own.
    const int StarBosses = 74, Snacks = 281, Mines = 511, GuildHall = 515, MineHall = 606;
    /// <summary>The kind of function whose row names a map.</summary>
    const int ByMap = 2;

    /// <summary>The activities whose opening was told in this visit.</summary>
    public Dictionary<int, SysDailyActivityVo> ActivityDic = [];

    /// <summary>Leads to the window, dungeon or place of an activity.</summary>
    /// <param name="type">A jump id, or 10000 + a type of quests.</param>
    public void OpenExperieItem(int type)
    {
        var quests = (TaskType)(type - TaskModel.TypeFunctions);
        if (TransPowerMode.Instance.IsHook) MessageManager.Show(Word("ExperienceMode_1100"));
        else if (type == Function.ExpQuest && TaskModel.Instance.GetTaskVoByType(TaskType.Exp) != null)
        {
            // The walk would go on behind the hub.
            ExperienceView.Instance.CloseView();
            TaskNavigator.Instance.OnClickTask(TaskType.Exp);
        }
        else if (Enum.IsDefined(quests) || TaskVo.CheckIsZhiXian(quests)) OpenQuest(quests);
        else OpenPanel(type);
    }

    static void OpenPanel(int type)
    {
        bool atMines = MapParser.Instance.MapId == MineMap;
        switch (type)
        {
            case Function.Guild or ActivityId.GuildParty: UIGuideConst.openByUIGuideID2(type); break;
            case StarBosses: DungeonBossView.Instance.OpenView(type, null); break;
            case ActivityId.GuildRobbers:
                bool open = OpenLevelLimitManager.CheckOpenState(type, isShowTips: true);
                if (MeVo.instance.guildId == 0) MessageManager.Show(Word("ExperienceMode_1300"));
                else if (open) Travel(MapTypeConst.Guild_MAP);
                break;
            case Snacks:
                ExperienceView.Instance.CloseView();
                UIGuideConst.openByUIGuideID2(type);
                break;
            case Function.ChallengeLords: ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.PersonRank); break;
            case Mines or MineHall when atMines: UIGuideConst.openByUIGuideID2(MineHall); break;
            case Mines or MineHall: Travel(MineMap, () => UIGuideConst.openByUIGuideID2(type)); break;
            case ActivityId.MiningWar when atMines: UIGuideConst.openByUIGuideID(Mines); break;
            case GuildHall: Travel(MapTypeConst.Guild_MAP); break;
            case ActivityId.MonsterHunt: MapMode.Instance.GotoHangUpOnlineMap(); break;
            default:
                if (PlaceOf(type) is { } place) Visit(place);
                else UIGuideConst.openByUIGuideID(type);
                break;
        }
    }

    /// <summary>An activity that is nothing but a place has no jump.</summary>
    static SysGuideLimitVo? PlaceOf(int type) =>
        !UIGuideConst.Actions.ContainsKey(type) && BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(type) is { type: ByMap } row
            ? row : null;

    static void Visit(SysGuideLimitVo place)
    {
        if (!OpenLevelLimitManager.CheckOpenState(place.ID, isShowTips: true)) return;
        ExperienceView.Instance.CloseView();
        if (MapParser.Instance.MapId == place.jump_id) MessageManager.Show(Word("ExperienceMode.AlreadyHere"));
        else Travel(place.jump_id);
    }

    /// <summary>To where one arrives on a map, without much ado.</summary>
    public static void Travel(uint map, Action? onArrival = null) => MapMode.Instance.changeScene(map, func: onArrival);

    static void OpenQuest(TaskType type)
    {
        if (TaskModel.Instance.GetTaskVoByType(type) is not { } quest)
        {
            MessageManager.Show(Word(type == TaskType.Exp ? "UIGuideConst_500" : "ExperienceMode_1200"));
            return;
        }
        // Whoever gives a part of the story tells it, too: the hero walks there.
        if (quest.IsOffered && !(quest.IsMain && quest.GiverId != 0))
        {
            TaskModel.Instance.AccetpTask(quest.TaskId, quest.GiverId);
            Platform.Timers.After(AfterAccepting, () => TaskUtil.DoTask(quest), Main.Session);
        }
        else TaskUtil.DoTask(quest);
        ExperienceView.Instance.CloseView();
    }

    /// <summary>Opens a panel, and offers the flight to the NPC whom it belongs to.</summary>
    public void OnSilkRoad(int type)
    {
        CommonMode.Instance.OpenPanel(type);
        var tables = BaseDataMgr.instance;
        if (tables.GetDataById<SysGuideLimitVo>(type) is not { } function || tables.GetNpcVoById(function.start_npc) is not { } npc) return;
        var (x, y) = TileOf(npc);
        MainBottomView.Instance.ShowAutoRoad(npc.mapid, (ushort)x, (ushort)y, true, null);
    }

    static (int X, int Y) TileOf(SysNpcVo npc)
    {
        if (npc.mapid == MeVo.instance.mapId)
            return AppMap.Instance.GetNpc(npc.npcId.ToString())?.Position is { } at
                ? ((int)(at.X * TilesOfUnit), (int)(at.Y * TilesOfUnit)) : default;
        var ground = StringUtils.GetArrayStringToInt2(BaseDataMgr.instance.GetMapVo(npc.mapid)?.resource ?? "") is [[var first, ..], ..]
            ? BaseDataMgr.instance.GetMapDataVo((uint)first) : null;
        return ground?.elements.FirstOrDefault(one => one.itemType == ItemTypeConstant.NPC && one.id == (long)npc.npcId) is { } stand
            ? (stand.tx, stand.ty) : default;
    }

    /// <summary>Tells once in a visit that a daily activity has opened.</summary>
    public void OpenActivityOpenHintView(int uiguid)
    {
        if (ActivityOpenHintView.Instance.IsOpened || !OpenLevelLimitManager.CheckOpenState(uiguid)) return;
        if (uiguid != ActivityId.GuildRobbers && BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(uiguid) is { } vo
            && ActivityDic.TryAdd(uiguid, vo)) ActivityOpenHintView.Instance.OpenTheView(vo);
    }

    /// <summary>Asks before something that leaves this map, where leaving loses something. False: nothing was asked, go on.</summary>
    public static bool CheckShowQuitTips(ClickCallback callBack)
    {
        if (!MapParser.Instance.IsShowQuitTips) return false;
        ConfirmMgr.Instance.ShowSelectOneAlert2(Word("BattleView_600"), "EXIT_COPY", callBack, Word("ConfirmView.Ok"), null,
            Word("ConfirmView.Cancel"));
        return true;
    }
}
