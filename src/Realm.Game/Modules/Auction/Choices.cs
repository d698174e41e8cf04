namespace Realm.Game.Modules.Auction;

/// <summary>The entries of a menu, of which one is chosen.</summary>
static class Choices
{
    /// <param name="label">The child that shows the name.</param>
    public static void Fill(List<SceneObject> entries, List<string> names, int chosen, Action<int> choose, string label = "name")
    {
        foreach (var (i, entry) in entries.Index())
        {
            entry.Find(label)!.Get<UILabel>()!.text = names[i];
            var toggle = entry.Get<UIToggle>()!;
            toggle.Set(i == chosen, notify: false);
            toggle.onChange = on =>
            {
                if (on) choose(i);
            };
        }
    }

    /// <summary>All jobs, and then each of them.</summary>
    public static void FillJobs(UIGrid items, byte job, Action<byte> choose)
    {
        const int count = SubAuctionView.Jobs + 1;
        Fill(VoUtils.GetGameObjList(items, count)!, [.. Enumerable.Range(0, count).Select(i => VoUtils.GetJobName((byte)i))], job,
            i => choose((byte)i), "Label");
    }
}
