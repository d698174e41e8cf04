/*
 * Runs what has to happen once the player stands on a new map: closing old windows, showing
 * results, telling listeners and leading back to the view that belongs to the last map.
 * OnChangeMapOver is the entry and wraps nearly each piece in MapSteps.Run, so one that throws is
 * logged and the next still gets its turn. The order counts: old views close before later steps
 * open new ones, and lastMapId must still name the map just left. GetCopyReward stands apart and
 * looks up what the current special dungeon pays, with null where it finds nothing.
 */
namespace Realm.Game.Scene.Entry;

// What follows once the player has arrived on a map.
public partial class MapMode
{
    /// <summary>Seconds for which the result of a raid is worth showing.</summary>
    const int RaidNews = 180;
    /// <summary>
    /// Seconds until Welcome runs; ExpectWelcome is given twice as much, 1.4.
    /// </summary>
    const float WelcomeDelay = 0.7f;
    // Rows of the client's settings.
    const uint LastFloorWithAdvice = 1122, SecretDuelPrize = 1146;
    /// <summary>
    /// The key under which a monster's gold joins the reward list, not a row of the settings like
    /// the two above.
    /// </summary>
    const uint SecretAreaGold = 900058;

    public void OnChangeMapOver()
    {
        var parser = MapParser.Instance;
        MapSteps.After(WelcomeDelay, Welcome);
        MainView.Instance.ExpectWelcome(2 * WelcomeDelay);
        killNum = 0;
        // Has to come before the steps that open views, or it would close what they have just
        // shown.
        MapSteps.Run("windows of the last map", () => ViewManager.CloseAllView());
        MapSteps.Run("the result of a raid", ShowRaid);
        MapSteps.Run("windows of the last place", () =>
        {
            if (CollectTrapView.Instance.IsOpened) CollectTrapView.Instance.CloseView();
            if (ActivitysShowView.Instance.IsOpened) ActivitysShowView.Instance.CloseView();
        });
        MapSteps.Run("an activity that was asked for", ShowActivitView);
        MapSteps.Run("monuments", CreateMonument);
        MapSteps.Run("who waits for the new map", () => DataUpdate(CHANGE_MAP_OVER));
        MapSteps.Run("bag and chat", () =>
        {
            GoodsMode.Instance.ShowMindUseItemOnLoad();
            ChatMode.Instance.CurChatType = ChatType.All;
        });
        // Whoever comes out of its dungeon has not won: the quest would lead elsewhere by now.
        if (TaskModel.Instance is { CurrentMainTaskVo.LeadsToFight: true, TaskCopyMapId: var dungeon } && dungeon == lastMapId) TaskModel.Instance.NoteDefeat();
        // The flag is lowered before the step runs, so a search that throws is not repeated on the
        // next arrival, and one that raises the flag again keeps it raised.
        if (needAutoTask)
        {
            needAutoTask = false;
            MapSteps.Run("the quest that goes on", () => TaskModel.Instance.AutoFindTask(true));
        }
        // Null when the tables have no row for lastMapId; the patterns below then match nothing.
        var last = BaseDataMgr.instance.GetMapVo(lastMapId);
        MapSteps.Run("after a story or a challenge", () =>
        {
            if (last is { type: 2, subtype: 5 }) TaskNavigator.Instance.AutoDoMainTask(false);
            if (last is { type: 3, subtype: 10 } && !BraveChallengeModel.Instance.continuous_challenge && parser.MapId != MapTypeConst.BraveMap)
                BraveChallengeView.Instance.OpenView();
        });
        MapSteps.Run("new equipment", () =>
        {
            // A one-time request: it is cleared before the view opens, so the next arrival does
            // not show it again.
            if (!EquipPutOnMode.Instance.ChangeMapShowTips) return;
            EquipPutOnMode.Instance.ChangeMapShowTips = false;
            EquipPutOnView.Instance.OpenTheView();
        });
        AutoOpenAiByMapType();
        MapSteps.Run("bosses and places of this map", () =>
        {
            // Without a row for this map, curdefend keeps its earlier value.
            if (parser.IsHangUp && BaseDataMgr.instance.GetItem<SysSodom>(row => row.map_id == parser.MapId) is { } ground)
                HangUpMode.Instance.curdefend = ground.defend;
            if (parser.IsCrossBoss) WorldServerModel.Instance.TryCreateHeadStone();
            else if (parser.IsDarkBoss) DarkBossModel.Instance.TryCreateHeadStone();
            CarnivalModel.Instance.OpenCanBuyTips();
            MiningWarMode.Instance.ClearPosInfo();
        });
        if (parser.IsWildMap) AscensionTipsOnCkick = false;
        MapSteps.Run("after the last map", () =>
        {
            // FollowUp reads guildSecretAreaPlayerAttr to decide about the guild's page, so it
            // goes before the fight is forgotten. Both share one step: ForgetFight runs only if
            // FollowUp returns normally.
            FollowUp(last);
            GuildSecretAreaNewMode.Instance.ForgetFight();
        });

        // Taken out of the field before the call, so it runs once only, and a callback that itself
        // asks for another map can store a new one without losing it.
        var func = changeMapFunc;
        changeMapFunc = null;
        if (func != null) MapSteps.Run("who asked for this map", func);
    }

