/*
 * Sends flowers back and forth through the game's windows and checks the stock, the diamonds and
 * the charm along the way. Play is one chain: the numbers checked later rest on what was sent
 * earlier, so a step put in or left out shifts them. Bert is a second player whose messages are
 * sent and heard directly, while Petra's answers are noticed by waiting for her note to open.
 * Visit leads from her figure to the flower window, for the first gifts and again after the new
 * sign-in.
 */
namespace Realm.Journeys.Flowers;

/// <summary>
/// Petra gets flowers out of the bag and bought ones, and charm adds to the attributes. She gives some back: the note is read, and the log tells of
/// both. A thousand roses rain on everybody, and what is in them is caught. An egg comes back, too.
/// </summary>
public sealed class GiveFlowers : Journey
{
    const uint Posy = 100043, Roses = 100045, Diamonds = 900001;

    protected override void Play()
    {
        Begin(level: 12);
        var bert = Join("Bert");
        Give(Posy, 5);
        Give(Roses, 1);
        Give(Diamonds, 100);
        // Read after the hundred are given, so that it also holds whatever the hero had before.
        uint diamonds = Me.diamond;

        var window = Visit("Petra");
        See("Petra", window);
        Picture("flowers for Petra");
        window["bottom/1"].Button("Give").Tap();
        window.Tap("alert/btn_add");
        window.Tap("alert/btn_add");
        window.Type("alert/inp_msg", "[b]For the wolves!");
        Picture("three posies and a few words");
        window.Button("Send it off").Tap();
        Toast("Your flowers have arrived");
        // Five posies less the three sent leave 2, and the three bring 6 charm, 2 for each.
        Expect(() => (Owned(Posy), FlowerMode.Instance.MyCharm), (2, 6u));
        window["bottom/2"].Button("Give").Tap();
        Asked("25 diamonds").Ok();
        // The bought flowers cost 25 diamonds and add 25 charm: 6 + 25 = 31.
        Expect(() => (Me.diamond, FlowerMode.Instance.MyCharm), (diamonds - 25, 31u));
        Close<FlowerView>();
        Close<OtherInfoView>();

        Until(() => FlowerAlertView.Instance.IsOpened, "she gives some back", seconds: 60);
        var note = Opened<FlowerAlertView>();
        See("Wild Posy", note);
        Picture("Petra's note");
        // Getting flowers raises charm as giving them does: 31 + 5 = 36.
        Expect(() => FlowerMode.Instance.MyCharm, 36u);
        note.Button("Give some back").Tap();
        window = Opened<FlowerView>();

        // Everybody sees this one. Bert catches what is in it, once.
        ulong hp = Me.Hp;
        window["bottom/3"].Button("Give").Tap();
        window.Button("Send it off").Tap();
        Until(() => FlowerDropView.Instance.IsOpened, "flowers rain");
        uint shower = Hears<FlowerEffectMsg_52_9>(bert).effectId;
        bert.Send(Module_52.write_52_10(shower, Posy));
        // The same catch goes out twice: the first answer must carry code 0 and the second another
        // code, so a repeat is refused.
        bert.Send(Module_52.write_52_10(shower, Posy));
        Require(Hears<FlowerCatchFlowerMsg_52_10>(bert).code == 0, "he catches a posy");
        Require(Hears<FlowerCatchFlowerMsg_52_10>(bert).code != 0, "but only one");
        Until(() => Me.Hp > hp, "charm adds to HP");
        Close<FlowerView>();
        Picture("a thousand roses");
        // Each pass takes the flower that is first in the list by then. The pattern also ends the
        // loop once the list is empty, so fewer than three flowers are no failure.
        for (int caught = 0; caught < 3 && FlowerDropView.Instance.flowers is [var flower, ..]; caught++)
        {
            Until(() => flower.ActiveInTree, "a flower opens");
            Opened<FlowerDropView>().Tap($"flower/{flower.Name}");
            Wait(0.3);
            if (caught == 0) Picture("what was in it");
        }
        Until(() => !FlowerDropView.Instance.IsOpened, "it ends", seconds: 20);
        // The 2 posies left from the first gift and 1 that was caught.
        Require(Owned(Posy) == 3, "a posy was in it");

        SignInAnew();
        // Charm stood at 36 before the roses, so at least 220 more must have come and been kept.
        Expect(() => FlowerMode.Instance.MyCharm >= 256, true);
        Until(() => FlowerAlertView.Instance.IsOpened, "her thanks for the roses", seconds: 60);
        Opened<FlowerAlertView>();
        Close<FlowerAlertView>();
        window = Visit("Petra");
        window.Button("My flowers").Tap();
        var log = Opened<FlowerLogView>();
        See("Petra", log);
        log.Button("Given").Tap();
        See("To Petra", log);
        Picture("what was given");
        Close<FlowerLogView>();
        Close<FlowerView>();
        Close<OtherInfoView>();

        // Two notes at once: each is read.
        string[] givers = ["Ansel", "Petra"];
        foreach (string giver in givers) Order($"flower {giver}");
        // Both notes were ordered before either is read. They must come up in the order of the
        // array, and closing the first makes room for the second.
        foreach (string giver in givers)
        {
            Until(() => FlowerAlertView.Instance.IsOpened, $"a note from {giver}", seconds: 20);
            See(giver, Opened<FlowerAlertView>());
            Close<FlowerAlertView>();
        }

        Order("flower Petra 4 3");
        Until(() => FlowerAlertView.Instance.IsOpened, "eggs fly", seconds: 20);
        Opened<FlowerAlertView>();
        Wait(0.4);
        Picture("eggs from Petra");
        Opened<FlowerAlertView>().Button("Throw one back").Tap();
        Opened<FlowerView>()["bottom/4"].Button("Throw").Tap();
        Asked("2 diamonds").Ok();
        Toast("Splat");
    }

    /// <summary>
    /// Leaves OtherInfoView open behind the flower window, so the caller closes both. A flower
    /// window that was opened from a note has no such window to close.
    /// </summary>
    UIHand Visit(string name)
    {
        Click(name);
        Opened<SeeOtherInfoAlert>().Tap("window/btn_see");
        var her = Opened<OtherInfoView>();
        her.Tap("right/btn_profile");
        her.Button("Send flowers").Tap();
        return Opened<FlowerView>();
    }
}
