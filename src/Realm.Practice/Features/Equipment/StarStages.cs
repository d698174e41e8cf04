/*
 * Turns the stars on worn ordinary pieces into extra attributes, by stages that a hero activates
 * one after another. Activate checks a stage and records it in the hero's Activated state, and
 * AddAttributes reads that state against the present star count. Reset spends one chalk to clear
 * it all; Send tells the client the state, on entering and after a reset.
 */
namespace Realm.Practice.Features;

/// <summary>The stages that the stars of all worn pieces open. An activated stage counts for as long as enough stars are worn.</summary>
sealed class StarStages : PracticeFeature
{
    public static class Refused
    {
        public const ushort OutOfOrder = 41401, TooFewStars = 41402, NoChoice = 41403, NothingToReset = 41404;
    }

    public const uint Chalk = 100507;
    const uint Function = 526, ChoiceStage = 1;

    sealed class Activated
    {
        public ushort Last { get; set; }
        public SortedDictionary<ushort, byte> Choices { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_14_51>((hero, wish) => hero.Send(Reply_14.write_14_51(Activate(hero, wish.id, wish.selectId), wish.id, wish.selectId)));
        When<Entered>(entered => Send(entered.Hero));
        Other<Bag>().AddUse(Chalk, Reset);
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        var own = hero.State<Activated>();
        if (own.Last == 0) return;
        int stars = Stars(hero);
        foreach (var stage in Rules.Rows<SysEquipStarVo>().Where(stage => stage.id <= own.Last && stage.star <= stars))
        {
            sum.Add(stage.attribute);
            // Choices count from 1. A stage without one gives index -1, for which
            // ElementAtOrDefault returns null, and the pattern then fails.
            if (stage.select_attr.ElementAtOrDefault(own.Choices.GetValueOrDefault((ushort)stage.id) - 1) is [_, var attribute, var value])
                sum.Add(attribute, value);
        }
    }

    int Stars(Hero hero) => Equipment.Worn(hero).Sum(Other<Equipment>().Stars);

    ushort Activate(Hero hero, ushort id, byte choice)
    {
        var own = hero.State<Activated>();
        if (!hero.HasOpen(Function)) return Bag.Refused.LevelTooLow;
        // Stages open strictly by id: with Last at 2 only 3 is accepted, so Last alone says which
        // are active.
        if (id != own.Last + 1 || Rules.Rows<SysEquipStarVo>().FirstOrDefault(row => row.id == id) is not { } stage)
            return Refused.OutOfOrder;
        if (Stars(hero) < stage.star) return Refused.TooFewStars;
        // A stage with a choice needs one from 1 to the length of select_attr; the others accept
        // only 0.
        if (stage.select == ChoiceStage ? choice < 1 || choice > stage.select_attr.Length : choice != 0) return Refused.NoChoice;
        own.Last = id;
        if (choice != 0) own.Choices[id] = choice;
        hero.Remeasure();
        return ResultCodes.Done;
    }

    static ushort Reset(ItemUse use)
    {
        var (hero, own) = (use.Hero, use.Hero.State<Activated>());
        // One chalk clears all stages, so Count is set to 1 however many were used; with nothing
        // active, none is spent.
        ushort code = own.Last == 0 ? Refused.NothingToReset : (use with { Count = 1 }).Spend();
        if (code != ResultCodes.Done) return code;
        (own.Last, own.Choices) = (0, []);
        Send(hero);
        hero.Remeasure();
        return code;
    }

    static void Send(Hero hero) => hero.Send(Reply_14.write_14_52(hero.State<Activated>().Last,
        [.. hero.State<Activated>().Choices.Select(choice => new PKeyValue { key = choice.Key, val = choice.Value })]));
}