    /// <summary>
    /// Runs after the delay and judges the map as it is by then, not as it was on arrival.
    /// </summary>
    static void Welcome()
    {
        if (Current is { type: MapTypeConst.WILD_BOSS_MAP } map && !MapParser.Instance.IsMirrorCopy && !WelcomeView.Instance.IsOpened)
            MainView.Instance.ShowWelcome(map.name);
    }

    /// <summary>
    /// Shows a result up to 180 seconds old: one from second 1000 still appears at 1180, but not at
    /// 1181. Setting time to 0 afterwards makes the age as large as the server's timestamp, which
    /// keeps the same result from coming up again.
    /// </summary>
    static void ShowRaid()
    {
        var raid = LootModel.Instance;
        if (!MapParser.Instance.IsWildMap || ServerTime.Instance.Timestamp - raid.time > RaidNews) return;
        ChallengeLeaderCompleteView.Instance.OpenView(raid.resultInfo);
        raid.time = 0;
    }

    public void ShowActivitView()
    {
        var daily = ExperienceMode.Instance;
        if (!MapParser.Instance.Is4_1 || daily.ChangeMapShowActivitId == 0) return;
        uint id = daily.ChangeMapShowActivitId;
        // True means that the control has taken the view over; it gets Shown as a callback, and
        // the request stays set until that is called. On false the view opens here and the request
        // is cleared at once.
        if (AutoPopPanelControl.Instance.Add(ActivitysShowView.Instance, ActivitysShowView.Instance.panelID, id, Shown)) return;
        ActivitysShowView.Instance.OpenViewById(id);
        Shown();

        static void Shown() => ExperienceMode.Instance.ChangeMapShowActivitId = 0;
    }

    public void CreateMonument()
    {
        const uint Champion = 30065;
        // IsChangingScene must be down already when the arrival steps run, or no monument is
        // created.
        if (IsChangingScene || !pMonument.Exists(monument => monument.type == 1)) return;
        // Its place lies beyond most maps: it stands on the ground that is nearest to it.
        var map = MapParser.Instance;
        // The column is held within the map: with 20 columns it is at most 19, and without map
        // data it is 0. The search then moves both numbers, by reference, to a tile that can be
        // walked on.
        int tx = Math.Min(TileConstant.ToTile(34.3f), (map.mapDataVo?.tileCol ?? 1) - 1), ty = TileConstant.ToTile(22.2f);
        AutoRoad.FindClickPointNearWalkTile(ref tx, ref ty, out _, map.MapId);
        foreach (var monument in pMonument)
            if (monument.type == 1)
                DisplayCreater.CreateMonumentDisplay(monument, TileConstant.ToPiexls(tx), TileConstant.ToPiexls(ty), Champion);
    }

    /// <summary>Where a team fights, the player begins by itself.</summary>
    public void AutoOpenAiByMapType()
    {
        var parser = MapParser.Instance;
        // The kind of map is checked now, but the player is looked up half a second later; if
        // there is none by then, nothing happens.
        if (parser.IsDungeonTeamMap || parser.IsGuildRobber || parser.Is2_42) MapSteps.After(0.5f, () => AppMap.Instance.me?.SetHalfAi(true));
    }

