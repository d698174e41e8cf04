namespace Realm.Game.Modules.Settings.Pages;

/// <summary>Ties the controls of a page to the settings. Filling them counts as no choice of the player.</summary>
static class Choices
{
    public static void Offer(this UIToggle toggle, bool isOn, Action<bool> onChange)
    {
        toggle.Set(isOn, notify: false);
        toggle.onChange = onChange;
    }

    public static void Offer(this UISlider slider, float value, Action onChange)
    {
        slider.onChange = null;
        slider.value = value;
        slider.onChange = _ => onChange();
    }

    /// <summary>Where a slider stands, on a scale of whole numbers.</summary>
    public static uint Of(this UISlider slider, uint most) => (uint)(slider.value * most + 0.5f);
}
