using System.Collections;
using System.Collections.Concurrent;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Diagnostics;
using Realm.Engine.Ui;
using Realm.Game.App;
using Realm.Game.Net;
using Realm.Game.Resources;
using Realm.Game.Ui;
using Realm.Practice.Saving;

namespace Realm;

/// <summary>
/// Tells the player what has gone wrong with the files: saving, the account, the installation. A notice may come from any thread and
/// before there is a screen. Each has its turn above all other questions, and stays until it is answered. In the same way the game hears
/// that its world is back.
/// </summary>
sealed class Notices
{
    /// <summary>A kind of dialog that the game does not use, so that none of its questions takes a notice's place.</summary>
    const byte OwnDialog = 99;
    const int AboveQuestions = 20;
    const string SavingFails = "Notice.SavingFails";

    sealed record Notice(string Key, string[] Values, bool OffersQuit = false);

    readonly ConcurrentQueue<Notice> waiting = new();
    readonly ConcurrentDictionary<string, bool> damagedFiles = new();
    volatile bool savingFails, worldIsBack;

    public bool InstallIsDamaged => !damagedFiles.IsEmpty;

    /// <param name="reason">Null when saving works again.</param>
    public void SavingChanged(string? reason)
    {
        savingFails = reason != null;
        if (reason != null) waiting.Enqueue(new(SavingFails, [reason]));
    }

    /// <summary>The world that ended with another game runs in this one now.</summary>
    public void WorldIsBack() => worldIsBack = true;

    public void Recovered(Recovery recovery)
    {
        string aside = Path.GetFileName(recovery.Aside) ?? "", time = $"{recovery.CopyTime:d MMMM yyyy, HH:mm}";
        waiting.Enqueue(recovery switch
        {
            { CopyTime: null } => new("Notice.SaveLost", [aside]),
            { Aside: null } => new("Notice.SaveMissing", [time]),
            _ => new("Notice.SaveRestored", [aside, time]),
        });
    }

    public void Damaged(string file)
    {
        if (!damagedFiles.TryAdd(file, true)) return;
        // Also where the dialog or its words are what is damaged.
        Console.Error.WriteLine($"realm: the installation is damaged: {file}");
        waiting.Enqueue(new("Notice.InstallDamaged", [file], OffersQuit: true));
    }

    /// <summary>Runs as long as the game.</summary>
    public IEnumerator Show()
    {
        if (Platform.Machine.Loss is { } loss) waiting.Enqueue(new(loss == IdLoss.Restored ? "Notice.AccountRestored" : "Notice.AccountLost", []));
        while (true)
        {
            yield return null;
            if (worldIsBack && AppNet.main?.ServerIsBack() == true) worldIsBack = false;
            if (!waiting.IsEmpty && AssetManager.Instance.isInited && waiting.TryDequeue(out var notice)) yield return Ask(notice);
        }
    }

    IEnumerator Ask(Notice notice)
    {
        string text = Words(notice.Key, notice.Values);
        bool answered = false, seen = false;
        ConfirmView? dialog = null;
        while (!answered && (notice.Key != SavingFails || savingFails))
        {
            // A logout puts all questions away.
            if (dialog == null || seen && !dialog.IsAsking) dialog = Open(text, notice.OffersQuit, () => answered = true);
            yield return null;
            if (!dialog.IsAsking && !seen)
            {
                // There is no dialog to be had; the title bar needs no files.
                Platform.Window.Title = text;
                yield break;
            }
            if (!dialog.visible) continue;
            dialog.gameObject!.Get<UIPanel>()!.depth = ConfirmView.Depth + AboveQuestions;
            if (!seen) Log.Warning($"The player is told: {text}");
            seen = true;
        }
        dialog?.CloseView();
        if (notice.Key == SavingFails) Platform.Tasks.Start(TellWhenSaved());
    }

    IEnumerator TellWhenSaved()
    {
        while (savingFails) yield return null;
        Log.Info("Saving works again.");
        MessageManager.Show(Words("Notice.SavingWorks"));
    }

    static ConfirmView Open(string text, bool offersQuit, ClickCallback answered)
    {
        var dialog = ConfirmMgr.Instance.GetNextView(ConfirmCommands.OK, OwnDialog);
        if (!offersQuit) dialog.ShowOkAlert(text, ConfirmCommands.OK, answered);
        else
            dialog.ShowCommonAlert(text, ConfirmCommands.OK_CANCEL, () => Platform.Window.CloseAsked = true, Words("QuitAlertView.Quit"),
                answered, Words("QuitAlertView.Continue"));
        dialog.MustStay = false;
        return dialog;
    }

    /// <summary>A text of the language table; the values are paths and reasons, and are shown as they are.</summary>
    public static string Words(string key, params string[] values) => Everyday.Word(key, [.. values.Select(UILabel.Literal)]);
}
