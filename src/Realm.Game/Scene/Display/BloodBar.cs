/*
 * Drives the widgets of a layered bar, while subclasses decide in ForceUpdate what a redraw does.
 * Step calls ForceUpdate while mIsDirty is set; GetValue clears that flag and moves the oldest
 * queued change into value, lastValue and the labels. StartTrail then shows thumb over the lost
 * share, and Step fades it by real time. When the fade ends, ChangeThumbCallBack shrinks the
 * foreground and sets mIsDirty again if changes still wait, which is what makes them play in turn.
 */
namespace Realm.Game.Scene.Display;

/// <summary>
/// A boss's HP in several layers: the bar that is being emptied, the colour of the next behind it, and a trail where HP was just
/// lost. Changes queue up and are shown one after the other.
/// </summary>
public abstract class BloodBar : UIWidgetContainer
{
    public enum FillDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

    protected const float Least = 0.0001f;

    public static readonly Color32 BossHpColor0 = new(100, 100, 100, 255), BossHpColor1 = new(52, 218, 30, 255),
        BossHpColor2 = new(52, 30, 218, 255), BossHpColor3 = new(192, 30, 218, 255), BossHpColor4 = new(216, 100, 25, 255),
        BossHpColor5 = new(141, 28, 28, 255);

    public UILabel? nameLabel, percentLabel, CountLabel, LvlLabel;
    public UISprite? thumb, mBG, mFG;
    /// <summary>In numbers, of which each change has two.</summary>
    public int MaxQueueLength = 1;
    /// <summary>From 2 on the value snaps to so many steps.</summary>
    public int numberOfSteps;
    public Action<BloodBar>? onChange;

    [OwnState] protected readonly Queue<(float Value, float Last, string Name, string Percent, int Level)> entries = [];
    protected bool mIsDirty;
    protected float mValue = 1;
    /// <summary>Seconds that the trail has shown, and how opaque it began.</summary>
    float trailTime, trailAlpha;

    /// <summary>
    /// The right side is worked out before either assignment, so the new widget is compared with
    /// the old one, and a flag already set stays set.
    /// </summary>
    public UISprite? foregroundWidget { get => mFG; set => (mIsDirty, mFG) = (mIsDirty || mFG != value, value); }
    public UISprite? backgroundWidget { get => mBG; set => (mIsDirty, mBG) = (mIsDirty || mBG != value, value); }
    public FillDirection fillDirection { get; set => (mIsDirty, field) = (mIsDirty || field != value, value); }
    public float endAlpha { get; set => field = Math.Clamp(value, 0, 1); } = 0.3f;
    public float duration { get; set => field = Math.Clamp(value, 0, 1); } = 0.25f;
    public float lastValue { get; set => field = Math.Clamp(value, 0, 1); }
    public bool isHorizontal => fillDirection is FillDirection.LeftToRight or FillDirection.RightToLeft;
    public bool isInverted => fillDirection is FillDirection.RightToLeft or FillDirection.TopToBottom;

    public float value
    {
        // Only the reading snaps: with 5 steps a stored 0.6 gives round(2.4) / 4 = 0.5, while
        // mValue stays 0.6.
        get => numberOfSteps >= 2 ? MathF.Round(mValue * (numberOfSteps - 1)) / (numberOfSteps - 1) : mValue;
        set
        {
            // The left operand is read before the assignment inside the comparison, so this stores
            // the clamped value and returns if it equals the old one.
            if (mValue == (mValue = Math.Clamp(value, 0, 1))) return;
            onChange?.Invoke(this);
        }
    }

    public float alpha
    {
        get => (mFG ?? mBG)?.alpha ?? 1;
        set
        {
            foreach (var part in (UISprite?[])[mFG, mBG, thumb])
            {
                part?.alpha = value;
                // A part faded to almost nothing must not go on taking input.
                part?.Owner.Get<UICollider>()?.Enabled = value > 0.001f;
            }
        }
    }

    public virtual void Upgrade() { }
    public virtual void OnStart() { }
    /// <summary>
    /// Must lead to mIsDirty being cleared, as GetValue does, or Step calls it again in each frame.
    /// </summary>
    public abstract void ForceUpdate();

    protected override void Started()
    {
        base.Started();
        Upgrade();
        thumb?.Owner.Active = false;
        // Tested after Upgrade, so an override may still supply the foreground.
        if (mFG == null)
        {
            Enabled = false;
            return;
        }
        OnStart();
        onChange?.Invoke(this);
        ForceUpdate();
    }

    protected override void Step()
    {
        if (mIsDirty) ForceUpdate();
        if (thumb is not { Owner.Active: true }) return;
        trailTime += Platform.Clocks.RealDelta;
        // A duration of 0 ends the trail at the next step and avoids dividing by zero.
        float done = duration > 0 ? trailTime / duration : 1;
        if (done < 1) thumb.alpha = float.Lerp(trailAlpha, endAlpha, done * done * (3 - 2 * done));
        else ChangeThumbCallBack();
    }

    /// <summary>When the queue is full the oldest change is dropped.</summary>
    protected void MakeRoom()
    {
        // An entry counts as two numbers: a limit of 4 drops one once two wait, and the default 1
        // once one waits.
        if (entries.Count * 2 >= MaxQueueLength) entries.TryDequeue(out _);
    }

    public void GetValue()
    {
        mIsDirty = false;
        if (!entries.TryDequeue(out var entry)) return;
        (lastValue, value) = (entry.Last, entry.Value);
        nameLabel?.text = entry.Name;
        percentLabel?.text = entry.Percent;
        LvlLabel?.text = $"Lv. {entry.Level}";
    }

    public void Clear() => entries.Clear();

    protected void StartTrail(float fromAlpha)
    {
        // Only a loss leaves a trail, and one already showing is not restarted.
        if (thumb is not { Owner.Active: false } || lastValue - mValue <= Least) return;
        (trailTime, trailAlpha, thumb.alpha, thumb.Owner.Active) = (0, fromAlpha, fromAlpha, true);
    }

    public void ChangeThumbCallBack()
    {
        ChangeForeground(value);
        thumb?.Owner.Active = false;
        mIsDirty = entries.Count > 0;
    }

    public void ChangeForeground(float value)
    {
        if (mFG == null) return;
        Fill(mFG, value);
        mFG.Owner.Active = value >= Least;
    }

    public void SetThumbDrawRegion(float offset)
    {
        if (thumb == null) return;
        Fill(thumb, offset);
        thumb.drawRegion = new(0, 0, offset, 1);
    }

    void Fill(UISprite sprite, float share)
    {
        if (sprite.type == SpriteType.Filled)
        {
            sprite.fillDirection = isHorizontal ? Engine.Ui.FillDirection.Horizontal : Engine.Ui.FillDirection.Vertical;
            (sprite.invert, sprite.fillAmount) = (isInverted, share);
            return;
        }
        // An inverted bar keeps its far end: a share of 0.3 draws from 0.7 to 1.
        var (from, to) = isInverted ? (1 - share, 1f) : (0, share);
        sprite.drawRegion = isHorizontal ? new(from, 0, to, 1) : new(0, from, 1, to);
    }
}
