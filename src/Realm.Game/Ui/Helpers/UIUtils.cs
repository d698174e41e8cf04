/*
 * Turns numbers such as quality, VIP level, stars or seconds into sprite names, colours and label
 * texts, and gives windows a few helpers for scene objects. Nearly all of it is stateless and can
 * be called in any order. UpdateItemAndPoint is the larger piece: it clones pages and dots with
 * CloneObj, shows as many as the items need, and keeps the home position of the dots in a small
 * component on their row.
 */
using System.Globalization;
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

/// <summary>Names of sprites, colours of ranks and small steps that windows share.</summary>
public static class UIUtils
{
    /// <summary>
    /// Each is a format: {0} takes the text, between a colour tag and the [-] that ends the colour.
    /// </summary>
    const string Green = "[00cc2d]{0}[-]", Blue = "[00aeee]{0}[-]", Purple = "[d248fa]{0}[-]", Orange = "[ff7e00]{0}[-]", Gold = "[FED600]{0}[-]",
        Grey = "[7c7c7c]{0}[-]", White = "[FFFFFF]{0}[-]";

    // ---- item cells by quality

    public static string getItemFrameBorder(int color) => GoodsConst.FRANE_ITEM[GoodsConst.GetColorIndex(color)];
    public static string getItemFrameBg(int color) => getItemFrameBorder(color) + "_1";
    public static void ShowFrame(UISprite border, UISprite ground, int quality) =>
        (border.spriteName, ground.spriteName) = (getItemFrameBorder(quality), getItemFrameBg(quality));

    /// <summary>
    /// The suffix here is "1" without the underscore of getItemFrameBg, so the two name different
    /// sprites.
    /// </summary>
    public static string getItemRoundFrameBg(int color) => getItemFrameBorder(color) + "1";
    public static string getItemFrameEffect(int color) => getItemFrameBorder(color) + "_eff";
    /// <summary>
    /// The second table may be shorter than the range of colour indexes; higher ones take its last
    /// entry.
    /// </summary>
    public static string GetItemFrameBorder2(int color) => GoodsConst.FRANE_ITEM2[Math.Min(GoodsConst.GetColorIndex(color), GoodsConst.FRANE_ITEM2.Length - 1)];

    // ---- ranks

    public static string GetVipString(int vip, bool isGray = false)
    {
        // Level 17 alone is gold. Above it the format is empty, and so is the text returned.
        string format = isGray ? Grey : vip switch { <= 4 => Green, <= 8 => Blue, <= 12 => Purple, <= 16 => Orange, 17 => Gold, _ => "" };
        return string.Format(format, "VIP" + vip);
    }

    /// <summary>The sprite of a VIP level, nothing for level 0; a label gets the colours that go with it.</summary>
    public static string? GetVipSpriteName(byte vip, UILabel? label = null)
    {
        if (vip == 0) return null;
        // Levels below 10 go in threes, named by their first: 1 to 3 give 1, 4 to 6 give 4, 7 to 9
        // give 7. For level 5, 4 / 3 * 3 + 1 is 4. From 10 on the band is 10, and the label keeps
        // its colours.
        int band = vip >= 10 ? 10 : (vip - 1) / 3 * 3 + 1;
        if (label != null && band < 10)
            (label.gradientTop, label.gradientBottom, label.effectColor) = band switch
            {
                1 => (ColorConst.VIP1_COLOR1, ColorConst.VIP1_COLOR2, ColorConst.VIP1_COLOR3),
                4 => (ColorConst.VIP3_COLOR1, ColorConst.VIP3_COLOR2, ColorConst.VIP3_COLOR3),
                _ => (ColorConst.VIP6_COLOR1, ColorConst.VIP6_COLOR2, ColorConst.VIP6_COLOR3),
            };
        return "Vip_ch_" + band;
    }

    public static void SetVipSprite(UISprite? sprite, byte vipLevel) => sprite?.spriteName = GetVipSpriteName(vipLevel) ?? "";

    public static string GetRankSpriteName(byte rank = 1) => rank switch { 1 => "icon_LVone", 2 => "icon_LVtwo", 3 => "icon_LVthree", _ => "" };

    public static Color32 polishAttrColor(int star) => star switch
    {
        < 3 => ColorConst.WHITE_COLOR,
        <= 5 => ColorConst.GREEN_COLOR,
        <= 8 => ColorConst.BLUE_COLOR,
        <= 11 => ColorConst.PURPLE_COLOR,
        _ => ColorConst.ORANGE_COLOR,
    };

    /// <summary>
    /// Has the same limits as polishAttrColor; change both together, or text and colour values will
    /// disagree for the same star.
    /// </summary>
    public static string polishAttrColorFormat(int star) => star switch { < 3 => White, <= 5 => Green, <= 8 => Blue, <= 11 => Purple, _ => Orange };

    public static string wingAwakenColorFormat(byte star) => star switch { 0 => White, <= 3 => Green, <= 6 => Blue, <= 9 => Purple, _ => Orange };

    /// <summary>
    /// Both limits belong to purple: 59.9 is blue, 60 and 100 are purple, 100.5 is orange.
    /// </summary>
    public static string ziZhiColorFormat(float num) => num < 60 ? Blue : num <= 100 ? Purple : Orange;

