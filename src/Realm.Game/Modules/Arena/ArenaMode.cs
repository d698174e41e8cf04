namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ArenaMode : BaseMode<ArenaMode>
{
    public ArenaVo myArenaVo = new();
    public PlayerVo? vsPlayerAttr;
    public void CountdownArena() { }
    public void setChallenger(RoleDisplay? display) { }
    public void OnEnterCity() { }
    /// <summary>The opponent's attributes without buffs; none outside a duel.</summary>
    public PlayerVo? baseVsPlayerAttr => null;

    public void ApplyArenaInfo() => Send(Module_19.write_19_0());

    public void UpdateMyBestRank(uint rank) { }

    public void OnPlayAreanGuide()
    {
        ApplyArenaInfo();
        Send(Module_19.write_19_13(1));
    }
}
