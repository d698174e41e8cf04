/*
 * Builds small scene trees by hand and checks the UI helpers against them, from column layout and
 * target following to paged slots, number formats and picture loading. xUnit makes a new instance
 * for each case, so the constructor starts the platform and clones a fresh root before a test body
 * runs. Layout and following act when Platform.Frame runs, so those tests change state, step a
 * frame and then assert, while the joystick, paging and formatting helpers are called directly.
 * The asset manager, the sub-package flag and the press hook are static and outlive the instance,
 * so a test that sets one must end with it reset.
 */
using Realm.Game.Ui.Helpers;

namespace Realm.Game.Tests.Ui;

public sealed class WidgetHelperTests
{
    readonly SceneObject root;

    public WidgetHelperTests()
    {
        Platform.Start();
        root = UIRoot.Template().Clone();
    }

    static SceneObject Widget(string name, SceneObject? parent, int width, int height)
    {
        var node = new SceneObject(name, parent) { Layer = Layers.UI };
        node.Add(new UIWidget { width = width, height = height });
        return node;
    }

    /// <summary>
    /// The first part is centred half its own height below the top: 40 / 2 gives -20. The "bg"
    /// child and the inactive one take no room and are not moved. Once the first part is hidden,
    /// the part of height 60 leads the column and moves to -30.
    /// </summary>
    [Fact]
    public void A_column_is_stacked_by_the_height_of_its_parts()
    {
        var column = new SceneObject("column", root);
        int[] heights = [40, 60, 20];
        var parts = heights.Select((height, i) => Widget($"item{i}", column, 100, height)).ToArray();
        var ground = Widget("bg", column, 100, 500);
        var hidden = Widget("hidden", column, 100, 70);
        hidden.Active = false;
        int laidOut = 0;
        var layout = column.Add(new UIVerticalLayout { padding = 5, onReposition = () => laidOut++ });
        Platform.Frame();
        Assert.Equal([-20f, -85, -135], parts.Select(part => part.LocalPosition.Y));
        Assert.Equal((0f, 0f, 1), (ground.LocalPosition.Y, hidden.LocalPosition.Y, laidOut));
        parts[0].Active = false;
        // Both requests fall before the next frame and must merge into one pass. The second frame
        // finds nothing left to do, so laidOut goes from 1 to 2 and no further.
        layout.repositionNow = layout.repositionNow = true;
        Platform.Frame();
        Platform.Frame();
        Assert.Equal((-30f, 2), (parts[1].LocalPosition.Y, laidOut));
    }

    [Fact]
    public void A_widget_follows_its_target_hides_with_it_and_ends_with_it()
    {
        // Size is half the height the camera sees, so a target at height 2 of 4 is halfway from
        // the centre to the top. The plate must land at the matching 202.5, half of a half-height
        // of 405 in UI units.
        var scene = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add(new Camera { Size = 4, LayerMask = Layers.Mask(Layers.Default) });
        var target = new SceneObject("actor") { LocalPosition = new(0, 2, 0) };
        var plate = new SceneObject("plate", root.Find("viewtree")) { Layer = Layers.UI };
        var name = Widget("name", plate, 50, 20);
        int placed = 0;
        plate.Add(new MyUIFollowTarget { target = target, handler = _ => placed++ });
        Platform.Frame();
        Assert.True(name.Active);
        Assert.Equal((0f, 202.5f), (MathF.Round(plate.Position.X, 2), MathF.Round(plate.Position.Y, 2)));

        // Just left of the picture it still counts, at the right edge it is gone.
        float wide = scene.Size * scene.Aspect;
        // wide is half the picture's width, so the allowed range is lopsided: 1.5 half-widths to
        // the left still passes, while 1.01 to the right is already out.
        target.LocalPosition = new(-wide * 1.5f, 0, 0);
        Platform.Frame();
        Assert.True(name.Active);
        target.LocalPosition = new(wide * 1.01f, 0, 0);
        // Counted after the move but before the frame, to show that the handler is not called for
        // a plate that is out of view. Such a plate is parked at _farAwayPos and its child is
        // switched off.
        int before = placed;
        Platform.Frame();
        Assert.Equal((false, MyUIFollowTarget._farAwayPos, before), (name.Active, plate.Position, placed));
        target.Destroy();
        Platform.Frame();
        Assert.True(plate.Destroyed);
    }