    /// <summary>Takes the player back to where the way to the last map began.</summary>
    void FollowUp(SysMapVo? last)
    {
        var parser = MapParser.Instance;
        // Goes from the particular to the general: exact ids of the last map, then the kind of the
        // new map, then the kind of the last one. The first branch that fits is the only one to
        // run.
        switch (lastMapId)
        {
            case MapTypeConst.ChallengeBoss or MapTypeConst.ChallengeBoss_Cross:
                ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.PersonRank);
                ChallengeTheLordsModel.Instance.TryShow127_7Award();
                return;
            case MapTypeConst.ARENA_MAP:
                ArenaMode.Instance.OnEnterCity();
                return;
        }
        if (parser.IsCrossBoss)
        {
            WorldServerModel.Instance.ServerCanPK = true;
            WorldServerModel.Instance.OnSetPKMode();
            WorldServerModel.Instance.OnEnterScene();
            return;
        }
        if (lastMapId == MapTypeConst.ChallengeLootScore)
        {
            ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.Loot);
            return;
        }
        // A null last gives (null, null), which fits no case. For (2, 38) nothing opens while the
        // new map is such a place too, since the player is then still inside.
        switch (last?.type, last?.subtype)
        {
            case (2, 29): DungeonBossView.Instance.OpenView(Function.BloodBoss, null); break;
            case (2, 42) when GuildSecretAreaNewMode.Instance.guildSecretAreaPlayerAttr == null: UIGuideConst.openByUIGuideID2(Function.GuildSecretAreaPage); break;
            case (2, 38):
                if (!parser.IsMySteriousPlacesMap) AfterMysteriousPlaces();
                break;
            case (2, 36) when !parser.IsBloodRuin: ExperienceView.Instance.OpenView(ExperienceViewType.COPY); break;
        }
    }

    /// <summary>A title that the floor has earned; else the tower, or advice for one who has lost on a low floor.</summary>
    static void AfterMysteriousPlaces()
    {
        var tower = MysteriousPlacesMode.Instance;
        // Counts floors from 1, while GetFloorIndex counts from 0. On index 4 reached is 5, so a
        // title at index 4 is earned (5 > 4) and one at index 5 is not.
        int reached = tower.layer == 0 ? 0 : tower.GetFloorIndex(tower.layer) + 1;
        // If no title is due, the tower opens after a win, when there is no next floor, or when
        // the next floor's number exceeds the setting. With a setting of 10, a loss before floor
        // 10 brings advice, and one before floor 11 the tower.
        if (tower.GetCurFloorCfg() is { getnew: 1 } floor && RoleTitleMode.Instance.nextTitleVo is { } title && reached > tower.GetFloorIndex(title.floor))
            steriousTipsView.Instance.OpenView(floor);
        else if (tower.ChallengeResults || tower.GetNextFloorCfg() is not { } next || Misc.Num(LastFloorWithAdvice) < tower.GetFloorIndex(next.id) + 1)
            MysteriousPlacesView.Instance.OpenView();
        else SuggestStrongerView.Instance.OpenView();
    }

    // ---- what a special dungeon gives

    public List<PKeyValue>? GetCopyReward()
    {
        var parser = MapParser.Instance;
        uint mapId = parser.MapId;
        if (parser.Is3_10) return BraveChallengeModel.Instance.GetChallengeInfoByIndex(BraveChallengeModel.Instance.GetCurIndex())?.reward;
        if (parser.isSecondChangeJobFightMap)
            return BaseDataMgr.instance.GetItem<SysSecondJobRewardShow>(row => row.map == mapId)?.kill_reward
                .Select(id => new PKeyValue { key = (uint)id, val = 1 }).ToList();
        if (parser.IsHeroExpedition)
        {
            // The reward is that of the first floor not yet passed: with MaxPass 7 it is row 8,
            // and only if that row belongs to this map.
            var floor = BaseDataMgr.instance.GetItem<SysEctypeTower>(row => row.map_id == mapId && row.id == heroExpeditionMode.Instance.MaxPass + 1);
            return floor == null ? null : Pairs(BaseDataMgr.instance.GetDropVo((uint)floor.award_first)?.drop_list);
        }
        if (parser.IsMySteriousPlacesMap) return Pairs(BaseDataMgr.instance.GetItem<SysMysteriousPlace>(row => row.id == mapId)?.prize);
        return parser.Is2_42 && GuildSecretAreaNewMode.Instance.ShowChallengeAdventure ? SecretAreaReward() : null;
    }

    /// <summary>
    /// Gives an empty list, not null, when reputation is at its limit or no known monster is set. A
    /// duel, told by guildSecretAreaPlayerAttr, pays the prize from the settings instead.
    /// </summary>
    static List<PKeyValue> SecretAreaReward()
    {
        var area = GuildSecretAreaNewMode.Instance;
        if (area.guildSecretAreaPlayerAttr != null) return Pairs([Misc.Row(SecretDuelPrize)])!;
        if (MallMode.Instance.RepuNum >= MallMode.MostReputation || area.ChallengeGuildAdventure?.arg is not [var id, ..] arg
            || BaseDataMgr.instance.getSysMonsterVo(id) is not { } monster) return [];
        // A 0 in second place of arg picks the second drop: arg [500, 0] with goods_private [7, 9]
        // gives 9, while [500, 1] or [500] gives 7. An empty goods_private gives 0.
        uint drop = arg is [_, 0, ..] && monster.goods_private is [_, var second, ..] ? second : monster.goods_private.FirstOrDefault();
        var reward = Pairs(BaseDataMgr.instance.GetDropVo(drop)?.drop_list) ?? [];
        if (monster.gold is [var gold, ..]) reward.Add(new() { key = SecretAreaGold, val = gold });
        return reward;
    }

    /// <summary>
    /// Turns table rows into key and value: [[101, 5], [102]] becomes the single pair 101 and 5, as
    /// rows shorter than two are dropped. Null stays null. Truncation keeps the low 32 bits, so a
    /// negative number becomes a large one instead of throwing.
    /// </summary>
    static List<PKeyValue>? Pairs<T>(T[][]? rows) where T : System.Numerics.IBinaryInteger<T> =>
        rows?.Where(row => row.Length > 1).Select(row => new PKeyValue { key = uint.CreateTruncating(row[0]), val = uint.CreateTruncating(row[1]) }).ToList();
}
