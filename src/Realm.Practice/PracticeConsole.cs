namespace Realm.Practice;

/// <summary>
/// Orders to the practice world, typed by a person or sent by a test. A feature adds its own: the first word is the name,
/// the rest its arguments.
/// </summary>
public sealed class PracticeConsole
{
    readonly SortedDictionary<string, Entry> orders = new(StringComparer.OrdinalIgnoreCase);
    readonly PracticeWorld world;

    sealed record Entry(string Usage, string Help, Func<string[], string> Run);

    internal PracticeConsole(PracticeWorld world)
    {
        this.world = world;
        Add("help", "lists the orders", _ => Help());
        Add("who", "counts the connections", _ => $"{world.Sessions.Count} connected");
        Add("cut", "ends every connection without a word, or only that of the player who says so", _ => $"{Cut(Sender)} cut off");
        Add("send MESSAGE", "sends a reply to every client, written as the traffic log prints it", words => Send(string.Join(' ', words)));
    }

    /// <param name="usage">Its name, and its arguments in capitals.</param>
    /// <param name="run">Gets the words behind the name and says what happened.</param>
    public void Add(string usage, string help, Func<string[], string> run) => orders.Add(usage.Split(' ')[0], new(usage, help, run));

    /// <summary>Carries out a line and says what came of it. A mistake in the line is an answer, not a failure.</summary>
    public string Run(string line)
    {
        TryRun(line, out string answer);
        return answer;
    }

    /// <returns>Whether the line was understood and carried out.</returns>
    public bool TryRun(string line, out string answer)
    {
        var outcome = (Done: false, Answer: "The order has failed; the log says why.");
        world.Step($"The order '{line}'", () => outcome = Try(line.Trim().Split(' ')));
        answer = outcome.Answer;
        return outcome.Done;
    }

    /// <summary>The hero whose client has sent the order that is being carried out.</summary>
    internal Hero? Sender { get; private set; }

    /// <summary>What the order does for heroes, it does for this one alone.</summary>
    public bool TryRunFor(Hero hero, string line, out string answer)
    {
        var before = Sender;
        Sender = hero;
        try { return TryRun(line, out answer); }
        finally { Sender = before; }
    }

    (bool Done, string Answer) Try(string[] words)
    {
        if (words[0].Length == 0)
            return (true, "");
        if (!orders.TryGetValue(words[0], out var order))
            return (false, $"There is no order '{words[0]}'; try help.");
        if (words.Length < order.Usage.Split(" [")[0].Split(' ').Length)
            return (false, $"usage: {order.Usage}");
        try
        {
            return (true, order.Run(words[1..]));
        }
        catch (Exception mistake) when (mistake is ArgumentException or FormatException or OverflowException or WireException)
        {
            return (false, $"{mistake.Message}\nusage: {order.Usage}");
        }
    }

    string Help()
    {
        int width = orders.Values.Max(order => order.Usage.Length);
        return string.Join('\n', orders.Values.Select(order => $"{order.Usage.PadRight(width)}  {order.Help}"));
    }

    internal int Cut(Hero? only = null)
    {
        var sessions = world.Sessions.Where(session => only == null || world.Heroes.Of(session) == only).ToArray();
        foreach (var session in sessions)
            session.Close();
        return sessions.Length;
    }

    string Send(string text)
    {
        var messages = MessageText.Parse(text, "send");
        if (messages.Exists(message => message.Kind != ShapeKind.Reply))
            throw new ArgumentException("Only replies can be sent.");
        foreach (var (_, body) in messages)
            world.Sends(body);
        return $"{messages.Count} sent to {world.Sessions.Count}";
    }
}
