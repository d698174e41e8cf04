namespace Realm.Practice.Features;

// Where looks and silk come from, and what wanderers make of them.
public sealed partial class Wardrobe
{
    const uint Silk = 100710;
    const int ChanceOfLook = 12, ChanceOfSilk = 30, SilkOfBoss = 3;
    /// <summary>One wanderer in so many wears a look on a part of the body, and not the same one on each.</summary>
    const uint Vanity = 3;
    /// <summary>Hair that is made to fit under a hat of its own.</summary>
    const uint WitchsHat = 2, WizardsHat = 7;

    /// <summary>Bosses carry looks that the hero has not, and leaders the silk for their stars.</summary>
    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        if (!hero.HasOpen(Function) || beast.Kind.quality is not (Beast.Elite or Beast.Boss)) yield break;
        bool isBoss = beast.Kind.quality == Beast.Boss;
        if (isBoss || Other<Loot>().Lucky(ChanceOfSilk)) yield return new(Silk, isBoss ? SilkOfBoss : 1ul);
        if (!isBoss || !Other<Loot>().Lucky(ChanceOfLook)) yield break;
        var wanted = Array.FindAll(collection, row => row.goods != 0 && Fits(hero, row) && !Owns(hero, row.id) && hero.Goods.Count(row.goods) == 0);
        if (wanted.Length > 0) yield return new(wanted[World.Chance.Next(wanted.Length)].goods);
    }

    /// <summary>Always the same for the same wanderer. Its clothes are chosen with its name.</summary>
    uint Fancied(Hero hero, byte part)
    {
        if (part is Part.Body or Part.Head or Part.Bubble || !hero.HasOpen(Function) || (hero.Id + part) % Vanity != 0) return 0;
        if (part == Part.Mask && Rules.Row<SysWardrobe>(hero.Character.Hair)?.model is WitchsHat or WizardsHat) return 0;
        int fitting = 0;
        foreach (var row in collection)
            if (row.type == part && Fits(hero, row)) fitting++;
        if (fitting == 0) return 0;
        int choice = (int)(hero.Id % (ulong)fitting);
        foreach (var row in collection)
            if (row.type == part && Fits(hero, row) && choice-- == 0) return row.id;
        return 0;
    }
}
