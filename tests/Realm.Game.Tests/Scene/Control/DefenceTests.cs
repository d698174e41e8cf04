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
