namespace Realm.Game.Modules.Teams;

// What teams can be for, from the tables of the activities.
public partial class TeamMode
{
    /// <summary>In the place of a map: the finder's entry for all teams, and the target of a team that has none.</summary>
    public const uint AllTargets = 1, NoTarget = 10000;
    const uint ForTeams = 1;

    /// <summary>A daily or a timed activity.</summary>
    /// <param name="Suffix">The key of what the names of its dungeons lose in the lists.</param>
    sealed record Activity(uint Id, string Name, uint Ranks, uint[] Maps, bool Matches, Func<bool> IsOpen, string Suffix)
    {
        public bool IsTarget => Ranks == ForTeams && Maps.Length > 0;
        /// <summary>A dungeon is listed by its easiest map.</summary>
        public bool Has(uint map) => Maps.Contains(map) || Maps.Contains(Difficulty(map) is { diff: > 0 and var step } ? (map + 1).Less(step) : map);
    }

    static IEnumerable<Activity> Daily => BaseDataMgr.instance.GetDataListByType<SysDailyActivityVo>().Select(row =>
        new Activity((uint)row.id, row.name, row.ranks, row.map, row.is_match, () => ExperienceMode.CheckIsOpen(row),
            "TeamMode_1000"));

    static IEnumerable<Activity> Activities => Daily.Concat(BaseDataMgr.instance.GetDataListByType<SysCrontabActivity>().Select(row =>
        new Activity(row.id, row.name, row.ranks, row.map, row.is_match, () => ExperienceMode.CheckIsOpen(row), "TeamMode_1100")));

    public bool NeedLeaderTips(uint mapId) => Daily.Any(activity => activity.IsTarget && activity.Maps.Contains(mapId));

    /// <summary>Every activity for teams, open or not.</summary>
    public List<TeampMap> GetTeampTypeList() =>
    [
        new() { mapName = Word("TeamMode_900") },
        .. Activities.Where(activity => activity.IsTarget).Select(activity =>
        {
            bool several = activity.Maps.Length > 1 && activity.Suffix == "TeamMode_1000";
            return new TeampMap
            {
                Id = activity.Id, mapId = activity.Maps[0], mapName = activity.Name, is_match = activity.Matches,
                diff = several ? 1u : 0, ishasSubType = several,
            };
        }),
    ];

    /// <summary>The entry of the type list that leads to a map. Of several maps it names the first, and from now on this one.</summary>
    internal static TeampMap? TypeFor(List<TeampMap> types, uint mapId)
    {
        if (types.Find(type => type.mapId == mapId) is { } named) return named;
        var entry = Activities.FirstOrDefault(activity => activity.IsTarget && activity.Has(mapId)) is { } activity ? types.Find(type => type.Id == activity.Id) : null;
        entry?.mapId = mapId;
        return entry;
    }

    /// <summary>The activities that are open to the player, each followed by those of its maps that are.</summary>
    public List<TeampMap> GetTeampMapList()
    {
        List<TeampMap> targets =
        [
            new() { mapName = Word("TeamMode_900"), mapId = AllTargets },
            new() { mapName = Word("TeamMode_100"), mapId = MapParser.Instance.MapId },
        ];
        foreach (var activity in Activities.Where(activity => activity.IsTarget && activity.IsOpen()))
        {
            var parent = new TeampMap { mapName = activity.Name, is_match = activity.Matches };
            targets.Add(parent);
            foreach (var map in activity.Maps.Select(id => BaseDataMgr.instance.GetMapVo(id)).OfType<SysMapVo>())
                if (activity.Maps.Length == 1) (parent.mapId, parent.lvl) = ((uint)map.id, map.lvl);
                else if (map.lvl <= MeVo.instance.Level) targets.Add(MapTarget(map, parent, Word(activity.Suffix)));
        }
        return targets;
    }

    static TeampMap MapTarget(SysMapVo map, TeampMap parent, string suffix)
    {
        var target =
            new TeampMap { superMap = parent, is_match = parent.is_match, mapName = map.name, mapId = (uint)map.id, lvl = map.lvl };
        if (!TeamCopyMode.IsTeamDungeon(map)) return target;
        if (suffix != "") target.mapName = map.name.Replace(suffix, "");
        target.diff = Difficulty(target.mapId + 2) != null ? 2u : 1;
        return target;
    }

    static SysDungeonTeam? Difficulty(uint mapId) =>
        BaseDataMgr.instance.GetDataListByType<SysDungeonTeam>().Find(row => row.map == mapId);

    public string GetMapIdTarget(uint mapId)
    {
        if (GuildMode.Instance.IsSAreaMap(mapId) || mapId is >= MapTypeConst.ChangeJob2MainMap and <= MapTypeConst.ChangeJob2Map_4)
            return MapParser.Instance.GetMapName(mapId);
        if (mapId == NoTarget) return Word("TeamMode_1200");
        return Activities.FirstOrDefault(activity => activity.Has(mapId))?.Name ?? Word("TeamMode_1300");
    }

    /// <summary>Teams that ask for no highest level name one that nobody reaches.</summary>
    static bool HasUpperLimit(uint level) => level < 999;

    /// <summary>Whom a team admits, in words.</summary>
    public static string Levels(uint lowest, uint highest) => HasUpperLimit(highest) ? Word("TeamInfoView.Levels", lowest, highest)
        : lowest > 1 ? Word("TeamInfoView.LevelsFrom", lowest) : Word("TeamInfoView.AnyLevel");

    /// <summary>The name of a target's own map.</summary>
    public static string MapName(uint mapId) => mapId == NoTarget ? Word("TeamMode_1200") : MapParser.Instance.GetMapName(mapId);
}
