namespace Realm.Journeys.FightElves;

/// <summary>Gear opens slots, which are filled. Three stones become one, a set is reached, and a skill rises.</summary>
public sealed class StonesAndSkills : FightElfJourney
{
    const uint Stone = 127010101, NextStone = 127010102;
    const uint FineRobe = 126010202, FineCirclet = 126010302;

    protected override void Play()
    {
        Begin(Job.Ranger, level: OpensAt);
        Order("elfpower 1500");
        Wear(Wand, FineRobe, FineCirclet);
        Give(Stone, 6);
        var elf = OpenElf();
        elf.Tap("btn_stone");
        for (int slot = 1; slot <= 2; slot++)
        {
            elf.Tap($"go_stone/stone/{slot}/add");
            elf["go_stone/go_bag"].Goods(Stone).Tap();
            Opened<ElfStoneTipsView>().Button("Put on").Tap();
            Expect(() => FightElfMode.Instance.stoneDic[1].Count, slot);
        }
        Picture("two stones are worn");

        elf.Tap("go_stone/btn_combine");
        elf.Tap("go_stoneCombine/btn_combine");
        Until(() => Owned(NextStone) == 1);
        Picture("three stones have become one");
        elf.Tap("go_stoneCombine/btn_return");
        // The better stone takes the place of one of the two: that makes three levels of one kind.
        elf.Tap("go_stone/stone/1/add");
        Opened<ElfStoneTipsView>().Button("Take off").Tap();
        Until(() => FightElfMode.Instance.stoneDic[1].Count == 1);
        elf.Tap("go_stone/stone/1/add");
        elf["go_stone/go_bag"].Goods(NextStone).Tap();
        Opened<ElfStoneTipsView>().Button("Put on").Tap();
        Until(() => FightElfMode.Instance.fightInfo.starStoneSkill.Count == 1);
        elf.Tap("go_stone/btn_show");
        See("Morning Breeze I", elf);
        Picture("the first step of a set");

        elf.Tap("btn_show");
        elf.Tap("fightElf/topRight/btn_skill");
        elf["fightElf/go_skill"].Row("Tailwind").Button("Raise").Tap();
        elf.Tap("fightElf/go_skill/go_group/go_upSkill/btn_up");
        Until(() => FightElfMode.Instance.elfSkillList.Contains(79102));
        Picture("a skill has risen");
        // The view of the next level, then the window.
        Press(Key.Escape);
        Close<FightElfView>();

        SignInAnew();
        TurnDownOffers();
        Expect(() => (FightElfMode.Instance.stoneDic[1].Count, FightElfMode.Instance.fightInfo.starStoneSkill.Count), (2, 1));
        OpenElf();
        Until(() => FightElfMode.Instance.elfSkillList.Contains(79102));
    }
}
