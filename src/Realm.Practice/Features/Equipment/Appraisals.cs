namespace Realm.Practice.Features;

/// <summary>A fine unbound piece is appraised before it is worn: that binds it and brings out further attributes.</summary>
sealed class Appraisals : PracticeFeature
{
    const uint FineSetting = 1009, Price = 4906;
    const int Lines = 2, Green = 2, Orange = 5;

    /// <summary>What a line gives for each grade of the piece and each step of its own colour.</summary>
    static readonly (uint Attribute, uint Step)[] Finds =
        [(Attr.Hp, 10), (Attr.AttackMax, 1), (Attr.Defence, 1), (Attr.Crit, 5), (Attr.Hit, 5)];

    protected override void Register() => On<Request_14_20>((hero, wish) => hero.Send(Reply_14.write_14_20(Appraise(hero, wish))));

    public bool IsDue(Item item) =>
        !item.Bound && Rules.Row<SysEquipVo>(item.GoodsId) is { type: Equipment.Kind.Ordinary } piece
        && Rules.Row<SysMiscClient>(FineSetting)!.num[0] is [var grade, var color, ..] && piece.grade >= grade && piece.color >= color;

    ushort Appraise(Hero hero, Request_14_20 wish)
    {
        if (wish.repos != Store.Bag || hero.Goods.Bag.Find(wish.equipId) is not { } item) return ResultCodes.NotOffered;
        if (!IsDue(item)) return Equipment.Refused.NothingToAppraise;
        ushort code = hero.Goods.Take(Rules.Price(Price));
        if (code != ResultCodes.Done) return code;

        int grade = Rules.Row<SysEquipVo>(item.GoodsId)!.grade;
        (item.Bound, item.CanAuction, item.Appraisal) = (true, false, []);
        foreach (var (attribute, step) in Finds.OrderBy(_ => World.Chance.Next()).Take(Lines))
        {
            int color = World.Chance.Next(Green, Orange + 1);
            item.Appraisal.Add(new((byte)attribute, (uint)(step * grade * color), (byte)color));
        }
        hero.Goods.Send(Store.Bag, item);
        return code;
    }
}