    [Fact]
    public void The_thumb_of_the_joystick_stays_in_its_circle_and_goes_home()
    {
        var container = new SceneObject("container", new SceneObject("anchor", root.Find("viewtree")) { Layer = Layers.UI }) { Layer = Layers.UI };
        var thumb = Widget("thumb", Widget("circle", container, 200, 200), 60, 60);
        thumb.Add<UICollider>();
        var stick = thumb.Add(new UIJoystick { radius = 80 });
        Platform.Frame();
        stick.OnPressJoystick(true);
        // The thumb is put at 200, far beyond the radius of 80. SetPosition pulls it back to 80
        // and reports the offset divided by the radius, here (1, 0).
        thumb.LocalPosition = new(200, 0, 0);
        stick.SetPosition();
        Assert.Equal((new Vector3(80, 0, 0), Vector2.UnitX, true), (thumb.LocalPosition, stick.position, UIJoystick.IsPressed));
        SceneObject? tapped = null;
        // The hook serves one release only: letting go passes it the thumb and then clears it,
        // which the null check below relies on.
        UIEvents.pressHook = at => tapped = at;
        stick.OnPressJoystick(false);
        Assert.Equal((Vector3.Zero, Vector2.Zero, false), (thumb.LocalPosition, stick.position, UIJoystick.IsPressed));
        Assert.Equal(thumb, tapped);
        Assert.Null(UIEvents.pressHook);
        stick.OnPressJoystick(true);
        // IsPressed is static, so a stick switched off while held must not leave it true. Here no
        // release is sent; disabling and Reset have to clear it.
        stick.Enabled = false;
        stick.Reset();
        Assert.False(UIJoystick.IsPressed);
    }

    [Fact]
    public void Pages_show_as_many_slots_as_there_are_items_however_often_that_changes()
    {
        var groups = new SceneObject("groups", root);
        // Only page "1" and dot "1" exist beforehand. The call has to make the further pages it
        // needs, with page "1" supplying the four slots.
        var page = new SceneObject("1", groups);
        var items = new SceneObject("Items", page);
        for (int i = 1; i <= 4; i++) _ = new SceneObject($"{i}", items);
        var dots = new SceneObject("dots", root) { LocalPosition = new(100, 7, 0) };
        dots.Add(new UIGrid { cellWidth = 20 });
        new SceneObject("1", dots).Add<UIToggle>();

        // Lists the active slots of each active page, so pages left over from a larger count drop
        // out of the text instead of showing as 0.
        string Slots() => string.Join('|', groups.Children.Where(group => group.Active).Select(group => group.Find("Items")!.Children.Count(slot => slot.Active)));
        // Ten items at four a page fill 4, 4 and 2. Three dots 20 apart span 40, and the row moves
        // half of that to the left, from 100 to 80.
        UIUtils.UpdateItemAndPoint(10, groups, dots, 4);
        Assert.Equal(("4|4|2", 80f), (Slots(), dots.LocalPosition.X));
        UIUtils.UpdateItemAndPoint(3, groups, dots, 4);
        Assert.Equal("3", Slots());
        // After shrinking to one page and growing again, the row must stand at 80 once more: the
        // shift may not add up over calls. The first dot must also be the chosen one.
        UIUtils.UpdateItemAndPoint(12, groups, dots, 4);
        Assert.Equal(("4|4|4", 80f, true), (Slots(), dots.LocalPosition.X, dots.Find("1")!.Get<UIToggle>()!.value));
    }

    /// <summary>
    /// Level 17 still has a colour and 18 gives an empty string, but grey takes precedence, so
    /// level 20 is shown when grey is set.
    /// </summary>
    [Theory]
    [InlineData(17, false, "[FED600]VIP17[-]")]
    [InlineData(18, false, "")]
    [InlineData(20, true, "[7c7c7c]VIP20[-]")]
    [InlineData(0, false, "[00cc2d]VIP0[-]")]
    public void Vip_levels_have_colours(int level, bool grey, string shown) => Assert.Equal(shown, UIUtils.GetVipString(level, grey));

