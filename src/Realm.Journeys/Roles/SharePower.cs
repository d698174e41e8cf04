/*
 * Follows the count of power transfers through a refusal, two full transfers, a new day and a
 * broken line. LookAt finds a player in the quick look, and Transfer waits in the guild's land
 * until a running transfer has ended. The count goes from 2 to 1 with Ysolde, to 0 with Tobin, and
 * back to 2 with the new day.
 */
using PowerTransfers = Realm.Practice.Features.PowerTransfers;

namespace Realm.Journeys.Roles;

/// <summary>Corvin refuses a power transfer and Ysolde accepts; later Tobin invites. Experience and the count are kept.</summary>
public sealed class SharePower : Journey
{
    static TransPowerMode Transfers => TransPowerMode.Instance;

    protected override void Play()
    {
        Begin(level: 30);
        Expect(() => Transfers.remainTimes, (byte)2);
        LookAt("Petra").Tap("window/btn_cg");
        Toast("within one guild");
        LookAt("Corvin").Tap("window/btn_cg");
        Toast("Corvin would rather not");

        LookAt("Ysolde").Tap("window/btn_chakan");
        var menu = Opened<OtherInfoSelectView>();
        See("Ysolde", menu);
        Picture("the action menu");
        ulong before = Me.exp;
        menu.Tap("btn_power");
        Toast("Ysolde will share");
        Transfer("Ysolde");
        // Declining a second round keeps the remaining transfer for Tobin's invitation.
        Asked("with Ysolde again").Cancel();
        ulong after = Me.exp;
        Require(after > before);

        SignInAnew();
        Expect(() => (Transfers.remainTimes, Me.exp), ((byte)1, after));
        Screen.Tap("quit/btn_exit");
        Arrive(Maps.Town);
        Order("transfer");
        var question = Asked("Tobin (level 7) invites you");
        Picture("an invitation");
        question.Ok();
        Transfer("Tobin");
        Expect(() => Transfers.remainTimes, (byte)0);

        // A new day brings two more; one that the line breaks off costs nothing.
        Order("day");
        Expect(() => Transfers.remainTimes, (byte)2);
        Click("Tobin");
        Opened<SeeOtherInfoAlert>().Tap("window/btn_cg");
        Until(() => Transfers.IsHook);
        CutLink();
        Reconnected();
        // The transfer had begun when the line was cut, yet the count must still be 2 and the
        // state back at rest.
        Until(() => Transfers is { state: TransPowerMode.None, IsHook: false, remainTimes: 2 });
        Screen.Tap("quit/btn_exit");
        Arrive(Maps.Town);
    }

    /// <summary>
    /// The click on Petra may show somebody else first, so the switch button is tapped until the
    /// name fits. The turns are bounded by the number of players on the map, so a missing name
    /// fails the journey instead of looping for good.
    /// </summary>
    UIHand LookAt(string name)
    {
        Click("Petra");
        var look = Opened<SeeOtherInfoAlert>();
        for (int turns = 0; look.Text("window/name") != name; turns++)
        {
            Require(turns < AppMap.Instance.playerList.Count);
            look.Tap("window/btn_qiehuan");
        }
        return look;
    }

    void Transfer(string partner)
    {
        Arrive(PowerTransfers.GuildLand);
        // Both sides must be hooked, the hero in the model and the partner in his own figure.
        Until(() => Transfers is { state: TransPowerMode.Running, IsHook: true } && Actor(partner) is RoleDisplay { IsHook: true });
        var seat = Hero.Position;
        HoldKeys(Key.Left);
        Wait(3);
        HoldKeys();
        // The left key was held for three seconds, so an unchanged X shows that the hero cannot
        // walk away meanwhile.
        Require(Hero.Position.X == seat.X);
        // Partway through, some bar must be more than half but less than nine tenths full.
        Require(Platform.Scene.Root.AllBelow<UISprite>().Exists(bar => bar is { Owner.Name: "hp", fillAmount: > 0.5f and < 0.9f }));
        Picture("both stand still while the bar runs");
        Until(() => Transfers is { state: TransPowerMode.None, IsHook: false });
    }
}
