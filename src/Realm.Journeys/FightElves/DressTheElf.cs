namespace Realm.Journeys.FightElves;

/// <summary>The first piece comes by mail; more follow, until a light joins two of them and another place opens. Spare ones strengthen a place.</summary>
public sealed class DressTheElf : FightElfJourney
{
    protected override void Play()
    {
        Begin(Job.Knight, level: OpensAt);
        Wear(Wand);
        var elf = OpenElf();
        Picture("the elf has its first piece");
        Close<FightElfView>();
        Give(Robe);
        TurnDownOffers();
        elf = OpenElf();
        elf.Tap("fightElf/equipList/2/item");
        elf["fightElf/go_bag"].Goods(Robe).Tap();
        Opened<ElfEquipTipsView>().Button("Put on").Tap();
        Expect(() => WornIds, $"{Wand} {Robe}");
        Wait(1);
        Picture("a light joins two pieces");

        Give(Robe, 12);
        elf.Tap("btn_alchemy");
        elf.Tap("go_strengthen/btn_all");
        Picture("spare pieces are chosen");
        elf.Tap("go_strengthen/btn_alchemy");
        Until(() => FightElfMode.Instance.GetEquipPosVo(1)?.stren > 3);
        Close<FightElfView>();

        int level = FightElfMode.Instance.GetEquipPosVo(1)!.stren;
        SignInAnew();
        TurnDownOffers();
        Expect(() => (WornIds, (int)FightElfMode.Instance.GetEquipPosVo(1)!.stren), ($"{Wand} {Robe}", level));
    }
}
