namespace Realm.Game.Scene.Display;

/// <summary>An NPC that the server places and changes.</summary>
public class ServerNpcDisplay : NpcDisplay
{
    public bool isInvasionNpc;
    public bool isBoss = true;
    /// <summary>0 free, 1 being challenged.</summary>
    public byte Invasionstate;
    public uint cdEndTime;

    public void SetChallengeEffectVisible(bool visible) { } // TODO
    public void SetChallengeStateStr(string text) { } // TODO
    public void UpdateInvasionNpc() { } // TODO
}
