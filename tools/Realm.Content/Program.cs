/*
 * The command line of the content tool. Run matches the arguments against the known commands and
 * passes them on to Look, Contact or Build, and its result becomes the exit code: 0 for success, 1
 * for a failure, 2 for arguments that fit no command. Build makes the packages under a lock and
 * goes on to the small install only when there were no faults.
 */
using Realm.Content.Building;
using Realm.Content.Preview;
using Realm.Content.Recipes;

const string Help = """
    realm-content build SOURCE OUTPUT             makes the packages that changed
    realm-content look OUTPUT ADDRESS FILE        draws what a package holds: an atlas, a picture, a sound; or a film, like Video/v30022.avi
    realm-content models OUTPUT FILE ADDRESS...   draws the models of packages

    Straight from the recipes, without a build:
    realm-content people FILE                     draws everybody
    realm-content moves FILE HERO CLIP...         draws movements of a hero, 0 to 2, moment by moment
    realm-content monsters FILE CLIP              draws all monsters in a movement
    realm-content scene FILE PLACE AT             draws a scenery, such as 1002, with its middle AT, 0 to 1
    realm-content armour FILE                     draws the clothes of each rank of armour
    realm-content big FILE                        draws faces and weapons large
    """;

// Missing files and folders count too, as their exceptions derive from IOException. Any other
// kind, such as a number that can't be parsed, passes through with its stack trace.
try { return Run(args); }
// A folder that cannot be written, a package that is not there: the message says it all.
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"realm-content: {error.Message}");
    return 1;
}

static int Run(string[] args)
{
    // The patterns match the number of arguments as well as the first word, so a command with one
    // too few ends at the default. Those with a .. part also accept an empty rest.
    switch (args)
    {
        case ["build", var source, var output]:
            return Build(Path.GetFullPath(source), output);
        case ["look", var output, var address, var file]:
            Look.Draw(new PackageFiles(output), address, file);
            return 0;
        case ["models", var output, var file, .. var addresses]:
            Contact.Models(new PackageFiles(output), file, addresses);
            return 0;
        case ["people", var file]:
            Contact.People(file);
            return 0;
        case ["moves", var file, var hero, .. var clips]:
            Contact.Moves(file, int.Parse(hero), clips);
            return 0;
        case ["monsters", var file, var clip]:
            Contact.Monsters(file, clip);
            return 0;
        case ["scene", var file, var map, var at]:
            Contact.Scene(file, int.Parse(map), float.Parse(at));
            return 0;
        case ["armour", var file]:
            Contact.Armour(file);
            return 0;
        case ["big", var file]:
            Contact.Big(file);
            return 0;
        case [] or ["--help" or "-h" or "help"]:
            Console.WriteLine(Help);
            return 0;
        // Help that wasn't asked for goes to the error stream with its own code, so a script can
        // tell it from a fault in the content.
        default:
            Console.Error.WriteLine(Help);
            return 2;
    }
}

static int Build(string source, string output)
{
    // Checked before the output folder is created, so a mistyped source leaves nothing behind.
    if (!Directory.Exists(source)) throw new DirectoryNotFoundException($"there is no folder {source}");
    // Two builds of one work tree may run at once; the second waits and then finds everything done.
    Directory.CreateDirectory(output);
    // Held until the method returns, so it covers the small install too.
    using var gate = Gate.Enter(Path.Combine(output, ".lock"));
    const int ALot = 200;
    var builder = new ContentBuilder(source, output)
    {
        Begins = static due =>
        {
            if (due >= ALot) Console.WriteLine($"content: making {due} packages, which may take a minute");
        },
    };
    var faults = builder.Build(AllRecipes.Jobs(source));
    // Faults of the first step skip this one, which therefore starts only from a complete build.
    if (faults.Count == 0) faults = SmallInstallOf(source, output);
    foreach (var fault in faults) Console.Error.WriteLine(fault);
    // Stays silent when nothing had to be made.
    if (builder.Made > 0) Console.WriteLine($"content: {builder.Made} packages made, {builder.Kept} kept");
    return faults.Count > 0 ? 1 : 0;
}

// Turns thrown faults into a list, so that Build reports both steps alike. Everything inside an
// AggregateException must be a ContentException, or the cast throws.
static IReadOnlyList<ContentException> SmallInstallOf(string source, string output)
{
    try
    {
        SmallInstall.Make(source, output);
        return [];
    }
    catch (ContentException fault) { return [fault]; }
    catch (AggregateException several) { return [.. several.InnerExceptions.Cast<ContentException>()]; }
}
