namespace Realm.Journeys.Roles;

/// <summary>Pieces for wings and for the bloodline explain themselves in the bag, with their suits, until a click beside them.</summary>
public sealed class ReadWingAndBloodTips : Journey
{
    const uint Plumes = 107000101, Tooth = 108000101;

    protected override void Play()
    {
        Begin(level: 30);
        Give(Plumes);
        Give(Tooth);
        var bag = Open<GoodsView>("btn_beibao");
        bag.Goods(Plumes).Tap();
        var tips = Opened<OtherEquipTipsView>();
        See("grade 2", tips);
        See("Skylark's Flight (0/4)", tips);
        Picture("a piece for the wings");
        Close<OtherEquipTipsView>();

        bag.Named("ckb_equip").Tap();
        bag.Goods(Tooth).Tap();
        See("Wolfblood Hunger (0/2)", Opened<OtherEquipTipsView>());
        Picture("a piece for the bloodline");
        UIHand.TapAt(new(4, 400));
        Closed<OtherEquipTipsView>();
    }
}
