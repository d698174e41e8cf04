/*
 * Checks the basics of a display: its creation and body, hit box, visibility, and the templates
 * for the plates above actors. Most tests use an Actor, whose Dress delivers a body as if loading
 * had just finished, so a test decides when bodies arrive. The last one reads the built content
 * from disk and needs it to be there.
 */
using Realm.Engine.Packages;

namespace Realm.Game.Tests.Scene.Display;

public sealed class DisplayTests
{
    public DisplayTests() => Actor.Reset();

    /// <summary>
    /// The callback runs for the first body only. A later body destroys the one before it, and a
    /// body that arrives after Dispose is destroyed itself.
    /// </summary>
    [Fact]
    public void The_first_body_ends_the_creation_and_each_later_one_takes_its_place()
    {
        int created = 0;
        var actor = new Actor();
        actor.Create(new PlayerVo { Type = DisplayType.ROLE, Hp = 1, CurHp = 1, X = 5, Y = 1 }, _ => created++, false, true);
        var first = actor.Dress();
        var second = actor.Dress();
        Assert.Equal((1, false, true), (created, first.Alive(), second.Alive()));
        Assert.Same(second, actor.body);
        actor.Dispose();
        Assert.False(actor.Dress().Alive());
    }

    /// <summary>
    /// With model "0" nothing has to be loaded, so the callback has already run when Create
    /// returns, even though a cloth is named.
    /// </summary>
    [Fact]
    public void A_record_without_a_model_has_an_empty_body_at_once()
    {
        BaseDisplay? made = null;
        var display = new BaseDisplay();
        display.Create(new DisplayVo { ModelID = "0", ClothUrl = "x" }, done => made = done, false, true);
        Assert.True(made == display && display.body.Alive());
    }

    [Fact]
    public void It_is_hit_where_it_stands()
    {
        var actor = Actor.Stand();
        // Asks for the box once before the move, so that a box remembered from the old place would
        // be noticed.
        _ = actor.GetDisplay2DBox();
        actor.SetPos(8, 1.1f);
        var box = actor.GetDisplay2DBox();
        // The position is at the feet: the centre lies half the height above it, 1.1 + 0.9 = 2.
        Assert.Equal((8, 2, 0.6f, 1.8f), (box.center.X, box.center.Y, box.width, box.height));
        actor.ChangeDirect(Directions.Left);
        Assert.Equal((Directions.Left, -1), (actor.GetDirect(), actor.gameObject!.LocalScale.Z));
    }

    [Fact]
    public void A_hidden_actor_lives_on_where_no_camera_draws()
    {
        var actor = Actor.Stand();
        actor.SetVisible(false);
        // Hiding moves the body to a layer that is not drawn and leaves the object active, so its
        // updates go on.
        Assert.Equal((Layers.NotRender, true), (actor.body!.Layer, actor.gameObject!.ActiveInTree));
        actor.SetVisible(true);
        Assert.Equal(Layers.Default, actor.body.Layer);
    }

    /// <summary>Whoever asks for a plate looks for these parts in it.</summary>
    [Fact]
    public void The_templates_over_the_actors_have_all_their_parts()
    {
        const string parts = """
            Nickname/label Nickname/go_cross/lab_timer Nickname/go_cross/lab_times Nickname/go_cross/sp_collect Nickname/go_cross/sp_icon
            Nickname/go_cross/sp_vig/lab_vig MinerInfo/icon MinerInfo/name PetAttrAdd/value PlayerNickname/obj/label PlayerNickname/obj/collectFlag
            PlayerNickname/obj/guildName PlayerNickname/obj/loveName PlayerNickname/obj/xunZhang Health/health/foreground Health/health/line Health/naili
            Health/shield/foreground Health/icon NpcHeadInfo/task NpcHeadInfo/jiantou/name NpcHeadInfo/trans/kill/name NpcHeadInfo/trans/kill/captain
            NpcHeadInfo/trans/kill/slider/tips NpcHeadInfo/bg NpcHeadInfo/name/name NpcHeadInfo/Label MonsterNickname/obj/bossName
            MonsterNickname/obj/target MonsterNickname/obj/name PetNickname/obj/name PetNickname/obj/deed Blood DarkTips/0/name HeadInfo BossMsg/msg
            BossMsg/msgBg BossMsg/gantanhao BossMsg/emoji BossName/msg SceneTalk/node/msgBg SceneTalk/node/touxiang/icon_touxiang SceneTalk/msg
            LifeTime/text TitleInfo/0/name TitleInfo/0/image TitleInfo/0/effect HeadInfoItem PetDeath TransPowerItem AutoRoad NpcAutoTalk/root/lab_
            """;
        string content = Path.Combine(GameData.RepoRoot, "artifacts", "content");
        var package = new PackageFiles(content, content).Open("UI/Hud/Widget/HudView");
        var hud = PackagedObject.Read(package, package.AssetNames[0]).Make();
        // A null separator splits at white space, so the list may be wrapped freely. Collecting
        // the missing paths makes a failure name them all at once.
        string[] missing = [.. parts.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Where(path => hud.Find(path) == null)];
        Assert.Empty(missing);
    }
}
