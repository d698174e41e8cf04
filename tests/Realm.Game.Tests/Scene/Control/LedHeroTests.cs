/*
 * Plays journeys in which quests lead the hero over maps, into fights and to people, and checks
 * that they let go when the player clicks, steers, travels or reads, and go on when they should.
 * Each test gives one journey to JourneyTests.Play; the journey places her at a quest and level,
 * starts a way and interferes with it, then waits for the right outcome or watches that the wrong
 * one stays away. The running state it reads is shared by the whole game: Quests, AutoRoad,
 * TaskUtil, MapParser and Hero. So the order of accepting, clicking and waiting is part of what is
 * tested.
 */
using Realm.Engine.Devices;
using Realm.Game.Combat.Result;
using Realm.Game.Modules.Daily;
using Realm.Game.Modules.Quests;
using Realm.Game.Scene.Control;
using Realm.Game.Tests.Journeys;
using Realm.Journeys.Quests;

namespace Realm.Game.Tests.Scene.Control;

/// <summary>Quests lead the hero, and let go of it when its player wants something else.</summary>
public sealed class LedHeroTests
{
    const uint Guild = 102, BadDreams = 100119, StrongEnough = 100120, SnailMail = 100136, SecondLamp = 100139, HuntingDowns = 10090, FrostpinePass = 10005;

    [Theory]
    [InlineData(HuntingDowns)]
    [InlineData(FrostpinePass)]
    public void Whoever_goes_elsewhere_out_of_a_window_stays_there(uint map) => JourneyTests.Play(new Elsewhere(map));

    [Fact]
    public void With_an_experience_quest_begun_the_story_still_flies_to_whoever_waits_for_it() => JourneyTests.Play(new WithRounds());

    [Fact]
    public void Nor_does_an_experience_quest_turn_back_whom_the_story_leads_there_on_foot() => JourneyTests.Play(new OnFoot());

    [Fact]
    public void After_a_new_function_the_story_goes_on_whose_last_prey_fell_meanwhile() => JourneyTests.Play(new LastPrey());

    /// <summary>
    /// The key is what the player holds when the level comes, None meaning an open window. The map
    /// is where she is afterwards: Town means that the window has led her there. The last case
    /// gains two levels in a row.
    /// </summary>
    [Theory]
    [InlineData(SnailMail, Key.J, Maps.Emberwood)]
    [InlineData(SnailMail, Key.Right, Maps.Emberwood)]
    [InlineData(SnailMail, Key.None, Maps.Emberwood)]
    [InlineData(SnailMail, Key.None, Maps.Town)]
    [InlineData(SecondLamp, Key.J, Maps.Emberwood)]
    [InlineData(SecondLamp, Key.None, Maps.Emberwood)]
    [InlineData(SecondLamp, Key.None, Maps.Emberwood, 2)]
    public void A_new_level_takes_nobody_from_the_keys_or_a_window_nor_from_where_that_has_led(uint quest, Key held, uint map, int levels = 1) =>
        JourneyTests.Play(new NewLevel(quest, held, map, levels));

    [Fact]
    public void Whoever_clicks_the_story_after_a_round_of_the_experience_quest_is_not_called_back() => JourneyTests.Play(new EnoughRounds());

    [Fact]
    public void A_walk_to_another_map_that_begins_on_arrival_goes_on() => JourneyTests.Play(new OnArrival());

    [Fact]
    public void On_Auto_whoever_says_that_the_quest_shall_go_on_is_led_there() => JourneyTests.Play(new YesGoOn());

    [Fact]
    public void On_Auto_nobody_is_asked_to_go_on_with_a_quest_that_waits_for_a_level() => JourneyTests.Play(new AtAGate());

    [Fact]
    public void On_Auto_a_quest_leads_to_the_door_of_its_dungeon() => JourneyTests.Play(new ToTheDoor());

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Beginners_defend_themselves_too_behind_a_window_or_the_map(bool isMap) => JourneyTests.Play(new Beginner(isMap));

    [Fact]
    public void Whoever_clicks_the_story_on_the_way_to_a_round_is_not_led_on_to_it() => JourneyTests.Play(new OnTheWayToARound());

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_begins_to_talk_while_the_map_is_read_but_who_is_chosen_there(bool isChosen) =>
        JourneyTests.Play(new ReadsTheMap(isChosen));

