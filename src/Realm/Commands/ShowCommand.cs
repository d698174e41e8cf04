using Realm.Game.App;
using Realm.Game.Net;
using Realm.Game.Ui;
using Realm.Samples;

namespace Realm.Commands;

/// <summary>Opens one window alone, in the state that a case describes.</summary>
static class ShowCommand
{
    public static int Run(CommandLine line)
    {
        if (line.Subject is not { } name)
        {
            Console.Error.WriteLine($"realm: show wants a window: {string.Join(", ", Sample.Names)}, or the address of a layout like UI/Sample/SampleWindow");
            return 2;
        }
        using var stage = new Stage(line);
        _ = stage.Interface;
        var sample = Sample.Find(name);
        if (sample != null) sample.Open();
        else if (name.Contains('/')) SampleWindow.OpenLayout(name);
        else if (!OpenWindow(stage, name, line["case"]))
        {
            Console.Error.WriteLine($"realm: there is no window {name}");
            return 2;
        }
        if (line["shot"] is not { } shot)
        {
            stage.Run();
            return 0;
        }
        for (int frame = sample?.FramesToSettle ?? 30; frame > 0; frame--) stage.Step();
        stage.Shoot(shot);
        return stage.Errors == 0 ? 0 : 1;
    }

    /// <summary>What is no window but stands over them.</summary>
    static readonly Dictionary<string, Action> Dialogs = new()
    {
        ["ConfirmView"] = () => ErrorCodeManager.ShowError(ErrorCodeManager.ErrorCodeNoDaim),
        ["ConfirmView2"] = () => ConfirmMgr.Instance.ShowSelectOneAlert2(LanguageManager.GetWord("ErrorCodeManager_100"), ConfirmCommands.OK, null),
        ["ConfirmView5"] = () => ConfirmMgr.Instance.ShowCommonAlert3(LanguageManager.GetWord("ErrorCodeManager_100"), ConfirmCommands.SELECT_ONE, null),
        ["ReviveView"] = () => ReviveView.Instance.OpenView(3, true, false, null),
        ["Revive_PlayerKillView"] = () => ReviveView.Instance.OpenView(3, true, false, "Bertram"),
        ["MessageView"] = () =>
        {
            MessageManager.ShowError(LanguageManager.GetWord("MeVo_100"));
            MessageManager.Show(LanguageManager.GetWord("ErrorCodeManager_100"));
            MessageManager.Show(LanguageManager.GetWord("WaitingView_100"));
        },
    };

    /// <summary>A window of the game, after what the server says in the case.</summary>
    static bool OpenWindow(Stage stage, string name, string? state)
    {
        var windows = WindowStage.Build(stage.Interface);
        while (!windows.IsReady) stage.Step();
        if (Dialogs.TryGetValue(name, out var ask))
        {
            Sample.Find("SampleScene")?.Open();
            ask();
            return true;
        }
        if (WindowStage.Find(name) is not { } view) return false;
        // The features hear what the server says.
        AppFacde.Init();
        if (state != null) CaseFile.Play(CaseFile.PathOf(Environment.CurrentDirectory, name, state));
        view.OpenView();
        return true;
    }
}
