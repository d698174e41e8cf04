/*
 * Plays small guide scripts against a real main view and checks that the game is given back to the
 * player, whichever way a guide ends. Load hands XML straight to GuideScriptManager, Run loads and
 * begins script 1, and Wait draws frames while the guide works. IsFree then asks all the places
 * where a guide can hold the player. The managers and views are singletons shared by the tests,
 * and methods replaced through pretence stay replaced until Dispose.
 */
using System.Text;
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Story;

/// <summary>Scripts that go wrong or are cut short, and what the overlay does to a widget. The journeys play the sample guides.</summary>
public sealed class GuideTests : CaseTest
{
    /// <summary>
    /// Bag is relative to the main view, for use with screen.Node; OnBag holds the full scene path
    /// that a script needs, with the words of the speech bubble.
    /// </summary>
    const string Bag = "bottom/container/btn_beibao", OnBag = $"path='city/mainview(Clone)/{Bag}' tip='Here'";

    readonly UIHand screen;
    readonly Pretence pretence = new();

    /// <summary>
    /// The main view must stand before a script runs, as the widget paths in the scripts lead into
    /// it.
    /// </summary>
    public GuideTests() => screen = Show(Write("MainView", "include hero\nopen"));

    static GuideScriptManager Guides => GuideScriptManager.Instance;
    static UIHand Overlay => new(GuideView.Instance.gameObject!);
    /// <summary>
    /// One flag is not enough: a guide can be over while the input lock, the camera's event mask or
    /// the overlay is left behind, and each of these would leave the player stuck.
    /// </summary>
    static bool IsFree => !GuideScriptManager.IsInGuide && !MapMode.DisableInput && Camera.Of(Layers.UI)!.EventMask != 0
        && !GuideView.Instance.IsOpened && !GuideMaskView.Instance.IsOpened && !GuideModel.Instance.IsInButtonGuide;

    static void Load(string scripts) => Guides.ScriptLoaded(new("guide.xml", Encoding.UTF8.GetBytes($"<guide>{scripts}</guide>")));

    static void Wait(double seconds)
    {
        // Time is that of the game clock, which moves on with the frames, so a wait ends on the
        // first frame at or past its end.
        for (double end = Platform.Clocks.Game + seconds; Platform.Clocks.Game < end;) UIHand.Frame();
    }

    static void Run(string actions, string flags = "", double seconds = 1)
    {
        // The flags go on the script element, the actions inside it. BeginScript is called
        // directly, so no trigger or condition takes part.
        Load($"<script name='1' {flags}>{actions}</script>");
        Guides.BeginScript(1);
        Wait(seconds);
    }

    /// <summary>
    /// A WAIT of 9000 ms outlasts the 5.5 seconds of the run, so a row that has one passes only if
    /// the script is given up, not because its wait ran out.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<action type='BTN' path='nowhere'/><action type='WAIT' delay='9000'/>")]
    [InlineData("<action type='SAY' path='nowhere'/><action type='WAIT' delay='9000'/>")]
    [InlineData("<action type='BTN' path='city/mainview(Clone)/bottom'/>")]
    [InlineData("<action type='FUNCTION' name='UIGuide' id='x'/><action type='WAIT' delay='9000'/>")]
    [InlineData("<action type='FUNCTION' name='Jump' point='4'/><action type='WAIT' delay='9000'/>")]
    [InlineData("<action type='1' name='Dance'/><action type='wait' waitId='1001'/>")]
    public void Every_way_out_gives_the_game_back(string actions)
    {
        Run(actions, "isforce='1'", seconds: 5.5);
        Assert.True(IsFree);
    }

