/*
 * Mounts the pony by button, swipe and running, and loses it again by button, swipe, dash, fight
 * and travel, with Rides as the measure. Bert is there to receive the update sent to other
 * players. WayOfASecond and Swipe let go of key and button before they return, so the next step
 * starts without input held.
 */
namespace Realm.Journeys.Mounts;

/// <summary>Into the saddle by the button, by a swipe and by running; out of it by a dash, by a fight, and at the door of a dungeon.</summary>
public sealed class Ride : MountJourney
{
    const string Button = "bottomleft/btn_mount";

    static bool Rides => Me.MountId == Pony;

    protected override void Play()
    {
        Begin(level: 22);
        SaddlePony();
        Close<MountView>();
        var bert = Join("Bert");
        float onFoot = WayOfASecond(Key.Right);
        Screen.Tap(Button);
        Until(() => Rides && Hero.MountVisible, "the hero rides");
        Hears<MapRoleUpdateMsg_4_10>(bert);
        // If a second on foot covers 5 units, riding must cover more than 5.5.
        Require(WayOfASecond(Key.Left) > onFoot * 1.1f);
        Picture("in the saddle");
        Screen.Tap(Button);
        Until(() => !Rides, "the hero is on foot");

        Swipe(200);
        Until(() => Rides, "a swipe upwards mounts");
        Swipe(-200);
        Until(() => !Rides, "a swipe downwards dismounts");

        HoldKeys(Key.Right);
        Wait(1.5);
        // Running must not mount the hero too soon, so 1.5 seconds are still on foot.
        Require(!Rides);
        Until(() => Rides, "two seconds of running mount");
        HoldKeys();
        Press(Key.Q);
        Until(() => !Rides, "a dash dismounts");
        Wait(1);

        Screen.Tap(Button);
        GoTo(Maps.Sunmeadow);
        Require(Rides);
        Fight(() => !Rides);
        Travel(Maps.Emberwood);
        Wait(1);
        Picture("on foot on the next map");
        // With no current action the comparison is null == false, which fails, so there must be an
        // action and it must not be one of riding.
        Require(!Rides && Hero.actionEvent!.curAction?.StartsWith("ride") == false);
        Travel(Maps.GlimmerHollow);
        Require(!Rides);
        Screen.Tap(Button);
        Toast("You cannot ride here");
    }

    float WayOfASecond(Key key)
    {
        HoldKeys(key);
        // The start of the run stays out of the measured second.
        Wait(0.3);
        float before = Hero.Position.X;
        Wait(1);
        float way = MathF.Abs(Hero.Position.X - before);
        HoldKeys();
        Wait(0.3);
        return way;
    }

    void Swipe(float up)
    {
        // Y grows upwards here: 200 leads from 500 to 700.
        Vector2 start = new(720, 500), end = start with { Y = start.Y + up };
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, true, start));
        Frames(3);
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, false, end));
        Frames(3);
    }
}
