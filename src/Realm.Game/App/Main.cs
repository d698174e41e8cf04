namespace Realm.Game.App;

/// <summary>The application root.</summary>
public sealed partial class Main
{
    static readonly List<object> controls = [];
    static readonly List<object> modes = [];

    /// <summary>Every feature Control in the order of construction.</summary>
    public static IReadOnlyList<object> Controls => controls;

    /// <summary>Every feature Mode in the order of construction.</summary>
    public static IReadOnlyList<object> Modes => modes;

    public static void RegisterControl(object temp) => controls.Add(temp);
    public static void RegisterMode(object temp) => modes.Add(temp);
}
