using Realm.Engine.Effects;
using Realm.Engine.Resources;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Modules.Settings;

/// <summary>The store and its pages, where no journey reaches.</summary>
public sealed class SettingsTests : CaseTest
{
    /// <summary>
    /// Muted is the single bit 30 of the packed switches, counted from 0.
    /// </summary>
    const uint UsualSwitches = 132120579, Muted = 1u << 30;

    static SystemSettingMode Mode => SystemSettingMode.Instance;

    /// <summary>
    /// Sound and quality would otherwise carry over into the next test; they are reset before the
    /// base class takes the stage down.
    /// </summary>
    public override void Dispose()
    {
        SoundMgr.Instance.Mute = false;
        QualityMgr.ChangeQuality(Quality.none);
        base.Dispose();
    }

    static List<string> Saves(params (uint Key, uint Value)[] settings) =>
        [.. settings.Select(setting => Hex(Module_11.write_11_2(setting.Key, setting.Value)))];

    /// <summary>
    /// The two lists belong together by position. Sent is emptied after the window is up, so it
    /// holds only what the reply itself sets off.
    /// </summary>
    void Receive(List<uint> keys, List<uint> values)
    {
        Show("FenXianView");
        Sent.Clear();
        Hear(Reply_11.write_11_1(keys, values));
    }

    [Fact]
    public void A_new_character_gets_the_usual_settings_and_saves_them()
    {
        Receive([], []);
        // An empty reply means that nothing was ever saved. The requests must come in this order,
        // which is not that of the keys.
        Assert.Equal(Saves((5, UsualSwitches), (6, 0), (3, 70), (2, 50), (1, 50), (7, 3), (8, 0), (9, 1)), Sent);
        Assert.Equal(SystemSettingMode.GAME_QUALITY_FILTER, Mode.GameQuality);
    }

    [Fact]
    public void Settings_out_of_range_are_clamped_and_keys_without_a_value_skipped()
    {
        // Key 1 gets 900 and ends at 50, key 2 ends at 100, and key 4 gets 99 and ends at 10. Key
        // 3 is in range and stays 53. Key 7 has no value left in the shorter list and keeps its
        // usual 3.
        Receive([5, 0, 1, 2, 3, 4, 7], [Muted, 7, 900, uint.MaxValue, 53, 99]);
        Assert.Equal((2u, 50u, 100u, 53u, 10u, 3u, true), (Mode.GameQuality, Mode.sysMaxPlayerNumInScene, Mode.SceneVolumn,
            Mode.EffectVolumn, Mode.sysAutoDestroyGrade, Mode.CollectEquipColor, Mode.Mute));
    }

    [Fact]
    public void The_chat_opens_with_the_main_screen_if_that_is_wanted()
    {
        Show("MainView");
        Assert.False(ChatView.Instance.IsOpened);
        // The wish is read when the main screen opens, so it has to be closed and opened again.
        SystemSettingMode.Instance.HideMainViewChat = false;
        MainView.Instance.CloseView();
        MainView.Instance.OpenView();
        Assert.True(ChatView.Instance.IsOpened);
    }

    [Fact]
    public void The_silence_of_a_story_is_never_saved()
    {
        Receive([], []);
        Mode.CloseSceneVolumn();
        Mode.CloseSceneVolumn();
        Mode.SaveSystemSettingToServer();
        // One of the two saves comes from the first reply and one from the explicit save. Both
        // carry 50, although the sound was silent by then.
        Assert.Equal(2, Sent.Count(Saves((2, 50)).Contains));
        // A volume chosen during the silence is remembered but not heard; ending the silence turns
        // 80 into 0.8.
        Mode.SceneVolumn = 80;
        Assert.Equal(0, SoundMgr.Instance.SceneVolumn);
        Mode.OpenSceneVolumn();
        Assert.Equal(0.8f, SoundMgr.Instance.SceneVolumn);
    }

    [Fact]
    public void The_packed_switches_begin_with_the_music()
    {
        Receive([], []);
        Assert.Equal(0b11u << 19, Mode.SaveBoolValueOfAllBoolSetting());
        // Only the lowest bit is set, yet two of the switches read true, so a clear bit can also
        // mean "on".
        Mode.GetBoolValueOfAllBoolSetting(1);
        Assert.True(Mode is { sysScreenSceneEffect: true, sysHasSceneVolumn: false, sysAutoPickWhite: true });
    }

