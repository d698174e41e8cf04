/*
 * Keeps a list of timed messages for each hero and kind, newest first. Post only stores one; the
 * client gets the list when it asks for that kind.
 */
namespace Realm.Practice.Features;

/// <summary>The server's messages that the mail page lists above the letters, by the types of <c>SysServerMuster</c>.</summary>
public sealed class Bulletins : PracticeFeature
{
    public const ushort Guild = 100, Chronicle = 101;

    const int KeptOfEachKind = 30;

    sealed record Note(uint Time, string Text);

    sealed class Kept
    {
        public SortedDictionary<ushort, List<Note>> Notes { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_173_1>((hero, request) => SendList(hero, request.type));
        Order("bulletin TEXT", "adds a message to the chronicle", (hero, words) => Post(hero, Chronicle, string.Join(' ', words)));
    }

    /// <param name="text">Like that of a letter.</param>
    public void Post(Hero hero, ushort kind, string text)
    {
        if (hero.IsWanderer) return;
        var all = hero.State<Kept>().Notes;
        // The new note goes in front of at most 29 old ones, so the thirty-first pushes out the
        // oldest.
        all[kind] = [new(World.Timestamp, text), .. all.GetValueOrDefault(kind, []).Take(KeptOfEachKind - 1)];
    }

    void SendList(Hero hero, ushort kind)
    {
        // Notes of one kind all go out under the id of its first row, or under 0 if the table has
        // none.
        uint row = (uint)(Rules.Rows<SysServerMuster>().FirstOrDefault(muster => muster.type == kind)?.id ?? 0);
        var notes = hero.State<Kept>().Notes.GetValueOrDefault(kind, []);
        hero.Send(Reply_173.write_173_1(ResultCodes.Done, kind,
            [.. notes.Select(note => new PMessage { id = row, time = note.Time, content = note.Text })]));
    }
}
