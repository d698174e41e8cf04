namespace Realm.Game.Modules.Bag.Sources;

/// <summary>The items that wait to be shown again while the player looks for the money to buy them.</summary>
public sealed class GoodsGuideToGetModel : BaseMode<GoodsGuideToGetModel>
{
    readonly Stack<uint> stack = [];
    /// <summary>The item that is on its way back; 0 at all other times.</summary>
    uint Cur;

    public void Push(uint id)
    {
        if (!stack.Contains(id)) stack.Push(id);
    }

    /// <summary>0 when none waits.</summary>
    public uint Pop() => stack.TryPop(out uint id) ? id : 0;

    /// <summary>A window opens. If it is not the one that was brought back, the chain is broken.</summary>
    public void TryClear(uint id)
    {
        if (Cur != 0 && id != Cur) ClearStack();
        Cur = 0;
    }

    public void ClearStack() => stack.Clear();

    /// <summary>Brings back the item before the one whose window was just closed; 0 = some other window was.</summary>
    public void TryOpen(uint cur)
    {
        do Cur = Pop();
        while (cur != 0 && Cur == cur);
        if (Cur == 0) return;
        GoodsGuideToGetView.Instance.CloseView();
        GoodsGuideToGetView.Instance.OpenTheView(Cur);
    }
}
