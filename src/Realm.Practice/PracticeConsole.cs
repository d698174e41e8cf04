namespace Realm.Practice;

/// <summary>
/// Orders to the practice world, typed by a person or sent by a test. A feature adds its own: the first word is the name,
/// the rest its arguments.
/// </summary>
public sealed class PracticeConsole
{
    readonly SortedDictionary<string, (string Usage, Func<string[], string> Run)> commands = new(StringComparer.OrdinalIgnoreCase);

    internal PracticeConsole(PracticeWorld world)
    {
        Add("help", "help", _ => string.Join('\n', commands.Values.Select(command => command.Usage)));
        Add("who", "who", _ => $"{world.Sessions.Count} connected");
        Add("cut", "cut    ends every connection without a word", _ =>
        {
            var sessions = world.Sessions.ToArray();
            foreach (var session in sessions)
                session.Close();
            return $"{sessions.Length} cut off";
        });
        AddText("send", "send MESSAGE    sends a reply to every client, written as the traffic log prints it", text =>
        {
            var messages = MessageText.Parse(text, "send");
            foreach (var (kind, body) in messages)
                if (kind == ShapeKind.Reply)
                    world.Sends(body);
                else
                    throw new ArgumentException("Only replies can be sent.");
            return $"{messages.Count} sent to {world.Sessions.Count}";
        });
    }

    /// <param name="usage">The name, its arguments in capitals, and what it does.</param>
    /// <param name="run">Gets the words behind the name and says what happened.</param>
    public void Add(string name, string usage, Func<string[], string> run) => commands.Add(name, (usage, run));

    /// <summary>Adds a command that takes the rest of the line as it stands.</summary>
    public void AddText(string name, string usage, Func<string, string> run) => Add(name, usage, words => run(string.Join(' ', words)));

    /// <summary>Carries out a line and says what came of it. A mistake in the line is an answer, not a failure.</summary>
    public string Run(string line)
    {
        var words = line.Trim().Split(' ');
        if (words[0].Length == 0)
            return "";
        if (!commands.TryGetValue(words[0], out var command))
            return $"There is no order '{words[0]}'; try help.";
        try
        {
            return command.Run(words[1..]);
        }
        catch (Exception mistake) when (mistake is ArgumentException or FormatException or OverflowException or IndexOutOfRangeException or WireException)
        {
            return $"{mistake.Message}\nusage: {command.Usage}";
        }
    }
}
