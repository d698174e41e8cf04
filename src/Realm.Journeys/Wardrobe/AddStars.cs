namespace Realm.Journeys.Wardrobe;

/// <summary>Silk gives a look a star, which counts, and is still there after a new sign-in.</summary>
public sealed class AddStars : WardrobeJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        Order($"look {WhiteOrder}");
        Give(Silk, 2);
        // A chest for the level is offered, in front of the list of ways.
        Opened<GoodsMindUseView>();
        Close<GoodsMindUseView>("anchor/btn_close");
        Screen.Named("Opentips").Tap();
        Picture("ways to grow");
        Screen.Named("fashionTips").Tap();
        var window = Opened<RoleDecorateView>();
        See("Next star", window);
        Picture("there is silk for a star");
        ulong power = Me.fightPoint;
        window.Button("Add a star").Tap();
        Until(() => Owned(Silk) == 0 && Me.fightPoint > power, "the star counts");
        window.Button("Add a star").Tap();
        Opened<GoodsGuideToGetView>();
        Picture("where silk is to be had");
        Close<GoodsGuideToGetView>();
        window.Button("Dress").Tap();
        window.Button("All bonuses").Tap();
        See("450", window["go_child/RoleDecorate_AttrView"]);
        Picture("what the outfit and its star add up to");

        SignInAnew();
        Until(() => ClosetMode.Instance.GetSelectPWardrobeItem(ClosetPartType.body, WhiteOrder) is { star: 1 }, "the star is kept");
    }
}
