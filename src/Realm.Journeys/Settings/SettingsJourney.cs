using Realm.Journeys.Daily;

namespace Realm.Journeys.Settings;

/// <summary>Steps that the journeys of the settings and of unattended fighting share.</summary>
public abstract class SettingsJourney : HubJourney
{
    protected const uint Diamonds = 900001, Stillwater = 10010;

    protected static SystemSettingMode Chosen => SystemSettingMode.Instance;

    /// <summary>Its button is among those that take the place of the skills.</summary>
    protected UIHand OpenSettings(string tab)
    {
        var window = OpenDoor<SystemSettingNewView>("btn_setting");
        window["tab"].Button(tab).Tap();
        return window;
    }

    protected void LeaveTraining()
    {
        Screen.Named("btn_exit").Tap();
        Asked("End your training").Ok();
    }
}
