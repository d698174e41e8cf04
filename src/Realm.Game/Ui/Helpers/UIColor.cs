using System.Globalization;

namespace Realm.Game.Ui.Helpers;

/// <summary>Colours the sprite on its object.</summary>
public sealed class UIColor : Component
{
    [OwnState] public UISprite? sprite;

    protected override void Created() => sprite = Owner.Get<UISprite>();

    /// <param name="color">A colour, or a text that begins with its six hexadecimal digits.</param>
    public void setColor(object? color)
    {
        sprite ??= Owner.Get<UISprite>();
        if (color is Color32 value) sprite?.color = value;
        else if (color is string { Length: >= 6 } text && uint.TryParse(text.AsSpan(0, 6), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint rgb))
            sprite?.color = Color32.Rgb(rgb);
    }
}
