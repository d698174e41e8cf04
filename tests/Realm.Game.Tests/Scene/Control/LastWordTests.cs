/*
 * Plays one journey per case and job to check that the player's latest input decides where the
 * hero goes, against earlier orders, quest news, windows and automatic fights. The dictionary maps
 * a case name to a factory, Plays pairs the names with the jobs, and It_holds looks the factory up
 * and hands a new journey to JourneyTests.Play. Abstract journeys share the beginnings: an errand
 * beside the story, a choice on the map, a hunt done by hand, a window about a new skill. Most
 * endings either talk to the expected person or watch for some seconds that she does not run or is
 * not led.
 */
using Realm.Engine.Devices;
using Realm.Game.Tests.Journeys;
using Realm.Journeys.Mounts;
using Realm.Journeys.Quests;

namespace Realm.Game.Tests.Scene.Control;

/// <summary>What the player did last holds, whatever led the hero before, and whatever news comes.</summary>
public sealed class LastWordTests
{
    const TaskType Errand = TaskType.ZhiXian1;
    /// <summary>
    /// MorningRound is taken from BakerTom and then appears under the quest type Errand, which the
    /// journeys click and wait for.
    /// </summary>
    const uint MorningRound = 210001, BakerTom = 1005, BadDreams = 100119;

    /// <summary>
    /// Holds factories because a case is played once per job and needs a new journey each time.
    /// Names that begin with So, But, Nor or Also continue the sentence before them, so the order
    /// matters to the reader.
    /// </summary>
    static readonly Dictionary<string, Func<Journey>> cases = new()
    {
        ["Whoever jumps while riding lands"] = () => new Rider(),
        ["Reading the map is no idleness"] = () => new Reader(),
        ["Whoever has chosen a country on the map stays there"] = () => new Traveller(),
        ["Whoever was chosen on the map is forgotten by steering away"] = () => new Waverer(),
        ["On Auto a click on somebody ends the hunt"] = () => new Visitor(),
        ["News of the story calls nobody back from an errand"] = () => new Messenger(),
        ["A click in the middle of a stroke ends with the next stroke"] = () => new Fencer(),
        ["A new skill leads nobody who was steered elsewhere"] = () => new Learner(steers: true),
        ["A new skill leads whoever was out for an errand on to it"] = () => new Learner(steers: false),
        ["A new skill ends no hunt on Auto"] = () => new Hunter(),
        ["Whoever strikes on after the last prey is led on when she lets go"] = () => new Striker(Key.None),
        ["So is whoever holds an arrow as well"] = () => new Striker(Key.Right),
        ["But not whoever presses Auto before that"] = () => new Decider(Word.Auto, isErrand: false),
        ["Nor whoever steers away before that"] = () => new Decider(Word.Steering, isErrand: false),
        ["Nor whoever fights for an errand with the same prey"] = () => new Decider(Word.None, isErrand: true),
        ["Also when she presses Auto"] = () => new Decider(Word.Auto, isErrand: true),
        ["Also when she steers away"] = () => new Decider(Word.Steering, isErrand: true),
        ["Whoever fights on with pauses stays after the first"] = () => new Fighter(),
        ["Whoever steers away in the air is not led back"] = () => new Jumper(),
        ["\"Set out\" is heard after \"Stop\""] = () => new Starter(isOnHerWay: false),
        ["\"Set out\" is heard on the way to somebody"] = () => new Starter(isOnHerWay: true),
    };

    public static TheoryData<string, Job> Plays
    {
        get
        {
            // Hands over names instead of journeys; two cases and three jobs would give six plays.
            var plays = new TheoryData<string, Job>();
            foreach (string name in cases.Keys)
                foreach (var job in Enum.GetValues<Job>()) plays.Add(name, job);
            return plays;
        }
    }

    [Theory]
    [MemberData(nameof(Plays))]
    public void It_holds(string what, Job job) => JourneyTests.Play(cases[what](), job);

