namespace Realm.Game.Modules.Quests;

[Unbuilt]
public class NpcDialogModel : BaseMode<NpcDialogModel>
{
    public void SetCurNpc(uint npcId, uint id, int type) { }
    /// <summary>Begins a conversation that had to wait, when the player stands near enough.</summary>
    public bool OpenWaitNpc() => false;
}