    [Fact]
    public void Whoever_chooses_somebody_on_the_map_is_not_led_elsewhere_when_it_closes() => JourneyTests.Play(new ChoosesOnTheMap());

    /// <summary>
    /// The cases start far from the quest's goal, so that she still has road left when the key has
    /// been pressed and two more seconds have passed.
    /// </summary>
    [Theory]
    [InlineData(StrongEnough, Maps.Emberwood, 170, Key.Q)]
    [InlineData(StrongEnough, Maps.Emberwood, 170, Key.Space)]
    [InlineData(BadDreams, Maps.Sunmeadow, 40, Key.Space)]
    public void Neither_a_dash_nor_a_jump_ends_a_way(uint quest, uint map, int column, Key key) => JourneyTests.Play(new Dash(quest, map, column, key));

    [Fact]
    public void Nobody_runs_back_to_the_great_beast_that_has_just_won() => JourneyTests.Play(new Beaten());

    [Fact]
    public void A_quests_line_does_not_lie_across_a_window_that_waits_for_its_answer() => JourneyTests.Play(new SecondName());

    sealed class SecondName : QuestJourney
    {
        const uint SomebodyElseAgain = 216056;

        protected override void Play()
        {
            BeginFree(level: 80, Maps.Town);
            Order("jobchange 1");
            Order($"quest {SomebodyElseAgain}");
            ClickQuest(TaskType.ZhiXian7);
            Opened<ChangeJobSecondView>();
            // Builds the text from the quest's own data, so the check follows the wording and
            // cannot pass because of an outdated sentence.
            string line = TaskTalk.Told(BaseDataMgr.instance.GetSysTaskVo(SomebodyElseAgain)!.talk_uncom, null);
            Never(() => Anywhere.Says(line), seconds: 2);
        }
    }

    sealed class Elsewhere(uint map) : QuestJourney
    {
        protected override void Play()
        {
            BeginAt(StrongEnough, level: 36, Maps.Town);
            ClickQuest();
            Until(() => Hero.ActState == ActionState.RUN, "she sets out");
            // The window is opened when the quest already leads her, so the journey chosen from it
            // has to cancel a way under way.
            Open<GoodsView>("btn_beibao");
            ExperienceMode.Travel(map);
            Arrive(map);
            // The and binds before the or: running counts against her only outside the automatic
            // fight, since she may run to defend herself.
            Never(() => MapParser.Instance.MapId != map || MapMode.Instance.IsChangingScene || Hero.ActState == ActionState.RUN && !Hero.IsHalfAI, seconds: 5);
        }
    }

    sealed class WithRounds : QuestJourney
    {
        const uint Heartstone = 100122, Round = 306001, Garrick = 1010;

        protected override void Play()
        {
            BeginAt(Heartstone, level: 60, Maps.Emberwood);
            ClickQuest();
            Talk("Woodcutter Garrick");
            Arrive(Maps.GlimmerHollow);
            // Accepted inside the dungeon, so that when she comes out two quests want her: the
            // round just begun and the story whose golem has fallen.
            Quests.AccetpTask(Round, Garrick);
            Until(() => Quests.GetTaskVoByType(TaskType.Exp) is { IsOffered: false }, "the round has begun");
            Hero.SetHalfAi(true);
            Until(() => Quests.CurrentMainTaskVo!.CanCommit, "the golem is beaten", LongWay);
            Until(() => MapParser.Instance.MapId != Maps.GlimmerHollow, "she is outside", LongWay);
            // The story has to win and bring her to the person who waits for it, although the
            // round is open.
            Talk("Nerissa the Wise");
        }
    }

    sealed class OnFoot : QuestJourney
    {
        const uint NewWick = 100123, Round = 306001, Garrick = 1010, Cellar = 20030, Granary = 20031;

        protected override void Play()
        {
            BeginAt(NewWick, level: 20, Maps.Town);
            ClickQuest();
            Talk("Nerissa the Wise");
            Until(() => MapParser.Instance.MapId == Maps.Sunmeadow, "the quest leads into the meadow", LongWay);
            Arrive(Maps.Sunmeadow);
            GoTo(Cellar);
            // The slimes appear only as she walks on, so she is steered right until one is near;
            // fighting at once would end immediately, with nobody there.
            HoldKeysUntil(() => Nearest() != null, "the slimes come out", Key.Right);
            Fight(() => Nearest() == null);
            GoTo(Granary);
            Quests.AccetpTask(Round, Garrick);
            Until(() => Quests.GetTaskVoByType(TaskType.Exp) is { IsOffered: false }, "the round has begun");
            Fight(() => Quests.CurrentMainTaskVo!.CanCommit);
            // The round is allowed to lead first. Once she is on its map the click on the story
            // must hold, though the round is still unfinished there.
            Until(() => MapParser.Instance.MapId == Maps.Emberwood, "the round goes on first", LongWay);
            ClickQuest();
            Talk("Merchant Poppy");
        }
    }

