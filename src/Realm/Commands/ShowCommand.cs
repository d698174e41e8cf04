using System.CommandLine;
using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Packages;
using Realm.Engine.Scene;
using Realm.Engine.Ui.Layout;
using Realm.Game.App;
using Realm.Game.Hud;
using Realm.Game.Net;
using Realm.Game.Ui;

namespace Realm.Commands;

/// <summary>Opens one window alone, in the state that a case describes.</summary>
static class ShowCommand
{
    static readonly Argument<string> Window = new("WINDOW")
    {
        Description = "its class, like LoginView; Effects, which shows them all; or the address of a layout, like UI/Sample/SampleBlocks",
    };
    static readonly Option<string> Case = Options.Text("--case", "NAME", "the state to show the window in (cases/<Window>/<name>.txt)");
    static readonly Option<string> Shot = Options.Text("--shot", "FILE.png", "take a picture and end");

    public static Command Define() => CommandLine.Define("show", "open one window alone", Run, [Window, Case, Shot, .. Options.OfStage]);

    static int Run(CommandLine line)
    {
        string name = line.Get(Window)!;
        using var stage = new Stage(line, pictures: line.Get(Shot) != null);
        _ = stage.Interface;
        bool effects = name == "Effects";
        if (effects) new SceneObject("effects").Add<EffectWall>();
        else if (name.Contains('/')) OpenLayout(name);
        else if (!OpenWindow(stage, name, line.Get(Case)))
        {
            Console.Error.WriteLine($"realm: there is no window {name}");
            return 2;
        }
        if (line.Get(Shot) is not { } shot)
        {
            stage.Run();
            return 0;
        }
        for (int frame = effects ? EffectWall.FramesToSettle : 30; frame > 0; frame--) stage.Step();
        stage.Shoot(shot);
        return stage.Errors == 0 ? 0 : 1;
    }

    /// <summary>Shows a layout as it was authored, with nothing behind it.</summary>
    static void OpenLayout(string address)
    {
        var layout = Platform.Folders.Packages.Open(address).Load<FileData>();
        Layouts.Read(layout.Text, layout.Name).Clone().SetLayer(Layers.UI);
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

    /// <summary>Windows that are told what to show by whoever opens them.</summary>
    static readonly Dictionary<string, Action> Openers = new()
    {
        ["FightVUpView"] = () =>
        {
            FightVUpView.vpT = 0;
            FightVUpView.Instance.OpenView(1280);
        },
        ["addExpView"] = () => addExpView.Instance.OpenView(450, 0, 1, null, true),
        ["GoodsDetailView"] = () => GoodsDetailView.Instance.OpenView(Vector3.Zero, GoodsMode.Instance.AllDic.Values.FirstOrDefault()),
        ["GoodsSellView"] = () =>
        {
            GoodsView.Instance.currentGoods = GoodsMode.Instance.AllDic.Values.FirstOrDefault();
            GoodsSellView.Instance.OpenView();
        },
    };

    /// <summary>A window of the game, after what the server says in the case.</summary>
    static bool OpenWindow(Stage stage, string name, string? state)
    {
        var windows = WindowStage.Build(stage.Interface);
        while (!windows.IsReady) stage.Step();
        if (Dialogs.TryGetValue(name, out var ask))
        {
            ask();
            return true;
        }
        if (WindowStage.Find(name) is not { } view) return false;
        // The features hear what the server says.
        AppFacde.Init();
        string path = CaseFile.PathOf(Environment.CurrentDirectory, name, state ?? "usual");
        if (state != null || File.Exists(path)) CaseFile.Play(path);
        if (Openers.TryGetValue(name, out var open)) open();
        else view.OpenView();
        return true;
    }
}
