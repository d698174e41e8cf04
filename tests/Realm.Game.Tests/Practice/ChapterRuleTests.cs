/*
 * Goes through the chapters by asking for their rewards, first too early and then in order.
 * Console commands bring the level and fulfil the targets, and the replies show what was paid or
 * refused. The local function Complete claims one whole chapter and checks the VIP level and the
 * next list. It has to run in rising order, because it expects the VIP level to equal the chapter
 * just claimed.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows and refuses; the journey shows the rest.</summary>
public sealed class ChapterRuleTests : PracticeTest
{
    [Fact]
    public void Nothing_is_paid_early_or_twice()
    {
        var mira = Enter("Mira");
        Assert.Contains("code:55001", mira.Ask(Module_150.write_150_2(101)).Single());
        Assert.Contains("code:55002", mira.Ask(Module_150.write_150_2(106)).Single());
        Assert.Contains("code:55001", mira.Ask(Module_150.write_150_2(206)).Single());
        Assert.Contains("code:55003", mira.Ask(Module_150.write_150_6(1)).Single());
        Assert.Contains("code:55004", mira.Ask(Module_150.write_150_6(2)).Single());
        Assert.Contains("code:55005", mira.Ask(Module_150.write_150_8(1, 52004))[0]);
        Assert.Contains("code:41502", mira.Ask(Module_15.write_15_1(3, 1, 1)).Single());
        Assert.Contains("reply 150/2 ChapterGetReward code:0 id:104", mira.Ask(Module_150.write_150_2(104)));
        Restart();
        // A reward already paid gets the same code as one not yet earned, and that still holds
        // after the restart.
        Assert.Contains("code:55001", Enter("Mira").Ask(Module_150.write_150_2(104)).Single());
    }

    [Fact]
    public void Each_chapter_is_a_VIP_level_and_the_last_one_keeps_its_list()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 20");
        for (byte chapter = 1; chapter <= 3; chapter++) Complete(chapter);

        Assert.Contains("reply 150/7 ChapterEquipedSkills skillList:[{key:1 val:52004} {key:2 val:52005}]",
            mira.Ask(Module_150.write_150_8(1, 0)));
        // Refused at level 20 and accepted at level 50. The list then holds the second place
        // alone, so 52004 has left the first.
        Assert.Contains("code:55005", mira.Ask(Module_150.write_150_8(2, 52004))[0]);
        World.Console.Run("level 50");
        Assert.EndsWith("[{key:2 val:52004}]", mira.Ask(Module_150.write_150_8(2, 52004))[^1]);

        uint diamonds = mira.Hero.Goods.Count(Money.BoundDiamonds);
        Assert.Contains("code:41503", mira.Ask(Module_15.write_15_1(3, 2, 1)).Single());
        mira.Ask(Module_15.write_15_1(3, 1, 1));
        Assert.Contains("code:41501", mira.Ask(Module_15.write_15_1(3, 1, 1)).Single());
        // Only one of the three orders was paid for, so exactly 20 are gone; a refusal costs
        // nothing.
        Assert.Equal(diamonds - 20, mira.Hero.Goods.Count(Money.BoundDiamonds));

        const byte last = 7;
        World.Console.Run("level 60");
        for (byte chapter = 4; chapter <= last; chapter++) Complete(chapter);
        Assert.Contains("code:55004", mira.Ask(Module_150.write_150_6(last)).Single());

        // Chapter 3 claims 301 to 306 and then expects VIP 3 and a list that begins at 401. After
        // chapter 7 there is no next one, so Math.Min keeps the list at 701. Lines before the
        // reply 150/6 are skipped, which makes the positions in told fixed.
        void Complete(byte chapter)
        {
            World.Console.Run("chapter");
            for (int target = 1; target <= 6; target++) mira.Ask(Module_150.write_150_2((ushort)(100 * chapter + target)));
            var told = mira.Ask(Module_150.write_150_6(chapter)).SkipWhile(line => !line.StartsWith("reply 150/6")).ToList();
            Assert.StartsWith($"reply 32/1 VipInfo vip:{chapter}", told[1]);
            Assert.Contains($"{{id:{100 * Math.Min(chapter + 1, last) + 1} ", told[2]);
        }
    }
}
