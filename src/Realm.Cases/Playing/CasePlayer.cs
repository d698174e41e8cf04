using Realm.Engine.Devices;

namespace Realm.Cases.Playing;

/// <summary>Plays the lines of one case on the stage.</summary>
sealed class CasePlayer(CaseStage stage, CaseFile file)
{
    /// <summary>From the last line to the picture, unless the case ends with a wait of its own.</summary>
    const int FramesToSettle = 20;

    readonly Members members = new(stage.Classes);
    readonly Type? subject = stage.Classes.Find(file.Window);
    SceneObject? layout;

    /// <summary>The line that is played now.</summary>
    public CaseLine? Line { get; private set; }

    /// <summary>The last line that opened something; a window that opens by a message has none.</summary>
    public CaseLine? Opening { get; private set; }

    /// <summary>What the case is about, if it is on the screen.</summary>
    public SceneObject? Shown => (subject == null ? null : Subject.Shown(subject)) ?? layout;

    /// <summary>Without a file, the window is only opened.</summary>
    public void Play()
    {
        var lines = File.Exists(file.Path) ? file.Read() : [];
        if (lines.Exists(line => line.Verb == "limits")) stage.KeepLimits();
        foreach (var line in lines) Play(line);
        bool waited = lines is [.., { Verb: "wait" }];
        if (!waited) stage.Settle();
        OpenUnlessTold();
        // The pointer leaves, so that nothing is lit by it.
        Platform.Input.Scripted.PointerInside = false;
        if (!waited) stage.Frames(FramesToSettle);
        Line = null;
    }

    /// <summary>A case need not say how its window opens where a message has opened it, or nothing is to be said.</summary>
    void OpenUnlessTold()
    {
        if (Opening == null && Shown == null && subject?.IsAssignableTo(typeof(IView)) == true) Play(new CaseLine(file.Path, 1, "open", ""));
    }

    public void Play(CaseLine line)
    {
        Line = line;
        try
        {
            if (line.Verb == "reply") Tell(line);
            else Do(line, Value.ReadAll(line.Text));
        }
        catch (Exception slip) when (slip is FormatException or InvalidOperationException) { throw line.Slip(slip.Message); }
        catch (Exception error) when (error is not CaseException)
        {
            throw line.Slip($"{error.GetType().Name}: {error.Message} {error.StackTrace?.Split('\n')[0].Trim()}");
        }
    }

    static void Tell(CaseLine line)
    {
        var reply = line.Reply();
        if (AppNet.main.HandlersOf(reply.GetCMD()).Count == 0) throw line.Slip($"no Control hears {reply.GetCMD() >> 8}/{reply.GetCMD() & byte.MaxValue}");
        AppNet.main.CallHandlers(reply);
    }

    void Do(CaseLine line, Value[] values)
    {
        switch (line.Verb, values)
        {
            case ("limits", []): return;
            case ("wait", [var seconds]):
                stage.Frames((int)MathF.Ceiling(members.Make<float>(seconds) * Clocks.FramesPerSecond));
                return;
            case ("set", [Value.Word path, var value]):
                members.Set(path.Text, value);
                return;
            case ("call", [Value.Word path, .. var arguments]):
                members.Call(path.Text, arguments);
                return;
            case ("open", []): Open(line, file.Window, []); break;
            case ("open", [Value.Word what, .. var arguments]): Open(line, what.Text, arguments); break;
            case ("tap", [Value.Word path]): Hand(path.Text).Tap(path.Text); break;
            case ("type", [Value.Word path, var text]): Hand(path.Text).Type(path.Text, members.Make<string>(text)); break;
            case ("drag", [Value.Word path, var x, var y]): Hand(path.Text).Drag(path.Text, new(members.Make<float>(x), members.Make<float>(y))); break;
            case ("scroll", [Value.Word path, var lines]): Hand(path.Text).Scroll(path.Text, members.Make<float>(lines)); break;
            case ("press", [var key]): Hand("").Press(members.Make<Key>(key)); break;
            default: throw line.Slip($"'{line.Verb}' is written with other values; see cases/README.md");
        }
        stage.Settle();
    }

    void Open(CaseLine line, string what, Value[] arguments)
    {
        Opening = line;
        if (what.Contains('/'))
        {
            layout?.Destroy();
            layout = CaseStage.ShowLayout(what);
            return;
        }
        members.Call(what.Contains('.') ? what : $"{what}.{nameof(IView.OpenView)}", arguments);
    }

    /// <summary>On the window that has the path: that of the case, or else the others from the top down.</summary>
    UIHand Hand(string path)
    {
        stage.Settle();
        var line = Line;
        OpenUnlessTold();
        Line = line;
        var others = ViewManager.OpenViews.Reverse().Select(view => view.gameObject);
        var dialog = ConfirmMgr.Instance.CurrentConfirmView?.gameObject;
        SceneObject[] windows = [.. others.Prepend(Shown).Prepend(dialog).OfType<SceneObject>().Where(window => window.ActiveInTree)];
        if (windows.Length == 0) throw new InvalidOperationException("no window is open");
        // The entries of a list exist only when they are in sight, so the longest known beginning decides.
        return new(windows.MaxBy(window => Known(window, path))!);
    }

    static int Known(SceneObject window, string path)
    {
        SceneObject? at = window;
        return path.Split('/').TakeWhile(part => (at = at!.Find(part)) is { Active: true }).Count();
    }
}
