/*
 * Shows a bag window filled with made-up goods, all held in memory. Open clones the layout, binds
 * the child fields, sets the handlers and ends in Fill. Every later change takes the same way: a
 * handler alters the goods, the gems or the chosen tab and calls Fill, which picks what to show
 * and writes list, count, money and the sell button anew. ShowCell, called by the list, reads what
 * Fill picked last.
 */
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Diagnostics;
using Realm.Engine.Packages;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Samples;

/// <summary>
/// The toolkit's sample: a bag with 200 cells. It belongs to no feature and asks no server; it shows how a layout, its bindings and a
/// list work together.
/// </summary>
sealed class SampleWindow : Sample
{
    [Child("left/job")]     UILabel job = null!;
    [Child("left/exp")]     UISlider exp = null!;
    [Child("left/exptext")] UILabel expText = null!;
    [Child("list/grid")]    UIList list = null!;
    [Child("hint")]         UILabel hint = null!;
    [Child("count")]        UILabel count = null!;
    [Child("money")]        UILabel money = null!;
    [Child("btn_close")]    UIButton close = null!;
    [Child("tab/gear")]     UIToggle gear = null!;
    [Child("tab/items")]    UIToggle items = null!;
    [Child("tab/pets")]     UIToggle pets = null!;
    [Child("tab/all")]      UIToggle all = null!;
    [Child("sell")]         UIButton sell = null!;
    [Child("tidy")]         UIButton tidy = null!;

    /// <summary>The qualities from white to gold, as the sprites of cells name them.</summary>
    const string Qualities = "WGBPORY";

    enum Kind { Item, Gear, Pet }

    /// <summary>
    /// Without further arguments a good is a single Item. Being a record it compares by value,
    /// which the removal in OnClickSell relies on.
    /// </summary>
    sealed record Good(string Icon, char Quality, int Number = 1, Kind Kind = Kind.Item);

    readonly List<Good> goods =
    [
        new("heal", 'W'), new("leaf", 'G', 37), new("sword", 'B', Kind: Kind.Gear), new("bow", 'O', Kind: Kind.Gear), new("fire", 'R', 53), new("scroll", 'W', 90),
        new("gem", 'B', 32), new("egg", 'P', 2, Kind.Pet), new("feather", 'O', 11), new("flower", 'W', 48), new("key", 'G', 85), new("chest", 'B', 27),
        new("rewards", 'O', 64), new("bone", 'R', 6, Kind.Pet), new("bomb", 'W', 43), new("star", 'Y', 80), new("ring", 'P', Kind: Kind.Gear), new("rune", 'O', 59),
        new("ice", 'B', 14), new("boots", 'G', Kind: Kind.Gear),
    ];

    /// <summary>
    /// The goods of the chosen tab in the order of the cells. It is a list of its own, so removing
    /// from goods leaves it as it was until the next Fill.
    /// </summary>
    List<Good> shown = [];
    int gems = 1280;

    /// <summary>
    /// The position is the number of the slot: the sword goes to left/slot0, and the null at the
    /// end leaves slot7 empty.
    /// </summary>
    static readonly Good?[] worn =
        [new("sword", 'O'), new("shield", 'P'), new("armour", 'B'), new("ring", 'G'), new("crown", 'P'), new("necklace", 'B'), new("boots", 'G'), null];

    SceneObject window = null!;

    /// <summary>Shows a layout as it was authored, with nothing behind it.</summary>
    public static SceneObject OpenLayout(string address)
    {
        var window = ReadLayout(address).Clone();
        window.SetLayer(Layers.UI);
        return window;
    }

    public static SceneObject ReadLayout(string address)
    {
        var layout = Platform.Folders.Packages.Open(address).Load<FileData>();
        return Layouts.Read(layout.Text, layout.Name);
    }

    public override void Open()
    {
        // The child fields are null until Bind has run, so nothing below may move above these two
        // lines.
        window = OpenLayout("UI/Sample/SampleWindow");
        Binder.Bind(this, window);
        job.text = job.text.Replace("{0}", "38");
        exp.value = 0.7f;
        expText.text = expText.text.Replace("{0}", "70");
        for (int i = 0; i < worn.Length; i++)
            if (window.Find($"left/slot{i}") is { } slot) Show(slot, worn[i]);
        foreach (var tab in (UIToggle[])[all, gear, items, pets]) tab.onChange = OnChangeTab;
        sell.onClick = OnClickSell;
        tidy.onClick = OnClickTidy;
        close.onClick = OnClickClose;
        hint.Owner.Add<UILink>().onClick = OnClickLink;
        Fill();
    }

    void Fill()
    {
        // The tabs are asked in this order and the first that is on wins; with none of the three
        // on, kind stays null and everything is shown.
        Kind? kind = gear.value ? Kind.Gear : items.value ? Kind.Item : pets.value ? Kind.Pet : null;
        shown = [.. goods.Where(good => kind == null || good.Kind == kind)];
        // There are 200 cells whatever the tab holds; those past the end of shown are drawn empty.
        list.Fill(200, ShowCell);
        count.text = $"{goods.Count} / {list.Count}";
        money.text = gems.ToString("#,0");
        sell.isEnabled = shown.Count > 0;
    }

    void ShowCell(SceneObject cell, int index) => Show(cell, index < shown.Count ? shown[index] : null);

    /// <summary>
    /// Writes each part of the cell for a good and for none alike, so a cell that is used again
    /// keeps nothing of its last good. A blue sword gives frame_item_B1 and icon_sword; a number of
    /// 1 is not written.
    /// </summary>
    static void Show(SceneObject cell, Good? good)
    {
        cell.Find("frame")!.Get<UISprite>()!.spriteName = good == null ? "" : $"frame_item_{good.Quality}1";
        var icon = cell.Find("icon")!.Get<UISprite>()!;
        icon.spriteName = good == null ? "" : "icon_" + good.Icon;
        icon.applyGradient = true;
        icon.gradientBottom = good == null ? Color32.White : ColorOf(good.Quality);
        cell.Find("count")!.Get<UILabel>()!.text = good is { Number: > 1 } ? good.Number.ToString() : "";
    }

    /// <summary>
    /// White, and any letter not listed, gets the last colour.
    /// </summary>
    static Color32 ColorOf(char quality) => Color32.Rgb(quality switch
    {
        'G' => 0x58B368, 'B' => 0x5AA9E6, 'P' => 0xB06FE0, 'O' => 0xF0A04B, 'R' => 0xE85A5A, 'Y' => 0xFFC83D, _ => 0x9AA6C8,
    });

    void OnChangeTab(bool on)
    {
        // A tab that goes off is ignored; the one that comes on fills the list.
        if (on) Fill();
    }

    /// <summary>Sells the last of what is shown.</summary>
    void OnClickSell(SceneObject sender)
    {
        // Fill disables the button when nothing is shown, as [^1] needs at least one good. The
        // price is read from shown, which still holds the good just removed: 53 pieces of fire
        // bring 530 gems.
        goods.Remove(shown[^1]);
        gems += 10 * shown[^1].Number;
        Fill();
    }

    /// <summary>The best comes first.</summary>
    void OnClickTidy(SceneObject sender)
    {
        // The qualities are swapped between the two sides and the icons are not, so quality falls
        // while names rise: star (Y) leads, then bone and fire (both R).
        goods.Sort((a, b) => (Qualities.IndexOf(b.Quality), a.Icon).CompareTo((Qualities.IndexOf(a.Quality), b.Icon)));
        Fill();
    }

    void OnClickClose(SceneObject sender) => window.Destroy();
    static void OnClickLink(string payload) => Log.Info($"Link {payload}");
}
