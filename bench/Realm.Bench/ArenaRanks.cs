/*
 * Opens the arena in the real game, fills its dan ranking with a made page of 1,000 rows and
 * returns what Openings makes of the slowest frames. Each run of 40 frames holds both the opening
 * of the view and the arrival of the page, and a second callback checks the list and closes the
 * ranking. The arena's main view must be open before that and stays so until the end.
 */
using Realm.Game.Modules.Arena;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The ranking of the arena's season in the real game, with a long list.</summary>
public static class ArenaRanks
{
    const int Heroes = 1000, FramesEach = 40, Settling = 120;

    [Bench("arena", "slowest frame while the arena's ranking of 1,000 heroes opens", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.Order("level 40");
        ArenaView.Instance.OpenArenaMainView();
        for (int frame = 0; frame < Settling; frame++) Town.Pass();
        if (!ArenaMainView.Instance.IsOpened) throw new InvalidOperationException("The arena stays shut.");
        var page = new HeroesScoreRankMsg_19_13 { score = 540, pos = 400, page = 1, pageSum = 1, list = [.. Enumerable.Range(1, Heroes).Select(Row)] };
        var slowest = Openings.Median(() => Openings.Slowest(FramesEach, frame =>
        {
            if (frame == 0) ArenaView.Instance.OpenArenaDanRankView();
            // After the world's own, which is shorter.
            if (frame == FramesEach / 2) ArenaMode.Instance.UpdateHeroesScoreRank(page);
        }), () =>
        {
            // A count other than 1,000 means that the long page was not what got measured, so the
            // run fails instead of giving a flattering time.
            if (ArenaMode.Instance.HeroesScoreRankList.Count != Heroes) throw new InvalidOperationException("The ranking is not there.");
            ArenaDanRankView.Instance.CloseView();
        });
        ArenaView.Instance.CloseView();
        return slowest;
    }

    /// <summary>
    /// Scores fall with the place, from 1999 at place 1 to 1000 at place 1000, and ranks go round
    /// from 1 to 7: place 6 has 7, place 7 has 1.
    /// </summary>
    static PHeroesScoreRank Row(int place) =>
        new() { pos = (uint)place, id = 1_400_000_000 + (ulong)place, name = $"Hero {place}", score = (uint)(2000 - place), rank = (byte)(place % 7 + 1) };
}
