/*
 * Feeds the pony up to both caps, then awakens two more mounts so that the cap of the apples
 * rises. What is left in the bag, the dot on the tab and the values in Stable show how much was
 * eaten. Talent counts the oats and grow the apples, and both must outlast a new sign-in.
 */
namespace Realm.Journeys.Mounts;

/// <summary>Oats and apples are eaten up to their caps, and a third mount raises that of the apples.</summary>
public sealed class NurtureMounts : MountJourney
{
    const uint Oats = 100403, Apple = 100404, Whistle = 100411, Collar = 100412;
    const string Dot = "advanced/func/ckb_skill/hhhd";

    protected override void Play()
    {
        Begin(level: 22);
        var window = SaddlePony();
        window.Button("Training").Tap();
        var (power, own) = (Me.fightPoint, MountMode.Instance.GetZhanli());
        // More than a stack holds.
        Give(Oats, 120);
        Give(Apple, 20);
        Until(() => window.Shows(Dot), "the dot comes");
        window.Button("Nurture").Tap();
        window.Button("Use all").Tap();
        See("Fed 5/5", window);
        window.Tap("advanced/item/aptitude/background");
        See("Fed 10/10", window);
        // Ten of 120 oats leave 110, and five of 20 apples leave 15.
        Require(Owned(Oats) == 110 && Owned(Apple) == 15 && Me.fightPoint > power && MountMode.Instance.GetZhanli() > own);
        Until(() => !window.Shows(Dot), "the dot goes");
        window.Button("Use all").Tap();
        Toast("all they can take");
        Picture("at both caps");

        Give(Whistle);
        Give(Collar);
        window.Button("Stable").Tap();
        window.Button("Awaken").Tap();
        Until(() => Stable.mountList.Count == 2, "a second mount is there");
        window.Button("Beasts").Tap();
        // The awakening above took whatever the page showed, which may have been Tusker. Then
        // mount 11 + 1 = 12 is chosen, since one already owned could not bring the count to 3.
        Choose(window, MountMode.Instance.IsHasMount(Tusker) ? Tusker + 1 : Tusker);
        window.Button("Awaken").Tap();
        Until(() => Stable.mountList.Count == 3, "a third mount is there");
        window.Button("Training").Tap();
        Require(window.Shows(Dot));
        window.Tap("advanced/item/growup/background");
        // The tap on the apples is enough to feed them: 5 + 10 = 15.
        Until(() => Stable.grow == 15, "ten more are eaten");

        SignInAnew();
        Require(Stable is { talent: 10, grow: 15 });
    }
}
