/*
 * Sends equipment requests as a hero of level 60 and compares the result code with what happened
 * to bag, money and attributes. xUnit makes a new instance for each test, so the constructor
 * enters Mira afresh every time. Give puts a piece into her bag and returns its id, which the
 * requests need, and Answers sends a request and checks its code. Where no code matters, pieces
 * are put on by the console order "wear".
 */
using Realm.Practice;
using Realm.Practice.World;
using Gear = Realm.Practice.Features.Equipment;
using Stores = Realm.Practice.World.Store;

namespace Realm.Game.Tests.Practice;

public sealed class EquipmentRuleTests : PracticeTest
{
    /// <summary>
    /// The pieces of the set are counted from Stormcrown: Stormcrown + 1 is 102100201, which the
    /// refusals below name by its full number.
    /// </summary>
    const uint Stormcrown = 102100200, Crest = 400010004;

    readonly Player mira;

    public EquipmentRuleTests()
    {
        mira = Enter("Mira");
        World.Console.Run("level 60");
    }

    uint Give(uint goodsId, bool bound = true)
    {
        mira.Hero.Goods.Give(new Goods(goodsId) { Bound = bound });
        // The id is read from the last item, so this holds only while new goods go to the end of
        // the bag.
        return mira.Hero.Goods.Bag.Items[^1].Id;
    }

    /// <summary>
    /// Older messages are drained first, so that no earlier code can be taken for the answer. The
    /// space added on both sides lets a code at the end of a line match, and keeps a short code
    /// from matching the beginning of a longer one.
    /// </summary>
    void Answers(int code, ByteStream request)
    {
        mira.Received();
        Assert.Contains($"code:{code} ", mira.Ask(request).Last(line => line.Contains("code:")) + " ");
    }

    /// <summary>
    /// Piece 102100201 stands here twice: bound and meant for set 1 it belongs to another set,
    /// unbound and meant for set 0 it lacks its appraisal.
    /// </summary>
    [Theory]
    [InlineData(102200201, 0, true, Gear.Refused.OtherJob)]
    [InlineData(102100501, 1, true, Realm.Practice.Features.Bag.Refused.LevelTooLow)]
    [InlineData(102100401, 1, true, Gear.Refused.SetIsClosed)]
    [InlineData(102100201, 1, true, Gear.Refused.OtherSet)]
    [InlineData(102100201, 0, false, Gear.Refused.NotAppraised)]
    [InlineData(Crest, 0, true, ResultCodes.NotOffered)]
    public void A_refused_piece_stays_in_the_bag(uint piece, byte set, bool bound, ushort code)
    {
        uint id = Give(piece, bound);
        // Power is read once the piece is in the bag, so an equal value afterwards shows that the
        // refusal put nothing on.
        ulong power = mira.Hero.Attributes.Power;
        Answers(code, Module_5.write_5_6(id, Stores.Bag, set));
        Assert.Equal((piece, power), (mira.Hero.Goods.Bag.Find(id)!.GoodsId, mira.Hero.Attributes.Power));
    }

    /// <summary>Others see it too, and who takes it off wears the clothes of the job again.</summary>
    [Fact]
    public void Armour_is_seen_on_its_wearer()
    {
        const uint Dragonfire = 102100302, Look = 1206;
        var gear = World.Feature<Gear>();
        mira.Hero.Goods.Give(new Goods(Dragonfire) { Bound = true });
        Assert.Equal(ResultCodes.Done, gear.PutOn(mira.Hero, mira.Hero.Goods.Bag.Items[^1]));
        Assert.Equal(Look, gear.Clothes(mira.Hero));
        Assert.Contains(World.Rules.Rows<SysWardrobe>(), row => row.id == Look && row.show == 0);
    }

