/*
 * Sends a hero's counts of the listed moneys on entry, and a single one when a goods change
 * concerns it.
 */
namespace Realm.Practice.Features;

/// <summary>Moneys that clients keep in a list of their own: 3/73 tells them all, 3/74 each change.</summary>
sealed class Scores : PracticeFeature
{
    /// <summary>
    /// Both messages draw on these pairs: Key goes to the client, Money is looked up in the hero's
    /// goods.
    /// </summary>
    static readonly (uint Key, uint Money)[] kinds = [(18, Money.Stardust), (20, Money.CarnivalPoints)];

    protected override void Register()
    {
        When<Entered>(entered => entered.Hero.Send(Reply_3.write_3_73([.. kinds.Select(kind => Amount(entered.Hero, kind))])));
        When<GoodsChanged>(changed =>
        {
            // Other goods give -1 and send nothing.
            int found = Array.FindIndex(kinds, kind => kind.Money == changed.GoodsId);
            if (found >= 0) changed.Hero.Send(Reply_3.write_3_74([Amount(changed.Hero, kinds[found])]));
        });
    }

    static PKeyValue Amount(Hero hero, (uint Key, uint Money) kind) => new() { key = kind.Key, val = hero.Goods.Count(kind.Money) };
}