    [Theory]
    [InlineData(900003, 0, true)]
    [InlineData(101100102, 22, true)]
    [InlineData(101100102, 23, false)]
    [InlineData(101100401, 23, true)]
    [InlineData(199999999, 27, true)]
    [InlineData(2003, 27, true)]
    [InlineData(2003, 25, false)]
    public void Each_kind_of_goods_has_its_own_switch_for_picking_up(uint goods, int onlyBit, bool picked)
    {
        // Bits are counted from 1 here, so 23 becomes 1u << 22, and 0 stands for no bit at all.
        // With bit 23 alone, 101100102 stays on the ground while 101100401 is picked up.
        Receive([5], [onlyBit == 0 ? 0 : 1u << (onlyBit - 1)]);
        Assert.Equal(picked, Mode.SysAutoPickCheck(goods));
    }

    /// <summary>
    /// Going from 59 to 61 raises colour 3 to 4. Starting at 60 the border is already behind, and a
    /// 5 is never lowered.
    /// </summary>
    [Theory]
    [InlineData(59, 3, 4)]
    [InlineData(60, 3, 3)]
    [InlineData(59, 5, 5)]
    public void Passing_level_60_has_purple_gear_recycled(int from, uint colour, uint after)
    {
        Receive([7], [colour]);
        Mode.OnHeroLvChanged(from, 61);
        Assert.Equal(after, Mode.GetSystemSetting(SettingType.collectEquipColor));
    }

    /// <summary>
    /// Settings, skill groups and the ids of one-step guides must not overlap. The numbers up to
    /// autoCollectEquip belong to the settings, and the other two groups must not share a number
    /// either.
    /// </summary>
    [Fact]
    public void No_key_means_two_things()
    {
        Receive([], []);
        var groups = BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>().Where(skill => !skill.is_normal_attack && skill.job != 0)
            .Select(skill => (uint)skill.skill_group).ToHashSet();
        var guided = BaseDataMgr.instance.GetDataListByType<SysGuideLimitVo>().Where(row => row.guide.Any(guide => guide.Length == 1))
            .Select(row => (uint)row.ID).ToList();
        Assert.DoesNotContain(groups.Concat(guided), key => key <= (uint)SettingType.autoCollectEquip);
        Assert.DoesNotContain(guided, groups.Contains);
    }

    [Fact]
    public void Lines_are_numbered_in_the_order_of_their_ids()
    {
        var lines = Show("FenXianView");
        Sent.Clear();
        lines.Tap("fenxian/scrollview/grid/001");
        lines.Tap("fenxian/scrollview/grid/002");
        // Row 002 leads to the line with id 7, so the number is the place in the order and not the
        // id. Row 001 sends nothing.
        Assert.Equal([Hex(Module_4.write_4_33(MeVo.instance.mapId, 7))], Sent);
        FenXianView.Instance.OpenView();
        Assert.False(FenXianView.Instance.IsOpened);
    }

    [Fact]
    public void Opening_the_pages_changes_nothing_and_closing_sends_all()
    {
        var window = Show("SystemSettingNewView");
        foreach (string tab in (string[])["onhook", "screening", "fighting", "window", "cdkey"]) window.Tap($"tab/tog_{tab}");
        // Emptied after all tabs were visited; a page that altered a value on opening would show
        // in the numbers sent on closing. Only the first seven requests are compared.
        Sent.Clear();
        window.Tap("btn_close");
        Assert.Equal(Saves((0, 1), (1, 37), (2, 50), (3, 70), (4, 3), (5, 132194563), (6, 1)), Sent.Take(7));
        Assert.False(CdKeyView.Instance.IsOpened);
    }

    [Fact]
    public void The_rules_page_keeps_its_choices_sound()
    {
        var page = Show("SystemSettingNewView", "grades");
        page.Named("pop_coll").Tap("popup/list/grid/6");
        page.Named("autoDecline").Tap();
        page.Named("sliderhp").Drag("", new(400, 0));
        page.Named("tog_autodestroyOrangeS").Tap();
        // Declining by itself switches accepting off, and the slider stops at 0.99 however far it
        // is dragged.
        Assert.True(Mode is { sysAutoDestroyGrade: 5, sysAutoAccept: false, sysAutoDecline: true, AutoEatHpPer: 0.99f });
        Assert.False(Mode.sysAutoDestroyOrangeS);
        // Without the rank the tap above had no effect; with 4 the same tap works.
        MeVo.instance.vip = 4;
        page.Named("tog_autodestroyOrangeS").Tap();
        Assert.True(Mode.sysAutoDestroyOrangeS);
    }

