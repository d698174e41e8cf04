/*
 * Lets a player test a name for free, or take it at the price of a rename card. Both requests go
 * through Check, so they follow the same rules.
 */
namespace Realm.Practice.Features;

public sealed record Renamed(Hero Hero, string Before) : WorldEvent;

/// <summary>A rename card buys a name that nobody else has.</summary>
sealed class Names : PracticeFeature
{
    public const uint RenameCard = 100046;
    const int LongestName = 6;

    protected override void Register()
    {
        On<Request_3_8>((hero, wish) => hero.Send(Reply_3.write_3_8(Check(wish.newName))));
        On<Request_3_7>(Rename);
    }

    ushort Check(string name) =>
        name.Length > LongestName || name.Any(char.IsWhiteSpace) ? Characters.Refused.NameNotAllowed : Other<Characters>().CheckName(name);

    void Rename(Hero hero, Request_3_7 wish)
    {
        // An earlier test reserves nothing, so the name is checked again, and before the card is
        // spent.
        ushort code = Check(wish.newName);
        if (code == ResultCodes.Done) code = hero.Goods.Take(new Goods(RenameCard));
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_3.write_3_7(code, hero.Id, hero.Name));
            return;
        }
        // The old name must be read here, before it is overwritten.
        World.Tell(new Renamed(hero, hero.Name));
        hero.Character.Name = wish.newName;
        hero.SendAround(Reply_3.write_3_7(code, hero.Id, hero.Name));
    }
}
