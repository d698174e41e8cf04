/*
 * Drives skill learning, skill buttons, talent resets and the furnace of a practice world, and
 * checks the reply codes together with what the hero owns afterwards. A test enters Mira, brings
 * her into the needed state through console commands or direct gifts, and then sends encoded
 * requests or rewards kills. The local functions pick the wanted replies out of everything a
 * request brings back. The steps within a test build on one another, since a refusal is often
 * checked by what is still left after a later success.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses in the skill book; the journeys show the rest.</summary>
public sealed class SkillRuleTests : PracticeTest
{
    const uint Primer = 8101, Treatise = 8102, Tome = 8103, IronOre = 2001;

    /// <summary>
    /// Skill ids rise by one per level, so for job 1 the skill starts at 10301 and its second level
    /// is 10302. The first level needs no request here: 10302 is accepted straight away, while
    /// 10303 is refused until 10302 is known.
    /// </summary>
    [Fact]
    public void Only_the_next_level_is_learned_and_a_refusal_takes_no_book()
    {
        var mira = Enter("Mira");
        uint first = mira.Hero.Character.Job * 10000u + 301;
        string Learn(uint id) => mira.Ask(Module_13.write_13_3(id, 0)).Single(line => line.StartsWith("reply 13/3 "));
        World.Console.Run("level 6");
        // Asked before any book is given, so the missing book is what stands in the way; only
        // success is ruled out, not one code demanded.
        Assert.DoesNotContain("code:0 ", Learn(first + 1));
        mira.Hero.Goods.Give(new Goods(Primer, 9));

        // Skipping a level and repeating a known one share code 41301. The last request is next in
        // order and still gets 41302 with eight books left. Of nine books one is gone, so the
        // three refusals cost nothing.
        Assert.Contains("code:41301", Learn(first + 2));
        Assert.Contains("code:0 ", Learn(first + 1));
        Assert.Contains("code:41301", Learn(first + 1));
        Assert.Contains("code:41302", Learn(first + 2));
        Assert.Equal(8u, mira.Hero.Goods.Count(Primer));
    }

    /// <summary>
    /// The hunt runs to 260 kills and expects exactly the list [250], so an earlier scroll fails
    /// the test as much as a second one shortly after.
    /// </summary>
    [Fact]
    public void A_long_hunt_leaves_a_scroll_for_a_reset_of_the_talents()
    {
        const uint Emberwood = 10003, Scroll = 100092;
        var mira = Enter("Mira");
        World.Console.Run("level 30");
        mira.GoTo(Emberwood);
        var place = mira.Hero.Place!;
        var beast = place.Beasts.Values.First();
        Assert.Equal([250], Enumerable.Range(1, 260).Where(_ =>
        {
            // The filter does the killing as a side effect and ToList makes it run for all the
            // numbers. Received has to hand over only what came since the last call, or kill 251
            // would match again.
            World.Step("A kill", () => World.Feature<Realm.Practice.Features.Loot>().Reward(mira.Hero, beast, place));
            return mira.Received().Exists(line => line.Contains($":{Scroll}"));
        }).ToList());
    }

    /// <summary>
    /// An entry in skills is the skill id times ten plus the slot: for job 1, skill 10401 in slot 3
    /// is stored as 104013. Id 0 is accepted for slot 3 while a real skill is refused there. At
    /// level 10 the second skill lands in slot 3 without a request.
    /// </summary>
    [Fact]
    public void A_locked_slot_takes_no_skill_and_gets_its_own_later()
    {
        var mira = Enter("Mira");
        uint first = mira.Hero.Character.Job * 10000u + 301, second = first + 100;
        string Place(uint id, byte slot) => mira.Ask(Module_13.write_13_6(id, slot)).Single(line => line.StartsWith("reply 13/6 "));
        World.Console.Run("level 6");

        Assert.Contains("code:41305", Place(first, 3));
        Assert.Contains("code:41304", Place(second, 2));
        Assert.Contains("code:0 ", Place(0, 3));
        World.Console.Run("level 10");
        Assert.Contains(second * 10 + 3, mira.Hero.Whole().skills);
    }

    /// <summary>
    /// The ids are worked out before the job change and stay valid after it. The new skill pushes
    /// the second one out of slot 3, while the chapter's skill keeps slot 6. Dividing an entry by
    /// ten drops the slot, which finds a skill wherever it lies.
    /// </summary>
    [Fact]
    public void The_skill_of_a_new_job_takes_an_ordinary_slot_once_and_leaves_those_of_the_chapters_alone()
    {
        const uint Chapter = 52004;
        var mira = Enter("Mira");
        uint job = mira.Hero.Character.Job * 10000u, second = job + 401, ownNew = job + 901;
        List<uint> Buttons() => [.. mira.Hero.Whole().skills.Order()];
        foreach (string order in (string[])["level 60", "chapter"]) World.Console.Run(order);
        for (ushort target = 101; target <= 106; target++) mira.Ask(Module_150.write_150_2(target));
        mira.Ask(Module_150.write_150_6(1));
        Assert.Contains(Chapter * 10 + 6, Buttons());

        World.Console.Run("jobchange 1");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 10/7 ") && line.Contains("lies on a skill button now"));
        Assert.Equal((true, false, true), (Buttons().Contains(ownNew * 10 + 3), Buttons().Exists(entry => entry / 10 == second), Buttons().Contains(Chapter * 10 + 6)));
        // From now on it is the player's to move.
        mira.Ask(Module_13.write_13_6(second, 3));
        // The restart shows that the player's own choice was saved and that loading does not put
        // the new skill back on its button.
        Restart();
        mira = Enter("Mira");
        Assert.Equal((true, false), (Buttons().Contains(second * 10 + 3), Buttons().Exists(entry => entry / 10 == ownNew)));
        Assert.Contains("code:41305", mira.Ask(Module_13.write_13_6(ownNew, 6)).Single(line => line.StartsWith("reply 13/6 ")));
    }

    /// <summary>
    /// Five levels are paid for with books; the sixth also needs the worn pieces and ten medals, as
    /// 12 fall to 2. It is listed in skillRefine and not among the skills.
    /// </summary>
    [Fact]
    public void The_last_level_of_a_passive_skill_takes_stars_and_skill_points_and_a_reset_returns_everything()
    {
        var mira = Enter("Mira");
        byte job = mira.Hero.Character.Job;
        uint first = job * 10000u + 1101;
        string Learn(uint id) => mira.Ask(Module_13.write_13_3(id, 0)).Single(line => line.StartsWith("reply 13/3 "));
        string Reset() => mira.Ask(Module_13.write_13_4()).Single(line => line.StartsWith("reply 13/4 "));
        World.Console.Run("level 80");
        mira.Hero.Goods.Give(new Goods(Primer, 30), new Goods(Treatise, 8), new Goods(Money.Medals, 12));
        ulong power = mira.Hero.Attributes.Power;

        Assert.Contains("code:41306", Reset());
        Assert.Contains("code:41301", Learn(first + 1));
        // The formula turns job 1 into 2, 2 into 3 and 3 into 1, so the skill asked for belongs to
        // another job.
        Assert.Contains("code:41301", Learn((uint)(job % 3 + 1) * 10000 + 1101));
        for (uint level = 0; level < 5; level++) Assert.Contains("code:0 ", Learn(first + level));
        Assert.True(mira.Hero.Attributes.Power > power);
        Assert.Contains("code:41303", Learn(first + 5));
        // What was worn before is cleared so that only the three pieces named next can satisfy the
        // sixth level.
        Realm.Practice.Features.Equipment.Worn(mira.Hero).Clear();
        World.Console.Run($"wear 102{job}00101 102{job}00102 102{job}00103");
        Assert.Contains("code:0 ", Learn(first + 5));
        Assert.Equal(2u, mira.Hero.Goods.Count(Money.Medals));
        Assert.Contains(first + 5, mira.Hero.Whole().skillRefine);
        Assert.DoesNotContain(mira.Hero.Whole().skills, entry => entry / 10 == first + 5);

        // The amounts equal those given at the start, so the reset pays back the books of all six
        // levels and the medals too.
        Assert.EndsWith("code:0", Reset());
        Assert.Equal([30u, 8u, 12u], ((uint[])[Primer, Treatise, Money.Medals]).Select(mira.Hero.Goods.Count));
        Assert.DoesNotContain(first + 5, mira.Hero.Whole().skillRefine);
    }

    /// <summary>
    /// Requests name a stack by its own id, not by its goods id. Melt joins the furnace replies
    /// into one string, which lets a single pattern check that 164/1 comes before 164/2.
    /// </summary>
    [Fact]
    public void The_furnace_takes_all_of_a_choice_or_nothing()
    {
        var mira = Enter("Mira");
        mira.Hero.Goods.Give(new Goods(Tome, 400), new Goods(IronOre));
        uint Stack(uint goods) => mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == goods)!.Id;
        string Melt(params (uint Goods, uint Count)[] chosen) => string.Join(' ', mira
            .Ask(Module_164.write_164_2([.. chosen.Select(one => new PKeyValue { key = Stack(one.Goods), val = one.Count })]))
            .Where(line => line.StartsWith("reply 164/")));

        Assert.Contains("code:56401", Melt((Tome, 1)));
        World.Console.Run("level 33");
        // The wrong choices are an empty one, a count of zero, one more than the stack holds, the
        // same stack twice (600 of 400, though 300 alone would do) and a good tome beside ore. The
        // single tome left after melting 399 shows that none of them took anything.
        Assert.All([Melt(), Melt((Tome, 0)), Melt((Tome, 401)), Melt((Tome, 300), (Tome, 300)), Melt((Tome, 1), (IronOre, 1))],
            answer => Assert.Contains("code:56402", answer));
        Assert.Matches("164/1 .*level:30 .*164/2 .*code:0", Melt((Tome, 399)));
        Assert.Contains("code:56403", Melt((Tome, 1)));
        Assert.Equal(1u, mira.Hero.Goods.Count(Tome));
    }
}
