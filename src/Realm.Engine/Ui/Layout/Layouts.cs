namespace Realm.Engine.Ui.Layout;

/// <summary>
/// Reads layout files into templates. What an element means is registered here by name; whoever has a component that stands
/// in layouts registers an element for it. Blocks, looks and colours come from the shared blocks, the layout's folder and itself.
/// </summary>
public static class Layouts
{
    static readonly Dictionary<string, Action<LayoutElement>> elements = [];
    static Blocks? blocks;

    /// <summary>Looks up the words for "@key"; the game puts its language table here.</summary>
    public static Func<string, string> Word { get; set; } = key => key;

    static Layouts()
    {
        BasicElements.Register();
        EffectElements.Register();
    }

    /// <summary>
    /// The content builder does not know the game's own elements: those that begin with a capital letter are then taken as they stand.
    /// </summary>
    public static bool AcceptsForeign { get; set; }

    internal static bool IsForeign(string name) => AcceptsForeign && char.IsUpper(name[0]) && !elements.ContainsKey(name) && !parts.ContainsKey(name);

    /// <summary>What the element does with its object. Registering a name again replaces its meaning.</summary>
    public static void Element(string name, Action<LayoutElement> build) => elements[name] = build;

    /// <summary>
    /// An element that adds a component to the object around it. Its attributes are the component's public fields and properties.
    /// </summary>
    /// <param name="drawn">It is no widget but is drawn: it takes its place in the order where it is written.</param>
    public static void Part<C>(string name, bool drawn = false) where C : Component, new() => parts[name] = (static () => new C(), drawn);

    static readonly Dictionary<string, (Func<Component> Make, bool Drawn)> parts = [];
    internal static bool TryPart(string name, out (Func<Component> Make, bool Drawn) part) => parts.TryGetValue(name, out part);

    /// <summary>
    /// A component that layouts need not name: where a window asks for it and the node is there, it is added.
    /// </summary>
    public static void AddWhenAsked<C>() where C : Component, new() => added[typeof(C)] = static node => node.GetOrAdd<C>();

    static readonly Dictionary<Type, Func<SceneObject, Component?>> added = [];
    internal static Func<SceneObject, Component?>? AddedTo(Type component) => added.GetValueOrDefault(component);

    /// <summary>An object's component of a kind; one that is added when it is asked for is there by then.</summary>
    public static C? Component<C>(SceneObject node) where C : Component => node.Get<C>() ?? AddedTo(typeof(C))?.Invoke(node) as C;

    /// <summary>
    /// Every button of a layout carries this component too: the game's own button class, which its windows bind to. Other parts that take
    /// touches, such as toggles and text fields, get it where a window asks for it. The press look stays with <see cref="UIButton"/>.
    /// </summary>
    public static void AddToButtons<C>() where C : Component, new()
    {
        added[typeof(C)] = static node => node.Get<UICollider>() != null ? node.GetOrAdd<C>() : null;
        onButtons.Add(static node => node.GetOrAdd<C>());
    }

    static readonly List<Func<SceneObject, Component>> onButtons = [];
    internal static void CompleteButton(SceneObject node)
    {
        foreach (var add in onButtons) add(node);
    }

    internal static Action<LayoutElement>? Find(string name) => elements.GetValueOrDefault(name);

    static readonly Lock making = new();

    internal static Blocks Blocks
    {
        get
        {
            lock (making) return blocks ??= Blocks.BuiltIn();
        }
    }

    /// <summary>Replaces the shared blocks, for instance by updated ones.</summary>
    public static void UseBlocks(IEnumerable<(string Text, string File)> files) => blocks = Blocks.Shared(files);

    /// <summary>A colour of the shared palette: "gold", or "night/60" at an opacity of 60 %.</summary>
    public static Color32 Color(string name) =>
        FindColor(name) ?? throw new ArgumentException($"there is no colour \"{name}\"; known are {Blocks.Palette.Colors}");

    internal static Color32? FindColor(string name) => Blocks.Palette.ToColors(name) is [var color] ? color : null;

    /// <summary>The file in which the layouts of a folder keep the blocks that they share.</summary>
    public const string FolderBlocks = "Blocks.xml";

    /// <summary>Parts a layout's text from each file of blocks, and that file's name from its text; no XML holds this sign.</summary>
    const char PageBreak = '\f';

    /// <summary>Whether a file of the content holds blocks rather than a layout.</summary>
    public static bool HoldsBlocks(string path) => Path.GetFileName(path) == FolderBlocks
        || Path.GetFileName(Path.GetDirectoryName(path)) == "Blocks" || Path.HasExtension(Path.GetFileNameWithoutExtension(path));

    /// <summary>The files of blocks beside a layout: that of its folder, and its own, which are called like MainView.Left.xml.</summary>
    public static IEnumerable<string> BlocksBeside(string path)
    {
        string folder = Path.GetDirectoryName(path)!;
        var own = Directory.GetFiles(folder, Path.GetFileNameWithoutExtension(path) + ".*.xml").Where(HoldsBlocks);
        return own.Order(StringComparer.Ordinal).Prepend(Path.Combine(folder, FolderBlocks)).Where(File.Exists);
    }

    /// <summary>A layout file's text with the blocks beside it behind it, which is how it travels in its package.</summary>
    public static string TextOf(string path) => string.Join(PageBreak,
        BlocksBeside(path).SelectMany(blocks => new[] { Path.GetFileName(blocks), File.ReadAllText(blocks) }).Prepend(File.ReadAllText(path)));

    /// <summary>Reads a layout into a template; clone it to show it.</summary>
    /// <exception cref="LayoutException">The file is faulty; the message names file and line.</exception>
    public static SceneObject Read(string text, string file) => Prepare(text, file).Make();

    /// <summary>
    /// Reads a layout and writes out all its blocks, which is most of the work: on any thread. Its objects are made on the main thread.
    /// </summary>
    /// <exception cref="LayoutException">The file is faulty; the message names file and line.</exception>
    public static PreparedLayout Prepare(string text, string file)
    {
        string[] pages = text.Split(PageBreak);
        var known = Blocks;
        for (int page = 1; page + 1 < pages.Length; page += 2)
            known = known.With(pages[page + 1], file[..^Path.GetFileName(file).Length] + pages[page]);
        var root = Blocks.Parse(pages[0], file);
        known = known.WithThoseOf(root);
        Stencil.Unroll(root);
        return new(known.ExpandAll(root), known, Path.GetFileNameWithoutExtension(file));
    }
}
