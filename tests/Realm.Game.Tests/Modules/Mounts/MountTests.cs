/*
 * Checks the mount window, the stable, the collection and two windows of tips in states that are
 * hard to reach by play. MountMode holds the current record, which the reply 68/1 delivers; other
 * replies only change a record that exists. Several tests send a new 68/1 to set the owned mounts,
 * and wait with Seconds where a page redraws with a delay.
 */
namespace Realm.Game.Tests.Modules.Mounts;

/// <summary>What no journey reaches of the mounts.</summary>
public sealed class MountTests : CaseTest
{
    const string Attributes = "new/attr/advance/list/sv_attr/grid_attr";

    static MountMode Mode => MountMode.Instance;

    [Fact]
    public void Answers_before_the_first_record_change_nothing()
    {
        var window = Show(Write(nameof(MountView), "include hero\nopen MountView 0 1"));
        foreach (var reply in (ByteStream[])[Reply_68.write_68_2(0, 5, 1, 1), Reply_68.write_68_3(4), Reply_68.write_68_4(4),
                     Reply_68.write_68_5(0, 1), Reply_68.write_68_6(0, 3, [9], [new() { mountId = 1 }]), Reply_68.write_68_12(0, 1)])
            Hear(reply);
        // None of the six replies may create a record by itself, so there is still none and the
        // strength is 0.
        Assert.Equal((null, 0u), (Mode.m_CurMountInfo, Mode.GetZhanli()));
        // The page is ready for the record when it comes, also for one with another level and an unknown mount.
        Hear(Reply_68.write_68_1(3, 4, 0, 0, 0, 77, [new() { mountId = 77 }]));
        Assert.Equal(("Level 4: Foal", "3/60"), (window.Text("advanced/new/attr/advance/zhi/lvl"), window.Text("advanced/new/attr/advance/zhi/txt")));
        // Only the next level has it, and it is a share.
        Assert.True(window["advanced/" + Attributes].Row("Crit").Says("+0.1%"));
    }

    /// <summary>
    /// The cap depends on how many mounts the record lists, and goes up in uneven steps: 2 mounts
    /// give 5, 3 give 15 and 8 give 50. None gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 5)]
    [InlineData(3, 15)]
    [InlineData(8, 50)]
    public void More_mounts_raise_the_cap_of_growth(int mounts, int cap)
    {
        Show(nameof(MountView));
        Hear(Reply_68.write_68_1(0, 0, 0, 0, 0, 0, [.. Mode.AllMounts.Take(mounts).Select(mount => new PMount { mountId = mount.id })]));
        Assert.Equal(cap, Mode.GetMaxCZ());
    }

    [Fact]
    public void The_stable_keeps_its_choice_and_its_model_when_the_bag_changes()
    {
        var stable = Show(nameof(MountMewsView), "too_weak");
        var model = stable.Node("go_mount/go_Model").Get<TurningModel>()!.Display;
        Mode.OnGoodsChanged();
        Seconds(0.3f);
        Assert.Equal("Moonlight", stable.Text("go_mount/name/name"));
        // The very same object is demanded, as a rebuilt model would look alike but start anew at
        // each change of the bag.
        Assert.Same(model, stable.Node("go_mount/go_Model").Get<TurningModel>()!.Display);
        // A press on the kind that is shown leads back to the mount that it begins with.
        stable.Tap("go_list/btn_cLv_1");
        Seconds(0.3f);
        Assert.Equal("Clover", stable.Text("go_mount/name/name"));
    }

    [Fact]
    public void The_list_says_which_mount_is_in_use_now()
    {
        var stable = Show(nameof(MountMewsView), "too_weak");
        foreach (uint mount in (uint[])[3, 1001])
        {
            Hear(Reply_68.write_68_5(0, mount));
            Seconds(0.3f);
            // Single fails when no entry or more than one says "In use", so the mark must also
            // leave the mount used before.
            Assert.Equal(mount.ToString(), stable.Node("go_list/sv_/grid_").Children
                .Single(entry => entry.Find("lab_state")!.Get<UILabel>()!.text.Contains("In use")).Name);
        }
    }

    [Fact]
    public void The_collection_calls_a_mount_with_its_item_and_has_a_suit_for_an_exact_count_only()
    {
        var page = Show(nameof(MountApperanceView));
        page.Tap("right/mount/2/grid/1");
        page.Tap("left/btn_equip");
        // This mount is not owned yet, so the button uses up its item from the bag instead of
        // choosing the mount.
        Assert.Contains(Hex(Module_5.write_5_3(4, "")), Sent);
        Assert.NotNull(MountApperanceView.Instance.GetSuitAttr());
        Hear(Reply_68.write_68_1(0, 0, 0, 0, 0, 0, [new() { mountId = 1 }]));
        // The new record lists one mount, a count for which no suit exists, so the result is null
        // and not the nearest suit.
        Assert.Null(MountApperanceView.Instance.GetSuitAttr());
        page.Tap("right/mount/1/grid/2");
        Assert.Equal(("Joins you at mount level 5.", false), (page.Text("activeTip"), page.Shows("left/btn_equip")));
    }

    /// <summary>
    /// The last word of the values picks the feature and so the request. Trump, a 16 in place of
    /// the 2, and zeros for both numbers send nothing.
    /// </summary>
    [Theory]
    [InlineData("[100302 15 2] 0 Mount", "4404")]
    [InlineData("[100302 15 2] 0 Wing", "3304")]
    [InlineData("[100302 15 2] 0 Trump", null)]
    [InlineData("[100302 15 16] 0 Wing", null)]
    [InlineData("[100302 0 0] 0 Wing", null)]
    public void The_growth_tips_feed_their_feature_below_the_cap(string values, string? request)
    {
        var tips = Show(Write(nameof(GrowuptipsView), $"include wings\nopen GrowuptipsView {values}"));
        Sent.Clear();
        tips.Tap("use");
        // SingleOrDefault gives null when nothing was sent and fails on two requests, so one tap
        // can never count as right with a double request.
        Assert.Equal(request, Sent.SingleOrDefault());
    }

    [Fact]
    public void The_reward_of_an_advance_is_claimed_once_and_by_itself_after_a_while()
    {
        int claims = 0;
        Show(nameof(AdvancetipsView));
        Seconds(10);
        // Opening again at 10 seconds hands over the claim to be counted. It must not have run 10
        // seconds later, but must have run once, with the window closed, after 35.
        AdvancetipsView.Instance.OpenView(new ReachedMount { mount = 1, claim = () => claims++ });
        Seconds(10);
        Assert.Equal(0, claims);
        Seconds(25);
        Assert.Equal((1, false), (claims, AdvancetipsView.Instance.IsOpened));
    }
}