    abstract class Sent : QuestJourney
    {
        /// <summary>The story leads her out of town, and an errand to somebody there.</summary>
        protected void BeginWithErrand()
        {
            BeginAt(BadDreams, level: 36, Maps.Emberwood);
            Quests.AccetpTask(MorningRound, BakerTom);
            // The errand must be taken before she leaves for town. From then on story and errand
            // are both open, and what the player clicks decides between them.
            Until(() => Quests.GetTaskVoByType(Errand) is { IsOffered: false }, "the errand is taken");
            Order($"go {Maps.Town} 150 12");
            Arrive(Maps.Town);
        }
    }

    sealed class Rider : MountJourney
    {
        protected override void Play()
        {
            Begin(level: 22);
            SaddlePony();
            Close<MountView>();
            Screen.Tap("bottomleft/btn_mount");
            Until(() => Hero.MountVisible, "she rides");
            Press(Key.Space);
            Until(() => Hero.IsJumping, "she jumps");
            // Three seconds leave room for one jump. A rider who hung in the air or never came to
            // rest would run out of time here.
            Until(() => Hero.ActState == ActionState.IDLE, "she has landed", seconds: 3);
        }
    }

    sealed class Reader : Sent
    {
        protected override void Play()
        {
            BeginWithErrand();
            ClickQuest(Errand);
            Screen.Tap("map");
            Opened<MapView>();
            // Long enough for a player without input to be taken for idle. The errand clicked
            // before has to survive it and still lead to its own person.
            Wait(15);
            Press(Key.Escape);
            Until(() => NpcDialogView.Instance.IsOpened, "somebody speaks");
            Never(() => Hero.ActState == ActionState.RUN, seconds: 1);
            Talk("Warden Elsa");
        }
    }

    sealed class Traveller : QuestJourney
    {
        const uint SlimesOnTheRoad = 100104, Reedmere = 10004;

        protected override void Play()
        {
            BeginAt(SlimesOnTheRoad, level: 36, Maps.Town);
            Order($"go {Reedmere} 120 9");
            Arrive(Reedmere);
            // The way leads through Emberwood.
            ClickQuest();
            Screen.Tap("map");
            var map = Opened<MapView>();
            map.Tap("toggleWorld");
            map.Button("Emberwood").Tap();
            Arrive(Maps.Emberwood);
            // Arriving proves little, since the quest's way would bring her here too. Only
            // standing still afterwards shows that the choice on the map replaced it.
            Never(() => Hero.ActState == ActionState.RUN, seconds: 3);
        }
    }

    abstract class WithMap : QuestJourney
    {
        /// <summary>
        /// Chooses somebody on the map and closes it with Escape; the walk this begins must outlive
        /// the closing.
        /// </summary>
        protected void Choose(string person)
        {
            Screen.Tap("map");
            Opened<MapView>().Button(person).Tap();
            Press(Key.Escape);
        }
    }

    sealed class Waverer : WithMap
    {
        protected override void Play()
        {
            BeginFree(level: 20, Maps.Emberwood);
            Order($"go {Maps.Town} 50 12");
            Arrive(Maps.Town);
            Choose("Nerissa the Wise");
            HoldKeys(Key.Right);
            Wait(0.5);
            // Steers her past the person chosen before. The dialogue is part of the condition so
            // that the wait ends as soon as one opens, and the check below then fails at once.
            Until(() => Steer(new(TileConstant.ToPiexls(4), TileConstant.ToPiexls(12), 0)) || NpcDialogView.Instance.IsOpened, "she passes");
            HoldKeys();
            Never(() => NpcDialogView.Instance.IsOpened, seconds: 1);
        }
    }

    sealed class Visitor : QuestJourney
    {
        protected override void Play()
        {
            BeginFree(level: 20, Maps.Town);
            Order($"go {Maps.Emberwood} 46 9");
            Arrive(Maps.Emberwood);
            Screen.Button("Auto").Tap();
            // A stroke less than a second old shows that she is really fighting, not merely that
            // Auto is lit.
            Until(() => Platform.Clocks.Real - Hero.AttackTime < 1, "she hunts");
            Click("Woodcutter Garrick");
            Until(() => NpcDialogView.Instance.IsOpened, "she comes to him", seconds: 10);
            Wait(1);
            // If the hunt had only paused for the talk, she would run off to the next beast within
            // these seconds.
            Never(() => Hero.ActState == ActionState.RUN, seconds: 4);
        }
    }

