namespace Realm.Game.Ui.Helpers;

/// <summary>Draws the effects and models below it just over the widget behind them, or at a fixed place over the panel.</summary>
public sealed class UIRQControl : Component
{
    /// <summary>Where the interface begins in the numbers that layouts and windows give.</summary>
    const int Interface = 3000;

    /// <summary>The place last given; 0 before the first.</summary>
    [OwnState] public int CurRQ;
    /// <summary>None: the nearest widget on this object or above it.</summary>
    public UIWidget? bg;
    /// <summary>A fixed place, such as 3100; 0 follows the widget.</summary>
    public int SpecifiedRQ;

    protected override void Step()
    {
        if (SpecifiedRQ > 0)
        {
            if (SpecifiedRQ != CurRQ) setRQ(SpecifiedRQ);
            return;
        }
        if (!bg.Alive()) (bg, CurRQ) = (Owner.GetAbove<UIWidget>(), 0);
        if (bg.Alive() && CurRQ != Interface + 1) setRQ(Interface + 1);
    }

    public void setRQ(int renderQueue)
    {
        UIDrawBinding.Bind(Owner, SpecifiedRQ > 0 ? null : bg, renderQueue - Interface);
        CurRQ = renderQueue;
    }
}
