/*
 * Follows a portrait from the red dot on the head, through unlocking and putting it on, to the
 * main screen. The dot is checked at both ends: absent before the canvas is given, and gone again
 * once it is spent.
 */
namespace Realm.Journeys.Roles;

/// <summary>A canvas unlocks the fox; the main screen shows it, also after a new sign-in.</summary>
public sealed class WearAPortrait : RoleJourney
{
    const uint Canvas = 117021;
    const string Fox = "4101";

    /// <summary>
    /// Read anew at each call, so Expect sees the sprite change once the portrait is worn.
    /// </summary>
    static string Shown => MainTopLeftView.Instance.btn_head.Owner.Find("background")!.Get<UISprite>()!.spriteName;

    protected override void Play()
    {
        Begin(level: 12);
        Require(!RoleHeadIconModel.Instance.ShowTips, "a red dot without anything to unlock");
        Give(Canvas);
        Until(() => MainTopLeftView.Instance.btn_head.Owner.Find("hhhd")!.Active, "the head has its red dot");

        OpenRole().Tap("Property/left/btn_headIcon");
        var heads = Opened<RoleHeadSelectView>();
        See("The sly fox cub", heads);
        Picture("the fox can be unlocked");
        heads.Button("Unlock").DoubleTap();
        Toast("unlocked");
        // Unlocking alone does not change the portrait; it has to be put on as well.
        heads.Button("Put on").Tap();
        See("This is your portrait", heads);
        Picture("it is worn");
        Require(!RoleHeadIconModel.Instance.ShowTips && GoodsMode.Instance.GetGoodsNum(Canvas) == 0, "the canvas is not spent");
        Close<RoleHeadSelectView>();
        Close<RoleView>();
        Expect(() => Shown, Fox);

        SignInAnew();
        Expect(() => Shown, Fox);
        Picture("the main screen shows it after a new sign-in");
    }
}
