namespace Realm.Journeys.Rewards;

/// <summary>A chest that arrives is offered and opened; several gains wait in line, and what the server bars is never offered.</summary>
public sealed class UsePrompt : Journey
{
    const uint Chest = 1021, WishingStar = 1026, GemBox = 1027, HealthPotion = 1001;

    protected override void Play()
    {
        Begin();
        long potions = Owned(HealthPotion), chests = Owned(Chest);
        Give(Chest);
        var prompt = Opened<GoodsMindUseView>();
        See("Traveller's Chest", prompt);
        Picture("the chest is offered");
        prompt.Button("Use").DoubleTap();
        See("Small Health Potion", Opened<CommonNewItemsAlertView>());
        Picture("what was in it");
        Closed<GoodsMindUseView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => Owned(Chest), chests);

        Order($"send reply 5/49 list:[{WishingStar}]");
        Give(WishingStar);
        Never(() => GoodsMindUseView.Instance.IsOpened, 1);
        Give(GemBox);
        prompt = Opened<GoodsMindUseView>();
        Give(WishingStar);
        Give(Chest);
        // What arrives meanwhile gives it no more time.
        Never(() => !prompt.Says("Gem Cutter's Box"), 6);
        Until(() => prompt.Says("Traveller's Chest"), "the next in line follows", 5);
        Never(() => !GoodsMindUseView.Instance.IsOpened, 9);
        Until(() => !GoodsMindUseView.Instance.IsOpened, "the line has run out", 2);

        SignInAnew();
        Expect(() => Owned(HealthPotion), potions + 5);
    }
}
