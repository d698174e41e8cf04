namespace Realm.Practice.Features;

/// <summary>Keeps the last things that clients have reported: steps of the start, times, clicks on what is for sale, calls over the bridge.</summary>
public sealed class Reports : PracticeFeature
{
    const int Kept = 200;

    readonly Queue<string> last = new();

    protected internal override bool NeedsRules => false;

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<string> Last => last;

    protected override void Register()
    {
        World.Site.Page("/load_step", request => Keep($"{request["cmd"]} {request["step"]}{request["info"]}".Trim()));
        World.Site.Page("/bridge_report", request => Keep($"{request["call"]} {request["data"]}".Trim()));
        World.Console.Add("reports [WORD]", "lists the last reports of clients, or those with a word", words =>
            string.Join('\n', last.Where(report => words.All(word => report.Contains(word, StringComparison.OrdinalIgnoreCase)))));
    }

    PageAnswer Keep(string report)
    {
        last.Enqueue(report);
        if (last.Count > Kept) last.Dequeue();
        return PageAnswer.Text("ok");
    }
}