    public static string ElementName(int elem) => elem switch
    {
        1 => Word("Common.AttPhy"),
        2 => Word("Common.AttMag"),
        _ => "",
    };

    public static string GetAttTypeImageName(int id) => id == 1 ? "chongwu_wg" : "chongwu_fg";

    // ---- labels

    public static string LableTextBold(string text) => $"[b]{text}[/b]";

    /// <summary>
    /// 3725 seconds become 01:02:05.
    /// </summary>
    public static void ShowTimeToHMS(int time, UILabel? label) => label?.text = $"{time / 3600:00}:{time % 3600 / 60:00}:{time % 60:00}";

    /// <summary>
    /// Minutes are not carried into hours: 3725 seconds become 62:05.
    /// </summary>
    public static void ShowTimeToMS(int time, UILabel? label) => label?.text = $"{time / 60:00}:{time % 60:00}";

    // ---- objects

    public static void TogglePress(SceneObject go, bool isPress)
    {
        if (go.Find("highlight") is { } light && light.Get<UISprite>() != null) TweenAlpha.Begin(light, 0.15f, isPress ? 1 : 0);
    }

    /// <summary>Pixels from the middle of the screen; z is the distance from the camera.</summary>
    public static Vector3 ChangeScenePosToUIPos(SceneObject sceneTarget)
    {
        // Without a camera the middle of the viewport stands in, and the result is zero on all
        // axes.
        var at = GameUtils.FindCameraForLayer(sceneTarget.Layer)?.WorldToViewport(sceneTarget.Position) ?? new(0.5f, 0.5f, 0);
        // The viewport runs from 0 to 1, so 0.75 across a window 1920 wide is 480 to the right of
        // the middle.
        return new((at.X - 0.5f) * Platform.Window.Width, (at.Y - 0.5f) * Platform.Window.Height, at.Z);
    }

    public static SceneObject CloneObj(SceneObject obj)
    {
        var copy = obj.Clone(obj.Parent);
        copy.PlaceLocally(obj.LocalPosition, obj.LocalRotation, obj.LocalScale);
        return copy;
    }

    /// <summary>
    /// Gives -1 when either is null or child is not directly under go.
    /// </summary>
    public static int GetChildIndex(SceneObject? go, SceneObject? child) => go != null && child != null && child.Parent == go ? child.SiblingIndex : -1;

    /// <summary>
    /// Shows as many slots as there are items, on pages with a dot each. Pages and their slots, "Items/1" and so on, are named by their number from 1.
    /// </summary>
    public static void UpdateItemAndPoint(int itemNum, SceneObject itemGroups, SceneObject fanye, int itemNumPerGroup)
    {
        // Rounds up: 17 items at 8 a page give 24 / 8 = 3 pages, and 0 items give none.
        // itemNumPerGroup must not be 0. The children of itemGroups are taken to be its pages,
        // numbered without gaps.
        int pages = (itemNum + itemNumPerGroup - 1) / itemNumPerGroup, count = itemGroups.ChildCount;
        while (count < pages)
        {
            string name = (++count).ToString(CultureInfo.InvariantCulture);
            // Page "1" and dot "1" are the templates and must exist. Pages are added but not
            // removed, so a later, longer list finds them again.
            CloneObj(itemGroups.Find("1")!).Name = name;
            CloneObj(fanye.Find("1")!).Name = name;
        }
        for (int page = 1; page <= count; page++)
        {
            string name = page.ToString(CultureInfo.InvariantCulture);
            itemGroups.Find(name)?.SetActive_EX(page <= pages);
            fanye.Find(name)?.SetActive_EX(page <= pages);
            // What an earlier, shorter list hid comes back.
            int shown = Math.Min(itemNumPerGroup, itemNum - (page - 1) * itemNumPerGroup);
            // With 17 items at 8 a page, page 3 shows 17 - 16 = 1 slot. On pages past the last,
            // shown is 0 or less and every slot is hidden.
            for (int slot = 1; slot <= itemNumPerGroup; slot++) itemGroups.Find($"{name}/Items/{slot}")?.SetActive_EX(slot <= shown);
        }
        itemGroups.Get<UIGrid>()?.Reposition();
        if (itemGroups.Find("1") is { } first) itemGroups.Get<UICenterOnChild>()?.CenterOn(first);
        if (fanye.Get<UIGrid>() is { } dots)
        {
            // The row is centred on the place that the layout gave it, however often this runs.
            var home = fanye.GetOrAdd<PageDots>();
            // Base is read before the row is moved, so the first run stores the untouched place.
            // With a count of 3 and cells 30 wide, the row starts 30 to the left of it.
            fanye.LocalPosition = home.Base with { X = home.Base.X - (count - 1) * dots.cellWidth / 2, Z = 0 };
            dots.Reposition();
        }
        // Marks the first dot, to match the page centred above.
        fanye.Find("1")?.Get<UIToggle>()?.Set(true);
    }

    /// <summary>Remembers where a row of dots stood before it was first centred.</summary>
    sealed class PageDots : Component
    {
        /// <summary>
        /// Filled at the first read of Base and kept from then on, so repeated centring does not
        /// drift.
        /// </summary>
        Vector3? place;
        public Vector3 Base => place ??= Owner.LocalPosition;
    }
}