    sealed class EnoughRounds : QuestJourney
    {
        const uint TwoHalves = 100127, Round = 306001, Garrick = 1010;

        protected override void Play()
        {
            BeginAt(TwoHalves, level: 20, Maps.Emberwood);
            Quests.AccetpTask(Round, Garrick);
            Until(() => Quests.GetTaskVoByType(TaskType.Exp) is { IsOffered: false }, "the round has begun");
            ClickQuest(TaskType.Exp);
            Until(() => addExpView.Instance.IsOpened, "it is done", LongWay);
            // The click comes while the reward is still shown, the moment at which the next round
            // might call her back.
            ClickQuest();
            Talk("Pip");
            // The next round must be offered and not begun, which shows that she was left free and
            // not that there was no further round.
            Require(Quests.GetTaskVoByType(TaskType.Exp) is { IsOffered: true }, "the next round is there for whoever wants it");
        }
    }

    sealed class OnTheWayToARound : QuestJourney
    {
        const uint SergeantOnLeave = 100132, Round = 306001, Garrick = 1010;

        protected override void Play()
        {
            BeginAt(SergeantOnLeave, level: 22, Maps.Sunmeadow);
            Quests.AccetpTask(Round, Garrick);
            // A path over several steps and a running hero show that the way to the round has
            // begun before the story is clicked.
            Until(() => AutoRoad.intance.rolePaths.Count > 0 && Hero.ActState == ActionState.RUN, "she sets out for the round");
            ClickQuest();
            Until(() => Quests.CurrentMainTaskVo!.Num > 0, "she hunts for the story", LongWay);
            // Prey counted for the story while the round stands at zero proves that she did not
            // first go on to the round.
            Require(Quests.GetTaskVoByType(TaskType.Exp) is { Num: 0 }, "she has not done the round first");
        }
    }

    sealed class ReadsTheMap(bool isChosen) : QuestJourney
    {
        const string Garrick = "Woodcutter Garrick";

        protected override void Play()
        {
            BeginAt(StrongEnough, level: 36, Maps.Town);
            Order($"go {Maps.Emberwood} 34 9");
            // She starts close to the woodcutter, so she would reach him well within the eight
            // seconds for which the map is read.
            Arrive(Maps.Emberwood);
            ClickQuest();
            Screen.Tap("map");
            var map = Opened<MapView>();
            // Someone chosen on the map may speak without its being closed. Otherwise the talk has
            // to wait for Escape, and then still come.
            if (isChosen) map.Button(Garrick).Tap();
            else
            {
                Never(() => !MapView.Instance.IsOpened || NpcDialogView.Instance.IsOpened, seconds: 8);
                Press(Key.Escape);
            }
            Talk(Garrick);
        }
    }

    sealed class ChoosesOnTheMap : QuestJourney
    {
        const uint SevenLamps = 100131, Nerissa = 1008;

        protected override void Play()
        {
            BeginAt(SevenLamps, level: 22, Maps.Town);
            Screen.Tap("map");
            var map = Opened<MapView>();
            // So long that the story wants to go on, which leads to somebody else.
            Wait(12);
            map.Button("Nerissa the Wise").Tap();
            Press(Key.Escape);
            Until(() => NpcDialogView.Instance.IsOpened, "she comes to somebody", LongWay);
            // Any dialogue ends the wait above, also one with the person the story leads to, so
            // who is speaking has to be checked.
            Require(NpcDialogModel.Instance.CurrentNpcId == Nerissa);
        }
    }

    sealed class OnArrival : QuestJourney
    {
        const uint Linnea = 1009;

        protected override void Play()
        {
            Begin(level: 20, map: Maps.Emberwood);
            // The walk is begun by the callback of the scene change itself, when other things that
            // happen on arrival could still cancel it.
            MapMode.Instance.changeScene(Maps.Town, func: static () => AutoRoad.intance.MoveToNpc(Linnea, false, null));
            Until(() => NpcDialogView.Instance.IsOpened, "she comes to Linnea", seconds: 60);
        }
    }

