namespace Realm.Game.App;

/// <summary>
/// The application root. It lives as long as the program: brings the game up, runs its one step a frame, owns the connection, and
/// clears everything at logout.
/// </summary>
public sealed partial class Main : Component
{
    static readonly List<object> controls = [];
    static readonly List<object> modes = [];

    /// <summary>Every feature Control in the order of construction.</summary>
    public static IReadOnlyList<object> Controls => controls;

    /// <summary>Every feature Mode in the order of construction.</summary>
    public static IReadOnlyList<object> Modes => modes;

    public static void RegisterControl(object temp) => controls.Add(temp);
    public static void RegisterMode(object temp) => modes.Add(temp);

    /// <summary>
    /// Holds the timers and tasks that belong to the character being played. It ends when another one is chosen and at logout;
    /// what belongs to the application or to a window keeps out of it.
    /// </summary>
    public static Scope Session { get; private set; } = new("session");

    public static void BeginSession()
    {
        Session.End();
        Session = new("session");
    }
}