    sealed class Messenger : Sent
    {
        const uint OilForTheLamp = 100124, Poppy = 1004, Oil = 2003;

        protected override void Play()
        {
            BeginWithErrand();
            Order($"quest {OilForTheLamp}");
            Quests.AccetpTask(OilForTheLamp, Poppy);
            Until(() => Quests.CurrentMainTaskVo is { IsOffered: false }, "the story asks for oil");
            // The errand is clicked while the story still lacks its oil, so the story becomes
            // ready only when she is already on her way.
            ClickQuest(Errand);
            Give(Oil, 3);
            // Makes sure the news has come before the talk; otherwise nothing would have tempted
            // her away from the errand.
            Require(Quests.CurrentMainTaskVo!.CanCommit);
            Talk("Warden Elsa");
        }
    }

    sealed class Fencer : QuestJourney
    {
        protected override void Play()
        {
            BeginAt(BadDreams, level: 36, Maps.Town);
            Order($"go {Maps.Emberwood} 80 9");
            Arrive(Maps.Emberwood);
            HoldKeys(Key.J);
            Wait(1);
            // Clicked while the attack key is held. The strokes of the next second come later than
            // the click, so they are the last word and she must not set out when the key is
            // released.
            ClickQuest();
            Wait(1);
            HoldKeys();
            Never(() => Hero.ActState == ActionState.RUN, seconds: 3);
        }
    }

    abstract class AfterTheHunt : QuestJourney
    {
        /// <summary>
        /// The errand and the story want the same prey, so one fight can serve both and leaves open
        /// for which of them she fought.
        /// </summary>
        const uint SeatInTheWood = 216101, Gloomcap = 11013;

        /// <summary>Beats by hand what the story asks for.</summary>
        protected void BeatPrey(bool isErrand = false)
        {
            BeginAt(BadDreams, level: 36, Maps.Town);
            if (isErrand) Order($"quest {SeatInTheWood}");
            Order($"go {Maps.Emberwood} 114 9");
            Arrive(Maps.Emberwood);
            if (isErrand)
            {
                ClickQuest();
                // The errand is clicked after the story and is therefore what she is out for when
                // the fight begins.
                ClickQuest(TaskType.ZhiXian7);
                HoldKeys(Key.J);
                // Waits for the attack key to end the automatic fight, since the prey has to be
                // beaten by hand.
                Until(() => !Hero.IsHalfAI, "her player takes over");
            }
            // Ends with the story's count in both variants, as the story's next step is what might
            // lead her away.
            Fight(() => Quests.CurrentMainTaskVo!.CanCommit, prey: Gloomcap);
        }

        /// <summary>
        /// Strikes with no regard to prey and then releases all keys. The moment of release is what
        /// the journeys below measure from.
        /// </summary>
        protected void StrikeOn(double seconds, Key arrow = Key.None)
        {
            HoldKeys(Key.J, arrow);
            Wait(seconds);
            HoldKeys();
        }

        /// <summary>
        /// True while the quest she is being led for is the main one; this tells being led home
        /// from any other running.
        /// </summary>
        protected static bool IsLedHome => TaskUtil.Errand is { IsMain: true };
    }

    sealed class Striker(Key arrow) : AfterTheHunt
    {
        protected override void Play()
        {
            BeatPrey();
            StrikeOn(3, arrow);
            // Striking for three seconds must only delay the way home: it has to begin within
            // three seconds of letting go, with or without an arrow held.
            Until(() => IsLedHome && Hero.ActState == ActionState.RUN, "she goes on", seconds: 3);
            Talk("Woodcutter Garrick");
        }
    }

    enum Word { None, Auto, Steering }

    sealed class Decider(Word word, bool isErrand) : AfterTheHunt
    {
        protected override void Play()
        {
            BeatPrey(isErrand);
            StrikeOn(0.5);
            // Half a second after letting go is still before she is led on, as Fighter finds her
            // led after 1.4 seconds. The decision below therefore comes in time. With None there
            // is no input at all, and the errand alone must keep her.
            Wait(0.5);
            if (word == Word.Auto) Screen.Button("Auto").Tap();
            else if (word == Word.Steering)
            {
                HoldKeys(Key.Right);
                Wait(0.5);
                HoldKeys();
            }
            Never(() => IsLedHome, seconds: 4);
        }
    }

