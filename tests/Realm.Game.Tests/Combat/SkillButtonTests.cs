/*
 * Drives the skill buttons of the main screen as a player would, by taps and level gains, and
 * through calls on BattleSkillsView where the guide, the pet or the charge marks are concerned.
 * Results are read from the nodes of the screen, mostly after a few frames, since the view catches
 * up in its update. Indices differ by method: GetSkillGroup has the attack at 0 and the skills
 * from 1, while ShowSkillUsedTag counts the skills from 0.
 */
namespace Realm.Game.Tests.Combat;

public sealed class SkillButtonTests : BattleTest
{
    const string Area = "skillbtns/container/jineng/", Attack = Area + "btn_bigjineng", Skill = Area + "btn_jineng", Switch = Area + "btn_change";

    static BattleSkillsView Buttons => MainView.Instance.skillView;
    static bool TakesTouches(string path) => Screen.Node(path).Get<Button>()!.isEnabled;

    /// <summary>
    /// Hands out experience until the level is reached; for level 4 that is 160 a round. The five
    /// frames let the server's answer arrive before Level is read again. A hero already at that
    /// level gets nothing.
    /// </summary>
    void GrowTo(int level)
    {
        while (Me.Level < level)
        {
            Server.World.Console.Run($"exp {10 * level * level}");
            Frames(5);
        }
    }

    [Fact]
    public void A_button_is_locked_until_its_level_and_then_casts_and_cools_down()
    {
        Assert.Equal((false, "Lv. 4", "Lv. 10"), (Screen.Shows(Skill + "1/icon"), Screen.Text(Skill + "1/lock/Label"), Screen.Text(Skill + "2/lock/Label")));
        // A tap on a locked button must cost no mana and start no cooldown.
        uint mp = Me.CurMp;
        Screen.Tap(Skill + "1");
        Seconds(1);
        Assert.Equal((mp, false), (Me.CurMp, Screen.Shows(Skill + "1/CD/txt")));

        GrowTo(4);
        Assert.Equal((true, false, true), (Screen.Shows(Skill + "1/icon"), Screen.Shows(Skill + "1/lock"), Screen.Shows(Skill + "2/lock")));
        // While Panel.Stop is set, the unlocked button takes the tap without casting. The same tap
        // works once it is cleared.
        Panel.Stop = true;
        Screen.Tap(Skill + "1");
        Seconds(1);
        Assert.False(Screen.Shows(Skill + "1/CD/txt"));
        Panel.Stop = false;
        Screen.Tap(Skill + "1");
        Until(() => Screen.Shows(Skill + "1/CD/txt"), "the seconds show", 30);
        Until(() => Screen.Node(Skill + "1/CD/CD_shade").Get<UISprite>()!.fillAmount == 0, "it has cooled down");
    }

    [Fact]
    public void A_skill_without_mana_is_grey_and_says_why_also_in_the_automatic_fight()
    {
        GrowTo(4);
        var icon = Screen.Node(Skill + "1/icon").Get<UISprite>()!;
        Frames(2);
        Assert.Equal((ColorConst.WHITE_COLOR, false), (icon.color, Screen.Shows(Skill + "1/CD/nomana")));
        // 19 is one too few and 20 is just enough, so the two values pin the limit from both
        // sides.
        Me.CurMp = 19;
        Frames(2);
        Assert.Equal((ColorConst.GRAY_COLOR, true), (icon.color, Screen.Shows(Skill + "1/CD/nomana")));
        // The reason must be told on a tap even while the half automatic fight is on.
        BattleMode.Instance.IsHalfAutoSystem = true;
        Screen.Tap(Skill + "1");
        Until(() => Viewport.go.AllBelow<UILabel>().Any(label => label.text == LanguageManager.GetWord("SkillController_300")), "the reason is told");
        Me.CurMp = 20;
        Frames(2);
        Assert.Equal((ColorConst.WHITE_COLOR, false), (icon.color, Screen.Shows(Skill + "1/CD/nomana")));
    }

    [Fact]
    public void A_level_that_was_just_learned_has_no_button_until_its_slot_is_told()
    {
        const uint EndsLikeASlot = 10302;
        // The skill is known, but no slot has been told for it. The groups behind the attack must
        // stay 0 rather than be worked out from the digits of the id.
        Me.skills = [EndsLikeASlot];
        Buttons.SetSkillIcon();
        Assert.All(Buttons.GetSkillGroup().Skip(1), group => Assert.Equal(0u, group));
    }

    [Fact]
    public void The_skill_of_a_pet_has_the_fifth_button_and_is_grey_while_the_pet_is_dead()
    {
        Assert.False(Screen.Shows(Skill + "5"));
        PetMode.Instance.skillId = 20301;
        // Setting skillId alone does not redraw the buttons, so the icons are set anew before the
        // group is read.
        Buttons.SetSkillIcon();
        Assert.Equal(BaseDataMgr.instance.GetSysSkillBaseVo(20301)!.skill_group, Buttons.GetSkillGroup()[5]);
        var icon = Screen.Node(Skill + "5/icon").Get<UISprite>()!;
        // Only the notices of death and revival are sent; the colour follows them without any pet
        // in the scene.
        PetMode.Instance.DataUpdate(PetMode.UPDATE_MAIN_DIE);
        Assert.Equal(ColorConst.GRAY_COLOR, icon.color);
        PetMode.Instance.DataUpdate(PetMode.UPDATE_MAIN_RELIVE);
        Assert.Equal(ColorConst.WHITE_COLOR, icon.color);
    }

