using System.Collections.Concurrent;
using System.Diagnostics;

namespace Realm.Journeys;

/// <summary>
/// Something that a player does, from its beginning to its proof, with nothing but pointer and keys. The tests play it without a window,
/// <c>realm tour</c> in the real one. README.md lists what it can do.
/// </summary>
public abstract partial class Journey
{
    /// <summary>Frames after a tap in which a request counts as its consequence: a window loads, asks, and asks on.</summary>
    const int Consequence = 15;
    /// <summary>Frames in which what has just appeared comes to rest.</summary>
    const int Settling = 20;
    const int LinesKept = 12;

    // A world behind real ports speaks from its own thread.
    readonly ConcurrentQueue<string> faults = new(), lastLines = new();
    readonly List<string> expectedErrors = [];
    /// <summary>How far a newcomer has come is told for the statistics; nobody waits for the answer.</summary>
    readonly HashSet<uint> mayGoUnanswered = [CMD.CMD_1_7];
    volatile string? lastTap;
    int tapFrame, tapLevel;

    /// <summary>One of each, in the order of their names.</summary>
    public static IEnumerable<Journey> All() => typeof(Journey).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Journey)) && !type.IsAbstract && !type.IsAssignableTo(typeof(IFirstUse)))
        .Select(type => (Journey)Activator.CreateInstance(type)!).OrderBy(journey => journey.Name, StringComparer.Ordinal);

    /// <summary>Its folder and its class: "Bag.SellGoods".</summary>
    public string Name => $"{GetType().Namespace!.Split('.')[^1]}.{GetType().Name}";

    /// <summary>Whether a word is its name, its class or its folder.</summary>
    public bool IsCalled(string word) => Name.Split('.').Append(Name).Contains(word, StringComparer.OrdinalIgnoreCase);

    /// <summary>The tour starts it as the installed program starts: with updates, a channel, and a world behind real ports.</summary>
    public virtual bool StartsAsInstalled => false;

    /// <summary>Its characters begin as a player's do, with the opening and the first quest. Otherwise they are past the story.</summary>
    protected virtual bool FromTheBeginning => false;

    /// <summary>The channel under which the game was published. It then starts with updates and that channel's windows; otherwise any name is an account.</summary>
    protected virtual string? Channel => null;

    /// <summary>It is played on a small install, which fetches most of its files.</summary>
    protected virtual bool Small => false;

    protected Venue Venue { get; private set; } = null!;

    protected abstract void Play();

    /// <summary>Plays it, once.</summary>
    /// <exception cref="JourneyException">It did not reach its end, or something went wrong on the way.</exception>
    public void Run(Venue venue)
    {
        Venue = venue;
        var usual = UIHand.Frame;
        venue.Clear();
        Attend();
        try
        {
            Open();
            PlayPart();
            // The last tap, too, has consequences.
            Frames(Consequence);
        }
        catch (Exception stop)
        {
            venue.Stopped?.Invoke();
            venue.Shared?.Stop(Report(stop));
            throw new JourneyException($"{Report(stop)}\nThe log ends with:\n  {string.Join("\n  ", lastLines)}");
        }
        finally
        {
            UIHand.Frame = usual;
            UIHand.PassesBy = static _ => false;
            Log.Written -= Hear;
            venue.Close();
        }
    }

    void Attend()
    {
        Log.Written += Hear;
        UIHand.Frame = Frame;
        UIHand.PassesBy = static node => ViewManager.OpenViews.OfType<AchievementMessageView>()
            .Any(banner => banner.gameObject is { } whole && UIHand.IsWithin(node, whole));
        toastDepth = MessageView.Index;
    }

    /// <summary>Lets another one play its part here, and then goes on.</summary>
    protected void Include(Journey part)
    {
        HoldKeys();
        part.Venue = Venue;
        Log.Written -= Hear;
        part.Attend();
        part.HearWorld();
        try
        {
            part.Play();
            part.Frames(Consequence);
        }
        catch (Exception stop)
        {
            throw new JourneyException(part.Report(stop));
        }
        finally
        {
            Log.Written -= part.Hear;
            Attend();
        }
    }

    void Open()
    {
        Venue.Small = Small || AppStart.ComesWithoutData(Channel);
        Venue.Open(Channel);
        toastDepth = MessageView.Index;
        HearWorld();
        if (Venue.Shared == null) Venue.Home.Ask(world => world.TellsStory = FromTheBeginning);
    }

    void HearWorld()
    {
        // In a shared world nobody could tell whose request it was.
        if (Venue.Shared == null) Venue.Home.Ask(world =>
        {
            world.AnsweredByDefault += Unanswered;
            return true;
        });
    }

    string Report(Exception stop) => $"{Line(stop)}: {(stop is JourneyException or InvalidOperationException ? stop.Message : stop.ToString())}";

    /// <summary>The line of the journey's own file at which it stopped.</summary>
    string Line(Exception stop) =>
        new StackTrace(stop, fNeedFileInfo: true).GetFrames().FirstOrDefault(frame => frame.GetMethod()?.DeclaringType == GetType()) is { } own
            ? $"{Path.GetFileName(own.GetFileName())}:{own.GetFileLineNumber()}" : Name;

    /// <summary>Marks a stage: the tour names it and takes a picture.</summary>
    protected void Picture(string caption)
    {
        Log.Info($"{Name}: {caption}");
        Venue.Reached?.Invoke(caption);
    }

    /// <summary>An error with these words belongs to the journey.</summary>
    protected void ExpectError(string words) => expectedErrors.Add(words);

    /// <summary>These requests are of features that the practice world does not play yet.</summary>
    protected void MayGoUnanswered(params uint[] requests) => mayGoUnanswered.UnionWith(requests);

    /// <summary>How many errors have belonged to the journey.</summary>
    public int ErrorsForgiven => errorsForgiven;
    int errorsForgiven;

    void Hear(string message, string trace, LogKind kind)
    {
        if (kind >= LogKind.Error)
            if (expectedErrors.Exists(message.Contains)) Interlocked.Increment(ref errorsForgiven);
            else faults.Enqueue($"the log has an error: {message}\n{trace}");
        lastLines.Enqueue(message);
        if (lastLines.Count > LinesKept) lastLines.TryDequeue(out _);
    }

    void Unanswered(uint request)
    {
        // A request that has no reply is a mere report; and at a new level all features ask for their own, whatever gave it.
        if (lastTap is { } tap && Me.Level == tapLevel && Messages.Reply(request) != null && !mayGoUnanswered.Contains(request))
            faults.Enqueue($"{tap} sent request {request >> 8}/{request & 255}, which no feature of the practice world answers");
    }

    void Frame()
    {
        NoteTap();
        // On entering a map every feature asks for its own, whatever led there.
        if (Platform.Clocks.FrameCount > tapFrame + Consequence || !Stands()) lastTap = null;
        Step(1f / Clocks.FramesPerSecond);
        Venue.KeepPaceWithPorts(1.0 / Clocks.FramesPerSecond);
        Venue.Show?.Invoke();
    }

    void Step(float seconds)
    {
        Platform.Frame(seconds);
        Venue.Pass(seconds);
        if (Me.Level > 0) Venue.Pace?.Pass(Me.Level, seconds);
        NoteToasts();
        if (faults.TryDequeue(out string? fault)) GoesWrong(fault);
        Watch();
    }

    /// <summary>Sees each frame, also those that nobody else does.</summary>
    protected virtual void Watch() { }

    /// <summary>Nothing that happens now is the consequence of a tap or a key.</summary>
    protected bool HandsRest => lastTap == null;

    /// <summary>An error, or a request that nobody answers, ends the journey, unless it collects them.</summary>
    protected virtual void GoesWrong(string fault) => throw new JourneyException(fault);

    /// <summary>Looks at what the hands are about to do.</summary>
    void NoteTap()
    {
        var input = Platform.Input.Scripted;
        if (input.Buttons is [var (_, down, at), ..])
        {
            if (down) toasts.Clear();
            lastTap = $"a tap on {UIEvents.HitAt(at)?.ToString() ?? "the scene"}";
        }
        else if (input.Keys.Exists(static key => key is { Down: true, Key: Key.Enter or Key.Escape })) lastTap = "a key";
        else if (input.Wheel != default) lastTap = "the wheel";
        else return;
        (tapFrame, tapLevel) = (Platform.Clocks.FrameCount, Me.Level);
    }
}

/// <summary>Something on the way did not happen; the message says what.</summary>
public sealed class JourneyException(string message) : Exception(message);
