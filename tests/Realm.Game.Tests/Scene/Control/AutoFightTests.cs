/*
 * Plays three journeys that watch the hero's automatic fighting, IsHalfAI. One puts the hero on
 * many tiles of many maps and waits for a blow from each, one checks that a hunt for a chosen
 * monster outlasts another quest, and one checks what becomes of the fighting that began behind a
 * window once the hero travels. The journeys are nested classes, and the test methods only hand
 * them to JourneyTests.Play with a job.
 */
using Realm.Game.Tests.Journeys;

namespace Realm.Game.Tests.Scene.Control;

/// <summary>Wherever a hero has got to, on Auto it finds its way to an enemy and strikes.</summary>
public sealed class AutoFightTests
{
    [Theory]
    [InlineData(Job.Knight)]
    [InlineData(Job.Mage)]
    [InlineData(Job.Ranger)]
    public void Nobody_stands_still_while_there_is_something_to_fight(Job job) => JourneyTests.Play(new FromEverywhere(), job);

    [Fact]
    public void A_quest_that_fills_up_in_passing_does_not_end_the_hunt_for_another() => JourneyTests.Play(new ForAnother(), Job.Knight);

    [Theory]
    [InlineData(Maps.GlimmerHollow, true)]
    [InlineData(Maps.Town, false)]
    public void Whoever_was_defended_behind_a_window_does_elsewhere_what_is_done_there(uint map, bool fights) =>
        JourneyTests.Play(new FromWindow(map, fights), Job.Knight);

    /// <summary>
    /// The hero is first struck in Emberwood, then defended while the bag is open, and only then
    /// sent to the map under test. There IsHalfAI must equal fights for three seconds on end.
    /// </summary>
    sealed class FromWindow(uint map, bool fights) : Journey
    {
        const uint BadDreams = 100119;

        protected override void Play()
        {
            Begin(level: 30, map: Maps.Emberwood);
            Order($"quest {BadDreams}");
            Until(() => TaskModel.Instance.GetMainTaskId() == BadDreams);
            TaskUtil.DoTask(TaskModel.Instance.CurrentMainTaskVo);
            Until(() => Platform.Clocks.Real - Hero.StruckTime < 1);
            // Auto goes off before the window opens, so when IsHalfAI is seen next, it has come on
            // since.
            Hero.SetHalfAi(false);
            Open<GoodsView>("btn_beibao");
            Until(() => Hero.IsHalfAI, "she defends herself");
            Travel(map);
            Never(() => Hero.IsHalfAI != fights, seconds: 3);
        }
    }

    /// <summary>
    /// The main quest and the hunted monster belong to different task ids. The main quest has to
    /// become ready to commit while the hunt still names the other id.
    /// </summary>
    sealed class ForAnother : Journey
    {
        const uint BadDreams = 100119, Gloomcap = 11013, Another = 241003;

        protected override void Play()
        {
            Begin(level: 20, map: Maps.Emberwood);
            Order($"quest {BadDreams}");
            Until(() => TaskModel.Instance.GetMainTaskId() == BadDreams);
            Hero.SetHalfAi(true);
            Hero.SetTaskMonster(new(Another, Gloomcap, new(111, 9, Maps.Emberwood)));
            Until(() =>
            {
                // Asked at each look, so a lost target fails at once and not only when the wait
                // runs out. No target at all counts as lost too.
                Require(Hero.TaskMonster?.TaskId == Another, "she hunts on");
                return TaskModel.Instance.CurrentMainTaskVo!.CanCommit;
            });
            // Goes on watching after the quest is full, as the target could also be dropped just
            // then.
            Never(() => Hero.TaskMonster?.TaskId != Another);
        }
    }

    sealed class FromEverywhere : Journey
    {
        const int ColumnsApart = 22, RowsApart = 7;
        const double LongestRest = 3;
        const uint StarfallHeights = 10007;

        static MapParser Map => MapParser.Instance;

        protected override void Play()
        {
            Begin(level: 80);
            // Counts through the ids, both ends included, so each number from Sunmeadow to 10007
            // must be a map that can be travelled to.
            for (uint field = Maps.Sunmeadow; field <= StarfallHeights; field++)
            {
                Travel(field);
                foreach (var (x, y) in Places()) StrikeFrom(x, y);
            }
            // A blow may throw a hero against what closes behind it.
            Travel(Maps.GlimmerHollow);
            foreach (var barrier in Map.mapDataVo!.barriers!) StrikeFrom(barrier.barriersX[0], barrier.barriersZ[^1]);
        }

        /// <summary>Spread over all ground, and once on each flight of stairs.</summary>
        static IEnumerable<(int X, int Y)> Places()
        {
            // A stairs tile is taken only if neither its left neighbour nor the one at y + 1 is
            // stairs, which picks a corner of the flight. Other tiles count where x is a multiple
            // of 22, y one of 7, and a hero can stand.
            var data = Map.mapDataVo!;
            for (int x = 0; x < data.tileCol; x++)
                for (int y = 0; y < data.tileRow; y++)
                    if (Map.IsStairsTile(x, y) ? !Map.IsStairsTile(x - 1, y) && !Map.IsStairsTile(x, y + 1)
                        : x % ColumnsApart == 0 && y % RowsApart == 0 && Map.isCanStandByTile(x, y)) yield return (x, y);
        }

        void StrikeFrom(int x, int y)
        {
            // Auto is off and the walk stopped while the hero is moved, so that the hunt starts
            // anew from this tile.
            Hero.SetHalfAi(false);
            Hero.StopMove();
            Hero.SetTilePos((ushort)x, (ushort)y);
            Hero.SetHalfAi(true);
            var (place, since, left) = (Hero.Position, Platform.Clocks.Game, Health());
            Until(() =>
            {
                var (before, now) = (left, Platform.Clocks.Game);
                left = Health();
                // The rest is measured from the last move, or from the last look at which no enemy
                // was near. Walking for long is therefore no fault, but three seconds of game time
                // on one spot with an enemy about are.
                if (Hero.Position != place || Nearest() == null) (place, since) = (Hero.Position, now);
                Require(now - since < LongestRest, $"from {x} {y} of map {Map.MapId} the hero comes to {place}, and stands there; the nearest enemy is at {Nearest()?.Position}");
                return left < before;
            }, $"an enemy is struck from {x} {y} of map {Map.MapId}");
        }

        /// <summary>
        /// The health of all monsters together. StrikeFrom compares it with the look before and not
        /// with the start, so monsters that arrive in between do not hide a later blow. The cast is
        /// needed because Sum has no overload for ulong.
        /// </summary>
        static long Health() => AppMap.Instance.monsterList.Sum(one => (long)one.CurHp);
    }
}
