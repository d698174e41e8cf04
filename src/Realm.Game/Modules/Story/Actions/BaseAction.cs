using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>One step of a story. It is read once and played once; as it stands, it is left a frame after it has run.</summary>
public class BaseAction : IParseNode
{
    /// <summary>True means that the story does not wait for it.</summary>
    public bool block;
    public bool finished, isSkiped;

    public virtual void Finish() => finished = true;
    public virtual bool CanInterrupt => true;
    public virtual bool IsSkiped => isSkiped;
    /// <summary>A click moves on where both hold.</summary>
    public virtual bool MannualSwitch => false;
    public virtual bool CanMannualSwitch => false;
    public virtual void Run() { }
    public virtual void Stop() { }
    /// <summary>The player skips it, whether or not it has run. It gets no <see cref="AfterPlayed"/> then.</summary>
    public virtual void skip() => isSkiped = true;
    public virtual void AfterPlayed() { }
    public virtual void ParseNode(XElement node) => block = Flag(node, "block");
    /// <summary>The story is given up, whether or not this has run.</summary>
    public virtual void Clear() { }
    public virtual void Update() { }

    /// <summary>In game time; it comes also when the story has moved on.</summary>
    protected static int After(float seconds, Action call) => Platform.Timers.After(Math.Max(0, seconds), call, Main.Session);

    // ---- values: one that is left out is none, false or 0; one that makes no sense ends the reading of the story

    public string? GetString(XElement? node) => node?.Value;

    protected string? Text(XElement node, string name) => GetString(node.Element(name));
    protected string Needed(XElement node, string name) => Text(node, name) ?? throw new FormatException($"{GetType().Name} needs {name}");
    protected bool Flag(XElement node, string name) => Text(node, name) is { } text && bool.Parse(text);
    protected T Number<T>(XElement node, string name) where T : INumber<T> => Text(node, name) is { } text ? Number<T>(text) : T.Zero;
    protected static T Number<T>(string text) where T : INumber<T> => T.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>What the player reads: "@Key" is a text of the language table.</summary>
    protected string? Words(XElement node, string name) => Text(node, name) is var text && text is ['@', .. var key] ? Word(key) : text;

    protected static (T X, T Y) Pair<T>(string? text, char between = ',') where T : INumber<T> =>
        string.IsNullOrEmpty(text) ? (T.Zero, T.Zero)
        : text.Split(between) is [var x, var y, ..] ? (Number<T>(x), Number<T>(y)) : throw new FormatException($"'{text}' is no pair");

    /// <summary>Of a list with an entry for each job, or each sex, that of the player; else the first.</summary>
    protected static string Choice(string[] entries, int which) => entries[which >= 1 && which <= entries.Length ? which - 1 : 0];
    protected static uint ForMyJob(string list) => Number<uint>(Choice(list.Split(','), MeVo.instance.job));

    protected static float Centre(float tile) => (tile + 0.5f) * TileConstant.TILE_SIZE;
    protected static Vector3 Corner(float tx, float ty) => new(tx * TileConstant.TILE_SIZE, ty * TileConstant.TILE_SIZE, 0);

    // ---- actors

    protected static MyCamera? SceneCamera => MapControl.Instance.MyCamera;

    public bool IsSelf(string? id) => id is null or StoryConst.SELF_ID;

    /// <summary>The player, or an actor that the story has made.</summary>
    public BaseDisplay? GetDisplay(string? createId) =>
        createId == StoryConst.NOBODY ? null : IsSelf(createId) ? AppMap.Instance.me : StoryMode.Instance.GetCreateAction(createId)?.Actor;

    /// <summary>The player, the player's pet, a player who takes a part, or a monster that the story has made or found.</summary>
    protected static ActionDisplay? GetCast(string? id) => id switch
    {
        null or "" => null,
        StoryConst.SELF_ID => AppMap.Instance.me,
        StoryConst.SELF_PET_ID => AppMap.Instance.me?.StroyPetDisplay,
        _ when StoryMode.Instance.GetSpecialRole(id) is not 0 and var role =>
            AppMap.Instance.GetPlayer(role.ToString(CultureInfo.InvariantCulture)),
        _ => StoryMode.Instance.GetCreateAction(id)?.Monster,
    };
}

/// <summary>An action that the story waits for, unless its script says not to.</summary>
public abstract class LastingAction : BaseAction
{
    public override bool CanInterrupt => finished || block;
}