    sealed class AtAGate : QuestJourney
    {
        const uint OtherShore = 100133;

        protected override void Play()
        {
            BeginAt(OtherShore, level: 23, Maps.Emberwood);
            Wait(2);
            Screen.Button("Auto").Tap();
            // At level 23 the story waits for a level, so a question whether to go on with it
            // would lead nowhere. YesGoOn has the same quest at level 24 and is asked.
            Never(() => ConfirmMgr.Instance.IsShown, seconds: 15);
        }
    }

    sealed class YesGoOn : QuestJourney
    {
        const uint OtherShore = 100133, Stillwater = 10010;

        protected override void Play()
        {
            BeginAt(OtherShore, level: 24, Maps.Emberwood);
            Wait(2);
            // She was out for something else before.
            TaskUtil.m_CurrTask = Quests.GetTaskVoByType(TaskType.Exp);
            Screen.Button("Auto").Tap();
            // Agreeing must lead to the story's map, not to the quest remembered in m_CurrTask
            // from before.
            Asked("without a quest").Ok();
            Until(() => MapParser.Instance.MapId == Stillwater, "she goes on with it", seconds: 60);
        }
    }

    sealed class LastPrey : QuestJourney
    {
        const uint JarOfLight = 100110;

        protected override void Play()
        {
            WatchesFlights = true;
            BeginAt(JarOfLight, level: 8, Maps.Sunmeadow);
            // Functions still waiting to be shown must land first, or they would mix with the one
            // that is started below on purpose.
            LetFunctionsLand();
            ClickQuest();
            // Two are counted and the bar for catching is shown, so the third is in progress. The
            // new function is to appear exactly then.
            Until(() => Quests.CurrentMainTaskVo is { Num: 2 } && CollectView.Instance.IsShow, "she catches the last one", LongWay);
            Wait(1);
            FunOpenMgr.Instance.Test(Guild);
            Until(() => Quests.CurrentMainTaskVo!.CanCommit, "it is caught");
            // Proves the overlap: the last catch was counted while the show was still running,
            // when the story could not go on at once.
            Require(FunOpenMgr.Instance.IsRunning, "a new function is shown");
            Until(() => !FunOpenMgr.Instance.IsRunning, "it has landed");
            Never(() => Hero.IsHalfAI, seconds: 2);
            Talk("Scout Linnea");
        }
    }

    /// <param name="held">None: she reads.</param>
    sealed class NewLevel(uint quest, Key held, uint map, int levels) : Newcomer
    {
        protected override void Play()
        {
            // The level is chosen per quest so that the level gained below sets the story going,
            // which the check in the loop confirms.
            BeginAt(quest, level: quest == SnailMail ? 26 : 29, Maps.Emberwood);
            Rest();
            if (held == Key.None) Open<GoodsView>("btn_beibao");
            else HoldKeys(held);
            Wait(1);
            for (; levels > 0; levels--)
            {
                // Exactly what is missing: with expFull 500 and exp 120 the order is 380. It is
                // worked out anew in each turn, since a second level has its own limit.
                Order($"exp {Me.expFull - Me.exp}");
                // The story has to be begun by now. If it were still only offered, staying where
                // she is would prove nothing about keys or windows.
                Require(Quests.CurrentMainTaskVo is { IsOffered: false });
            }
            Never(() => MapParser.Instance.MapId != Maps.Emberwood || MapMode.Instance.IsChangingScene, seconds: 6);
            HoldKeys();
            if (map != Maps.Emberwood)
            {
                ExperienceMode.Travel(map);
                Arrive(map);
                // Having travelled out of the window she must be left there for a while too; four
                // seconds on the new map check that.
                Never(() => MapParser.Instance.MapId != map || MapMode.Instance.IsChangingScene, seconds: 4);
            }
            else if (held == Key.None) Close<GoodsView>();
            // The story was only held back, not dropped: with the keys released, the window closed
            // or the journey over, it must lead her off the map.
            Until(() => MapParser.Instance.MapId != map, "the story goes on");
        }
    }

    sealed class ToTheDoor : QuestJourney
    {
        const uint NewWick = 100123;

