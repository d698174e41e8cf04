namespace Realm.Game.Scene.Map;

// What kind of map this is: one line for each kind, by type and sub-type, some by the map's id.
public sealed partial class MapParser
{
    /// <summary>The map that the kinds are told from; none after a reset, and then every one of them is false.</summary>
    SysMapVo? kind;
    uint kindId;

    bool Is(int type) => kind?.type == type;
    bool Is(int type, int subtype) => kind != null && kind.type == type && kind.subtype == subtype;
    bool IsId(uint id) => kind?.id == id;

    // Towns, fields and the open country
    public bool IsCityMap => Is(1) || IsCrossCity;
    public bool IsWildMap => Is(4, 1);
    public bool Is4_1 => Is(4, 1);
    public bool IsShowCallLove => Is(4, 1) || Is(4, 2);
    public bool isDreamDemon => Is(4, 4);
    public bool IsCampWarMap => Is(4, 5);
    public bool IsFishingMap => Is(4, 7);
    public bool isHangUpOnline => Is(4, 9);
    public bool IsWildBoss => Is(4) && !Is(4, 4) && !Is(4, 5);
    public bool IsMarryMap => Is(8);
    public bool IsGuildMap => Is(9);
    public bool IsPartyMap => Is(11);

    // Dungeons
    public bool IsAllCopyType => Is(2) || Is(5) || Is(6);
    public bool isMaterialCopy => Is(2, 1);
    public bool isClimbTower => Is(2, 4);
    public bool isChangeJob => Is(2, 6);
    public bool IsExpCopy => Is(2, 20);
    public bool IsGoldCopy => Is(2, 21);
    public bool IsStarMaze => Is(2, 22) || Is(6, 12);
    public bool isLimitTimeChallenge => Is(2, 27);
    public bool isChallengeBoss => Is(2, 30);
    public bool IsDungeonTeamMap => Is(2, 31);
    public bool IsVoidInvasion => Is(2, 33);
    public bool IsBloonTask => Is(2, 34);
    public bool IsYearMonsterMap => Is(2, 35);
    public bool IsBloodRuin => Is(2, 36);
    public bool IsMiningWarMap => Is(2, 37);
    public bool IsMySteriousPlacesMap => Is(2, 38);
    public bool IsVIPBOSS => Is(2, 39);
    public bool IsFalseWildLeaderMap => Is(2, 40);
    public bool IsFalseDarkBoss => Is(2, 41);
    public bool Is2_42 => Is(2, 42);
    public bool IsHeroExpedition => Is(2, 44);
    public bool IsTwoTurnCopy => Is(2, 45);
    public bool IsTwoTurnBossCopy => Is(2, 46);
    public bool IsDoubleEggRobber => Is(2, 47);

    // Single duels and the like
    public bool IsSoloMap => Is(3, 6);
    public bool IsShenMoDian => Is(3, 8);
    public bool IsKingWarMap => Is(3, 9);
    public bool Is3_10 => Is(3, 10);
    public bool ISContestMap => Is(3, 11);
    public bool isChallengeBattle => Is(3, 34);
    public bool isChallengeScore => Is(3, 34);

    // Between servers
    public bool IsCrossCity => Is(5, 1);
    public bool IsCrossBoss => Is(5, 4);
    public bool IsCrystal => Is(5, 6);
    public bool isStarWar => Is(5, 7);
    public bool isTeamDungeon => Is(5, 8);
    public bool isBraveDuel => Is(5, 10);
    public bool IsGuildPreBattleMap => Is(5, 11);
    public bool IsSVIPBoss => Is(5, 13);
    public bool IsCrossTeamDuel => Is(5, 31);
    public bool IsPVPMap => Is(5) && kindId == MapTypeConst.PVP_MAP_MS || kind != null && kindId == MapTypeConst.PVP_MAP;

