namespace Realm.Game.Scene.Entry;

/// <summary>
/// Gathering from points of the map and from monsters. Their controllers drive it, and <see cref="CollectView"/> times it.
/// </summary>
public sealed class CollectMode : BaseMode<CollectMode>
{
    /// <summary>With the id of what is gathered; a stop after quitting has 0.</summary>
    public const byte EVENT_COLLECTSTART = 38, EVENT_COLLECTSTOP = 39, EVENT_COLLECTOUT = 41;
    /// <summary>With the record of what the player has come to.</summary>
    public const byte EVENT_COLLECTIN_TRAP = 40, EVENT_COLLECTIN_MONSTER = 42;

    /// <summary>The server has refused to begin.</summary>
    public bool isCollect;
    /// <summary>What was asked for last.</summary>
    public uint collectId;
    /// <summary>The player has said yes to the prompt: the point begins at its next check.</summary>
    public bool collectClick;

    public bool IsCollecting() => CollectView.Instance.collectId != 0;

    public void CollectIn(DisplayVo vo, CollectType type)
    {
        if (type is not (CollectType.Trap or CollectType.Monster)) return;
        OpenCollectView();
        DataUpdateWithParam(type == CollectType.Trap ? EVENT_COLLECTIN_TRAP : EVENT_COLLECTIN_MONSTER, vo);
    }

    public void OpenCollectView()
    {
        if (CollectView.Instance.IsOpened) return;
        CollectView.Instance.CloseView();
        CollectView.Instance.OpenView();
    }

    /// <summary>The player has moved or left, or what was being gathered is gone.</summary>
    public void CollectOut(uint id) => DataUpdateWithParam(EVENT_COLLECTOUT, id);

    /// <summary>The player was struck. Some points are gathered on regardless.</summary>
    public void CollectOut()
    {
        if (CollectView.Instance.collectVo?.SysTrapVo is { is_stop: 0 }) return;
        MessageManager.Show(Word("PlayerBeAttackedController_100"));
        CollectOut(CollectView.Instance.collectId);
    }

    public void CollectStart(uint id, CollectType type)
    {
        Send(Module_62.write_62_1((byte)type, id));
        collectId = id;
    }

    public void CollectEnd() => Ask(Module_62.write_62_2(), waits: true);

    public void CollectQuit() => Send(Module_62.write_62_3());
}
