/*
 * Plays journeys in which a hero is left standing among monsters or is stopped during an
 * experience round, and checks when she fights back by herself and when no hunt may begin. A test
 * hands a journey object to JourneyTests.Play; its Play method sets the scene, waits with Until
 * for what must happen and watches with Never for what must not happen within some seconds.
 * AmongBeasts brings her to a tile among monsters, InRounds begins a round and clicks it.
 * Hero.Defends stands for striking back, BattleMode's IsHalfAutoSystem for the hunt that the Stop
 * button has to end.
 */
using Realm.Game.Tests.Journeys;
using Realm.Journeys.Quests;

namespace Realm.Game.Tests.Scene.Control;

/// <summary>Nobody is eaten while her player reads, is asked something or looks away.</summary>
public sealed class DefenceTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_does_nothing_among_beasts_strikes_back_and_hunts_nobody(bool isAsked) => JourneyTests.Play(new LooksAway(isAsked));

    [Fact]
    public void Whoever_is_sent_to_somebody_leaves_those_who_bite() => JourneyTests.Play(new Sent());

    [Fact]
    public void A_great_beast_that_strikes_from_afar_is_struck_back() => JourneyTests.Play(new GreatBeast(), Job.Ranger);

    [Fact]
    public void A_knight_who_is_left_alone_does_not_rush_away() => JourneyTests.Play(new LeftAlone());

    [Fact]
    public void Whoever_has_just_come_somewhere_has_time_to_do_something_there() => JourneyTests.Play(new JustThere());

    [Fact]
    public void Beginners_are_only_kept_from_the_worst() => JourneyTests.Play(new FirstHunt());

    [Fact]
    public void Whoever_is_struck_from_another_row_does_not_stand_still() => JourneyTests.Play(new OtherRow());

    /// <summary>
    /// In Sunmeadow she is stopped with the round still unfinished, and it must stay so. In both
    /// Emberwood cases beasts go on biting after Stop, and her own defence completes the round.
    /// </summary>
    [Theory]
    [InlineData(Maps.Sunmeadow, 204, false)]
    [InlineData(Maps.Emberwood, 38, true)]
    [InlineData(Maps.Emberwood, 46, true)]
    public void Whoever_was_stopped_on_the_way_to_a_round_or_in_the_middle_of_it_begins_no_other(uint map, int column, bool endsRound) =>
        JourneyTests.Play(new Stopped(map, column, endsRound));

    [Fact]
    public void Nor_does_whoever_was_stopped_in_the_last_step_of_the_way_hunt_there() => JourneyTests.Play(new StoppedAtTheEnd());

    [Fact]
    public void Nor_does_she_go_on_with_a_round_that_has_just_begun() => JourneyTests.Play(new StoppedAnew());

    [Fact]
    public void Nor_does_whoever_was_stopped_while_the_button_of_a_new_function_came_hunt_on() => JourneyTests.Play(new StoppedMeanwhile());

    abstract class AmongBeasts : QuestJourney
    {
        /// <summary>
        /// Returns only when Arrive has seen the map, so what a journey checks next happens at the
        /// ordered tile and not in town.
        /// </summary>
        protected void Stand(int level, uint map, int column, int row)
        {
            BeginFree(level, Maps.Town);
            Order($"go {map} {column} {row}");
            Arrive(map);
        }
    }

    sealed class LooksAway(bool isAsked) : AmongBeasts
    {
        protected override void Play()
        {
            Stand(level: 7, Maps.Sunmeadow, 83, 13);
            // Leaves her one point short of the next level: with expFull 500 and exp 120 the order
            // is 379, which makes 499. The first beast she beats then lifts her to level 8, which
            // serves below as proof of a kill.
            Order($"exp {Me.expFull - Me.exp - 1}");
            // The open question must not keep her from defending herself, and nobody answers it
            // here.
            if (isAsked) AppNet.main.ShowQuitView("");
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
            Until(() => Me.Level == 8, "she beats somebody");
            // Half AI without Defends would be a hunt she was never told to begin. The health
            // limit shows that her defence is strong enough, not merely switched on.
            Never(() => Hero is { IsHalfAI: true, Defends: false } || BattleMode.Instance.IsHalfAutoSystem || Me.CurHp < Me.Hp / 2, seconds: 20);
        }
    }

    sealed class GreatBeast : AmongBeasts
    {
        const uint IronTusk = 11019;

        protected override void Play()
        {
            Stand(level: 30, Maps.Emberwood, 160, 10);
            // While no such boar is near, the pattern fails and the wait goes on. Half is proof
            // enough: with a base of 1000 it ends once the boar has less than 500.
            Until(() => Nearest(IronTusk) is { } boar && boar.CurHp < boar.BaseRoleVo!.Hp / 2, "it is half beaten", LongWay);
        }
    }

    sealed class LeftAlone : AmongBeasts
    {
        protected override void Play()
        {
            Stand(level: 12, Maps.Emberwood, 140, 9);
            // Taken before she is first attacked, so the five tiles in either direction count from
            // where she was left, not from where the fight began.
            float at = Hero.Position.X;
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
            Never(() => MathF.Abs(Hero.Position.X - at) > TileConstant.ToPiexls(5), seconds: 40);
        }
    }

    sealed class JustThere : QuestJourney
    {
        protected override void Play()
        {
            BeginFree(level: 12, Maps.Emberwood);
            // Here she comes by her own road instead of an order, since the time she is given
            // after arriving is what is tested.
            AutoRoad.intance.moveTo(new RunPathVo(Maps.Emberwood, 140, 9, "", "", 0, false), null, false);
            Until(() => TileConstant.ToTile(Hero.Position.X) == 140 && Hero.ActState == ActionState.IDLE, "she is there", LongWay);
            Never(() => Hero.Defends, seconds: 3);
            // Without this wait the three quiet seconds would also pass at a place where nothing
            // ever bites.
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
        }
    }

    sealed class FirstHunt : AmongBeasts
    {
        protected override void Play()
        {
            Stand(level: 2, Maps.Sunmeadow, 58, 9);
            Until(() => Me.CurHp < Me.Hp, "a slime bites", seconds: 60);
            // At level 2 a bite alone starts no defence; only when the next order has brought her
            // to half her health must it begin.
            Never(() => Hero.Defends, seconds: 20);
            Order($"hp {Me.Hp / 2}");
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
        }
    }

    sealed class OtherRow : AmongBeasts
    {
        protected override void Play()
        {
            Stand(level: 7, Maps.Sunmeadow, 146, 5);
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
            // Defending could still mean standing in the wrong row. Gained experience proves that
            // she reached somebody and won.
            ulong learnt = Me.exp;
            Until(() => Me.exp > learnt, "she beats somebody");
        }
    }

    abstract class InRounds : QuestJourney
    {
        const uint FirstRound = 306001, Garrick = 1010;

        /// <summary>
        /// Looks the quest up at each use, so a condition that is asked again sees the next round
        /// once it has replaced the last. It needs an experience quest to exist, which SetOut waits
        /// for.
        /// </summary>
        protected static TaskVo Round => Quests.GetTaskVoByType(TaskType.Exp)!;

        protected void SetOut(uint map)
        {
            BeginFree(level: 20, map);
            Quests.AccetpTask(FirstRound, Garrick);
            // Accepting takes effect later; the wait makes the click below meet a round that has
            // begun, not one still offered.
            Until(() => Quests.GetTaskVoByType(TaskType.Exp) is { IsOffered: false }, "the round has begun");
            ClickQuest(TaskType.Exp);
        }
    }

    sealed class Stopped(uint map, int column, bool endsRound) : InRounds
    {
        protected override void Play()
        {
            SetOut(map);
            Until(() => Hero.Position.X > TileConstant.ToPiexls(column), "she is out for the boars", LongWay);
            Screen.Button("Stop").Tap();
            if (endsRound) Until(() => Round.CanCommit, "she has beaten the last in her own defence", LongWay);
            // One comparison covers both cases: an unfinished round must not become complete, and
            // a complete one must not be handed in or replaced by itself. A change of map would
            // mean that she was led on.
            Never(() => BattleMode.Instance.IsHalfAutoSystem || Round.CanCommit != endsRound || MapParser.Instance.MapId != map, seconds: 20);
            if (!endsRound) return;
            See("Click for your reward", Tracker);
            // Stop holds only until the player asks for more: this click fetches the reward, and
            // the hunt may start again.
            ClickQuest(TaskType.Exp);
            Until(() => BattleMode.Instance.IsHalfAutoSystem, "her reward is followed by the next round");
        }
    }

    sealed class StoppedAtTheEnd : InRounds
    {
        protected override void Play()
        {
            SetOut(Maps.Emberwood);
            // Catches the last step of the way: she still runs, the callback for her arrival is
            // pending, and she is already in the tile of her goal. Stop must keep that callback
            // from starting the hunt.
            Until(() => Hero is { ActState: ActionState.RUN, moveEndCallback: not null, Position: var at, moveTarget: var goal }
                && MapParser.Instance.IsSameTile(at.X, at.Y, goal.X, goal.Y), "she is almost there", LongWay);
            Screen.Button("Stop").Tap();
            Never(() => BattleMode.Instance.IsHalfAutoSystem, seconds: 5);
        }
    }

    sealed class StoppedAnew : InRounds
    {
        protected override void Play()
        {
            SetOut(Maps.Emberwood);
            Until(() => addExpView.Instance.IsOpened, "the first round is paid for", LongWay);
            Until(() => Round is { IsOffered: false, Num: 0 } && BattleMode.Instance.IsHalfAutoSystem, "the next has begun");
            // Makes sure that Stop falls while the reward of the first round is still shown; later
            // it would be an ordinary stop in the middle of a hunt.
            Require(addExpView.Instance.IsOpened);
            Screen.Button("Stop").Tap();
            Never(() => BattleMode.Instance.IsHalfAutoSystem, seconds: 5);
        }
    }

    sealed class StoppedMeanwhile : InRounds
    {
        const uint Rankings = 107;

        protected override void Play()
        {
            SetOut(Maps.Emberwood);
            Until(() => BattleMode.Instance.IsHalfAutoSystem, "she hunts");
            FunOpenMgr.Instance.Test(Rankings);
            Until(() => FunOpenMgr.Instance.IsRunning, "a new function is shown", seconds: 60);
            Until(() => BattleMode.Instance.IsHalfAutoSystem, "it has landed, and the round goes on");
            // The hunt is on again while the function's show still runs, and Stop has to be
            // pressed within that overlap.
            Require(FunOpenMgr.Instance.IsRunning);
            Screen.Button("Stop").Tap();
            Never(() => BattleMode.Instance.IsHalfAutoSystem, seconds: 5);
        }
    }

    sealed class Sent : AmongBeasts
    {
        protected override void Play()
        {
            Stand(level: 8, Maps.Sunmeadow, 83, 13);
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
            // Sent off while she defends herself, she must leave the fight; a dialogue can open
            // only if she gets to the scout.
            AutoRoad.intance.moveTo(Actor("Scout Linnea"), null);
            Until(() => NpcDialogView.Instance.IsOpened, "she is there", seconds: 60);
        }
    }
}