    [Fact]
    public void A_button_that_the_guide_showed_while_it_was_locked_works_once_its_level_is_reached()
    {
        // The guide for button 2 turns off touches on button 1 as well, while the attack stays
        // usable. Reaching level 10 must undo this for both.
        Buttons.ShowSkillGuide(2);
        Until(() => !TakesTouches(Skill + "2") && !TakesTouches(Skill + "1"), "the guide has presented it");
        Assert.Equal((true, false, true), (TakesTouches(Attack), TakesTouches(Skill + "1"), Screen.Shows(Skill + "2/lock")));
        GrowTo(10);
        Assert.True(TakesTouches(Skill + "1") && TakesTouches(Skill + "2"));

        var button = Screen.Node(Skill + "2");
        var place = button.LocalPosition;
        Buttons.ShowButtonFly(2);
        // At 0.7 seconds the button is in flight at double size. A second later it must be back at
        // exactly its old place and size, or it would drift with further flights.
        Seconds(0.7);
        Assert.Equal(2, button.LocalScale.X);
        Assert.NotEqual(place, button.LocalPosition);
        Seconds(1);
        Assert.Equal((place, 1), (button.LocalPosition, button.LocalScale.X));
    }

    [Fact]
    public void The_first_guide_holds_back_three_waves_and_nobody_else_does()
    {
        Me.mapId = MapTypeConst.FirstFightMap;
        Assert.True(Buttons.CanRefreshMonster());
        Buttons.SetGuideInfo();
        Assert.Equal((0, false), (Buttons.guideStage, Buttons.CanRefreshMonster()));
        Assert.Equal((true, false), (Screen.Shows(Attack), Screen.Shows(Skill + "2")));
        Buttons.guideStage = 1;
        // The calls themselves are counted: at stage 1 three answers are no and the fourth is yes,
        // so an extra call anywhere would use up a wave.
        Assert.Equal([false, false, false, true], Enumerable.Range(0, 4).Select(_ => Buttons.CanRefreshMonster()));
        // CheckGuide remembers, too: monster 1 gets a yes the first time and a no when asked about
        // again.
        Assert.Equal([true, false, false], ((uint[])[1, 900001, 1]).Select(monster => Buttons.CheckGuide(monster, 0, 0)));

        Me.mapId = 20004;
        Buttons.SetGuideInfo();
        Assert.Equal((-1, true), (Buttons.guideStage, Screen.Shows(Skill + "2")));
    }

    [Fact]
    public void The_attack_button_comes_back_from_the_half_automatic_fight_either_way()
    {
        // Both ways must give the button back by themselves, so the loop locks it afresh before
        // trying the second.
        foreach (var back in (Action[])[Buttons.doChangeSkillState, Buttons.HandleAfterOpenView])
        {
            BattleMode.Instance.IsHalfAutoSystem = true;
            Buttons.doChangeSkillState();
            Frames(2);
            Assert.False(TakesTouches(Attack));
            BattleMode.Instance.IsHalfAutoSystem = false;
            back();
            Frames(2);
            Assert.True(TakesTouches(Attack));
        }
    }

    [Fact]
    public void The_fight_mode_is_offered_where_there_is_a_choice_and_changes_every_ten_seconds_at_most()
    {
        Assert.False(Screen.Shows(Switch));
        Server.World.Console.Run("level 40");
        Frames(5);
        Server.World.Console.Run("go 10003 205 10");
        // The pause between changes must be over before the first tap, or that tap would be lost.
        Until(() => Screen.Shows(Switch) && !MapMode.Instance.IsChangingScene && Buttons.CheckChangeModeCd(), "the wood offers it", 1200);
        Until(() => !FunOpenMgr.Instance.IsRunning && Screen.Node("skillbtns/container/jineng").LocalPosition.X == 0, "the skills are back", 1200);
        Assert.Equal("PVE", Screen.Text(Switch + "/lab_mode"));
        Screen.Tap(Switch);
        // The second tap comes nine seconds after the first and is ignored, so the mode is still
        // PVP. Another 1.2 seconds carry the third past ten.
        Seconds(9);
        Screen.Tap(Switch);
        Frames(5);
        Assert.Equal((FightMode.PVP, "PVP"), (MapParser.Instance.fightMode, Screen.Text(Switch + "/lab_mode")));
        Seconds(1.2);
        Screen.Tap(Switch);
        Until(() => Screen.Text(Switch + "/lab_mode") == "PVE", "the mode changes back", 10);
    }

    [Fact]
    public void Charge_marks_fill_and_go_when_all_are_full()
    {
        // Index 0 is the first skill button, and the second number is the mark to fill, also from
        // 0. Mark 2 is the third and last, after which the whole row vanishes within 0.6 seconds.
        Buttons.ShowSkillUsedTag(0, 0);
        Assert.Equal((true, true, false), (Screen.Shows(Skill + "1/use1/used"), Screen.Shows(Skill + "1/use2"), Screen.Shows(Skill + "1/use2/used")));
        Buttons.ShowSkillUsedTag(0, 2);
        Assert.True(Screen.Shows(Skill + "1/use3/used"));
        Seconds(0.6);
        Assert.False(Screen.Shows(Skill + "1/use1"));
    }
}
