/*
 * Checks the numbers and marks that rise above an actor. Texts are requested from the shared
 * HeadInfoItemManager, and Release then runs frames and updates it so that waiting texts come out.
 * Shown reads the labels on screen, in which a prefix before each character picks its picture:
 * "-99" becomes "3_-3_93_9".
 */
using System.Text.RegularExpressions;

namespace Realm.Game.Tests.Scene.Display;

public sealed class HeadTextTests : Crowdland
{
    static HeadInfoItemManager Texts => HeadInfoItemManager.Instance;

    readonly MeDisplay me;

    /// <summary>
    /// The interface camera must exist before the map's camera is set up. The final Clear drops
    /// texts left in the shared manager by the arrival.
    /// </summary>
    public HeadTextTests()
    {
        new SceneObject("ui") { LocalPosition = new(0, 0, -10) }.Add(new Camera { Size = 405, LayerMask = Layers.Mask(Layers.UI) });
        me = Me();
        MapControl.Instance.InitMyCamera();
        Wait(0.2f);
        Texts.Clear();
    }

    /// <summary>
    /// Items of type None are not in use and are skipped. The label sits on the item itself or
    /// somewhere below it.
    /// </summary>
    static List<string> Shown() =>
        [.. HudView.Instance.MountPoint!.AllBelow<HeadInfoItem>().Where(item => item.Type != HeadInfoItemType.None).Select(item => item.Get<UILabel>()?.text ?? item.Owner.GetBelow<UILabel>()!.text)];

    void Hit(string text, bool crit = false) =>
        Texts.ShowHeadInfoByTarget(me, crit ? HeadInfoItemType.Crit : HeadInfoItemType.HP, text, -1, Directions.LeftRightRand, 0.4f, 0.9f, 38, false, false, 0, crit, -8);

    /// <summary>
    /// Runs 30 frames per second and calls Update by hand after each.
    /// </summary>
    static void Release(float seconds)
    {
        for (int frame = 0; frame < seconds * 30; frame++)
        {
            Platform.Frame();
            Texts.Update();
        }
    }

    [Fact]
    public void Numbers_wait_for_each_other_the_oldest_go_and_critical_hits_do_not_wait()
    {
        for (int i = 0; i < 10; i++) Hit($"-{i}");
        Assert.Empty(Shown());
        Hit("-99", crit: true);
        Assert.Equal(["3_-3_93_9"], Shown());
        Release(0.1f);
        Assert.Contains("3_-3_4", Shown());
        // With -4 on screen, the five that wait are -5 to -9; the older ones have left the queue.
        Assert.Equal(5, Texts.Waiting);
        Release(2);
        Assert.Equal((0, 0), (Texts.Waiting, Shown().Count));
    }

    [Fact]
    public void What_a_buff_adds_to_a_hit_is_shown_beside_it()
    {
        // The key joins the buff's id and its two-digit level: 70501 and 01. The value 2500 is in
        // ten-thousandths, so a hit of 120 adds 30, shown with its own mark.
        GameData.Add(7050101, new SysBuffVo { valueArray = [[0, 0, 2500]] });
        MeVo.instance.Buffer.Add(new BuffData(new PBuff()) { id = 70501, level = 1 });
        Texts.ShowHeadInfoByTarget(me, HeadInfoItemType.HP, "-120", -1, Directions.Left, 1, 1, 32, true, false, 0, false, -8);
        Release(0.3f);
        Assert.Equal(["1_-1_11_21_0", "pz_hgpz_3pz_0"], Shown());
    }

    /// <summary>
    /// 5000 ten-thousandths is half the hit, so 100 gives 50. A cap of 20 cuts that to 20, a cap of
    /// 0 means no limit, and half of 1 still shows as 1.
    /// </summary>
    [Theory]
    [InlineData(100, 0, "+50")]
    [InlineData(100, 20, "+20")]
    [InlineData(1, 0, "+1")]
    public void The_life_steal_of_scripts_shows_its_share_of_a_hit(ulong hurt, int cap, string gain)
    {
        new PassiveSkillSuckHPAction { controller = new(me), skillVO = new() { spcArg = [10000, 5000, cap] } }
            .OnAttackOver(me, null, hurt, null, null);
        Release(0.1f);
        // Strips the picture prefixes, leaving the sign and the digits.
        Assert.Equal(gain, Regex.Replace(Assert.Single(Shown()), @"(\d|[a-z]+)_", ""));
    }

    [Fact]
    public void Gold_makes_one_growing_number()
    {
        Texts.ShowDropTextByTarget(me, HeadInfoItemType.Gold, "+30", true);
        Texts.ShowDropTextByTarget(me, HeadInfoItemType.Gold, "+20", true);
        Release(0.3f);
        // The two gains are added up to +50 in a single text, behind the mark "t_1".
        Assert.Equal(["t_16_+6_56_0"], Shown());
    }

    [Theory]
    [InlineData(PropertyConst.fire_att, "huo_ahuo_7")]
    [InlineData(PropertyConst.wing_broke, null)]
    public void Powers_have_marks_of_their_own(PropertyConst power, string? text)
    {
        Texts.ShowElemHeadInfoByTarget(me, power, "7", 0.3f, 0.5f, true);
        Release(0.1f);
        // A power without a mark shows nothing, which gives null here.
        Assert.Equal(text, Shown().SingleOrDefault());
    }
}