        protected override void Play()
        {
            BeginAt(NewWick, level: 20, Maps.Town);
            ClickQuest();
            Talk("Nerissa the Wise");
            Travel(Maps.Sunmeadow);
            // The automatic fight is set going first and the story clicked into it, so the click
            // has to end the hunt as well as lead her.
            Hero.SetHalfAi(true);
            Wait(3);
            ClickQuest();
            // The door is at column 45. She must stand within one unit of it, and with the hunt
            // off, or she might only be passing in a fight.
            Until(() => !Hero.IsHalfAI && MathF.Abs(Hero.Position.X - TileConstant.ToPiexls(45)) < 1, "she stands at the door", LongWay);
        }
    }

    sealed class Beginner(bool isMap) : Journey
    {
        protected override void Play()
        {
            WatchesFlights = true;
            Begin(level: 5, map: Maps.Sunmeadow);
            Order($"go {Maps.Sunmeadow} 127 9");
            Arrive(Maps.Sunmeadow);
            // A stroke received less than a second ago ends the fight: the beasts have noticed her
            // and will come after her.
            Fight(() => Platform.Clocks.Real - Hero.StruckTime < 1);
            // Steers away until no beast is within six tiles, so that the bites awaited next come
            // from beasts that followed her, not from those she was already fighting.
            HoldKeysUntil(() => !AppMap.Instance.monsterList.Exists(beast => VectorUtils.GetTileDis(Hero, beast) < 6), "she steps aside", Key.Up);
            Wait(1);
            Until(() => Platform.Clocks.Real - Hero.StruckTime < 1, "they bite on");
            if (isMap) MapView.Instance.OpenView();
            else Open<GoodsView>("btn_beibao");
            Until(() => Hero.IsHalfAI, "she defends herself");
            var (at, learnt) = (Hero.Position, Me.exp);
            // The message and the twelve tiles both tell defence from a hunt: she may fight those
            // who come, but not roam or be told what a hunter is told.
            Never(() => Anywhere.Says(LanguageManager.GetWord("MeAIController_100")) || MathF.Abs(Hero.Position.X - at.X) > TileConstant.ToPiexls(12), seconds: 20);
            Require(Me.exp > learnt, "she has beaten somebody");
            using (var pretence = new Pretence())
            {
                // Subtracting positive infinity from the clock gives minus infinity, which is less
                // than any limit. She therefore counts as just struck until the using block ends,
                // and does not depend on a real bite while the function appears.
                pretence.Replace<MeDisplay>("get_StruckTime", double.PositiveInfinity);
                Until(() => Hero.IsHalfAI, "they bite on");
                FunOpenMgr.Instance.Test(Guild);
                Until(() => FunOpenMgr.Instance.IsRunning, "a new function is shown among them", seconds: 60);
            }
            Until(() => !FunOpenMgr.Instance.IsRunning, "it has landed");
            // Once the show has ended, defending is still allowed, but it must not have turned
            // into a hunt.
            Never(() => Hero is { IsHalfAI: true, Defends: false }, seconds: 2);
        }
    }

    sealed class Dash(uint quest, uint map, int column, Key key) : QuestJourney
    {
        protected override void Play()
        {
            BeginAt(quest, level: 36, Maps.Town);
            Order($"go {map} {column} 9");
            Arrive(map);
            ClickQuest();
            Until(() => Hero.ActState == ActionState.RUN, "she sets out");
            Wait(1);
            Press(key);
            Wait(2);
            // The key falls one second into the run, and two seconds later the dash or jump is
            // over. Running then means that the quest's way was taken up again.
            Require(Hero.ActState == ActionState.RUN, "she runs on");
        }
    }

    sealed class Beaten : QuestJourney
    {
        const uint LastBoar = 100128;

        protected override void Play()
        {
            BeginAt(LastBoar, level: 19, Maps.Sunmeadow);
            ClickQuest();
            Talk("Pip");
            // Three signs together make sure that she dies in the quest's own fight: the quest has
            // given her a target, she is on its map, and her last stroke is under a second old.
            Until(() => Hero.TaskMonster != null && MapParser.Instance.MapId == Maps.Emberwood && Platform.Clocks.Real - Hero.AttackTime < 1, "she fights", LongWay);
            Order("kill");
            Until(() => Hero.IsDie);
            Until(() => !Hero.IsDie, "she wakes", seconds: 60);
            // After waking she must neither fight automatically nor run for six seconds, for
            // either would take her back to the beast that beat her.
            Never(() => Hero.IsHalfAI || Hero.ActState == ActionState.RUN, seconds: 6);
        }
    }
}
