/*
 * Answers a request for another hero by its id with one reply made up of its record, equipment
 * sets, pets and inherited goods. Look gathers these from the features that own them; PetsOf is
 * public and chooses between wanderers and other heroes.
 */
namespace Realm.Practice.Features;

/// <summary>A look at another hero, playing or not: its record, what it wears set by set, and its pets.</summary>
public sealed class Inspection : PracticeFeature
{
    public static class Refused
    {
        public const ushort Nobody = 40371;
    }

    protected override void Register() => On<Request_3_3>((hero, wish) =>
        hero.Send(World.Heroes.Find(wish.id) is { } other ? Look(other) : Reply_3.write_3_3(Refused.Nobody, [], [], [], [])));

    ByteStream Look(Hero other)
    {
        var (equipment, record, goods) = (Other<Equipment>(), other.Whole(), other.Goods);
        // A purse is nobody else's business.
        record.gold = record.valuableGold = record.diam = record.diamBind = record.magicCrystal = 0;
        // Sets count from 0 here but from 1 for the client: set 0 is sent as 1, while all the
        // lookups use 0.
        List<PNormalEquip> sets =
        [
            .. Equipment.Sets(other).Select(set => new PNormalEquip
            {
                set = (byte)(set + 1), equipPos = equipment.Slots(other, set), goodsList = goods.Records(equipment.Worn(other, set)),
                magicJewelry = goods.Records(equipment.Worn(other, set, Store.Badges)), guarder = goods.Records(Guardians.Of(other, set)),
            }),
        ];
        // Goods in the inherited store belong to no set, so they travel in a list of their own.
        return Reply_3.write_3_3(ResultCodes.Done, [record], sets, PetsOf(other),
            goods.Records(goods[Store.Inherited].Items));
    }

    /// <summary>The line-up.</summary>
    public List<PPet> PetsOf(Hero other) => other.IsWanderer ? Other<Wanderers>().PetsOf(other)
        : [.. Pets.LineUp(other).Select(pet => Other<Pets>().Record(other, pet))];
}
