namespace Realm.Game.Modules.Arena;

/// <summary>Duels are fought in the client, which reports their end to the feature that the map belongs to.</summary>
[Unbuilt]
public class ArenaControl : BaseControl<ArenaControl>
{
    public const byte Won = 0, Lost = 1;

    public void OneHeroDeath(RoleDisplay display) => SoloMapResult(display.ID == MeVo.instance.Id ? Lost : Won);

    public void SoloMapResult(byte result)
    {
        var map = MapParser.Instance;
        if (map.IsSoloMap) ArenaMode.Instance.SendChallengeResult(result);
        else if (map.ISContestMap) ContestControl.Instance.Request172_2(result);
        else if (map.Is3_10) BraveChallengeControl.Instance.Request_169_5(result);
    }

    /// <summary>The player gives up, or the time is over.</summary>
    public void ChallengeFail()
    {
        Platform.Clocks.Scale = 1;
        if (MeVo.instance.mapId == MapTypeConst.ARENA_MAP) ArenaMode.Instance.SendChallengeResult(Lost);
        else if (MapParser.Instance.ISContestMap) ContestControl.Instance.Request172_2(Lost);
    }
}
