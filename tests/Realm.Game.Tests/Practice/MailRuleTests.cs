/*
 * Checks how letters keep, hand out and lose their goods. Letters come from the console order
 * "mail" or straight from the mail feature, and the player then reads them with 12/2, deletes them
 * with 12/3 and takes their goods with 12/4. Their ids count up from 1 in order of arrival, and
 * the tests rely on that.
 */
using Realm.Practice.World;
using Post = Realm.Practice.Features.Mail;

namespace Realm.Game.Tests.Practice;

public sealed class MailRuleTests : PracticeTest
{
    const uint Potion = 1002, Sword = 101100201;

    [Fact]
    public void Goods_wait_through_a_restart_are_taken_once_and_guard_their_letter_until_then()
    {
        var mira = Enter("Mira");
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        World.Console.Run($"mail {Money.Gold} 500 {Potion} 3");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 12/6 MailNewMailInform code:0 normalCount:1"));
        Restart();
        mira = Enter("Mira");
        Assert.Contains("gold:500", mira.Ask(Module_12.write_12_2(1))[0]);
        Assert.Contains($"code:{Post.Refused.TakeItFirst}", mira.Ask(Module_12.write_12_3([1]))[0]);
        // The id stands twice in one request, yet the gold below may grow by 500 only once.
        mira.Ask(Module_12.write_12_4([1, 1]));
        Assert.Contains($"code:{Post.Refused.NothingToTake}", mira.Ask(Module_12.write_12_4([1]))[0]);
        Assert.Equal(gold + 500, mira.Hero.Goods.Count(Money.Gold));
        Assert.Contains("code:0", mira.Ask(Module_12.write_12_3([1]))[0]);
        Assert.Contains($"code:{Post.Refused.NoSuchMail}", mira.Ask(Module_12.write_12_2(1))[0]);
    }

    [Fact]
    public void Letters_are_taken_as_far_as_they_fit()
    {
        var mira = Enter("Mira");
        int room = mira.Hero.Goods.Bag.FreeCells().Count();
        // A sword fills a cell. The first letter leaves three cells free, the second with five
        // swords does not fit, and the third with two still does.
        foreach (int swords in (int[])[room - 3, 5, 2]) World.Console.Run($"mail {Sword} {swords}");
        var told = mira.Ask(Module_12.write_12_4([1, 2, 3])).FindAll(line => line.StartsWith("reply 12/4 "));
        // Clients read the list only after a success; then they hear why the rest is still there.
        Assert.Equal(2, told.Count);
        Assert.Contains("code:0 mailIds:[1 3]", told[0]);
        Assert.Contains($"code:{Inventory.Refused.BagIsFull}", told[1]);
        // Letters 1 and 3 bring room - 3 + 2 swords, which is room - 1.
        Assert.Equal((uint)room - 1, mira.Hero.Goods.Count(Sword));
    }

    [Fact]
    public void Nothing_is_taken_when_the_bag_is_full()
    {
        var mira = Enter("Mira");
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        // Sixty swords are too many for the bag, so the whole reward goes into a letter. Its gold
        // would fit, but must not be taken without them.
        World.Step("A reward", () => World.Feature<Post>().GiveOrSend(mira.Hero, "Swords", "", new(Money.Gold, 500), new(Sword, 60)));
        Assert.Contains($"code:{Inventory.Refused.BagIsFull}", Assert.Single(mira.Ask(Module_12.write_12_4([1]))));
        Assert.Equal(gold, mira.Hero.Goods.Count(Money.Gold));
    }

    [Fact]
    public void However_many_letters_wait_with_goods_the_box_opens()
    {
        const int Letters = 3000;
        var mira = Enter("Mira");
        World.Step("A flood", () =>
        {
            for (int i = 0; i < Letters; i++) World.Feature<Post>().Send(mira.Hero, $"Parcel {i}", "", new Goods(Potion));
        });
        // The list may come in several messages. Splitting at "title:" gives one piece more than
        // there are letters in a message, hence the - 1.
        Assert.Equal(Letters, mira.Ask(Module_12.write_12_1()).Sum(part => part.Split("title:").Length - 1));
    }

    [Fact]
    public void A_full_box_drops_its_oldest_letter_without_goods()
    {
        var mira = Enter("Mira");
        World.Console.Run($"mail {Potion} 1");
        // Together with the parcel this makes one letter too many. Letter 1 is older but holds
        // goods, so letter 2 has to go.
        for (int i = 0; i < Post.Room; i++) World.Console.Run("mail");
        Assert.Contains("code:0", mira.Ask(Module_12.write_12_2(1))[0]);
        Assert.Contains($"code:{Post.Refused.NoSuchMail}", mira.Ask(Module_12.write_12_2(2))[0]);
    }
}
