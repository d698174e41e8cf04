namespace Realm.Practice.Features;

/// <summary>Wing equipment: forging it, putting it on and taking it off.</summary>
sealed class WingForge : PracticeFeature
{
    /// <summary>The store of the worn pieces. A piece's cell there is its position.</summary>
    public const byte Worn = 12;

    const int WingPiece = 7, AllChances = 10_000;
    /// <summary>The client has words of its own for this.</summary>
    const ushort DoesNotFit = 5133;

    protected override void Register()
    {
        On<Request_51_10>(PutOn);
        On<Request_51_11>((hero, wish) => hero.Send(Reply_51.write_51_11(TakeOff(hero, wish.id), wish.wingId, wish.id)));
        On<Request_51_12>((hero, wish) => hero.Send(Reply_51.write_51_12(Forge(hero, wish))));
    }

    void PutOn(Hero hero, Request_51_10 wish)
    {
        var item = hero.Goods.Bag.Find(wish.id);
        var row = item == null ? null : Rules.Row<SysEquipVo>(item.GoodsId);
        ushort code = item == null ? ResultCodes.NotOffered : row is not { type: WingPiece } ? DoesNotFit
            : Wings.GradeOf(hero) < row.lvl ? Wings.Refused.GradeTooLow : ResultCodes.Done;
        if (code == ResultCodes.Done) Wear(hero, item!, (byte)row!.pos);
        hero.Send(Reply_51.write_51_10(code, wish.wingId, code == ResultCodes.Done ? [hero.Goods.Record(item!)] : []));
    }

    static void Wear(Hero hero, Item item, byte position)
    {
        hero.Goods.Wear(item, Worn, position, hero.Goods[Worn].Items.Find(piece => piece.Cell == position));
        hero.Goods.Send(Worn, item);
        hero.Remeasure();
    }

    static ushort TakeOff(Hero hero, uint id)
    {
        ushort code = hero.Goods.TakeOff(id, Worn);
        if (code == ResultCodes.Done) hero.Remeasure();
        return code;
    }

    /// <summary>The client always allows buying what is missing, without asking the player: so nothing is bought.</summary>
    ushort Forge(Hero hero, Request_51_12 wish)
    {
        if (Rules.Rows<SysWingEquipVo>().FirstOrDefault(row => row.grade == wish.grade && row.pos == wish.pos) is not { } recipe)
            return ResultCodes.NotOffered;
        var (price, outcomes) = wish.isBestForge != 0 ? (recipe.goods_special, recipe.target_special) : (recipe.goods, recipe.target);
        long roll = World.Chance.Next(AllChances);
        Goods[] piece = [new((outcomes.FirstOrDefault(outcome => (roll -= outcome[1]) < 0) ?? outcomes[0])[0])];
        ushort code = hero.HasOpen(Wings.Function) ? hero.Goods.Trade(Goods.From([price]), piece) : Wings.Refused.TooYoung;
        if (code == ResultCodes.Done) Bag.ShowGains(hero, piece, RewardPopUp.Lines);
        return code;
    }
}
