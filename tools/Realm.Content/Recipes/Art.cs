/*
 * Gathers what the art lists contribute: jobs, scenes and drawings for atlases. The constructor
 * finds the concrete subclasses of ArtList by reflection and lets each add itself. The Add methods
 * refuse a second claim to the same thing and note a fault with its file and line. Faults are
 * thrown together at the end, so one run shows them all.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes;

/// <summary>All that the art lists name.</summary>
sealed class Art
{
    readonly List<Job> jobs = [];
    readonly List<Places.Place> scenes = [];
    readonly List<(string Atlas, Action<Sheet> Draw)> sprites = [];
    /// <summary>
    /// Who claimed each key first, so that a later claim can name it. Jobs and sprites share this
    /// table.
    /// </summary>
    readonly Dictionary<string, (string File, int Line)> places = [];
    readonly List<ContentException> faults = [];

    public IReadOnlyList<Job> Jobs => jobs;
    public IReadOnlyList<Places.Place> Scenes => scenes;

    /// <summary>The file of the letters in pictures, where there is one.</summary>
    public string? Letters { get; }

    public Art(string source, IEnumerable<Type> types)
    {
        string letters = Path.Combine(source, "fonts", "Lato-Heavy.ttf");
        if (File.Exists(letters)) Letters = letters;
        // Each list needs a constructor without parameters, and abstract ones can't be created.
        foreach (var type in types.Where(type => type.IsSubclassOf(typeof(ArtList)) && !type.IsAbstract))
            ((ArtList)Activator.CreateInstance(type)!).AddTo(this);
        if (faults.Count > 0) throw new AggregateException(faults);
    }

    /// <summary>
    /// Every call searches the assembly and creates all lists anew.
    /// </summary>
    public static Art Of(string source) => new(source, typeof(Art).Assembly.GetTypes());

    /// <summary>What the lists draw on an atlas.</summary>
    public Action<Sheet>[] On(string atlas) => [.. sprites.Where(sprite => sprite.Atlas == atlas).Select(sprite => sprite.Draw)];

    public void Add(Places.Place place, string file, int line)
    {
        // A scene is listed only if its job was accepted, so Scenes holds no place whose job was
        // refused.
        if (Add(SceneJobs.Of(place), file, line)) scenes.Add(place);
    }

    /// <summary>False for what is made already.</summary>
    public bool Add(Job job, string file, int line)
    {
        if (!IsNew(job.Key, job.Address, file, line)) return false;
        jobs.Add(job);
        return true;
    }

    public void Add(string atlas, string name, Action<Sheet> draw, string file, int line)
    {
        // A sprite for an unknown atlas claims no key, so it causes just this one fault.
        if (!AtlasList.All.Any(known => known.Name == atlas)) faults.Add(new(file, line, $"there is no atlas {atlas}; the list is in AtlasList.cs"));
        else if (IsNew($"{atlas} {name}", $"{name} of the atlas {atlas}", file, line)) sprites.Add((atlas, draw));
    }

    bool IsNew(string key, string name, string file, int line)
    {
        // The first claim stays; a later one is only reported.
        if (places.TryAdd(key, (file, line))) return true;
        var (first, at) = places[key];
        faults.Add(new(file, line, $"{name} is made already, by {Path.GetFileName(first)}({at})"));
        return false;
    }
}
