namespace Realm.Game.Modules.Wings;

/// <summary>The ways into wings.</summary>
public sealed class WingJumps : Jumps
{
    [Jump(Function.Wings, Function.WingsPage2)]
    void Wings()
    {
        if (Gate(Id)) WingView.Instance.OpenView(WingViewType.Wing, Id == Function.WingsPage2 ? WingView.ItemPage : 1);
    }

    /// <summary>It is given the item that activates a figure.</summary>
    [Jump(Function.WingAppearance)]
    void Appearance()
    {
        if (Gate(Id)) WingView.Instance.OpenView(WingViewType.Appearance, TryNumber<int>() ?? 0);
    }
}
