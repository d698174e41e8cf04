using Realm.Engine;
using Realm.Engine.Diagnostics;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Samples;

namespace Realm.Commands;

/// <summary>
/// Plays the first minutes by itself, the way a player would: one line and one picture for each stage. It succeeds only when
/// every stage was reached and the log has no errors.
/// </summary>
sealed class TourCommand
{
    readonly Stage stage;
    readonly string? shots;
    int number;

    TourCommand(Stage stage, string? shots)
    {
        (this.stage, this.shots) = (stage, shots);
        UIHand.Frame = stage.Step;
    }

    public static int Run(CommandLine line)
    {
        using var world = new PracticeHome(line);
        using var stage = new Stage(line);
        _ = stage.Interface;
        var tour = new TourCommand(stage, line["shots"]);
        try
        {
            tour.Practice(world);
            tour.Field();
        }
        catch (TourException stop)
        {
            Console.WriteLine($"  {stop.Message}");
            return 1;
        }
        if (stage.Errors == 0) return 0;
        Console.WriteLine($"  the log has {stage.Errors} errors");
        return 1;
    }

    // ---- the stages

    void Practice(PracticeHome world)
    {
        Require(world.Answers(), "the practice world does not answer");
        Reached("the practice world answers");
    }

    void Field()
    {
        var sample = new SampleScene();
        sample.Open();
        Wait(60);
        var hud = new UIHand(Platform.Scene.Find("samplehud(Clone)")!);
        var knight = Platform.Scene.Find("SceneRoot/hero1")!;
        Require(hud.Text("player/name").Length > 0, "the main screen has no name");
        Reached("in the field");

        float x = knight.Position.X;
        hud.Drag("stick", new(60, 0), frames: 45);
        Require(knight.Position.X > x + 0.5f, "the knight did not walk");
        Reached("walked");

        string quest = hud.Text("quests/state1");
        WaitFor(() =>
        {
            hud.Tap("skills/attack");
            Wait(15);
            return hud.Text("quests/state1") != quest;
        }, 120, "no monster was beaten");
        Reached("beat a monster");

        hud.Tap("menu/bag");
        Wait(30);
        var window = Platform.Scene.Root.Children.Last(node => node.Get<UIPanel>() != null && node.Find("btn_close").Alive());
        Reached("opened the bag");
        new UIHand(window).Tap("btn_close");
        Wait(20);
        Require(!window.Alive() || !window.ActiveInTree, "the bag did not close");
        Reached("closed it again");
    }

    // ---- how it goes

    void Wait(int frames)
    {
        for (; frames > 0; frames--) stage.Step();
    }

    static void WaitFor(Func<bool> done, int tries, string otherwise)
    {
        while (!done()) Require(--tries > 0, otherwise);
    }

    static void Require(bool held, string otherwise)
    {
        if (!held) throw new TourException(otherwise);
    }

    void Reached(string what)
    {
        Console.WriteLine($"{++number,2}  {what}");
        Log.Info($"tour: {what}");
        if (shots != null) stage.Shoot(Path.Combine(shots, $"{number:00}-{what.Replace(' ', '-')}.png"));
    }
}

/// <summary>Something on the way did not happen; the message says what.</summary>
sealed class TourException(string message) : Exception(message);
