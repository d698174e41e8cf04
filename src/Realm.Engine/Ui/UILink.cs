namespace Realm.Engine.Ui;

/// <summary>Lets the links of the label on the same object be tapped.</summary>
public sealed class UILink : Component, IUIEvents
{
    /// <summary>Called with the payload of the link that was tapped.</summary>
    public Action<string>? onClick { get; set; }

    protected internal override void Created()
    {
        if (Owner.Get<UICollider>() == null) Owner.Add<UICollider>();
    }

    void IUIEvents.OnClick()
    {
        if (Owner.Get<UILabel>()?.GetUrlAt(UIEvents.lastWorldPosition) is { } payload) onClick?.Invoke(payload);
    }
}
