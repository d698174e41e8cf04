using System.Globalization;
using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>Things by name: those of one file, and behind them those of its folder and the shared ones.</summary>
sealed class Names<T>(Names<T>? outer) where T : class
{
    readonly Dictionary<string, T> own = [];

    public T? this[string name] => own.GetValueOrDefault(name) ?? outer?[name];

    /// <summary>False where the name is taken, here or further out.</summary>
    public bool TryAdd(string name, T value) => this[name] == null && own.TryAdd(name, value);

    IEnumerable<string> All => own.Keys.Concat(outer?.All ?? []);

    public override string ToString() => string.Join(", ", All);
}

/// <summary>Colours, fonts, writing and boxes by name.</summary>
sealed class Palette(Palette? outer)
{
    /// <summary>A name stands for one colour, or for the two or three of a gradient.</summary>
    public readonly Names<Color32[]> Colors = new(outer?.Colors);
    public readonly Names<string> Fonts = new(outer?.Fonts);
    public readonly Names<XElement> Writing = new(outer?.Writing);
    public readonly Names<BoxLook> Looks = new(outer?.Looks);

    /// <summary>#RRGGBB, #RRGGBBAA, a name, or a name with its opacity in percent: night/60. Nothing for anything else.</summary>
    public Color32[]? ToColors(string text)
    {
        if (text.Contains('/') && text.Split('/') is [var name, var part])
            return byte.TryParse(part, out byte percent) && percent <= 100
                ? Colors[name]?.Select(color => color with { A = (byte)((percent * 255 + 50) / 100) }).ToArray() : null;
        if (text is not ['#', ..]) return Colors[text];
        if (text.Length is not (7 or 9) || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, null, out uint value))
            return null;
        return [text.Length == 7 ? Color32.Rgb(value) : Color32.Rgb(value >> 8, (byte)value)];
    }
}
