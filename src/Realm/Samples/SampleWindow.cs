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
    [Child("btn_close")]    UIButton close = null!;
    [Child("tidy")]         UIButton tidy = null!;

    /// <summary>Name of an icon and its quality: W G B P O R Y from white to gold.</summary>
    static readonly (string Icon, char Quality)[] goods =
    [
        ("heal", 'W'), ("leaf", 'G'), ("sword", 'B'), ("bow", 'O'), ("fire", 'R'), ("scroll", 'W'), ("gem", 'B'),
        ("egg", 'P'), ("feather", 'O'), ("flower", 'W'), ("key", 'G'), ("chest", 'B'), ("rewards", 'O'), ("bone", 'R'),
        ("bomb", 'W'), ("star", 'Y'), ("title", 'P'), ("rune", 'O'), ("ice", 'B'), ("fire", 'G'),
    ];

    static readonly (string Icon, char Quality)?[] worn =
        [("sword", 'O'), ("shield", 'P'), ("armour", 'B'), ("ring", 'G'), ("crown", 'P'), ("necklace", 'B'), ("boots", 'G'), null];

    SceneObject window = null!;
    int owned = goods.Length;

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
        window = OpenLayout("UI/Sample/SampleWindow");
        Binder.Bind(this, window);
        job.text = job.text.Replace("{0}", "38");
        exp.value = 0.7f;
        expText.text = expText.text.Replace("{0}", "70");
        for (int i = 0; i < worn.Length; i++)
            if (window.Find($"left/slot{i}") is { } slot) Show(slot, worn[i], 0);
        tidy.onClick = OnClickTidy;
        close.onClick = OnClickClose;
        hint.Owner.Add<UILink>().onClick = OnClickLink;
        Fill();
    }

    void Fill()
    {
        list.Fill(200, ShowCell);
        count.text = $"{owned} / {list.Count}";
    }

    void ShowCell(SceneObject cell, int index) => Show(cell, index < owned ? goods[index % goods.Length] : null, index * 37 % 95);

    static void Show(SceneObject cell, (string Icon, char Quality)? item, int number)
    {
        cell.Find("frame")!.Get<UISprite>()!.spriteName = item is { } framed ? $"frame_item_{framed.Quality}1" : "";
        var icon = cell.Find("icon")!.Get<UISprite>()!;
        icon.spriteName = item is { } shown ? "icon_" + shown.Icon : "";
        icon.applyGradient = true;
        icon.gradientBottom = item is { } tinted ? ColorOf(tinted.Quality) : Color32.White;
        cell.Find("count")!.Get<UILabel>()!.text = item != null && number > 1 ? number.ToString() : "";
    }

    static Color32 ColorOf(char quality) => Color32.Rgb(quality switch
    {
        'G' => 0x58B368, 'B' => 0x5AA9E6, 'P' => 0xB06FE0, 'O' => 0xF0A04B, 'R' => 0xE85A5A, 'Y' => 0xFFC83D, _ => 0x9AA6C8,
    });

    void OnClickTidy(SceneObject sender)
    {
        owned = Math.Min(owned + 7, list.Count);
        Fill();
    }

    void OnClickClose(SceneObject sender) => window.Destroy();
    static void OnClickLink(string payload) => Log.Info($"Link {payload}");
}
