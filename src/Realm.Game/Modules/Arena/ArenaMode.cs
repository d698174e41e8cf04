namespace Realm.Game.Modules.Arena;

public class ArenaMode : BaseMode<ArenaMode>
{
    /// <summary>The opponent's attributes without buffs; none outside a duel.</summary>
    public PlayerVo? baseVsPlayerAttr => null;
}
