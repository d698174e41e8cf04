namespace Realm.Game.Modules.Quests.Dialogue;

/// <summary>Whom the player talks to, and about which quest.</summary>
public sealed class NpcDialogModel : BaseMode<NpcDialogModel>
{
    public uint CurrentNpcId;
    public TaskVo? CurrentTaskVo;
    int type;

    /// <summary>The NPC whose turn comes when no window is in the way; 0 for none.</summary>
    public uint WaitDialogNpc { get; set; }
    /// <summary>The number in the scene of an NPC whom the server has placed.</summary>
    public uint Id { get; private set; }

    public void SetCurNpc(uint npcId, uint id, int type) => (CurrentNpcId, Id, this.type) = (npcId, id, type);

    /// <summary>Begins a conversation that had to wait, when the player stands near enough.</summary>
    public bool OpenWaitNpc()
    {
        if (WaitDialogNpc == 0) return false;
        BaseDisplay? npc = WaitDialogNpc != CurrentNpcId ? null
            : type == DisplayType.SERVER_NPC ? AppMap.Instance.GetServerNpc(Id.ToString()) : AppMap.Instance.GetNpcDisplay(CurrentNpcId);
        WaitDialogNpc = 0;
        if (npc == null || !ClickEventHandler.IsHit(npc)) return false;
        NpcDialogView.Instance.OpenView();
        return true;
    }
}