    [Fact]
    public void An_appraisal_is_paid_once_and_a_lock_needs_its_change_of_job()
    {
        uint id = Give(Stormcrown + 1, bound: false), diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        Answers(0, Module_14.write_14_20(Stores.Bag, id));
        Answers(Gear.Refused.NothingToAppraise, Module_14.write_14_20(Stores.Bag, id));
        // Two requests, one payment: the balance falls by 20 and not by 40.
        Assert.Equal(diamonds - 20, mira.Hero.Goods.Count(Money.Diamonds));
        Answers(Gear.Refused.SetIsClosed, Module_3.write_3_72(1, 6));
    }

    [Fact]
    public void Stages_go_in_order_and_count_only_while_their_stars_are_worn()
    {
        // Code 41402 comes while the stars are not worn. With three pieces on, 41401 answers both
        // a stage that skips the one before it (2 before 1) and a stage that is already reached (1
        // again).
        Answers(41402, Module_14.write_14_51(1, 0));
        World.Console.Run($"wear {Stormcrown + 1} {Stormcrown + 2} {Stormcrown + 3}");
        Answers(41401, Module_14.write_14_51(2, 0));
        Answers(0, Module_14.write_14_51(1, 0));
        Answers(41401, Module_14.write_14_51(1, 0));
        Answers(0, Module_14.write_14_51(2, 0));
        Answers(41403, Module_14.write_14_51(3, 4));
        Answers(0, Module_14.write_14_51(3, 2));
        // Read after the last stage and before a piece comes off, so the difference is what that
        // one piece carried: 225 + 400 + 40 = 665.
        ulong hp = mira.Hero.HpFull;
        Answers(0, Module_5.write_5_7(Gear.Worn(mira.Hero).Single(item => item.Cell == 1).Id, 0));
        // The third is the sword's own, from its second polish slot.
        Assert.Equal(hp - 225 - 400 - 40, mira.Hero.HpFull);
    }

    [Fact]
    public void The_seventh_star_piece_raises_the_attack_by_its_skill()
    {
        World.Console.Run("wear " + string.Join(' ', Enumerable.Range(112000101, 6)));
        ulong attack = mira.Hero.Attributes[Attr.AttackMax];
        // The seventh piece brings attack of its own, or 0 where its row has no such pair. It is
        // added first, because the skill raises the whole sum: 1000 becomes 1030, rounded down.
        attack += World.Rules.Row<SysEquipVo>(112000107)!.attribute.FirstOrDefault(pair => pair[0] == Attr.AttackMax)?[1] ?? 0;
        World.Console.Run("wear 112000107");
        Assert.Equal(attack * 103 / 100, mira.Hero.Attributes[Attr.AttackMax]);
    }

    [Fact]
    public void Bosses_leave_every_kind_of_fine_gear()
    {
        mira.GoTo(Field);
        // The boss is made by hand and borrows the home of a beast that is there, so the field
        // must have at least one.
        var boss = new Beast(1, World.Rules.Row<SysMonsterVo>(11029)!, mira.Hero.Place!.Beasts.Values.First().Home);
        for (int i = 0; i < 60; i++) World.Feature<Realm.Practice.Features.Loot>().Reward(mira.Hero, boss, mira.Hero.Place);
        // Joined into one text, as the goods may be spread over many messages. A search text that
        // ends in a space asks for the whole id, the others for its beginning.
        string left = string.Concat(mira.Received());
        // Starred pieces, star gear, badges, the casket and the chalk.
        Assert.All(["id:1021", "id:1120", "id:4000", "id:191050 ", "id:100507 "], goods => Assert.Contains(goods, left));
    }

    [Fact]
    public void A_worn_badge_grows_by_its_quests_up_to_its_limit()
    {
        World.Console.Run($"wear {Crest}");
        ulong hp = mira.Hero.HpFull;
        World.Step("quests", () =>
        {
            for (int i = 0; i < 12; i++) World.Tell(new Realm.Practice.Features.QuestDone(mira.Hero, World.Rules.Row<SysTask>(305001)!));
        });
        Restart();
        // The 200 are read from a hero who entered after the restart, so the growth must have been
        // stored and not just added to the attributes in memory.
        Assert.Equal(hp + 200, Enter("Mira").Hero.HpFull);
    }
}
