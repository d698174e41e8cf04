namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ArenaMode : BaseMode<ArenaMode>
{
    public ArenaVo myArenaVo = new();
    public PlayerVo? vsPlayerAttr;
    public void CountdownArena() => PkStartCountdownControl.StartCountdown(3, null);
    public void setChallenger(RoleDisplay? display) { }
    public void OnEnterCity() { }
    /// <summary>The opponent's attributes without buffs; none outside a duel.</summary>
    public PlayerVo? baseVsPlayerAttr;
    public bool IsBattleEnd;

    public void ApplyArenaInfo() => Send(Module_19.write_19_0());

    public void SendChallengeResult(byte result)
    {
        MapControl.Instance.CanChangeBody = false;
        Send(Module_19.write_19_5(result));
    }

    public void UpdateMyBestRank(uint rank) { }

    public void OnPlayAreanGuide()
    {
        ApplyArenaInfo();
        Send(Module_19.write_19_13(1));
    }
}
