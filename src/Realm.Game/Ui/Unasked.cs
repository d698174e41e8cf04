namespace Realm.Game.Ui;

/// <summary>Lets windows that open by themselves come one at a time, and never over something that the player does.</summary>
public static class Unasked
{
    const float AskAgain = 1, Pause = 1.5f;

    /// <summary>Whether there is a window, a question, a scene, a celebration or the news of an activity.</summary>
    public static bool MustWait => ViewManager.hasOpen || MapMode.InStory || MapMode.Instance.IsChangingScene
        || ConfirmMgr.Instance.CurrentConfirmView is { visible: true } || Cheers.MustWait(Cheer.Power) || ActivitysShowView.Instance.IsOpened;

    /// <summary>Shows it now, or as soon as there is room for it.</summary>
    /// <param name="patience">After so many seconds it gives up.</param>
    /// <param name="standsAside">It covers nothing, so that one may go on fighting.</param>
    public static void InTurn(Action show, int patience, bool standsAside = false)
    {
        // What the last click has asked for may still be loading.
        if (!MustWait && (standsAside || !MapControl.Instance.IsFighting) && UIEvents.SecondsSinceClick > Pause) show();
        else if (patience > 0) Main.Session.After(AskAgain, () => InTurn(show, patience - 1, standsAside));
    }
}
