using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui.Parts;

/// <summary>
/// The code of a common block. Its <see cref="ChildAttribute"/> fields are bound once, when the layout is read, and copies take them
/// over: a part can be used while it is hidden. Copies take no handlers, so those are set in <see cref="Component.Created"/>.
/// </summary>
public abstract class CommonPart : Component, ILaidOut
{
    public enum Alignment { Left, Center, Right }

    const ulong LongAmount = 10_000_000;

    /// <summary>The room that the layout gave it.</summary>
    protected UIBounds Room => Owner.Get<UIWidget>()!.LocalBounds;

    /// <summary>The lowest panel of the window that it stands in.</summary>
    protected UIPanel WindowPanel
    {
        get
        {
            var panel = UIPanel.Above(Owner);
            int first = panel.depth - panel.depth % ViewManager.DepthsOfWindow;
            while (UIPanel.Find(panel.Owner.Parent) is { } outer && outer.depth >= first) panel = outer;
            return panel;
        }
    }

    public virtual void LaidOut() => Binder.Bind(this, Owner, GetType().Name);

    /// <summary>Its window or page has closed: it lets go of what it was given. Being covered for a while is no closing.</summary>
    protected virtual void Closed() { }

    protected override void Destroyed() => Closed();

    internal static void CloseAllIn(SceneObject? window)
    {
        foreach (var part in window?.AllBelow<CommonPart>(includeInactive: true) ?? []) part.Closed();
    }

    /// <summary>Sets widgets whose widths follow their texts side by side. Hidden and empty ones take no room.</summary>
    protected void LineUp(Alignment align, float gap, params ReadOnlySpan<UIWidget?> widgets)
    {
        float width = -gap;
        foreach (var widget in widgets)
            if (Shows(widget)) width += widget!.width + gap;
        float x = LeftOf(width, align);
        foreach (var widget in widgets)
        {
            if (!Shows(widget)) continue;
            widget!.Owner.LocalPosition = widget.Owner.LocalPosition with { X = x - widget.LocalBounds.Left };
            x += widget.width + gap;
        }

        static bool Shows(UIWidget? widget) => widget is { Owner.Active: true } and not UILabel { text: "" };
    }

    /// <summary>Where something of this width begins in the room.</summary>
    protected float LeftOf(float width, Alignment align) => Room.Left + (Room.Width - width) * (int)align / 2;

    /// <summary>An amount as all parts write it where it stands alone: 48,210, and shortened where it would get long.</summary>
    public static string Amount(ulong amount) => Figure(amount).Grouped();

    /// <summary>What there is of what it takes: 1200/5000. The stroke keeps the two apart, so neither is grouped.</summary>
    public static string Share(ulong held, ulong need) => $"{Figure(held)}/{Figure(need)}";

    static string Figure(ulong amount) => amount < LongAmount ? amount.ToString() : VoUtils.GetStringValue(amount);
}
