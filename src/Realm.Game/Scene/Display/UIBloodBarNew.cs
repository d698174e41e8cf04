/*
 * Shows health as repeating coloured layers, with a slider for the shield. SetValue updates the
 * shield, queues the change and chooses two pictures; on a refill it also clears what waited and
 * calls ForceUpdate itself. ForceUpdate sets the front to the new value at once, while the thumb
 * is drawn up to the old one and handed to StartTrail.
 */
namespace Realm.Game.Scene.Display;

/// <summary>The bar in use: it drops at once, shows only the latest change, and has a shield.</summary>
public sealed class UIBloodBarNew : BloodBar
{
    const float TrailAlpha = 0.3f;

    public bool ShowTweenAlpha = true;
    /// <summary>After so many layers the colours repeat.</summary>
    public int hpPicCount = 6;

    UISlider? shieldBar;
    SceneObject? flashShieldBar;

    /// <summary>Takes over the parts of an older bar.</summary>
    public void init(UIBloodBar paret)
    {
        (nameLabel, percentLabel, CountLabel, LvlLabel) = (paret.nameLabel, paret.percentLabel, paret.CountLabel, paret.LvlLabel);
        (thumb, mBG, mFG, MaxQueueLength, numberOfSteps) = (paret.thumb, paret.mBG, paret.mFG, paret.MaxQueueLength, paret.numberOfSteps);
    }

    public void SetValue(string name, string percent, float currentValue, float lastValue, int leftCount, int lvl, int CurShielDef,
        int MaxShielDef)
    {
        SetShieldBarValue(CurShielDef, MaxShielDef);
        MakeRoom();
        bool refilled = currentValue > lastValue;
        if (refilled) Clear();
        entries.Enqueue((currentValue, lastValue, name, percent, lvl));
        CountLabel?.text = $"x{leftCount}";
        // With six pictures, 7 left gives layer 1 and behind 7, so hp8 lies over hp7; 6 left gives
        // hp1 over hp6. Math.Max keeps an hpPicCount of 0 from dividing by zero.
        int layer = leftCount % Math.Max(1, hpPicCount), behind = layer <= 1 && leftCount >= 2 ? layer + hpPicCount : layer;
        mFG?.spriteName = Picture(layer + 1);
        mBG?.spriteName = Picture(behind);
        mBG?.Enabled = leftCount > 1;
        mIsDirty = true;
        if (refilled) ForceUpdate();

        static string Picture(int number) => number == 2 ? "hp8" : $"hp{number}";
    }

    /// <summary>A shield that is broken flashes.</summary>
    public void SetShieldBarValue(int CurShielDef, int MaxShielDef)
    {
        // Looked up until found, then kept; a bar without this child skips the shield.
        shieldBar ??= Owner.Find("sld_hp2")?.Get<UISlider>();
        if (shieldBar == null) return;
        (flashShieldBar ??= Owner.Find("sld_hp2/flash"))?.Active = MaxShielDef != 0 && CurShielDef == 0;
        shieldBar.Owner.Active = MaxShielDef > 0;
        // A maximum of 0 would divide by zero; the slider is hidden then and keeps its value.
        if (MaxShielDef != 0) shieldBar.value = (float)CurShielDef / MaxShielDef;
    }

    public override void ForceUpdate()
    {
        if (entries.Count == 0) return;
        GetValue();
        if (thumb == null || mFG == null && mBG == null) return;
        ChangeForeground(value);
        if (ShowTweenAlpha)
        {
            SetThumbDrawRegion(lastValue);
            StartTrail(TrailAlpha);
        }
        // Entries that still wait keep the bar dirty.
        mIsDirty = entries.Count > 0;
    }

    /// <summary>This trail lies under the bar and never moves.</summary>
    public void SetThumbPosition(Vector3 worldPos) { }
}
