/*
 * Registers a generator of finds with Loot, which yields nothing until the hero has the function
 * open. Beasts below Elite quality get two small rolls; stronger ones go on to stones, books and
 * stray eggs.
 */
namespace Realm.Practice.Features;

/// <summary>What monsters leave for pets, and now and then a pet itself that has nowhere else to go.</summary>
sealed class PetFinds : PracticeFeature
{
    const uint Function = 412, Biscuit = 160007, Moonstone = 160008, Sunstone = 160009, Crownstone = 160010, Treat = 301001, Book = 301002;
    const int PetItem = 5, Strays = 12, StrongStrays = 3, Sunlit = 35, Crowned = 55;

    protected override void Register() => Other<Loot>().AddFinds((hero, beast) => hero.HasOpen(Function) ? [.. Finds(beast)] : [], staples: [Biscuit]);

    IEnumerable<Goods> Finds(Beast beast)
    {
        bool Lucky(int percent) => Other<Loot>().Lucky(percent);
        bool isStrong = beast.Kind.quality >= Beast.Elite;
        if (Lucky(isStrong ? 60 : 6)) yield return new(Biscuit, isStrong ? 2u : 1);
        if (Lucky(isStrong ? 50 : 6)) yield return new(Treat);
        if (!isStrong) yield break;
        // Levels up to 34 leave a Moonstone, 35 to 54 a Sunstone, and 55 upwards a Crownstone.
        if (Lucky(50)) yield return new(beast.Kind.lvl < Sunlit ? Moonstone : beast.Kind.lvl < Crowned ? Sunstone : Crownstone);
        if (Lucky(10)) yield return new(Book);
        if (Lucky(Strays) && Stray(Lucky(StrongStrays) ? 2u : 1) is { } egg) yield return new(egg);
    }

    /// <summary>The egg of some pet of a grade.</summary>
    uint? Stray(uint grade)
    {
        // Items whose other column is not a number are passed over instead of throwing.
        uint[] eggs = [.. Rules.Rows<SysItemVo>().Where(item => item.type == PetItem && uint.TryParse(item.other, out uint pet)
            && Rules.Row<SysPetBase>(pet) is { kind: 1 } kind && kind.type == grade).Select(item => (uint)item.id)];
        // Null when no egg has this grade, and the caller then yields nothing.
        return eggs.Length == 0 ? null : eggs[World.Chance.Next(eggs.Length)];
    }
}
