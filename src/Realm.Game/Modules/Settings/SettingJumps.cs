namespace Realm.Game.Modules.Settings;

/// <summary>The ways into the settings and unattended fighting.</summary>
public sealed class SettingJumps : Jumps
{
    [Jump(Function.Settings), Unbuilt]
    void Settings() => NotYet();

    [Jump(Function.HangUpSettings), Unbuilt]
    void HangUpSettings()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.HangUp), Unbuilt]
    void HangUp()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.TrainingCamp), Unbuilt]
    void TrainingCamp()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.OfflineTraining), Unbuilt]
    void OfflineTraining()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.AutomaticKill), Unbuilt]
    void AutomaticKill() => NotYet();
}
