/*
 * Ties kinds of maps to the extra parts of the battle panel, in one table. Row builds an entry
 * from a view class, a path and a test of the map, and takes both the type and the instance getter
 * from that one class, so the two cannot disagree. Of goes the other way and finds the entry of a
 * class. The tests read the state of the map when they are called, so an answer holds only for
 * that moment.
 */
namespace Realm.Game.Combat;

/// <summary>
/// Every part that a kind of map adds to the battle panel, in the order in which they are asked. A feature fills in the class of its row and
/// puts a child of that name into "BattleView" of the main screen's layout; until then the part refuses to open.
/// </summary>
public static class BattleNodes
{
    /// <summary>Whether a part takes the place of the panel's upper right block, and then whether the player may leave by the main screen's button.</summary>
    public enum Top { Shared, WithExit, WithoutExit }

    /// <summary>
    /// Node is a function, not a view: the table holds no instance, and each call asks for the
    /// present one.
    /// </summary>
    public sealed record Entry(Type Class, Func<BattleViewNode> Node, string Path, Func<MapParser, bool> Claims, Top Top);

    /// <summary>
    /// Tests may overlap, so one match does not rule out another: MiningWarBattleMap satisfies both
    /// ArenaFightView and MiningWarBattleView, and IsExpCopy both ExpCopyBattleView and
    /// PVPStartDownTime. Rows whose test is constantly false are never chosen by map.
    /// LootBattleView ignores the parser it is given and asks MeVo for the map. A row that names no
    /// Top is Shared and leaves the upper right block alone.
    /// </summary>
    public static IReadOnlyList<Entry> All { get; } =
    [
        Row<HangUpBattleView>("HangUpBattleView", map => map.IsHangUp, Top.WithExit),
        Row<HangUpOnlineBattleView>("HangUpOnlineBattleView", map => map.isHangUpOnline, Top.WithoutExit),
        Row<ArenaFightView>("PVP/qvfc&fyb_touxiang", map => map.MapId is MapTypeConst.ARENA_MAP or MapTypeConst.MiningWarBattleMap || map.Is3_10 || map.ISContestMap, Top.WithExit),
        Row<GuWuBattleView>("GuWu", map => map.MapVo?.embrave is { Length: > 0 }),
        Row<WildBossBattleView>("WildBossBattleView", map => map.IsWildBossMap, Top.WithExit),
        Row<MPAutomaticKillFight>("mpak", map => map.IsMPAKMap),
        Row<BabelTowerBattleView>("BabelTower", map => map.IsBabelTower, Top.WithExit),
        Row<MaterialsCopyBattleView>("materialsCopy", map => map.isMaterialCopy, Top.WithExit),
        Row<StrengthCopyBattleView>("strengthCopy", _ => false),
        Row<GoldCopyBattleView>("goldCopy", map => map.IsGoldCopy, Top.WithExit),
        Row<ExpCopyBattleView>("expCopy", map => map.IsExpCopy, Top.WithExit),
        Row<ChallengeLordsBattleView>("ChallengeBoss", map => map.isChallengeBoss, Top.WithExit),
        Row<PUBGBattleView>("PUBGView", map => map.IsPUBGMap, Top.WithExit),
        Row<StarCraftBattleView>("StarCraftView", map => map.IsStarCraftMap, Top.WithExit),
        Row<PassConditionView>("PassCondition", map => map.IsStoryCopy()),
        Row<GuildWarBattleView>("GuildWarBattleView", map => map.IsGuildWar, Top.WithExit),
        Row<DungeonTeamBattleView>("DungeonTeamBattleView", map => map.IsDungeonTeamMap, Top.WithExit),
        Row<BloodTaskBattleView>("BloonTaskBattleView", map => map.IsBloonTask, Top.WithExit),
        Row<MiningWarBattleView>("MiningWarBattleView", map => map.IsMiningWarMap || map.MapId == MapTypeConst.MiningWarBattleMap, Top.WithExit),
        Row<RobberTreasureBattleView>("RobberTreasure", map => map.isRobberTreasure, Top.WithExit),
        Row<VoidInvasionBattleView>("xukongruqin", map => map.IsVoidInvasion, Top.WithExit),
        Row<ChangeJobBattleView>("ChangeJobBattleView", map => map.isChangeJob),
        Row<LootBattleView>("LootBattleView", _ => MeVo.instance.mapId == MapTypeConst.ChallengeLootScore, Top.WithoutExit),
        Row<PVPStartDownTime>("PVPStartDownTime", map => map.IsPvpSoloMap || map.IsKingWarMap || map.isChallengeScore || map.IsExpCopy),
        Row<DarkBossBattleView>("DarkBossBattleView", map => map.IsBossMap, Top.WithExit),
        Row<ZazeDoorBossBattleView>("ZazeDoorBossBattleView", map => map.IsZazeDoorBoss, Top.WithExit),
        Row<KingwarBattleView>("KingWarBattleView", map => map.MapId == MapTypeConst.KINGWAR_MAP, Top.WithExit),
        Row<CopyTips_AshView>("CopyTips_AshView", _ => false),
        Row<BloodRuinBattleView>("BloodRuin", map => map.IsBloodRuin, Top.WithExit),
        Row<GuildBossBattleView>("GuildBossBattleView", map => map.IsGuildBoss, Top.WithExit),
        Row<MysteriousPlacesSliderView>("MysteriousPlacesSliderView", map => map.IsMySteriousPlacesMap),
        Row<GuildSAreaBattleView>("GuildSAreaBattleView", map => map.Is2_42),
        Row<WorldServerBattleView>("WorldServerBattleView", map => map.IsCrossBoss),
        Row<ChangeJob2BattleView>("ChangeJob2BattleView", map => map.IsTwoTurnCopy),
    ];

    /// <summary>
    /// Compares the exact type, so a subclass of a listed view is not found. A class without a row
    /// makes First throw InvalidOperationException.
    /// </summary>
    public static Entry Of(Type node) => All.First(entry => entry.Class == node);

    /// <summary>
    /// The lambda puts off reading Instance until Node is called, so building the table does not
    /// touch the views' instances.
    /// </summary>
    static Entry Row<T>(string path, Func<MapParser, bool> claims, Top top = Top.Shared) where T : BattleNodeView<T>, new() =>
        new(typeof(T), () => BattleNodeView<T>.Instance, path, claims, top);
}
