/*
 * Gives wanderers their equipment and answers for their looks and pets. Equip runs when the world
 * has started for those who can be met, while Settle hands it to AddWanderer for those elsewhere.
 * Describe and PetsOf look the hero up in the shared guests, and leave anybody who is not there as
 * he is or without pets.
 */
namespace Realm.Practice.Features;

// What a player finds who looks closely at a wanderer.
sealed partial class Wanderers
{
    /// <summary>In so many levels a pet gains what it was born with.</summary>
    const uint LevelsToGrow = 5;

    /// <summary>What a veteran has earned, once: it is saved like anybody's.</summary>
    void Equip(Hero hero, Guest guest)
    {
        var equipment = Other<Equipment>();
        equipment.Dress(hero);
        SysEquipVo[] pieces =
            [.. guest.Gear.Select(id => Rules.Row<SysEquipVo>(id)!), .. guest.Turn > 0 ? equipment.Fitting(guest.Job, guest.Level, guest.Turn) : []];
        if (pieces.Length > 0)
        {
            // The piece with the highest transfer decides the job change. Max would throw on an
            // empty list, hence the check above.
            JobChanges.Set(hero, (byte)pieces.Max(piece => piece.transfer));
            SetLocks.OpenAll(hero);
            equipment.Wear(hero, pieces);
        }
        Other<SlotGrowth>().Train(hero);
        if (guest.Rank != PowerTitles.TitleOf(hero)) Other<PowerTitles>().Set(hero, guest.Rank);
        Health.Refresh(hero);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record)
    {
        if (!guests.TryGetValue(hero, out var guest)) return;
        (record.fashion, record.wing) = (guest.Clothes != 0 ? guest.Clothes : record.fashion, guest.Wing);
    }

    public List<PPet> PetsOf(Hero hero)
    {
        if (!guests.TryGetValue(hero, out var guest) || Rules.Row<SysPetBase>(guest.Pet) is not { } kind) return [];
        List<PKeyValue> born = [.. kind.attribute.Select(pair => new PKeyValue { key = pair[0], val = pair[1] })];
        // What it was born with counts once more for every five levels: 100 at level 21 becomes
        // 100 + 100 * 21 / 5 = 520.
        var grown = born.ConvertAll(pair => new PKeyValue { key = pair.key, val = pair.val + pair.val * guest.Level / LevelsToGrow });
        var strength = new Attributes();
        foreach (var pair in grown) strength.Add(pair.key, pair.val);
        return
        [
            new()
            {
                id = PetOf(hero), petId = guest.Pet, name = guest.PetName is "" ? kind.name : guest.PetName, level = guest.Level, star = 1, hp = strength[Attr.Hp],
                attr = born, fightAttr = grown, fightPoint = strength.Weigh(Rules),
                skills = [.. kind.skill.Select(skill => new PKvt { key = skill })],
            },
        ];
    }
}
