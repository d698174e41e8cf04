/*
 * Opens a view for each function named in a Jump attribute; the settings and the automatic kill
 * open directly, the others only when Gate lets their id through.
 */
namespace Realm.Game.Modules.Settings;

/// <summary>The ways into the settings and unattended fighting.</summary>
public sealed class SettingJumps : Jumps
{
    [Jump(Function.Settings)]
    void Settings() => SystemSettingNewView.Instance.OpenView();

    [Jump(Function.Assistant)]
    void Assistant()
    {
        if (Gate(Id)) SystemSettingNewView.Instance.OpenView();
    }

    [Jump(Function.CampChoice)]
    void CampChoice()
    {
        if (Gate(Id)) HangUpMainView.Instance.OpenView();
    }

    [Jump(Function.TrainingCamp)]
    void TrainingCamp()
    {
        if (!Gate(Id)) return;
        // With the time at 0 the tips come up instead, whereas CampChoice opens the main view
        // whatever the time.
        if (HangUpMode.Instance.time != 0) HangUpMainView.Instance.OpenView();
        else HangUpTipsView.Instance.OpenView();
    }

    [Jump(Function.OfflineTraining)]
    void OfflineTraining()
    {
        if (Gate(Id)) OffHookView.Instance.OpenView();
    }

    [Jump(Function.AutomaticKill)]
    void AutomaticKill() => MPAutomaticKillView.Instance.OpenView();
}