    // Many players at once
    public bool IsGuildRobber => Is(6, 11);
    public bool IsMySticalFb => Is(6, 13);
    public bool IsPkRoom => Is(6, 16);
    public bool IsConvoyMap => Is(6, 17);
    public bool isRedTower => Is(6, 18);
    public bool isLoveCopy => Is(6, 19);
    public bool IsMPAKMap => Is(6, 20);
    public bool IsHangUp => Is(6, 20);
    public bool IsBabelTower => Is(6, 23);
    public bool IsPUBGMap => Is(6, 24);
    public bool IsStarCraftMap => Is(6, 25);
    public bool IsVoidLordMap => Is(6, 26);
    public bool IsAdamTempleMap => Is(6, 27);
    public bool IsWildLeaderMap => Is(6, 28);
    public bool isRobberTreasure => Is(6, 29);
    public bool IsGuildWar => Is(6, 30);
    public bool IsDarkBoss => Is(6, 31) || IsFalseDarkBoss;
    public bool IsZazeDoorBoss => Is(6, 32);
    public bool IsWorldLeader => Is(6, 33);
    public bool IsGuildBoss => Is(6, 38);
    public bool IsSYMK => Is(6, 39);

    // By their id
    public bool IsSiege => kind != null && kindId is MapTypeConst.SIEGE_BATTLE or MapTypeConst.SIEGE_KING;
    public bool isLevelingPlace => IsId(MapTypeConst.LEVELING_PLACE);
    public bool IsGuildPromotionMap => IsId(MapTypeConst.GUILDPROMOTION);
    public bool IsKingWarRank => IsId(MapTypeConst.KingWar_Rank);
    public bool IsKingWarFinals => IsId(MapTypeConst.KingWar_Finals);

    // By what else the table says
    public bool IsShowMount => kind?.can_ride == true;
    public bool IsMirrorCopy => kind is { mirror_mapid: not 0 };
    /// <summary>Leaving this map for another one has to be confirmed.</summary>
    public bool IsShowQuitTips => kind != null && !IsWildMap && !IsGuildMap && !Is(4, 2);

    // No map is of these kinds
    public bool IsJueZhanYiJi => false;
    public bool IsGuardMap => false;

    // Of several kinds
    public bool IsTeamMap => IsBloonTask || IsDungeonTeamMap || IsVoidInvasion || IsGuildRobber;
    public bool IsCrossMap => IsCrossCity || IsCrossBoss;
    public bool IsBossMap => IsDarkBoss || IsSYMK;
    public bool IsWildBossMap => IsWorldLeader || IsFalseWildLeaderMap;
    public bool IsPvpSoloMap => IsSoloMap || MapId is MapTypeConst.MiningWarBattleMap or MapTypeConst.ChallengeLootScore || Is3_10 || ISContestMap;
    /// <summary>Automatic play does not revive the player here.</summary>
    public bool MachineNotRelive => IsPvpSoloMap;
    /// <summary>The server works out who loses HP.</summary>
    public bool IsNeesServerReduseHpMap => IsMySteriousPlacesMap || IsHeroExpedition;

    // Of the current map, loaded or not
    /// <summary>The map of the introduction.</summary>
    public bool IsFirstMap => MapId == IntroductionMap;
    /// <summary>Where everybody meets; which of the two there is depends on the tables.</summary>
    public bool IsTown => MapId is MapTypeConst.FirstCityMap or MapTypeConst.MajorCity;
    public bool isChangeJobStageOne => MapId is MapTypeConst.ChangeJob2StageOneMap_1 or MapTypeConst.ChangeJob2StageOneMap_2
        or MapTypeConst.ChangeJob2StageOneMap_3 or MapTypeConst.ChangeJob2StageOneMap_4;
    public bool isSecondChangeJobMainMap => MapId == MapTypeConst.ChangeJob2MainMap;
    public bool isSecondChangeJobFightMap => MapId is MapTypeConst.ChangeJob2Map_1 or MapTypeConst.ChangeJob2Map_2
        or MapTypeConst.ChangeJob2Map_3 or MapTypeConst.ChangeJob2Map_4;
    public bool IsCommonMap() => MapVo is { type: MapTypeConst.CITY_MAP or MapTypeConst.WILD_BOSS_MAP };
    public bool IsStoryCopy() => MapVo is { type: MapTypeConst.COPY_MAP, subtype: MapTypeConst.PLOTCOPY };

    public bool IsBloodRuinMap(int type, int subType) => type == MapTypeConst.COPY_MAP && subType == MapTypeConst.BLOOD_RUIN;
}
