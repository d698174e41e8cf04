/*
 * Builds the real HUD from the packaged HudView asset and checks the items that hang over heads.
 * The constructor resets the shared game data, opens the package from the repository's content
 * folder and hands the finished object to the view's load callback, so AddItem has templates to
 * copy. Tests that ask where an item stands first add two cameras and then run frames, because an
 * item gets its place during a frame and not when it is added.
 */
using Realm.Engine.Packages;
using Realm.Game.Ui.Helpers;

namespace Realm.Game.Tests.Scene.Display;

public sealed class HudTests
{
    readonly HudView hud;
    readonly SceneObject head;

    public HudTests()
    {
        GameData.Reset();
        head = new("head");
        string content = Path.Combine(GameData.RepoRoot, "artifacts", "content");
        var package = new PackageFiles(content, content).Open("UI/Hud/Widget/HudView");
        var layer = new SceneObject("hudview") { Layer = Layers.UI };
        hud = layer.Add<HudView>();
        hud.MountPoint = new SceneObject("mountpoint", layer);
        hud.LoadHudViewCallBack(PackagedObject.Read(package, package.AssetNames[0]).Make());
    }

    /// <summary>
    /// The kind counts as much as the name: "Anna" gives a nickname for a Player but nothing for an
    /// Elf. A null template means that AddItem returns null.
    /// </summary>
    [Theory]
    [InlineData(HudView.Type.Player, "health", "Health")]
    [InlineData(HudView.Type.Player, "Anna", "PlayerNickname")]
    [InlineData(HudView.Type.Monster, "msg", "BossMsg")]
    [InlineData(HudView.Type.Monster, "anything", "Health")]
    [InlineData(HudView.Type.Npc, "npcHeadInfo", "NpcHeadInfo")]
    [InlineData(HudView.Type.Npc, "fb_Num", null)]
    [InlineData(HudView.Type.Pet, "msg", null)]
    [InlineData(HudView.Type.Elf, "Anna", null)]
    public void Each_kind_of_item_is_a_copy_of_its_template(HudView.Type kind, string name, string? template) =>
        Assert.Equal(template == null ? null : template + "(Clone)", hud.AddItem(name, head, kind, 14)?.Name);

    [Fact]
    public void A_name_is_shown_as_it_is_written_and_half_as_large_again()
    {
        // The size asked for is 15, and one and a half times that is 22.5, cut to 22. Zero-width
        // spaces are taken out before comparing, since the label may hold them without showing
        // them.
        var label = hud.AddItem("[FF0000]Anna", head, HudView.Type.Player, 15)!.GetBelow<UILabel>()!;
        Assert.Equal(("[FF0000]Anna", 22), (label.plainText.Replace("\u200B", ""), label.fontSize));
    }

    static void AddCameras()
    {
        // The sizes 4 and 405 make one world unit 405 / 4 = 101.25 units on the UI layer, the
        // factor on which the expected positions rest.
        new SceneObject("eye") { LocalPosition = new(0, 0, -10) }.Add(new Camera { Size = 4, LayerMask = Layers.Mask(Layers.Default) });
        new SceneObject("ui") { LocalPosition = new(0, 0, -10) }.Add(new Camera { Size = 405, LayerMask = Layers.Mask(Layers.UI) });
    }

    [Theory]
    [InlineData(-7)]
    [InlineData(0)]
    [InlineData(7)]
    public void A_bubble_stays_on_the_screen_and_points_to_its_speaker(float place)
    {
        AddCameras();
        head.LocalPosition = new(place, 0, 0);
        var bubble = hud.AddItem("msg", head, HudView.Type.Monster, 14)!;
        var (words, ground) = (bubble.Find("msg")!.Get<UILabel>()!, bubble.Find("msgBg")!.Get<UISprite>()!);
        words.text = "There it is. A bed, a bath and not a single monster.";
        SpeechBubble.Fit(words, ground, 0);
        Platform.Frame();
        Platform.Frame();
        float speaker = place * 101.25f, edge = UIRoot.Width / 2;
        Assert.InRange(bubble.Position.X, ground.width / 2f - edge, edge - ground.width / 2f);
        // At 7 the speaker is at 708.75, and the bubble has to be held back from there. Just the
        // speaker in the middle has the bubble exactly over it.
        Assert.Equal(place == 0, bubble.Position.X == speaker);
        Assert.InRange(MathF.Abs(bubble.Find("tip")!.Position.X - speaker), 0, 24);
    }

    [Fact]
    public void Items_follow_their_actor_and_end_with_it()
    {
        AddCameras();
        var item = hud.AddItem("Anna", head, HudView.Type.Player, 14)!;
        // Until a frame has run, the item is parked at _farAwayPos.
        Assert.Equal(MyUIFollowTarget._farAwayPos, item.Position);
        head.LocalPosition = new(1, 2, 0);
        Platform.Frame();
        Assert.Equal(new Vector2(101.25f, 202.5f), new Vector2(item.Position.X, item.Position.Y));
        head.Destroy();
        Platform.Frame();
        Assert.False(item.Alive());
    }
}
