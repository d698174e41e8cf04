/*
 * Checks how pets grow by gold, stones, other pets and bought material, and how pets turn into
 * cards. Keeper supplies a hero old enough for pets, Give and Pay put pets and goods straight into
 * its hands, and the growth itself goes through client requests. Exact amounts are left over on
 * purpose, so that a price can be read from what remains. The first pet given takes the lead and
 * is thereby barred from being used up, which is why the tests give the fox before the pets meant
 * as food.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class PetGrowthRuleTests : PracticeTest
{
    const uint Fox = 1, Cat = 2, Golem = 13, Moonstone = 160008, Biscuit = 160007, CopperCard = 201, SilverCard = 202;

    Pet Give(Player player, uint kind, Action<Pet>? grown = null) => World.Feature<Pets>().Give(player.Hero, kind, grown);
    /// <summary>Old enough for pets.</summary>
    Player Keeper(string name)
    {
        var player = Enter(name);
        // Set on the character directly and again at each call, so Keeper also serves to sign the
        // same hero in after a restart.
        player.Hero.Character.Level = 18;
        return player;
    }

    /// <summary>
    /// Gives goods to the player, whatever the name suggests, and fails the test at once if they
    /// are not accepted.
    /// </summary>
    static void Pay(Player player, uint goods, ulong count) => Assert.Equal(0, player.Hero.Goods.Give(new Goods(goods, count)));
    static ulong Held(Player player, uint goods) => player.Hero.Goods.Count(goods);

    [Fact]
    public void A_pet_grows_by_gold_by_stones_and_by_pets_and_a_refusal_takes_nothing()
    {
        var mira = Keeper("Mira");
        var fox = Give(mira, Fox);
        // Empties the purse, so the first raise must be refused and the later remainder is exact:
        // of 100 gold 10 are left, which makes the first level cost 90.
        mira.Hero.Goods.Take(new Goods(Money.Gold, Held(mira, Money.Gold)));
        Assert.DoesNotContain("code:0", mira.Ask(Module_21.write_21_3(fox.Id)).Single());
        Pay(mira, Money.Gold, 100);
        // Only the pet module's lines are kept, as other news may come with them. Their order
        // counts: first the answer, then the pet's new attributes.
        string[] raised = [.. mira.Ask(Module_21.write_21_3(fox.Id)).Where(line => line.StartsWith("reply 21/"))];
        Assert.Contains($"code:0 id:{fox.Id} level:2", raised[0]);
        Assert.StartsWith("reply 21/18", raised[1]);
        Assert.Equal(10ul, Held(mira, Money.Gold));
        // Skips to just below level 20. One more raise succeeds, and the next is refused with
        // 42106.
        fox.Level = 19;
        Pay(mira, Money.Gold, 100_000);
        Assert.Contains(mira.Ask(Module_21.write_21_3(fox.Id)), line => line.StartsWith("reply 42/4 "));
        Assert.Contains("code:42106", mira.Ask(Module_21.write_21_3(fox.Id)).Single());

        // An awakening costs five of the six stones; the one left over is too little for a second.
        Pay(mira, Moonstone, 6);
        Assert.Contains($"code:0 id:{fox.Id} awakeLevel:1", mira.Ask(Module_21.write_21_22(fox.Id)).Single(line => line.StartsWith("reply 21/22")));
        Assert.Equal(1ul, Held(mira, Moonstone));
        Assert.DoesNotContain("code:0", mira.Ask(Module_21.write_21_22(fox.Id)).Single());

        var (one, other) = (Give(mira, Cat), Give(mira, Cat));
        // The second star needs two cats and two biscuits. One cat answers 42108, two cats without
        // biscuits are refused as well, and the three pets are still there afterwards. The false
        // forbids buying what is missing.
        Assert.Contains("code:42108", mira.Ask(Module_21.write_21_4(fox.Id, [one.Id], false)).Single());
        Assert.DoesNotContain("code:0", mira.Ask(Module_21.write_21_4(fox.Id, [one.Id, other.Id], false)).Single());
        Assert.Equal(3, Pets.Of(mira.Hero).Pets.Count);
        Pay(mira, Biscuit, 2);
        Assert.Contains($"code:0 materialId:[{one.Id} {other.Id}] id:{fox.Id} star:2", mira.Ask(Module_21.write_21_4(fox.Id, [one.Id, other.Id], false)).Single(line => line.StartsWith("reply 21/4")));

        Restart();
        Assert.Contains(Keeper("Mira").Welcome, line => line.StartsWith("reply 21/1") && line.Contains("level:20") && line.Contains("star:2 awakeLevel:1"));
    }

    [Fact]
    public void What_lacks_for_a_star_is_bought_at_the_price_that_was_quoted()
    {
        var mira = Keeper("Mira");
        var (fox, cat) = (Give(mira, Fox), Give(mira, Cat));
        // The balance is read after the gift and before the quote, so the difference of 32 also
        // shows that asking for a price costs nothing.
        Pay(mira, Money.Diamonds, 100);
        ulong before = Held(mira, Money.Diamonds);
        // Ten points and two biscuits are missing.
        Assert.Contains("code:0 type:3 isCanBuy:true costList:[{key:1 val:32}]", mira.Ask(Module_14.write_14_70(3, fox.Id, 0, [cat.Id])).Single());
        // The true allows the missing cat's worth of points and the biscuits to be paid in
        // diamonds, at the quoted sum.
        Assert.Contains("star:2", mira.Ask(Module_21.write_21_4(fox.Id, [cat.Id], true)).Single(line => line.StartsWith("reply 21/4")));
        Assert.Equal(before - 32, Held(mira, Money.Diamonds));
        // The third star asks for an awakening, which no money buys.
        Assert.Contains("isCanBuy:false", mira.Ask(Module_14.write_14_70(3, fox.Id, 0, [])).Single());
    }

    /// <summary>
    /// The fox leads because it came first, and the cat is locked by request. Each is offered in
    /// the three ways that use pets up: devouring, a star and a card. The reason for the refusal
    /// has the same code in all three.
    /// </summary>
    [Fact]
    public void A_pet_that_is_locked_or_in_the_line_up_is_never_used_up()
    {
        var mira = Keeper("Mira");
        var (fox, cat, golem) = (Give(mira, Fox), Give(mira, Cat), Give(mira, Golem));
        mira.Ask(Module_21.write_21_28(cat.Id, Pet.Locked));
        foreach (var (pet, code) in (ReadOnlySpan<(Pet, int)>)[(fox, 42103), (cat, 42104)])
        {
            Assert.Contains($"code:{code}", mira.Ask(Module_21.write_21_27(golem.Id, [pet.Id])).Single());
            Assert.Contains($"code:{code}", mira.Ask(Module_21.write_21_4(golem.Id, [pet.Id], true)).Single());
            Assert.Contains($"code:{code}", mira.Ask(Module_21.write_21_25(CopperCard, [pet.Id])).Single());
        }
        // A pet cannot be fed to itself either.
        Assert.DoesNotContain("code:0", mira.Ask(Module_21.write_21_27(golem.Id, [golem.Id])).Single());
        Assert.Equal(3, Pets.Of(mira.Hero).Pets.Count);
    }

    [Fact]
    public void Devoured_pets_count_by_their_stars_and_wait_for_a_star_that_lacks()
    {
        var mira = Keeper("Mira");
        var fox = Give(mira, Fox);
        // A cat counts ten points, so 22 make 220. The two levels take 60 + 150 = 210, and 10 stay
        // as devourExp.
        List<ulong> food = [.. Enumerable.Range(0, 22).Select(_ => Give(mira, Cat).Id)];
        // 60 and 150 for two levels; the third one asks for a second star.
        Assert.Contains($"id:{fox.Id} devourLevel:2 devourExp:10", mira.Ask(Module_21.write_21_27(fox.Id, food))[0]);
        // Needs a fresh cat, since the others were eaten. It is refused as long as the fox has one
        // star.
        Assert.Contains("code:42106", mira.Ask(Module_21.write_21_27(fox.Id, [Give(mira, Cat).Id])).Single());
    }

    [Fact]
    public void Cards_are_made_of_pets_and_of_lesser_cards_and_make_their_owner_stronger()
    {
        var mira = Keeper("Mira");
        Give(mira, Fox);
        ulong power = mira.Hero.Attributes.Power;
        // Twelve cats make one copper card and leave 20 as progress towards the next. The answer
        // with the progress comes first, the list of cards second.
        List<ulong> food = [.. Enumerable.Range(0, 12).Select(_ => Give(mira, Cat).Id)];
        string[] fed = [.. mira.Ask(Module_21.write_21_25(CopperCard, food)).Where(line => line.StartsWith("reply 21/"))];
        Assert.Contains($"code:0 cardId:{CopperCard} progress:20", fed[0]);
        Assert.Contains($"cardList:[{{key:{CopperCard} val:1}}]", fed[1]);
        Assert.True(mira.Hero.Attributes.Power > power);

        Assert.Contains("progress:40", mira.Ask(Module_21.write_21_25(SilverCard, [CopperCard]))[0]);
        // The only copper card went into the silver one a line earlier, so the same request now
        // has nothing to use.
        Assert.DoesNotContain("code:0", mira.Ask(Module_21.write_21_25(SilverCard, [CopperCard])).Single());
        Restart();
        // The progress of both cards is saved, 20 and 40.
        Assert.Contains($"reply 21/24 PetCard devourList:[{{key:{CopperCard} val:20}} {{key:{SilverCard} val:40}}]",
            string.Join('\n', Keeper("Mira").Welcome));
    }

    [Fact]
    public void Score_buys_pets_and_cards()
    {
        var mira = Keeper("Mira");
        // Score is set directly under key 2. A cat costs 60: 100 leaves 40, which is too little
        // for a second one and answers 42140.
        Pets.Of(mira.Hero).Scores[2] = 100;
        Assert.Contains($"code:0 petId:{Cat} score:40", mira.Ask(Module_166.write_166_3(Cat))[0]);
        Assert.Contains("code:42140", mira.Ask(Module_166.write_166_3(Cat)).Single());
        Assert.Single(Pets.Of(mira.Hero).Pets);
        Pets.Of(mira.Hero).Scores[2] = 400;
        // The same request sells cards; the id alone tells a card from a pet.
        Assert.Contains(mira.Ask(Module_166.write_166_3(CopperCard)), line => line.Contains($"cardList:[{{key:{CopperCard} val:1}}]"));
    }
}
