/*
 * Opens windows, layouts or the wall of effects without the game around them, and reports what
 * their cases find. Run turns the names into one of three ways: Effects and a single UI/ address
 * go straight to Watch, and anything else becomes a list of case files for Check. Check walks
 * through each case, takes pictures if asked and counts the findings. If neither a picture,
 * sheets, --all nor a headless run asks for an end, the checked case is then shown again and stays
 * open in Watch.
 */
using System.CommandLine;
using Realm.Cases;
using Realm.Engine;
using Realm.Engine.Scene;

namespace Realm.Commands;

/// <summary>Opens windows alone, in the states that their cases describe, and says what is wrong with them.</summary>
static class ShowCommand
{
    static readonly Argument<string[]> Windows = new("WINDOW")
    {
        Description = "a class, like LoginView; a pattern, like Goods*; a case, like GoodsView/full; "
            + "the address of a layout, like UI/Sample/SampleBlocks; or Effects, which shows them all",
        Arity = ArgumentArity.ZeroOrMore,
    };
    static readonly Option<bool> All = Options.Flag("--all", "every case of every window");
    static readonly Option<string> Case = Options.Text("--case", "NAME", "only this state (cases/<Window>/<name>.txt)");
    static readonly Option<string> Shot = Options.Text("--shot", "FILE.png", "take one picture and end");
    static readonly Option<string> Shots = Options.Text("--shots", "DIR", "take a picture of each case, make contact sheets and end");

    public static Command Define() =>
        CommandLine.Define("show", "open windows alone and check them", Run, [Windows, All, Case, Shot, Shots, .. Options.OfStage]);

    static int Run(CommandLine line)
    {
        string[] names = line.Get(All) ? ["*"] : line.Get(Windows) ?? [];
        string? shot = line.Get(Shot), shots = line.Get(Shots);
        if (names.Length == 0) return Mistyped("show wants a window, or --all; see realm show --help");
        // A single picture takes precedence over --shots. Its path is made full first, so that a
        // bare a.png has a folder too.
        using var stage = new Stage(line, pictures: shot == null ? shots : Path.GetDirectoryName(Path.GetFullPath(shot)));
        if (names is ["Effects"])
        {
            _ = stage.Interface;
            new SceneObject("effects").Add<EffectWall>();
            return Watch(stage, shot, EffectWall.FramesToSettle);
        }
        var cases = new CaseStage();
        // An address counts as a layout only when it is the sole name; among several it is looked
        // up as a window or case.
        if (names is [var address] && address.StartsWith("UI/", StringComparison.OrdinalIgnoreCase))
        {
            cases.ShowLayout(address);
            return Watch(stage, shot, Engine.Time.Clocks.FramesPerSecond);
        }

        List<CaseFile> files = [];
        foreach (string name in names)
        {
            var found = Find(name, line.Get(Case), cases);
            if (found.Count == 0)
                return Mistyped($"there is no {(line.Get(Case) is { } state ? $"case {name}/{state}" : $"window or case {name}")}");
            // Patterns may overlap, so cases that are already in the list are not added again.
            files.AddRange(found.Except(files));
        }
        bool ends = shots != null || line.Headless || line.Get(All);
        if (shot != null || !ends)
        {
            if (files.DistinctBy(file => file.Window).Skip(1).Any()) return Mistyped("several windows want --shots DIR or --headless");
            // One picture or one open window has room for one case: usual if there is one, else
            // the first. The list cannot be empty, since each name has found something or ended
            // the run.
            files = [files.Find(file => file.Name == "usual") ?? files[0]];
        }
        // The findings tell the errors, each with its case.
        stage.PrintsErrors = false;
        bool sound = Check(stage, cases, files, shot, shots, line.Get(All));
        if (shot != null || ends) return sound ? 0 : CommandLine.Failed;
        stage.PrintsErrors = true;
        // Check has walked through the case already; it is shown anew to stay open, now with
        // errors printed. What Check found does not change the exit code on this way.
        try { cases.Show(files[0]); }
        catch (CaseException) { return CommandLine.Failed; }   // it stands among the findings
        return Watch(stage, null, 0);
    }

    /// <summary>A window that has no case yet is opened without one.</summary>
    static List<CaseFile> Find(string name, string? state, CaseStage cases)
    {
        List<CaseFile> found = [.. CaseFile.All().Where(file => file.Matches(name) && (state == null || file.Name == state))];
        // With --case there is no such substitute, so a mistyped state is reported instead of
        // opening the bare window.
        return found.Count == 0 && state == null && cases.Classes.Find(name) != null ? [CaseFile.Of(name)] : found;
    }

    static bool Check(Stage stage, CaseStage cases, List<CaseFile> files, string? shot, string? shots, bool all)
    {
        var walk = new Walk(cases);
        var sheets = new ContactSheets();
        var missing = all ? walk.WithoutCase(CaseFile.All()) : [];
        missing.ForEach(Console.WriteLine);
        // Windows without a case count as findings, so --all fails on them even when every case is
        // sound.
        int count = missing.Count;
        foreach (var file in files)
        {
            string? path = shot ?? (shots == null ? null : Path.Combine(shots, $"{file.Window}.{file.Name}.png"));
            Engine.Assets.PictureData? picture = null;
            // The picture is taken inside the walk, when Through calls back, and handed out
            // through the captured variable. It stays null without a path.
            var findings = walk.Through(file, () => picture = path == null ? null : stage.Shoot(path));
            if (picture != null) sheets.Add(picture, file.ToString(), faulty: findings.Count > 0);
            findings.ForEach(Console.WriteLine);
            count += findings.Count;
            // Writing as soon as a sheet is full keeps few pictures in memory: 20 cases give
            // sheets of 9, 9 and 2. After exactly 9 the last call has nothing left to draw.
            if (sheets.IsFull) WriteSheet();
        }
        if (shots != null && files.Count > 1) WriteSheet();
        Console.WriteLine($"cases: {files.Count}, findings: {count}");
        return count == 0;

        // Here shots is not null: --shot leaves a single case, which never fills a sheet, and the
        // call after the loop tests for it.
        void WriteSheet()
        {
            cases.Reset();
            sheets.Write(stage, shots!);
            // Let go what these have shown, as between two maps.
            Platform.Renderer.SceneChanged(SceneObject.Template("nothing"));
        }
    }

    /// <summary>Takes a picture after some frames, or else runs until the player closes the window.</summary>
    static int Watch(Stage stage, string? shot, int frames)
    {
        // Without a picture the number of frames has no meaning, which is why Run may pass 0.
        if (shot == null)
        {
            stage.Run();
            return 0;
        }
        for (int frame = 0; frame < frames; frame++) Platform.Frame();
        stage.Shoot(shot);
        return stage.Errors == 0 ? 0 : CommandLine.Failed;
    }

    static int Mistyped(string what)
    {
        Console.Error.WriteLine($"realm: {what}");
        return CommandLine.Mistyped;
    }
}
