namespace Realm.Practice.Features;

/// <summary>Answers for the rankings that features keep.</summary>
public sealed class Rankings : PracticeFeature
{
    readonly Dictionary<int, Func<IEnumerable<PRank>>> boards = [];

    protected override void Register() => On<Request_20_1>((hero, wish) =>
    {
        List<PRank> rows = [.. boards.GetValueOrDefault(wish.type)?.Invoke() ?? []];
        foreach (var (place, row) in rows.Index()) row.pos = (ushort)(place + 1);
        hero.Send(Reply_20.write_20_1(boards.ContainsKey(wish.type) ? ResultCodes.Done : ResultCodes.NotOffered, wish.type, rows,
            rows.Find(row => row.userid == hero.Id)?.pos ?? 0));
    });

    /// <param name="rows">The best first; their places are filled in.</param>
    public void Add(int type, Func<IEnumerable<PRank>> rows) => boards.Add(type, rows);
}
