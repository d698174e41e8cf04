using Realm.Game.Modules.Rankings;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The ranking window of the real game with a long list.</summary>
public static class Ranks
{
    const int Heroes = 1000, FramesEach = 60;

    /// <summary>The slowest frame of each opening, from the tap until the figure stands and turns; the median of several.</summary>
    [Bench("ranks", "slowest frame while a ranking of 1,000 heroes opens, with a figure", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.Order("level 40");
        var ranking = new RankInfoMsg_20_1 { type = 30100, info = [.. Enumerable.Range(1, Heroes).Select(Row)] };
        return Openings.Median(() => Openings.Slowest(FramesEach, frame =>
        {
            if (frame != 0) return;
            // It is there already, so that the list comes in the same frame as the window.
            RankModel.Instance.UpdateMsg_20_1(ranking);
            RankView.Instance.OpenView(RankView.RankType.FightV);
        }), () =>
        {
            if (RankView.Instance.Figure == null || RankModel.Instance.GetRankMaxNum(ranking.type) != Heroes)
                throw new InvalidOperationException("The window does not show the ranking and its first.");
            RankView.Instance.CloseView();
        });
    }

    static PRank Row(int place)
    {
        ulong id = 1_400_000_000 + (ulong)place;
        byte job = (byte)(place % 3 + 1);
        return new()
        {
            pos = (ushort)place, userid = id, name = $"Hero {place}", job = job, data = [(uint)(2_000_000 - place)],
            display = [new() { id = id, name = $"Hero {place}", fightPoint = (ulong)(2_000_000 - place), job = job, sex = 1, head = 10101, hair = 40101 }],
        };
    }
}
