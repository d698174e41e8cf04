/*
 * Turns the typed words into a command, runs it and gives the exit code. Run calls Parse, which
 * builds the command tree, and either reports the first mistake or invokes the chosen command.
 * Equip ties each command to an action that wraps the parse result in a CommandLine and passes it
 * to Do, which loads the keys, runs the command and turns expected failures into a message and a
 * code. Commands read their options through the properties here, which look them up on each
 * access.
 */
using System.CommandLine;
using Realm.Commands;
using Realm.Core;
using Realm.Engine.Packages;
using Realm.Game.App;

namespace Realm;

/// <summary>What was typed after <c>realm</c>. An option that the command does not have reads as not given.</summary>
sealed record CommandLine(ParseResult Parsed)
{
    /// <summary>The exit codes.</summary>
    public const int Failed = 1, Mistyped = 2;

    public T? Get<T>(Option<T> option) => Parsed.GetValue(option);
    public T? Get<T>(Argument<T> argument) => Parsed.GetValue(argument);

    /// <summary>
    /// A value set by init is used as it stands. Otherwise it is the folder given or the default
    /// one, with "small" below it for a small install; Path.Combine leaves the folder unchanged
    /// when the second part is empty.
    /// </summary>
    public string Data { get => field ?? Path.Combine(Get(Options.Data) ?? Stage.DataFolder(), IsSmall ? "small" : ""); init; }
    public string Content => Get(Options.Content) is { } folder ? PackageFiles.RequireInstall(folder) : PackageFiles.FindInstall();

    /// <summary>What the game reads; a small install fetches the rest, and keeps all that it writes to itself.</summary>
    public string Install => IsSmall ? PackageFiles.FindSmall(Content) : Content;
    public bool IsSmall => Get(PlayCommand.Small) || AppStart.ComesWithoutData(Get(PlayCommand.Channel));

    public int? Seed => Get(Options.Seed);
    public int? Job => Get(Options.Job);
    public (int Width, int Height)? Size => Get(Options.Size);
    public bool Dev => Get(Options.Dev);
    public bool Headless => Get(Options.Headless);
    public bool Traffic => Get(Options.Traffic);

    public static ParseResult Parse(string[] words)
    {
        // Without a command the game is played.
        var realm = new RootCommand("Realm. Without a command it plays, in the practice world of this machine unless a server is named.")
        {
            PlayCommand.Define(), ServeCommand.Define(), ShowCommand.Define(), TourCommand.Define(),
        };
        // The root takes the same action and symbols as playing, so options work without naming a
        // command.
        Equip(realm, PlayCommand.Run, PlayCommand.Takes);
        // "help x" becomes "x --help", and "help" alone becomes "--help".
        if (words is ["help", .. var topic]) words = [.. topic, "--help"];
        // Without a replacer, a word that begins with @ is kept as typed instead of being read as
        // a response file.
        return realm.Parse(words, new ParserConfiguration { ResponseFileTokenReplacer = null });
    }

    /// <summary>Does what was typed, and gives the exit code.</summary>
    public static int Run(string[] words)
    {
        var parsed = Parse(words);
        // Only the first mistake is reported. With the library's handler off, exceptions that Do
        // does not catch reach the caller of Run.
        if (parsed.Errors is not [var slip, ..]) return parsed.Invoke(new InvocationConfiguration { EnableDefaultExceptionHandler = false });
        // The root's own name is left out, so the hint reads "see realm --help" and not the name
        // twice.
        string command = parsed.CommandResult.Command is RootCommand ? "" : parsed.CommandResult.Command.Name + " ";
        Console.Error.WriteLine($"realm: {slip.Message.TrimEnd('.')}; see realm {command}--help");
        return Mistyped;
    }

    /// <param name="takes">Its arguments and options, in the order of its help.</param>
    public static Command Define(string name, string description, Func<CommandLine, int> run, params Symbol[] takes) =>
        Equip(new Command(name, description), run, takes);

    static Command Equip(Command command, Func<CommandLine, int> run, Symbol[] takes)
    {
        // Arguments are matched by position, so their order in takes matters; symbols that are
        // neither arguments nor options are passed over.
        foreach (var argument in takes.OfType<Argument>()) command.Add(argument);
        foreach (var option in takes.OfType<Option>()) command.Add(option);
        command.SetAction(parsed => new CommandLine(parsed).Do(run));
        return command;
    }

    int Do(Func<CommandLine, int> run)
    {
        try
        {
            // Inside the try and before run, so the command starts with the keys loaded, and an
            // unreadable key file ends in Failed like other expected failures.
            if (Get(Options.Keys) is { } keys) ConnectionKeys.Load(File.ReadAllText(keys));
            return run(this);
        }
        catch (Exception failure)
            when (failure is PlatformNotSupportedException or IOException or UnauthorizedAccessException or ArgumentException or FormatException)
        {
            Console.Error.WriteLine($"realm: {DataFolder.Reason(failure)}");
            return Failed;
        }
    }
}
