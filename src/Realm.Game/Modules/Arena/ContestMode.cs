namespace Realm.Game.Modules.Arena;

/// <summary>The opponent of a contest is that of the <see cref="ArenaMode"/>.</summary>
public sealed class ContestMode : BaseMode<ContestMode>
{
    /// <summary>The duel has been reported. For scripts.</summary>
    public bool havSend;

    /// <summary>For scripts: the challenge is taken up, and the map is about to change.</summary>
    public void StartChallenge() { }
}
