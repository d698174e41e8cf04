namespace Realm.Engine.Scene;

/// <summary>The named layers; a camera draws some of them. An object's children keep their own layer.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Transparent = 1;
    public const int UI = 5;
    /// <summary>Models that stand in windows.</summary>
    public const int Mode = 8;
    /// <summary>High and top windows.</summary>
    public const int Viewport = 9;
    public const int UIEffect = 10;
    public const int LowUI = 11;
    public const int Model = 12;
    /// <summary>Dialogs and messages, above everything.</summary>
    public const int TopUI = 13;
    /// <summary>No camera draws it; the object's logic goes on.</summary>
    public const int NotRender = 31;

    static readonly Dictionary<string, int> numbers = new()
    {
        ["Default"] = Default, ["Transparent"] = Transparent, ["UI"] = UI, ["Mode"] = Mode, ["Viewport"] = Viewport,
        ["UIEffect"] = UIEffect, ["LowUI"] = LowUI, ["Model"] = Model, ["TopUI"] = TopUI, ["NotRender"] = NotRender,
    };

    /// <summary>The layer's number, −1 for a name that does not exist.</summary>
    public static int Number(string name) => numbers.GetValueOrDefault(name, -1);

    public static string Name(int layer) => numbers.FirstOrDefault(pair => pair.Value == layer).Key ?? layer.ToString();

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers) mask |= 1 << layer;
        return mask;
    }
}
