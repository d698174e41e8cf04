/*
 * Tries three mounts in the stable: one is refused for want of power, the pony awakens, and Tusker
 * awakens once its whistle is there. The buttons act on the mount on display, so a mount must be
 * shown before Awaken is tapped. The stable must list two mounts after a new sign-in, with Tusker
 * in use.
 */
namespace Realm.Journeys.Mounts;

/// <summary>One mount awakens by power and one by its item; the stable tells what they give, and keeps the choice.</summary>
public sealed class AwakenMounts : MountJourney
{
    const uint Whistle = 100411, Moonlight = 2;
    const string Mount = "go_child/MountMewsView/go_mount/";

    protected override void Play()
    {
        Begin(level: 22);
        var window = OpenDoor<MountView>("btn_mount");
        Require(MountMewsView.Instance.IsOpened && window.Shows("toggles/ckb_appearance/hhhd"), "it opens where mounts are chosen");
        window.Tap("toggles/ckb_equip");
        Picture("no mount yet");
        window.Button("Choose a mount").Tap();
        Choose(window, Moonlight);
        window.Button("Awaken").Tap();
        Toast("You need more power");

        ulong power = Me.fightPoint;
        Choose(window, Pony);
        window.Button("Awaken").Tap();
        Until(() => Me.fightPoint > power, "the pony counts");
        Give(Whistle);
        window.Button("Beasts").Tap();
        // No mount is chosen by id here: the page must show Tusker by itself, and the buttons
        // below act on it.
        See("Tusker", window[Mount + "name"]);
        window.Drag(Mount + "go_Model", new(120, 0));
        Picture("its item is there");
        window.Button("Awaken").Tap();
        window.Button("Saddle up").Tap();
        Toast("saddled");
        window.Tap(Mount + "go_skill/icon");
        See("while this mount is your chosen one", window[Mount + "tips"]);
        Press(Key.Escape);
        window.Button("All bonuses").Tap();
        See("380", Opened<MountMewsAttrTipsView>());
        Picture("the sum");
        Close<MountMewsAttrTipsView>();
        // Awakening has used up the whistle, and closing the sum must leave the mount window open.
        Require(MountView.Instance.IsOpened && Owned(Whistle) == 0);

        SignInAnew();
        See("Tusker", OpenMounts("Training")["advanced/left/name"]);
        Require(Stable is { inUse: Tusker, mountList.Count: 2 });
    }
}
