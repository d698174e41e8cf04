/*
 * Takes a hero from level 79 to the world's cap at 80 and one level beyond. The cap must be set
 * before experience is ordered, as the later steps need a hero who is held at it. Spare experience
 * is first exchanged for skill points and gold, and then used to break through. The level is read
 * once more after a restart.
 */
namespace Realm.Journeys.Roles;

/// <summary>Level 80 brings a gift. At the world's cap spare experience buys skill points, and then a level beyond it.</summary>
public sealed class BreakThroughTheCap : RoleJourney
{
    const uint Gold = 900003;

    protected override void Play()
    {
        Begin(level: 79);
        Order("cap 80");
        Wait(3);
        // The amount is read at the moment of the order, so it fits the level the hero has then;
        // the same line further down asks for another sum.
        Order($"exp {Me.expFull}");
        var gift = Opened<RoleLevelGiftView>();
        See("Level 80", gift);
        Picture("the gift of a level");
        gift.Tap("btn");
        Opened<CommonNewItemsAlertView>();
        Wait(2);
        Close<CommonNewItemsAlertView>();
        Require(Me.gold >= 100_000, "the gift's gold is missing");

        Order($"exp {Me.expFull}");
        Opened<WorldLevelView>();
        Picture("the world's level is reached");
        SignInAnew();
        // On the same day the window stays away after a new sign-in; a day later it is expected
        // again.
        Never(() => WorldLevelView.Instance.IsOpened, seconds: 5);
        Away(TimeSpan.FromDays(1));
        // A young world greets who has come far, on two pages.
        for (Opened<NewServerView>(); NewServerView.Instance.IsOpened; Wait(0.5)) Press(Key.Escape);
        Opened<WorldLevelView>().Tap("btn_break");
        var breaking = Opened<RoleLevelBreakView>();
        breaking.Tap("center/btn_break");
        Toast("not have enough experience");

        breaking.Tap("bottom/btn_buy");
        var exchange = Opened<TransSkillPointView>();
        See("left today: 3", exchange);
        uint gold = GoodsMode.Instance.getGoodsCountInBag(Gold);
        exchange.Tap("btn_trans");
        See("left today: 2", exchange);
        // A fifth has been taken from a full bar: 100 - 20 = 80.
        See("80.0%", exchange);
        Picture("a fifth of the bar is exchanged");
        // The exchange gives 5 medals and takes 20,000 gold, which the gift of the level has
        // covered.
        Require(Me.medal == 5 && Me.gold == gold - 20_000, "the exchange is not paid out");
        Close<TransSkillPointView>();

        // The same button refused before; with this further amount on top of the 80% it must
        // succeed.
        Order($"exp {Me.expFull}");
        breaking.Tap("center/btn_break");
        Toast("broken through");
        Expect(() => Me.Level, 81);
        Picture("one level beyond the world");
        Restart();
        Expect(() => Me.Level, 81);
    }
}
