/*
 * Forbids decides whether the hero may use a recipe, and Make does the rest. It works out which
 * materials must come off the body, checks cost and room, rolls, and only then removes anything.
 * Worn pieces are given up even when no roll succeeds. If some were used and something was made,
 * the new piece takes over the progress of the first one and is put on.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Makes goods of goods. Badges, inherited pieces, guardians and deeds are taken from the body when the bag has too few; what they become is
/// put on.
/// </summary>
sealed class Recipes : PracticeFeature
{
    public static class Refused
    {
        public const ushort NeedsTitle = 40541, NeedsJobChange = 40542;
    }

    const uint Function = 1001, MaterialPage = 1, StarPage = 2, ContractPage = 6;
    const int Certain = 10_000;

    protected override void Register() => On<Request_5_27>((hero, wish) =>
    {
        ushort code = Make(hero, wish, out int made);
        hero.Send(Reply_5.write_5_27(code, wish.id, (ushort)made, made > 0));
    });

    /// <summary>
    /// What limit means depends on the page: order and rank of a power title on the material page,
    /// a job change on the contract page. A recipe with job 0 is open to every job.
    /// </summary>
    static ushort Forbids(Hero hero, SysCombineVo recipe) =>
        !hero.HasOpen(Function) || hero.Level < recipe.lvl_limit ? Recycling.Refused.IsClosed
        : recipe.job != 0 && recipe.job != hero.Character.Job ? Equipment.Refused.OtherJob
        : recipe is { type: MaterialPage, limit: [var order, var rank] } && PowerTitles.TitleOf(hero) < PowerTitles.NumberOf(order, rank)
            ? Refused.NeedsTitle
        : recipe is { type: ContractPage, limit: [var change, ..] } && JobChanges.Of(hero) < change ? Refused.NeedsJobChange
        : ResultCodes.Done;

    ushort Make(Hero hero, Request_5_27 wish, out int made)
    {
        made = 0;
        if (wish.num == 0 || Rules.Row<SysCombineVo>(wish.id) is not { type: not StarPage, target: [var target, ..] } recipe)
            return ResultCodes.NotOffered;
        if (Forbids(hero, recipe) is var refusal and not ResultCodes.Done) return refusal;

        List<Goods> costs = [];
        List<(Item Piece, byte Store)> worn = [];
        foreach (var material in Goods.From(recipe.formula))
        {
            ulong need = material.Count * wish.num;
            foreach (byte store in (byte[])[Store.Badges, Store.Inherited, Guardians.Worn, SpriteDeeds.Worn])
                foreach (var piece in hero.Goods[store].Items.Where(item => item.GoodsId == material.Id && !hero.Goods.HasExpired(item)))
                {
                    // Worn pieces fill the gap between the need and what Count finds: with a need
                    // of 3 and 2 counted, one piece is set aside and the need falls to 2, which
                    // ends the search here and in the later stores.
                    if (need <= hero.Goods.Count(material.Id)) break;
                    worn.Add((piece, store));
                    need--;
                }
            costs.Add(material with { Count = need });
        }
        // There must be room for the best outcome, or a full bag could be used to try until it comes.
        if (hero.Goods.Check(costs, [new(target, wish.num)]) is var code and not ResultCodes.Done) return code;

        // Each attempt is rolled by itself: a chance of 3000 wins on 0 to 2999 out of 10000
        // numbers.
        made = Enumerable.Range(0, wish.num).Count(_ => World.Chance.Next(Certain) < recipe.chance);
        foreach (var (piece, store) in worn)
        {
            if (store == Guardians.Worn) Other<Guardians>().GiveUp(hero, piece);
            else if (store == SpriteDeeds.Worn) Other<SpriteDeeds>().GiveUp(hero, piece);
            else hero.Goods.Remove(piece, store);
        }
        hero.Goods.Settle(costs, new Goods(target, (ulong)made));
        if (made > 0) Bag.ShowGains(hero, [new(target, (ulong)made)]);
        if (worn.Count == 0) return ResultCodes.Done;
        // The last match in the bag is taken for the piece just made, so this must follow Settle.
        if (made > 0 && hero.Goods.Bag.Items.FindLast(item => item.GoodsId == target) is { } heir)
        {
            // What quests have added to a worn badge is not lost, nor what a guardian has learnt.
            var old = worn[0].Piece;
            (heir.Growth, heir.LevelsLearnt, heir.Lessons) = (old.Growth, old.LevelsLearnt, old.Lessons);
            if (worn[0].Store == Guardians.Worn) Other<Guardians>().Follow(hero, heir);
            else if (worn[0].Store == SpriteDeeds.Worn) Other<SpriteDeeds>().PutOn(hero, heir.Id);
            else Other<Equipment>().PutOn(hero, heir);
        }
        // Needed after failed rolls too, since worn pieces have left the body.
        hero.Remeasure();
        return ResultCodes.Done;
    }
}