    /// <summary>
    /// Each character of the message sets one switch, and a missing one counts as off: "101" gives
    /// 1010. An empty message or an answer that isn't JSON leaves all four on.
    /// </summary>
    [Theory]
    [InlineData("""{"code":1,"msg":"101"}""", "1010")]
    [InlineData("""{"code":1,"msg":""}""", "1111")]
    [InlineData("<html>", "1111")]
    public void The_hidden_push_switches_show_what_their_service_says(string answer, string shown)
    {
        var panel = Show("SystemSettingNewView").Node("window/push");
        var usual = WebRequest.Stand;
        WebRequest.Stand = _ => (200, System.Text.Encoding.UTF8.GetBytes(answer));
        SystemSettingView.Instance.SetPushToggles();
        // The answer is taken in over some frames, so the stand must stay in place until they have
        // passed.
        for (int i = 0; i < 10; i++) Platform.Frame();
        WebRequest.Stand = usual;
        Assert.Equal(shown, string.Concat(panel.AllBelow<UIToggle>(includeInactive: true).Select(toggle => toggle.value ? 1 : 0)));
    }

    [Fact]
    public void Push_switches_that_were_changed_are_sent_once()
    {
        Show("SystemSettingNewView").Node("window/push").Active = true;
        var (usual, debug, posted) = (WebRequest.Stand, AppStart.debug, new List<string>());
        AppStart.debug = 1;
        WebRequest.Stand = call =>
        {
            posted.AddRange(from field in call.Form ?? [] where field.Key == "setting" select field.Value);
            return new(200, []);
        };
        SystemSettingView.Instance.FindInChild<UIToggle>("push/ckb2")!.value = true;
        // The second switch alone gives "0100". The first call sends it and the second finds
        // nothing new, so one entry is posted.
        SystemSettingView.Instance.CheckCommitPush();
        SystemSettingView.Instance.CheckCommitPush();
        for (int i = 0; i < 10; i++) Platform.Frame();
        (WebRequest.Stand, AppStart.debug) = (usual, debug);
        Assert.Equal(["0100"], posted);
    }

    [Theory]
    [InlineData("", "b", "b", "Please type your old password.")]
    [InlineData("a", "b", "", "Please type the new password twice.")]
    [InlineData("a", "b", "c", "The two passwords are not the same.")]
    public void The_hidden_password_panel_checks_what_was_typed(string old, string chosen, string again, string refusal)
    {
        var panel = Show("SystemSettingNewView")["window/password"];
        // The panel is hidden in the window, so it is switched on by hand before anything is
        // typed.
        panel.Window.Active = true;
        foreach (var (field, typed) in ((string, string)[])[("inp_oldpsw", old), ("inp_psw", chosen), ("inp_psw_confirm", again)])
            panel.Node(field).Get<UIInput>()!.value = typed;
        Stage.Frames(2);
        panel.Tap("btn_change");
        Stage.Frames(10);
        Assert.Contains(refusal, Texts());
    }

    [Fact]
    public void A_request_that_the_server_forbids_is_named()
    {
        Show("FenXianView");
        // The two numbers are the module and the command of the refused request, shown together as
        // 8/52.
        Hear(Reply_11.write_11_3(8, 52));
        Stage.Frames(10);
        Assert.Contains(Texts(), text => text.Contains("8/52"));
    }

    [Fact]
    public void A_stuttering_picture_loses_its_particles_step_by_step_and_gets_them_back()
    {
        Show("FenXianView");
        QualityMgr.ChangeQuality(Quality.none);
        // The quality is measured by a component from frame to frame, so the scene needs one.
        if (Platform.Scene.Root.AllBelow<QualityMgr>().Count == 0) new SceneObject("quality").Add<QualityMgr>();
        // Each step needs time at a low rate: 40 frames at 20 are two seconds. At 27 the level
        // neither falls further nor recovers, at 25 it falls again, and only a fast picture brings
        // everything back.
        Assert.Equal(Quality.guarder, After(40, picturesASecond: 20));
        Assert.Equal(Quality.guarder, After(200, picturesASecond: 27));
        Assert.Equal(Quality.other, After(200, picturesASecond: 25));
        Assert.Equal(Quality.none, After(220, picturesASecond: 144));

        var wing = new SceneObject("wing");
        var (sparks, feather) = (new SceneObject("sparks", wing), new SceneObject("feather", wing));
        sparks.Add<ParticleSystem>();
        QualityMgr.SetQuality(wing, true);
        // The later call counts: it hides the child with the particles and leaves the plain one
        // visible.
        QualityMgr.SetQuality(wing, false);
        After(2, Clocks.FramesPerSecond);
        Assert.Equal((false, true), (sparks.Active, feather.Active));

        static Quality After(int frames, float picturesASecond)
        {
            Platform.Pacer.PicturesPerSecond = picturesASecond;
            for (int i = 0; i < frames; i++) Platform.Frame();
            return QualityMgr.Q;
        }
    }
}
