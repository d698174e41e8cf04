/*
 * Supplies the guests with whom Wanderers fills the world beyond those in All. Its Register
 * settles each under 1000 plus the place in the list, so an entry put in the middle would shift
 * the numbers of those after it. They are not among the strollers at the start: StandAt adds one
 * when it is called to a place, and SendHome takes it off again. Far works out temper, turn and
 * rank from the plain values, and the entries add clothes, wings and pets.
 */
namespace Realm.Practice.Features;

// Forty people of all levels and jobs, whom nobody ever meets: rankings, guilds and ladders are made of them. None is past the level
// at which a second change of job begins, so that this is left to the players.
sealed partial record Guest
{
    /// <summary>
    /// From this level on Far sets Turn to 1, for which Equip fetches the fitting pieces of that
    /// turn. At 59 Rosalba keeps Turn 0 and, having no Gear either, only what Dress gives her;
    /// Jasper at 62 gets the pieces.
    /// </summary>
    const ushort LevelOfChange = 60;

    /// <summary>New ones go at the end, here too.</summary>
    public static readonly Guest[] Elsewhere =
    [
        Far("Thessaly", 2, 2, 79, 10203, 40205) with { Clothes = 1002, Wing = 10001, Pet = 14 },
        Far("Roderick", 1, 1, 78, 10102, 40504) with { Clothes = 1001, Wing = 7001, Pet = 16 },
        Far("Saffron", 3, 2, 76, 10201, 40303) with { Clothes = 1003, Wing = 10002, Pet = 12 },
        Far("Balthus", 2, 1, 75, 10104, 40708) with { Wing = 7002, Pet = 15 },
        Far("Gunnhild", 1, 2, 73, 10202, 40602) with { Clothes = 1021, Wing = 5001, Pet = 13 },
        Far("Falke", 3, 1, 71, 10103, 40304) with { Wing = 7002, Pet = 11 },
        Far("Morwenna", 2, 2, 70, 10204, 40208) with { Clothes = 1022, Wing = 5002, Pet = 9 },
        Far("Cuthbert", 1, 1, 68, 10101, 40103) with { Wing = 5001, Pet = 10 },
        Far("Linnet", 3, 2, 67, 10202, 40402) with { Clothes = 1023, Wing = 7001, Pet = 4 },
        Far("Quillon", 2, 1, 65, 10102, 40707) with { Clothes = 1032, Wing = 3001, Pet = 3 },
        Far("Aldith", 1, 2, 63, 10203, 40401) with { Wing = 3002, Pet = 13 },
        Far("Jasper", 3, 1, 62, 10104, 40507) with { Clothes = 1033, Wing = 5002, Pet = 16 },
        Far("Rosalba", 2, 2, 59, 10201, 40206) with { Clothes = 1042, Wing = 5002, Pet = 11 },
        Far("Magnus", 1, 1, 57, 10103, 40101) with { Clothes = 1031, Wing = 3001, Pet = 13 },
        Far("Merle", 3, 2, 56, 10204, 40301) with { Wing = 3002, Pet = 9 },
        Far("Ignatius", 2, 1, 54, 10101, 40705) with { Wing = 3001, Pet = 12 },
        Far("Hedda", 1, 2, 52, 10201, 40605) with { Clothes = 1041, Wing = 2002, Pet = 8 },
        Far("Lorcan", 3, 1, 50, 10102, 40303) with { Wing = 3002, Pet = 7 },
        Far("Sibyl", 2, 2, 48, 10202, 40404) with { Clothes = 1002, Wing = 3001, Pet = 15 },
        Far("Grimwald", 1, 1, 47, 10104, 40105) with { Clothes = 1001, Wing = 2001, Pet = 10 },
        Far("Juniper", 3, 2, 45, 10203, 40307) with { Clothes = 1043, Wing = 2002, Pet = 3 },
        Far("Ambrose", 2, 1, 44, 10103, 40702) with { Wing = 2001, Pet = 6 },
        Far("Valda", 1, 2, 42, 10204, 40608) with { Wing = 2002, Pet = 4 },
        Far("Finch", 3, 1, 41, 10101, 40502) with { Clothes = 1003, Wing = 2001, Pet = 9 },
        Far("Celeste", 2, 2, 39, 10203, 40402) with { Clothes = 1022, Wing = 2002, Pet = 12 },
        Far("Barnaby", 1, 1, 38, 10102, 40402) with { Wing = 1002, Pet = 10 },
        Far("Tansy", 3, 2, 36, 10201, 40603) with { Clothes = 1023, Wing = 1002, Pet = 5 },
        Far("Phineas", 2, 1, 35, 10104, 40501) with { Wing = 1001, Pet = 2 },
        Far("Ottilie", 1, 2, 33, 10202, 40306) with { Clothes = 1021, Wing = 1002, Pet = 8 },
        Far("Reynard", 3, 1, 32, 10103, 40103) with { Wing = 1001, Pet = 1 },
        Far("Marigold", 2, 2, 30, 10204, 40203) with { Wing = 1002, Pet = 6 },
        Far("Humphrey", 1, 1, 29, 10101, 40404) with { Wing = 1001, Pet = 13 },
        Far("Primrose", 3, 2, 27, 10202, 40406) with { Clothes = 1033, Pet = 7 },
        Far("Erasmus", 2, 1, 26, 10102, 40708) with { Pet = 9 },
        Far("Greta", 1, 2, 24, 10203, 40101) with { Pet = 1 },
        Far("Sorrel", 3, 1, 22, 10104, 40403) with { Pet = 2 },
        Far("Lavinia", 2, 2, 20, 10201, 40208) with { Pet = 6 },
        Far("Dunstan", 1, 1, 18, 10103, 40501) with { Pet = 10 },
        Far("Nettle", 3, 2, 14, 10204, 40308) with { Pet = 5 },
        Far("Wilfred", 2, 1, 10, 10101, 40701),
    ];

    /// <summary>
    /// The rank follows from the level by whole division: at 79, 69 / 3 makes 23 steps, hence order
    /// 23 / 5 + 1 = 5 and step 23 % 5 + 1 = 4. Level 10 gives order 1, step 1. Keep levels at 10 or
    /// above, since 7 would already give step 0. PetName stays empty, so PetsOf shows the name of
    /// the pet's kind instead.
    /// </summary>
    static Guest Far(string name, byte job, byte sex, ushort level, uint face, uint hair) => new(Town, 0, name, job, sex, level, face, hair)
    {
        Temper = Temper.Elsewhere, Turn = level >= LevelOfChange ? (byte)1 : (byte)0, Rank = RankAt(level),
    };

    /// <summary>One step of strength every three levels from the tenth on; there are five to an order.</summary>
    static uint RankAt(int level) => PowerTitles.NumberOf((uint)((level - 10) / 3 / 5 + 1), (uint)((level - 10) / 3 % 5 + 1));
}
