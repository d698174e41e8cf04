/*
 * Completes several achievements by order, checks that their messages outlast a change of map, and
 * claims them with one tap. ReadSummary runs before and after Restart with the same expectations,
 * so whatever it checks has to be kept.
 */
namespace Realm.Journeys.Achievements;

/// <summary>Several are completed at once, and one by a journey. One tap claims them all, and the summary remembers each.</summary>
public sealed class ManyAchievements : AchievementJourney
{
    const string Recent = "overview/rightView2/ScrollView";

    protected override void Play()
    {
        Begin(level: 10);
        // Screen and queue must both be empty, or messages left from Begin would mix with those
        // ordered next.
        Until(() => Message == null && AchievementMode.Instance.messageList.Count == 0);

        // The change of maps cuts the first message short; none of the others is lost.
        Order("achieve 1 2 500");
        Until(() => Message?.Says("One-Hero Army") == true);
        Order($"go {Maps.Emberwood}");
        // Each name is awaited while its message is the last one open, so the array has to follow
        // the order of the announcements. Stands() keeps a message on the old map or during the
        // change from counting.
        foreach (string name in (string[])["No Rest for the Brave", "Getting the Knack", "Battle-Hardened", "Under the Great Tree"])
            Until(() => Stands() && Message?.Says(name) == true, $"\"{name}\" is announced on the new map");
        Travel(Maps.Town);
        Order("achieve 5 1 10000");

        var window = OpenAchievements();
        window.Button("Claim all").Tap();
        See("No rewards are waiting", window);
        // One of the claims brings a title, and its offer is closed before the summary is read.
        Opened<TitlePutOnView>();
        Close<TitlePutOnView>();
        ReadSummary(window);

        Restart();
        ReadSummary(OpenAchievements());
    }

    void ReadSummary(UIHand window)
    {
        if (!window.Shows(Recent)) window["overview/itemKindView"].Button("Summary").Tap();
        // The text is cut at the slash: 80/200 would give 80.
        Expect(() => window.Text("overview/rightView2/info/Role/slider").Split('/')[0], "80");
        Expect(() => window.Text("overview/rightView2/info/All/slider").Split('/')[0], $"{AchievementMode.Instance.MyPoint}");
        Picture("the summary");

        var rows = window.Node($"{Recent}/grid").Get<UIList>()!;
        Expect(() => rows.Count, 4);
        // The list begins with 4 rows and grows as it is dragged. Twelve drags are the limit, so a
        // list that stops growing fails the Require below instead of holding the loop forever.
        for (int drags = 0; drags < 12 && rows.Count <= 8; drags++) window.Drag(Recent, new(0, 90));
        Require(rows.Count > 8);
        See("today", window[Recent]);
        Picture("older entries come by dragging");
    }
}
