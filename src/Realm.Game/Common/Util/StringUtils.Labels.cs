namespace Realm.Game.Common.Util;

// Labels that are more than their text.
public static partial class StringUtils
{
    // A placeholder is a blank with seven more characters behind it.
    const int PlaceholderLength = 8;

    /// <summary>Shows a title in its own colours.</summary>
    public static void SetTitleName(UILabel label, SysTitleVo title)
    {
        label.text = title.name;
        if (title.color is [var r, var g, var b, ..])
            label.color = new((byte)r, (byte)g, (byte)b);
        if (GetArrayStringToInt(title.border_color) is [var er, var eg, var eb, ..])
            label.effectColor = new((byte)er, (byte)eg, (byte)eb);
    }

    /// <summary>Shows icons of items at the placeholders in a label's text, one for each id.</summary>
    public static void setStringInsertImage(UILabel label, IReadOnlyList<uint>? ids, int size)
    {
        var owner = label.Owner;
        var template = owner.Find("0");
        if (template == null)
        {
            template = new SceneObject("0", owner);
            var sprite = template.Add<UISprite>();
            (sprite.width, sprite.height, sprite.depth) = (size, size, 100);
        }
        foreach (var child in owner.Children)
            child.SetActive_EX(false);
        if (ids == null || ids.Count == 0)
            return;

        var (places, lines) = Placeholders(label);
        for (int i = 0; i < Math.Min(ids.Count, places.Count); i++)
        {
            var icon = owner.Find(i.ToString());
            if (icon == null)
            {
                icon = template.Clone(owner);
                icon.Name = i.ToString();
            }
            icon.SetActive_EX(true);
            var (at, line) = places[i];
            icon.LocalPosition = new(label.fontSize * at + (at - 1) * label.spacingX + 20, ((lines + 1) * 0.5f - line) * label.fontSize, 0);
            icon.Get<UISprite>()!.spriteName = GoodsConst.GetIcon(ids[i]);
        }
    }

    /// <summary>Where the placeholders stand, in widths of an ideograph and lines from 1, and the number of lines.</summary>
    static (List<(float At, int Line)> Places, int Lines) Placeholders(UILabel label)
    {
        var places = new List<(float, int)>();
        bool tag = false;
        int line = 1;
        float width = 0;
        for (int i = 0; i < label.text.Length; i++)
        {
            char letter = label.text[i];
            if (letter is '[' or ']')
            {
                tag = letter == '[';
                continue;
            }
            if (tag)
                continue;
            if (letter == ' ')
            {
                places.Add((width, line));
                width += 2;
                i += PlaceholderLength - 1;
            }
            else if (letter != '\n')
                width += letter is >= '\u4e00' and <= '\u9fa5' ? 1 : 0.5f;
            if (letter == '\n' || label.fontSize * width > label.width)
                (line, width) = (line + 1, 0);
        }
        return (places, line);
    }
}
