/*
 * Takes blood gear through its whole growth: worn, awake as a suit, strengthened, evolved,
 * transformed and recycled. Play works on one open page and closes each window that comes up over
 * it before it goes on. Worn and the level getters ask by slot number, which is how the checks
 * tell the slot's progress from the piece in it.
 */
namespace Realm.Journeys.Bloodlines;

/// <summary>Two pieces awake a suit. Their slots are strengthened and evolved, spare pieces become chips, and one piece the next.</summary>
public sealed class GrowBloodGear : BloodJourney
{
    const uint Tooth = 108000101, Hide = 108000102, Claws = 108000106, GreaterTooth = 108000201, Stone = 100615, Heart = 100616;

    static PGoods? Worn(int slot) => Blood.getBloodEquipByPos(slot);

    protected override void Play()
    {
        Begin(level: 46);
        Order("ruin 40");
        Give(Stone, 60);
        Give(Heart, 2);
        // Three teeth are given: one is worn, and two stay in the bag for the transformation. The
        // claws are never worn, so they can be recycled at the end.
        foreach (uint piece in (uint[])[Tooth, Tooth, Tooth, Hide, Claws]) Give(piece);
        TurnDownOffers();
        OpenDoor<AlchemyView>("btn_lianbaolu").Button("Blood Gear").Tap();
        var page = Opened<BloodEquipView>();
        Picture("nothing is worn yet");
        PutOn(page, "L/1", Tooth);
        Until(() => Worn(1) != null, "the tooth is worn");
        Wait(2);
        Picture("the tooth is worn");
        PutOn(page, "L/2", Hide);
        See("Wolfblood Hunger", Opened<BloodSuitAwakeView>());
        Wait(1);
        Picture("a suit awakes");
        Close<BloodSuitAwakeView>();

        // Taken after both pieces are on, so that the later rise comes from strengthening and not
        // from wearing them.
        ulong power = Me.fightPoint;
        page.Tap("Background/left/L/1");
        for (int level = 1; level <= 5; level++)
        {
            Wait(1);
            page.Tap("go_child/BloodEquipIntensifyView/go_root/go_can/btn_Intensify");
            Until(() => Blood.GetBloodEquipStrenLv(1) == level, $"the slot reaches level {level}");
        }
        Require(Me.fightPoint > power, "it adds power");
        See("Evolution 1", page);
        page.Button("Evolve").Tap();
        Opened<BloodEquipEvolveView>().Button("Evolve").Tap();
        Until(() => Blood.GetBloodEquipEvolveLv(1) == 1, "the slot evolves");
        Picture("strengthened and evolved");
        Close<BloodEquipEvolveView>();

        page.Button("Transform").Tap();
        page.Button("Pick for me").Tap();
        page.Button("Transform it").Tap();
        Until(() => Worn(1)?.goodsId == GreaterTooth, "it becomes the next piece");
        Picture("transformed");

        page.Button("Exchange").Tap();
        page.Button("Recycle pieces").Tap();
        var resolve = Opened<BloodEquipResolveView>();
        resolve.Goods(Claws).Tap();
        resolve.Button("Recycle").Tap();
        // The count is compared exactly, so chips from any other source would keep this wait from
        // ending.
        Until(() => Blood.bloodClipNum == 20, "a spare piece becomes chips");
        Close<BloodEquipResolveView>();

        SignInAnew();
        // Slot 1 still has strength 5 and evolution 1, although its piece has changed from Tooth
        // to GreaterTooth since.
        Expect(() => (Worn(1)?.goodsId, Worn(2)?.goodsId, (int)Blood.GetBloodEquipStrenLv(1), (int)Blood.GetBloodEquipEvolveLv(1), Blood.bloodClipNum),
            (GreaterTooth, Hide, 5, 1, 20u));
        Require(!AlchemyView.Instance.IsOpened, "a sign-in opens no window");
    }

    /// <summary>
    /// Taps the slot first and then the piece in the bag. It does not wait for the result, so the
    /// caller must: for the tooth by Worn(1), for the hide by the suit's window.
    /// </summary>
    static void PutOn(UIHand page, string slot, uint piece)
    {
        page.Tap("Background/left/" + slot);
        page["equipBag"].Goods(piece).Tap();
    }
}
