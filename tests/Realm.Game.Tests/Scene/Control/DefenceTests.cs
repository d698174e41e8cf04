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

    [Theory]
    [InlineData(38)]
    [InlineData(46)]
    public void No_further_round_begins_for_whoever_was_stopped_on_the_way_or_in_the_middle_of_a_blow(int column) => JourneyTests.Play(new Stopped(column));

    abstract class AmongBeasts : QuestJourney
    {
        protected void Stand(int level)
        {
            Begin(level: level);
            Order("quest end");
            Order($"go {Maps.Sunmeadow} 83 13");
            Arrive(Maps.Sunmeadow);
        }
    }

    sealed class LooksAway(bool isAsked) : AmongBeasts
    {
        protected override void Play()
        {
            Stand(level: 7);
            Order($"exp {Me.expFull - Me.exp - 1}");
            if (isAsked) AppNet.main.ShowQuitView("");
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
            Until(() => Me.Level == 8, "she beats somebody");
            Never(() => Hero is { IsHalfAI: true, Defends: false } || BattleMode.Instance.IsHalfAutoSystem || Me.CurHp < Me.Hp / 2, seconds: 20);
        }
    }

    sealed class GreatBeast : QuestJourney
    {
        const uint IronTusk = 11019;

        protected override void Play()
        {
            BeginFree(level: 30, Maps.Town);
            Order($"go {Maps.Emberwood} 160 10");
            Arrive(Maps.Emberwood);
            Until(() => Nearest(IronTusk) is { } boar && boar.CurHp < boar.BaseRoleVo!.Hp / 2, "it is half beaten", LongWay);
        }
    }

    sealed class LeftAlone : QuestJourney
    {
        protected override void Play()
        {
            BeginFree(level: 12, Maps.Town);
            Order($"go {Maps.Emberwood} 140 9");
            Arrive(Maps.Emberwood);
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
            AutoRoad.intance.moveTo(new RunPathVo(Maps.Emberwood, 140, 9, "", "", 0, false), null, false);
            Until(() => TileConstant.ToTile(Hero.Position.X) == 140 && Hero.ActState == ActionState.IDLE, "she is there", LongWay);
            Never(() => Hero.Defends, seconds: 3);
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
        }
    }

    sealed class FirstHunt : QuestJourney
    {
        protected override void Play()
        {
            BeginFree(level: 2, Maps.Town);
            Order($"go {Maps.Sunmeadow} 58 9");
            Arrive(Maps.Sunmeadow);
            Until(() => Me.CurHp < Me.Hp, "a slime bites", seconds: 60);
            Never(() => Hero.Defends, seconds: 20);
            Order($"hp {Me.Hp / 2}");
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
        }
    }

    sealed class OtherRow : QuestJourney
    {
        protected override void Play()
        {
            BeginFree(level: 7, Maps.Town);
            Order($"go {Maps.Sunmeadow} 146 5");
            Arrive(Maps.Sunmeadow);
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
            ulong learnt = Me.exp;
            Until(() => Me.exp > learnt, "she beats somebody");
        }
    }

    sealed class Stopped(int column) : QuestJourney
    {
        const uint Round = 306001, Garrick = 1010;

        protected override void Play()
        {
            BeginFree(level: 20, Maps.Emberwood);
            Quests.AccetpTask(Round, Garrick);
            Until(() => Quests.GetTaskVoByType(TaskType.Exp) is { IsOffered: false }, "the round has begun");
            ClickQuest(TaskType.Exp);
            Until(() => Hero.Position.X > TileConstant.ToPiexls(column), "she is out for the boars", LongWay);
            Screen.Button("Stop").Tap();
            Until(() => Quests.GetTaskVoByType(TaskType.Exp)!.CanCommit, "she has beaten the last in her own defence", LongWay);
            Never(() => Hero is { IsHalfAI: true, Defends: false } || !Quests.GetTaskVoByType(TaskType.Exp)!.CanCommit, seconds: 15);
            See("Click for your reward", Tracker);
        }
    }

    sealed class Sent : AmongBeasts
    {
        protected override void Play()
        {
            Stand(level: 8);
            Until(() => Hero.Defends, "she defends herself", seconds: 60);
            AutoRoad.intance.moveTo(Actor("Scout Linnea"), null);
            Until(() => NpcDialogView.Instance.IsOpened, "she is there", seconds: 60);
        }
    }
}