    sealed class Fighter : AfterTheHunt
    {
        protected override void Play()
        {
            BeatPrey();
            StrikeOn(0.5);
            Wait(1.4);
            // The first pause of 1.4 seconds is enough for the story to take her. It is required
            // here so that the same pause, tried again below, means something.
            Require(IsLedHome);
            for (int blow = 0; blow < 4; blow++)
            {
                Press(Key.J);
                // She has now struck again after being led, so pauses of the same length must no
                // longer count as the end of her fight.
                Never(() => IsLedHome, seconds: 1.4);
            }
        }
    }

    sealed class Jumper : WithMap
    {
        protected override void Play()
        {
            BeginFree(level: 20, Maps.Emberwood);
            Order($"go {Maps.Town} 70 12");
            Arrive(Maps.Town);
            Choose("Nerissa the Wise");
            Until(() => Hero.ActState == ActionState.RUN, "she sets out");
            Press(Key.Space);
            Until(() => Hero.IsJumping, "she jumps");
            HoldKeys(Key.Right);
            Wait(0.2);
            HoldKeys();
            // Key and release both fell within the jump, so no step on the ground could have ended
            // the way. She must still not take it up after landing.
            Require(Hero.IsJumping);
            Until(() => !Hero.IsJumping, "she lands");
            Never(() => Hero.ActState == ActionState.RUN, seconds: 3);
        }
    }

    sealed class Starter(bool isOnHerWay) : WithMap
    {
        const uint StrongEnough = 100120;

        protected override void Play()
        {
            BeginAt(StrongEnough, level: 14, Maps.Emberwood);
            if (isOnHerWay) Choose("Woodcutter Garrick");
            else
            {
                // Auto followed by Stop leaves her under a stop that the click on Set out has to
                // overrule; the other case leaves her on a walk to somebody.
                Screen.Button("Auto").Tap();
                Screen.Button("Stop").Tap();
            }
            ClickQuest();
            // At level 14 the story leads nowhere yet: the click opens a panel with other ways to
            // gain levels, and the round is started from there.
            Opened<NeedLevelUpPanel>().Row("Garrick's Tally").Button("Go").Tap();
            Opened<ExpTaskView>().Button("Set out").Tap();
            Until(() => TaskUtil.Errand?.type == TaskType.Exp, "she sets out", seconds: 5);
        }
    }

    abstract class WithNewSkill : Sent
    {
        /// <summary>
        /// Shows the window for a skill, waits until it stands, closes it with Escape and returns
        /// only when it is gone, so callers check what the closing sets off.
        /// </summary>
        protected void ReadOfSkill()
        {
            SkillOpenView.Instance.OpenTheView(SkillOpenView.Skill.Skill3, true, true, 0, null);
            Until(() => SkillOpenView.Instance.IsStanding, "she reads of a new skill", seconds: 60);
            Press(Key.Escape);
            Until(() => !SkillOpenView.Instance.IsOpened);
        }
    }

    sealed class Hunter : WithNewSkill
    {
        protected override void Play()
        {
            BeginAt(BadDreams, level: 36, Maps.Emberwood);
            Screen.Button("Auto").Tap();
            Until(() => Hero.ActState == ActionState.RUN, "she hunts");
            ReadOfSkill();
            // The window may interrupt the hunt, but it has to be back within a second of closing.
            Until(() => Hero.IsHalfAI, "she hunts on", seconds: 1);
        }
    }

    sealed class Learner(bool steers) : WithNewSkill
    {
        protected override void Play()
        {
            BeginWithErrand();
            ClickQuest(Errand);
            if (steers)
            {
                HoldKeys(Key.Right);
                Wait(0.5);
                HoldKeys();
            }
            ReadOfSkill();
            // The same window ends differently: after steering, nothing may lead her on or change
            // the scene; without it, the errand clicked before must be finished.
            if (steers) Never(() => Hero.ActState == ActionState.RUN || MapMode.Instance.IsChangingScene, seconds: 5);
            else Talk("Warden Elsa");
        }
    }
}
