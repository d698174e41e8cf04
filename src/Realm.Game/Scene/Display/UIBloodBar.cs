/*
 * Draws a layered health bar that plays its changes one after another. SetValue queues the change
 * and picks the pictures for the front and back layer; ForceUpdate lets GetValue load value and
 * lastValue, puts the thumb at the new end of the bar and starts the trail.
 */
namespace Realm.Game.Scene.Display;

/// <summary>The older bar, as layouts have it: each change waits for the trail of the one before.</summary>
public sealed class UIBloodBar : BloodBar
{
    const int Layers = 5;

    public UIBloodBar() => MaxQueueLength = 6;

    public void SetValue(string name, string percent, float currentValue, float lastValue, int leftCount, int lvl)
    {
        MakeRoom();
        // A new layer: this one runs out, and the next begins full.
        bool refilled = currentValue > lastValue;
        // From 0.2 up to 0.9 the queue gets (0, 0.2) and then (0.9, 1).
        if (refilled) entries.Enqueue((0, lastValue, name, percent, lvl));
        entries.Enqueue((currentValue, refilled ? 1 : lastValue, name, percent, lvl));
        CountLabel?.text = $"x{leftCount}";
        mIsDirty = true;
        // Other counts leave the pictures as they were, though the change is queued already.
        if (leftCount is < 1 or > Layers) return;
        mFG?.spriteName = $"hp{leftCount}";
        mBG?.Enabled = leftCount > 1;
        if (leftCount > 1) mBG?.spriteName = $"hp{leftCount - 1}";
    }

    public override void ForceUpdate()
    {
        if (entries.Count == 0) return;
        GetValue();
        if (thumb == null || (mFG ?? mBG) is not { } bar) return;
        var (bounds, along) = (bar.LocalBounds, isInverted ? 1 - value : value);
        SetThumbPosition(bar.Owner.ToWorld(isHorizontal ? new(bounds.Left + bounds.Width * along, bounds.Center.Y, 0)
            : new(bounds.Center.X, bounds.Bottom + bounds.Height * along, 0)));
        ChangeForeground(lastValue);
        SetThumbDrawRegion(lastValue - value);
        StartTrail(1);
    }

    public void SetThumbPosition(Vector3 worldPos)
    {
        if (thumb?.Owner is not { } trail) return;
        // Whole units in the parent's space; without a parent the world position is taken
        // unrounded.
        if (trail.Parent?.ToLocal(worldPos) is { } at) trail.LocalPosition = new(MathF.Round(at.X), MathF.Round(at.Y), 0);
        else trail.Position = worldPos;
    }
}
