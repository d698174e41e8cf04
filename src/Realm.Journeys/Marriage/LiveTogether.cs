namespace Realm.Journeys.Marriage;

/// <summary>
/// Married for a month to another player: the love box gives, each sees at once what the other does, and neither spends the other's money. In the end
/// one asks to part, hears no, and goes all the same, for more.
/// </summary>
public sealed class LiveTogether : MarriageJourney
{
    const uint Diamonds = 900001;
    const byte Parting = 2;

    static MarryMode Mode => MarryMode.Instance;

    protected override void Play()
    {
        Begin(level: 45);
        var bert = Join("Bert");
        Give(Diamonds, 3000);
        Order("partner Bert");
        Order("marriage 30");
        Expect(() => (Me.loveName, Mode.info.days), ("Bert", (ushort)30));

        var life = OpenDoor<MarryView>("btn_marry");
        Picture("a month together");
        life.Button("Love box").Tap();
        life.Button("Buy").Tap();
        Asked("Buy a love box?").Ok();
        Toast("The love box is yours");
        Until(() => Mode.boxInfo.isPurchase == 0, "something is in it");
        life.Button("Take what is in it").Tap();
        Close<CommonNewItemsAlertView>();
        Require(Mode.boxInfo.isPurchase == 1, "its gift is taken");
        life.Button("Take today's gift").Tap();
        Until(() => Mode.boxInfo.isReward == 1, "and today's");
        Picture("an open box");

        // He buys wishes with his own money, and asks her for more. She hears of it all at once.
        uint diamonds = Me.diamond;
        bert.Send(Module_152.write_152_31());
        Expect(() => (Mode.wishInfo.count, Mode.wishInfo.isOpp, Mode.wishInfo.isOur), ((byte)3, (byte)1, (byte)0));
        Require(Me.diamond == diamonds, "his purse is his");
        bert.Send(Module_152.write_152_30());
        Asked("more wishes").Ok();
        Expect(() => (Mode.wishInfo.count, Mode.wishInfo.isOur), ((byte)6, (byte)1));
        bert.Send(Module_152.write_152_32());
        Expect(() => Mode.wishInfo.count, (byte)5);
        Close<MarryView>();
        SignInAnew();
        Expect(() => (Mode.wishInfo.count, Mode.wishInfo.isOur, Mode.boxInfo.isReward, Mode.boxInfo.fatalism > 0), ((byte)5, (byte)1, (byte)1, true));

        Matchmaker().Button("We want to part").Tap();
        Asked("520").Ok();
        Hears<MarryUpPushRequestMsg_152_8>(bert);
        bert.Send(Module_152.write_152_7(Parting, Me.Id, false));
        Asked("does not want to part").Ok();
        Toast("You are single again");
        Require(Me.diamond < diamonds - 1300 && Me.IsSingleDog, "only the last step was paid for");
        Restart();
        Expect(() => Me.loveName, "");
    }
}