    [Fact]
    public void Numbers_pick_sprites_colours_and_times()
    {
        var label = Widget("label", root, 10, 10).Add<UILabel>();
        Assert.Equal(("frame_item_O", "frame_item_O_1", "rc_ditu"), (UIUtils.getItemFrameBorder(7), UIUtils.getItemFrameBg(7), UIUtils.GetItemFrameBorder2(7)));
        Assert.Equal(("frame_item_W", "rc_ditu1"), (UIUtils.getItemFrameBorder(12), UIUtils.GetItemFrameBorder2(0)));
        Assert.Equal(("Vip_ch_4", "Vip_ch_10", null), (UIUtils.GetVipSpriteName(5), UIUtils.GetVipSpriteName(200), UIUtils.GetVipSpriteName(0)));
        // 100 still belongs to the lower band and 100.5 to the next. The {0} stays in the result
        // for the caller to fill in.
        Assert.Equal(("[00aeee]{0}[-]", "[d248fa]{0}[-]", "[ff7e00]{0}[-]"), (UIUtils.ziZhiColorFormat(59.9f), UIUtils.ziZhiColorFormat(100), UIUtils.ziZhiColorFormat(100.5f)));
        // 3725 is 1 hour, 2 minutes and 5 seconds, or 62 minutes and 5 seconds when hours are not
        // split off. Neither form wraps: 360000 seconds give 100 hours or 6000 minutes.
        foreach (var (seconds, hours, minutes) in ((int, string, string)[])[(3725, "01:02:05", "62:05"), (59, "00:00:59", "00:59"), (360000, "100:00:00", "6000:00")])
        {
            UIUtils.ShowTimeToHMS(seconds, label);
            Assert.Equal(hours, label.text);
            UIUtils.ShowTimeToMS(seconds, label);
            Assert.Equal(minutes, label.text);
        }
    }

    /// <summary>
    /// Answers requests for a "loading" url at once and keeps the others in Asked, so the test
    /// decides when and in which order they complete.
    /// </summary>
    sealed class Assets(Picture? picture) : IAssetManager
    {
        public List<(string Url, Action<Picture?> Done)> Asked = [];
        public bool Arrives;
        public void LoadTextrue(string url, Action<Picture?> callback) { if (url.Contains("loading")) callback(picture); else Asked.Add((url, callback)); }
        public bool IsExists(string url) => Arrives;
        public void UnloadAsset(string url) { }
    }

    [Fact]
    public void A_picture_shows_only_when_it_is_still_wanted()
    {
        // The buffer holds 100 x 50 pixels at four bytes each, 20000 in all.
        var picture = new PictureData(100, 50, new byte[20000]);
        var assets = new Assets(picture);
        UITextureLoader.assetManager = assets;
        var texture = new SceneObject("picture", root).Add<UITexture>();
        var loader = texture.Owner.Add<UITextureLoader>();
        int done = 0;
        loader.Load("UI/Old", () => done++);
        loader.Load("UI/New", () => done++);
        // The answer to the first request comes after a second Load has replaced it, so it must
        // neither set the texture nor run its callback. That is why done is 1 after both answers.
        assets.Asked[0].Done(new PictureData(1, 1, new byte[4]));
        Assert.Null(texture.mainTexture);
        assets.Asked[1].Done(picture);
        // The widget takes its size from the picture at one and a half times: 100 x 50 becomes 150
        // x 75.
        Assert.Equal((150, 75, 1, LoadStep.LoadSucc), (texture.width, texture.height, done, loader.step));
        // Loading the url that is already shown neither asks again nor runs the callback.
        loader.Load("UI/New", () => done++);
        Assert.Equal((2, 1), (assets.Asked.Count, done));
        loader.Load("UI/Missing");
        assets.Asked[2].Done(null);
        Assert.Equal(LoadStep.LoadFaild, loader.step);

        // In an install that fetches the rest later, it shows as soon as it has come.
        AppStart.isSubPackage = true;
        Platform.Frame();
        // While IsExists says no, a frame may not ask again, so the count stays at the three
        // requests that Load made.
        Assert.Equal(3, assets.Asked.Count);
        assets.Arrives = true;
        for (int i = 0; i < 5; i++) Platform.Frame();
        AppStart.isSubPackage = false;
        Assert.Equal("UI/Missing.assetbundle", assets.Asked[^1].Url);
        UITextureLoader.assetManager = null;
    }
}