    [Fact]
    public void A_step_brings_back_the_quests_that_were_folded_away()
    {
        MainLeftView.Instance.Hide();
        // The quest panel needs time to fold away, or the step would find its button still in
        // place.
        Wait(0.5);
        Run("<action type='BTN' path='city/mainview(Clone)/left/task/panel/btnTask'/>", "isforce='1'");
        // The overlay's own item is tapped, not the button by its path, which proves that the step
        // found the widget after the panel came back.
        new UIHand(GuideView.Instance.GetGuideItemTf()!).Tap();
        Wait(1);
        Assert.True(IsFree);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_step_waits_for_a_scene_that_begins_with_it(bool sceneFirst)
    {
        if (sceneFirst) BeginScene();
        // The run stops after 0.1 seconds, before the step's delay of 500 ms is over, so in the
        // second case the scene begins while the step is still pending.
        Run($"<action type='BTN' {OnBag} delay='500'/>", "isforce='1'", seconds: 0.1);
        if (!sceneFirst) BeginScene();
        Wait(5);
        Assert.False(GuideView.Instance.IsOpened || GuideMaskView.Instance.IsOpened || Guides.BlocksInput);
        // Ending the scene must be enough to let the step appear; the script is not begun again.
        StoryActionMgr.Instance.OnEnd();
        Wait(1);
        Assert.NotNull(GuideView.Instance.GetGuideItemTf());

        static void BeginScene()
        {
            MapMode.InStory = true;
            BlackSlideStoryView.Instance.Show(0, 0);
        }
    }

    [Fact]
    public void A_wait_minds_only_its_own_hook()
    {
        Load("<script name='1'><action type='WAIT' delay='500'/></script><script name='2'><action type='WAIT' waitId='7'/></script>");
        // Script 2 waits for hook 7 and has no delay, so time alone must not end it. Script 1 then
        // takes its place and is over after its own 500 ms.
        Guides.BeginScript(2);
        Wait(2);
        Assert.False(IsFree);
        Guides.BeginScript(1);
        Wait(0.7);
        Assert.True(IsFree);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(6, true)]
    public void Whoever_has_read_a_long_saying_goes_on_with_any_key(double after, bool goesOn)
    {
        // The wait lasts 9 seconds, so neither row reaches its end: at 2 seconds the key is
        // ignored, at 6 it ends the wait early.
        Run("<action type='WAIT' delay='9000'/>", seconds: after);
        screen.Press(Key.D);
        Wait(0.2);
        Assert.Equal(goesOn, IsFree);
    }

    [Fact]
    public void A_script_that_was_replaced_does_nothing_more()
    {
        var jumps = pretence.Replace(typeof(UIGuideConst), nameof(UIGuideConst.openByUIGuideID2));
        Load($"<script name='2'><action type='BTN' {OnBag}/></script>");
        // Run loads a second document, and script 2 of the first must still be known afterwards.
        // Script 1 is one second into its two when it is replaced; the three seconds below would
        // reach its jump if it still ran.
        Run("<action type='WAIT' delay='2000'/><action type='FUNCTION' name='UIGuide' id='5'/>");
        Guides.BeginScript(2);
        Assert.False(MapMode.DisableInput);
        Wait(3);
        Assert.Empty(jumps);
        Assert.Equal("Here", Overlay.Text("npcTalk/msgBg/msg"));
    }

    [Fact]
    public void A_faulty_script_ends_the_reading()
    {
        // Script 1 is kept although script 2 cannot be read, and script 3 is not reached.
        Load("<script name='1'/><script name='2'><action type='6'/></script><script name='3'/>");
        Assert.Equal([1], Guides.scriptDict.Keys);
    }

    [Fact]
    public void The_last_sound_row_wins_and_waits_for_a_treasure()
    {
        // Guides 1 and 2 both match level 4, the first with brackets and the second with an empty
        // entry in its list. Guide 3 also names 4, but its x makes the row unsound, so guide 2 is
        // the last that counts.
        List<SysGuideVo> rows = [.. new[] { "[3,4]", "4,,5", "4,x" }.Select((list, n) =>
            new SysGuideVo { guideID = n + 1, trigger_type = (int)TriggerType.Level, condition = list })];
        pretence.Replace<BaseDataMgr>(nameof(BaseDataMgr.GetGuideVoList), rows);
        Assert.False(Guides.TriggerGuide(4, TriggerType.AcceptTask));
        Show("CommonGetTreasureView", "amulet");
        Assert.True(Guides.TriggerGuide(4, TriggerType.Level));
        // The trigger is accepted while the treasure is on show, but the guide does not begin
        // until that view closes.
        Assert.Equal(0, Guides.curGuideType);
        CommonGetTreasureView.Instance.CloseView();
        Wait(0.2);
        Assert.Equal(2, Guides.curGuideType);
    }

    [Fact]
    public void Of_two_lessons_that_wait_for_peace_both_come()
    {
        Load("<script name='1'><action type='WAIT' delay='500'/></script><script name='2'><action type='WAIT' delay='500'/></script>");
        List<SysGuideVo> rows = [.. new[] { 1, 2 }.Select(id =>
            new SysGuideVo { guideID = id, trigger_type = (int)TriggerType.Level, condition = $"{id}" })];
        pretence.Replace<BaseDataMgr>(nameof(BaseDataMgr.GetGuideVoList), rows);
        // The inner Pretence ends the pretended fight when its block closes, while the replaced
        // guide table stays in force.
        using (var fight = new Pretence())
        {
            fight.Replace(typeof(Unasked), "get_IsFighting", true);
            Guides.TriggerGuide(1, TriggerType.Level);
            Wait(0.5);
            Guides.TriggerGuide(2, TriggerType.Level);
            Wait(0.5);
            Assert.True(IsFree);
        }
        var taught = new List<int>();
        for (int frame = 0; frame < 90; frame++)
        {
            // The guides are noted frame by frame, because one may be over before the loop ends.
            // The one asked for last is taught first.
            UIHand.Frame();
            if (GuideScriptManager.IsInGuide && !taught.Contains(Guides.curGuideType)) taught.Add(Guides.curGuideType);
        }
        Assert.Equal([2, 1], taught);
        Assert.True(IsFree);
    }

    [Theory]
    [InlineData("isforce='1'", "")]
    [InlineData("", "showMask='true' width='80' height='80'")]
    public void A_widget_comes_back_as_it_was_whoever_closes_the_overlay(string flags, string hole)
    {
        var bag = screen.Node(Bag);
        // The tuple compares by value. Parent, index and child count show whether the widget is
        // back in its old place with nothing extra beside it.
        object State() =>
            (bag.Parent, bag.Parent!.ChildCount, bag.SiblingIndex, bag.Position, bag.Layer, bag.Get<UICollider>()!.LocalBounds);
        object before = State();
        Run($"<action type='BTN' {OnBag} {hole}/>", flags);
        Assert.Equal("GuideParent", bag.Parent!.Name);
        // The view is closed from outside, without the step being done, so the return of the
        // widget cannot depend on the script's normal end.
        GuideView.Instance.CloseView();
        Wait(0.1);
        Assert.Equal(before, State());
        Assert.True(IsFree);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_unforced_step_ends_by_Escape_or_a_click_beside_it_and_is_not_done_later(bool byKey)
    {
        Run($"<action type='BTN' {OnBag}/>", "auto='2'");
        if (byKey) screen.Press(Key.Escape);
        else UIHand.TapAt(new(700, 400));
        // With the second spent in Run this makes three, past the two after which auto='2' would
        // do the step and open the bag.
        Wait(2);
        Assert.True(IsFree && !GoodsView.Instance.IsOpened);
    }

    [Fact]
    public void A_step_that_takes_too_long_is_done_for_the_player()
    {
        // The limit lies at 2 seconds: 1.8 is just before it, and 0.4 more makes 2.2.
        Run($"<action type='BTN' {OnBag}/>", "auto='2'", seconds: 1.8);
        Assert.False(GoodsView.Instance.IsOpened);
        Wait(0.4);
        Assert.True(IsFree && GoodsView.Instance.IsOpened);
    }

    [Fact]
    public void Hole_and_widget_follow_the_width_of_the_window()
    {
        var bag = screen.Node(Bag);
        float x = bag.Position.X;
        Run($"<action type='BTN' {OnBag} showMask='true' width='80' height='80'/>");
        ((NoWindow)Platform.Window).Width = 1890;
        Wait(0.2);
        // Half of 1890 is 945, so the masks must reach from -945 to 945. The bag moves to x + 225,
        // and a hole 80 wide around it leaves edges at x + 185 and x + 265.
        Assert.Equal(x + 225, bag.Position.X, 1);
        var left = Overlay.Node("Mask/left").Get<UISprite>()!.WorldBounds;
        var right = Overlay.Node("Mask/right").Get<UISprite>()!.WorldBounds;
        Assert.Equal((-945, (int)(x + 185), (int)(x + 265), 945), ((int)left.Left, (int)left.Right, (int)right.Left, (int)right.Right));
    }

    [Fact]
    public void Signing_out_ends_a_guide()
    {
        Run($"<action type='SAY' {OnBag}/><action type='WAIT' delay='9000'/>", "isforce='1'");
        AppNet.main.ClearData(clearSocket: false);
        Assert.True(IsFree && !Guides.HoldsPlayer);
    }

    [Theory]
    [InlineData(3, "5")]
    [InlineData(36, "12345")]
    [InlineData(50, "123456")]
    public void Skill_slots_open_by_level(int level, string open)
    {
        MeVo.instance.Level = level;
        // The numbers of the open slots are strung together, so "12345" means slots 1 to 5; 0 and
        // 7 stay closed in all three rows.
        Assert.Equal(open, string.Concat(Enumerable.Range(0, 8).Where(GuideSkillOpen.Instance.IsSkillOpen)));
    }

    [Fact]
    public void The_first_wound_at_level_9_brings_its_guide_once()
    {
        // BeginScript is replaced by a recorder, so the guide is counted but does not play.
        var begun = pretence.Replace<GuideScriptManager>(nameof(GuideScriptManager.BeginScript));
        (MeVo.instance.Level, MeVo.instance.CurHp) = (9, MeVo.instance.Hp);
        GuideSkillOpen.Instance.ShowTalentSkill();
        Assert.Empty(begun);
        MeVo.instance.CurHp--;
        GuideSkillOpen.Instance.ShowTalentSkill();
        GuideSkillOpen.Instance.ShowTalentSkill();
        Assert.Single(begun);
    }

    public override void Dispose()
    {
        // The replaced methods are given back first, so that the base class cleans up with the
        // real ones.
        pretence.Dispose();
        base.Dispose();
    }
}
