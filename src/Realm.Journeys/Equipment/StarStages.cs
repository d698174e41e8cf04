/*
 * Wears three star pieces, activates three stages on the star track, and resets them for one piece
 * of chalk. The hero's power is noted between wearing and activating, so later differences come
 * from the stages alone. Activate confirms a stage through the tips window that Play has opened,
 * and waits until the mode reports that stage as reached. The sum is checked after a new sign-in,
 * and the reset must bring power back to the noted value.
 */
namespace Realm.Journeys.Equipment;

/// <summary>Worn stars open stages: two plain ones and one with a choice are activated, summed up, and reset.</summary>
public sealed class StarStages : EquipmentJourney
{
    const uint Chalk = 100507;

    protected override void Play()
    {
        Begin(Job.Knight, level: 32);
        GiveQuietly(Stormcrown + 1, Stormcrown + 2, Stormcrown + 3);
        var bag = OpenBag();
        Require(!bag.Shows("bag/btn_star/hhhd"));
        foreach (uint place in new uint[] { 1, 2, 3 })
        {
            FromTips(bag, Stormcrown + place);
            Expect(() => WornAt(place), Stormcrown + place);
        }
        Until(() => bag.Shows("bag/btn_star/hhhd"));
        var power = Me.fightPoint;

        bag.Tap("bag/btn_star");
        var track = Opened<EquipStarView>();
        See("Stars worn: 6", track);
        foreach (uint stage in new uint[] { 1, 2 })
        {
            // Buttons count from 0 and stages from 1, so stage 1 sits at stars/0.
            track.Tap($"stars/{stage - 1}");
            Activate(Opened<EquipStarGetTipsView>(), stage);
        }
        track.Tap("stars/2");
        var choice = Opened<EquipStarGetSpecialTipsView>();
        Wait(0.4);
        choice.Tap("sc_/view/special/1/icon");
        Picture("the second bonus is chosen");
        Activate(choice, 3);
        track.Tap("stars/3");
        // Six stars are worn and two are missing, so the fourth stage needs eight and cannot be
        // activated here.
        See("Stars still missing: 2", Opened<EquipStarGetTipsView>());
        Wait(0.4);
        Close<EquipStarGetTipsView>();
        Picture("three stages are lit");

        SignInAnew();
        TurnDownOffers();
        OpenBag().Tap("bag/btn_star");
        track = Opened<EquipStarView>();
        Expect(() => track.Text("fight"), $"{Me.fightPoint - power:#,0}");
        track.Tap("btn_attr");
        // 120 and 225 of two stages, and the 400 that were chosen.
        See("745", track["addition"]);
        Picture("the total");
        Press(Key.Escape);

        track.Tap("btn_reset");
        Asked("Chalk").Ok();
        // Without chalk the confirmed reset leads to the guide for getting it; the second try
        // spends the one given.
        Opened<GoodsGuideToGetView>();
        Close<GoodsGuideToGetView>();
        Give(Chalk);
        track.Tap("btn_reset");
        Asked("Chalk").Ok();
        Expect(() => (track.Text("fight"), Me.fightPoint, GoodsMode.Instance.GetGoodsNum(Chalk)), ("0", power, 0));
        Close<EquipStarView>();
        Require(GoodsView.Instance.IsOpened, "Escape has closed the track alone");
    }

    void Activate(UIHand tips, uint stage)
    {
        Wait(0.4);
        tips.Button("Activate").Tap();
        // Stages open in order, so the mode's value equals the number of the stage just activated.
        Expect(() => EquipStarMode.Instance.GetStar, stage);
    }
}
