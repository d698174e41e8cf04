namespace Realm.Game.Scene.Display;

/// <summary>What follows the local player's death, by the kind of map; the first rule that fits decides.</summary>
static class DeathRules
{
    // Maps whose own rules bring their dead back.
    const uint PlunderMap = 37102;
    static readonly uint[] silentMaps = [25001, 97201, 0, 62000, 97102];

    const int FailedSpeech = 21;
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
            or { IsFalseWildLeaderMap: true } or { IsAdamTempleMap: true } or { isLoveCopy: true } or { IsPUBGMap: true } or { IsGuildWar: true }
            or { IsBossMap: true } or { IsWildBossMap: true } or { IsZazeDoorBoss: true })
            ReviveView.Instance.OpenView(0, true, false, mode.killer);
        else if (map.MapId == PlunderMap) return;
        else if (map is { IsStarCraftMap: true } or { isRobberTreasure: true }) ReviveView.Instance.OpenView(0, true, false, mode.killer);
        else if (map is { IsDungeonTeamMap: true } or { IsBloonTask: true }) ReviveView.Instance.OpenView(mode.reviveNum, false, true, mode.killer);
        else if (!again && EndsInFailure(map))
        {
            if (SpeechMgr.Instance.IsAssassinSpeech) SpeechMgr.Instance.PlaySpeech(FailedSpeech);
            if (!MapMode.InStory) CopyControl.Instance.OpenCopyFailView(KilledReason, 0);
        }
        mode.killer = null;
    }

    static bool EndsInFailure(MapParser map) => !TeamCopyMode.Instance.IsTeamCopyMap
        && map is not ({ IsVoidInvasion: true } or { IsHeroExpedition: true } or { IsCrossTeamDuel: true } or { isChallengeScore: true }
            or { IsPVPMap: true } or { ISContestMap: true } or { IsKingWarRank: true } or { IsPkRoom: true } or { isBraveDuel: true })
        && !silentMaps.Contains(map.MapId);
}
