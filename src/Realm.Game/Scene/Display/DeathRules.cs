namespace Realm.Game.Scene.Display;

/// <summary>What follows the local player's death, by the kind of map; the first rule that fits decides.</summary>
static class DeathRules
{
    // Maps whose own rules bring their dead back.
    static readonly uint[] silentMaps = [25001, 97201, 0, 62000, 97102];

    /// <summary>Who falls in the last round of a battle royale is out.</summary>
    const int FinalRound = 3;
    const int KilledReason = 2;

    /// <summary><paramref name="again"/>: the death is known already, only the revive window learns more.</summary>
    public static void Follow(bool again)
    {
        var map = MapParser.Instance;
        var mode = MapMode.Instance;
        if (map is { IsWildBoss: true } or { IsCrystal: true } or { IsTwoTurnCopy: true } or { IsTwoTurnBossCopy: true } or { IsStarMaze: true }
            or { IsMySticalFb: true } or { IsConvoyMap: true } or { IsMPAKMap: true } or { IsBabelTower: true })
            ReviveView.Instance.OpenView(mode.reviveNum, true, false, null);
        else if (map is { IsVoidLordMap: true } or { IsCrossBoss: true } or { IsGuildRobber: true } or { IsWildLeaderMap: true }
            or { IsFalseWildLeaderMap: true } or { IsAdamTempleMap: true } or { isLoveCopy: true }) OfferPlainRevival();
        else if (map.IsPUBGMap)
        {
            if (PUBGMode.Instance.battleInfo?.round != FinalRound) OfferPlainRevival();
        }
        else if (map is { IsGuildWar: true } or { IsBossMap: true } or { IsWildBossMap: true } or { IsZazeDoorBoss: true }) OfferPlainRevival();
        else if (map.MapId == MapTypeConst.MiningWarBattleMap) return;
        else if (map.IsStarCraftMap) OfferPlainRevival();
        else if (map.IsDungeonTeamMap) OfferTeamRevival(DungeonTeamBattleView.Instance.IsOver);
        else if (map.IsBloonTask) OfferTeamRevival(BloodTaskBattleView.Instance.IsOver);
        else if (map.IsVoidInvasion)
        {
            if (!again) VoidInvasionBattleView.Instance.Revive();
        }
        else if (map.isRobberTreasure) OfferPlainRevival();
        else if (map.IsHeroExpedition)
        {
            if (!again) heroExpeditionResultView.Instance.OpenView(null);
        }
        else if (!again && EndsInFailure(map))
        {
            if (SpeechMgr.Instance.IsAssassinSpeech) SpeechMgr.Instance.PlaySpeech(SpeechConst.AssassinDead);
            if (!MapMode.InStory) CopyControl.Instance.OpenCopyFailView(KilledReason, 0);
        }
        mode.killer = null;
    }

    static void OfferPlainRevival() => ReviveView.Instance.OpenView(0, true, false, MapMode.Instance.killer);

    static void OfferTeamRevival(bool battleIsOver)
    {
        if (!battleIsOver) ReviveView.Instance.OpenView(MapMode.Instance.reviveNum, false, true, MapMode.Instance.killer);
    }

    static bool EndsInFailure(MapParser map) => !TeamCopyMode.Instance.IsTeamCopyMap()
        && map is not ({ IsCrossTeamDuel: true } or { isChallengeScore: true } or { IsPVPMap: true }
            or { ISContestMap: true } or { IsKingWarRank: true } or { IsPkRoom: true } or { isBraveDuel: true })
        && !silentMaps.Contains(map.MapId);
}
