using Realm.Engine.Devices;

namespace Realm.Cases.Playing;

/// <summary>Plays the lines of one case on the stage.</summary>
sealed class CasePlayer(CaseStage stage, CaseFile file, Action<CaseLine>? beforeLine = null)
{
    /// <summary>From the last line to the picture, unless the case ends with a wait of its own.</summary>
    const int FramesToSettle = 20;

    readonly Members members = new(stage.Classes);
    readonly Type? subject = stage.Classes.Find(file.Window);
    /// <summary>The last line that opened something; a window that opens by a message has none.</summary>
    CaseLine? opening;

    /// <summary>The line that is played now.</summary>
    public CaseLine? Line { get; private set; }

    /// <summary>What the case is about, if it is on the screen.</summary>
    public SceneObject? Shown => (subject == null ? null : Subject.Shown(subject)) ?? stage.Layout;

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
        if (opening == null && Shown == null && subject?.IsAssignableTo(typeof(IView)) == true)
            Play(new CaseLine(file.Path, 1, "open", ""));
    }

    /// <summary>Repeats the line that opened the window. False where that is not enough to bring it back.</summary>
    public bool OpenAgain()
    {
        if (opening == null) return false;
        try { Play(opening); }
        catch (CaseException) { return false; }     // what it was opened with may be gone by now
        finally { Line = null; }
        return Shown != null;
    }

    void Play(CaseLine line)
    {
        Line = line;
        beforeLine?.Invoke(line);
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
        if (AppNet.main.HandlersOf(reply.GetCMD()).Count == 0)
            throw line.Slip($"no Control hears {reply.GetCMD() >> 8}/{reply.GetCMD() & byte.MaxValue}");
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
            case ("shows", [_, ..]) when values.All(value => value is Value.Word):
                // An included case speaks for itself only.
                if (line.File != Path.GetFullPath(file.Path)) return;
                Prepare();
                foreach (Value.Word name in values)
                    if (Subject.Shown(members.Class(name.Text)) == null) throw line.Slip($"{name.Text} is not on the screen");
                return;
            case ("set", [Value.Word path, var value]):
                members.Set(path.Text, value);
                return;
            case ("call", [Value.Word path, .. var arguments]):
                members.Call(path.Text, arguments);
                return;
            case ("map", [var id]): stage.EnterMap(members.Make<uint>(id)); break;
            case ("open", [] or [Value.Word, ..]): Open(line, values); break;
            case ("tap", [Value.Word path]): Hand(path.Text).Tap(path.Text); break;
            case ("type", [Value.Word path, var text]): Hand(path.Text).Type(path.Text, members.Make<string>(text)); break;
            case ("drag", [Value.Word path, var x, var y]):
                Hand(path.Text).Drag(path.Text, new(members.Make<float>(x), members.Make<float>(y)));
                break;
            case ("scroll", [Value.Word path, var lines]): Hand(path.Text).Scroll(path.Text, members.Make<float>(lines)); break;
            case ("press", [var key]): Hand("").Press(members.Make<Key>(key)); break;
            default: throw line.Slip($"'{line.Verb}' is written with other values; see cases/README.md");
        }
        stage.Settle();
    }

    void Open(CaseLine line, Value[] values)
    {
        opening = line;
        if (values is [Value.Word { Text: var address }, ..] && address.Contains('/')) stage.ShowLayout(address);
        else members.Open(file.Window, values);
    }

    /// <summary>The window must stand before anybody looks at it or touches it.</summary>
    void Prepare()
    {
        var line = Line;
        stage.Settle();
        OpenUnlessTold();
        Line = line;
    }

    /// <summary>On the window that has the path: that of the case, or else the others from the top down.</summary>
    UIHand Hand(string path)
    {
        Prepare();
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
