namespace Realm.Journeys.MainScreen;

/// <summary>
/// A level opens a function: the screen clears, and its icon flies to its button. After a new sign-in the button is just there.
/// </summary>
public sealed class NewFunction : Journey
{
    const string Door = "bottomright/container/btn_achieve";

    protected override void Play()
    {
        Begin();
        WatchesFlights = true;
        var bag = Open<GoodsView>("btn_beibao");

        Order("level 2");
        Until(() => Screen.Shows("funOpen/flyIcon"), "the banner shows");
        Expect(() => Screen.Text("funOpen/container/name"), "Achievements");
        Require(FunOpenMgr.Instance.IsRunning && !bag.Window.Active && !Screen.Shows(Door));
        Wait(0.4);
        Picture("the screen clears for the banner");
        Until(() => !Screen.Shows("funOpen/container"), "the icon takes off");
        Wait(0.8);
        Picture("the icon flies to its place");
        Until(() => Screen.Shows(Door), "it lands");
        Picture("the button is there");
        Until(() => bag.Window.Active && !FunOpenMgr.Instance.IsRunning, "the bag is back");
        Require(MainBottomRightView.Instance.IsHideIcon, "the skills are back");
        Close<GoodsView>();

        SignInAnew();
        Never(() => FunOpenMgr.Instance.IsRunning);
        Screen["right/btn_hide"].Tap();
        Wait(1);
        Open<AchievementView>("btn_achieve");
    }
}
