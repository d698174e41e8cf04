/*
 * Climbs the first two titles and checks what each changes: the power, the medal over the head and
 * the ladder's next step. A promotion is first tried without medals, which leads to the guide for
 * getting them. The power read after the second title must be the same after a new sign-in.
 */
namespace Realm.Journeys.Roles;

/// <summary>Medals buy the first two titles; the power rises, and the medal stands over the head.</summary>
public sealed class BePromoted : RoleJourney
{
    /// <summary>
    /// Null while the hero has no name object, or the medal is missing or inactive; otherwise the
    /// name of its sprite. A medal without a sprite would throw.
    /// </summary>
    static string? OverHead => Hero.GoName?.Find("obj/xunZhang") is { Active: true } medal ? medal.Get<UISprite>()!.spriteName : null;

    protected override void Play()
    {
        Begin(level: 12);
        var ladder = OpenLadder();
        ladder.Tap("middle/btn_forward");
        See("Silver Wing", ladder);
        ladder.Tap("middle/btn_backward");
        ladder.Button("Promote").Tap();
        Opened<GoodsGuideToGetView>();
        Close<GoodsGuideToGetView>();

        Give(Medal, 5);
        // Five medals are held and two are asked.
        See("5/2", ladder);
        Picture("the first title can be paid");
        ulong power = Me.fightPoint;
        BuyTitle(ladder);
        Require(Me.fightPoint > power, "the power has not risen");
        Expect(() => OverHead, "1011");
        Wait(4);
        Picture("the medal stands over the head");

        ladder = OpenLadder();
        ladder.Button("Promote").Tap();
        See("Click anywhere", ladder);
        Press(Key.Escape);
        See("Next: Bronze Wing III", ladder);
        Require(!TitleView.Instance.RoleTitleViewOpenState() && TitleView.Instance.IsUpgrade, "the promotion does not end");

        // Read again, because the second title came after the first reading.
        power = Me.fightPoint;
        SignInAnew();
        Expect(() => OverHead, "1012");
        Expect(() => Me.fightPoint, power);
    }
}
