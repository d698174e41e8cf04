/*
 * Binds the numbers of models to the functions that build them, and turns these tables into jobs
 * whose addresses contain the numbers. The tables hold functions, so a model is built when a job
 * or a caller runs its entry. Jobs walks the tables and loops over heads and hairs, with Model and
 * Picture wrapping each function for its kind of output. Player puts the parts of a starting
 * character together from Looks, Roles and Faces, and serves both Players and the busts in Jobs.
 * HairColors and Faces are shared by position, so their order is part of the numbering.
 */
using Realm.Content.Building;
using Realm.Content.Modelling;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes;

/// <summary>Which model has which number. Tables name the numbers.</summary>
static class ModelList
{
    /// <summary>Bodies by job and sex (1 male, 2 female): 1001, 1002, 2001 …</summary>
    static readonly (int Id, Func<ModelData> Make)[] Roles =
    [
        (1001, () => Bodies.Knight()), (1002, () => Bodies.Knight(0xC8484F, 0x8A2E42, 0x3F5FA8)),
        (2001, () => Bodies.Mage(0x3F6FC0, 0x2C4A8C)), (2002, () => Bodies.Mage()),
        (3001, () => Bodies.Ranger(0x3F8E9C, 0x2C6470)), (3002, () => Bodies.Ranger()),
        // Clothes of the wardrobe.
        (1101, () => Bodies.Knight(0xF1F3FA, 0xB8C4E0, 0xF0B83C)),
        (2101, () => Bodies.Mage(0xE86A8A, 0xA83E6A)),
        (3101, () => Bodies.Ranger(0x5A5470, 0x3A3450)),
    ];

    /// <summary>Hair colours 1 to 8; a skin's number is model × 100 + colour.</summary>
    static readonly uint[] HairColors = [0x7A4426, 0xF2C75A, 0xD9793A, 0x3A3350, 0xE8E4DA, 0xE87A9A, 0x4A9CA8, 0x8A5CC8];

    /// <summary>Faces 1 to 4 of each head: male 1, female 2.</summary>
    static readonly Heads.Face[][] Faces =
    [
        [new(), new(0xE8B088, 0x4A7A3A, 0x3A2418, 1), new(0xB87A56, 0x6A4426, 0x2A1A14, 0), new(0xF7D6B8, 0x6A6A7A, 0xA89070, 2)],
        [new(0xF9D0AE, 0x8A4FC8, 0x8A5A30, 0, true), new(0xF7CBA4, 0x3F9A5A, 0x8A4A20, 1, true), new(0xC08560, 0x8A5A20, 0x3A2418, 0, true),
            new(0xFBE0CA, 0xC8506A, 0xB08A60, 1, true)],
    ];

    /// <summary>
    /// The number becomes folder and file name in Jobs, so it must be unique within this table,
    /// while the order of the entries does not matter there. Builders with optional parameters need
    /// a lambda even when called without arguments, because a method with parameters does not
    /// convert to a Func that takes none; those without parameters, such as Steeds.Wolf, are named
    /// directly.
    /// </summary>
    static readonly (int Id, Func<ModelData> Make)[] Monsters =
    [
        // Stands in for those that a small install is still to fetch.
        (10000, () => Slimes.Make(0xC4CCDC, Slimes.Top.None)),
        (10001, () => Slimes.Make(0x4CC274, Slimes.Top.Leaf)), (10002, () => Slimes.Make(0xFF9445, Slimes.Top.Flame)),
        (10003, () => Slimes.Make(0x6FC8F0, Slimes.Top.Ice)),
        (10004, () => Slimes.Make(0xFFC74A, Slimes.Top.Crown)), (10009, () => Slimes.Make(0xE8557F, Slimes.Top.Horns, true)),
        (10101, () => Woodland.Mushroom()), (10102, () => Woodland.Mushroom(0x8A5CC8, 0xC8F0A0, true)),
        (10201, () => Woodland.Boar()), (10202, () => Woodland.Boar(0x6F7688, 0x3F4458)),
        (10301, () => Woodland.Bat()), (10302, () => Woodland.Bat(0xB84A5C, 0xF08A6A)),
        (10401, () => Woodland.Snail()), (10501, () => Deep.Bones()), (10502, () => Deep.Bones(0xB83A44)),
        (10601, () => Deep.Golem()), (10602, () => Deep.Golem(0x8A6A58, 0xFF8A3C)),
        // Of the training camps, four to a region.
        (10801, () => Slimes.Make(0x8A9A3C, Slimes.Top.Horns)), (10802, () => Woodland.Mushroom(0x3F9A8C, 0xE8F8A0)),
        (10803, () => Woodland.Snail(0x4F8A5A, 0xD8C88A)), (10804, () => Woodland.Boar(0x6A7A48, 0x3A4A2A)),
        (10805, () => Woodland.Bat(0xB8DCF4, 0x5A9AD8)), (10806, () => Woodland.Boar(0xEEF2FA, 0x8FA8CC)),
        (10807, () => Deep.Bones(0x4AB0E8)), (10808, () => Deep.Golem(0xB8E0F4, 0x3F6FE0)),
        (10809, () => Slimes.Make(0x4A4258, Slimes.Top.Flame, true)), (10810, () => Woodland.Mushroom(0x5A5460, 0xFF9445, true)),
        (10811, () => Woodland.Snail(0xC8402A, 0x6A6070)), (10812, () => Deep.Golem(0x46404E, 0xFF4A3C)),
        (10813, () => Slimes.Make(0xA07AF0, Slimes.Top.Ice)), (10814, () => Woodland.Bat(0x2E3478, 0xFFD870)),
        (10815, () => Woodland.Boar(0xB8A8E8, 0x5A4AA0)), (10816, () => Deep.Golem(0x5A58B8, 0xFFE08A)),
        // Of the pastures, the eyrie, the training grounds and the hoard.
        (10751, () => Pests.Mole()), (10752, () => Pests.Mole(0xDCE8F4)), (10753, () => Pests.Turnip()),
        (10754, () => Pests.Turnip(0xF08078, 0xC8303C)), (10755, () => Pests.Ram()), (10756, () => Pests.Ram(0x8A8E9E, 0xE8E0CC)),
        (10757, () => Pests.Ram(0xFFD860, 0xFFF6E0)), (10758, () => Pests.Bird()),
        (10759, () => Pests.Bird(0x3A9A70, 0xF0E4C8, 0x8A5A38)), (10760, () => Pests.Bird(0xB8743C, 0xFFF6E8, 0x6A4028)),
        (10761, () => Pests.Bird(0x4A98E8, 0xF0F8FF, 0x2A58B0)), (10762, () => Pests.Bird(0xF0683C, 0xFFE8A8, 0xFFC040)),
        (10763, () => Pests.Cloud()), (10764, () => Pests.Cloud(0x7A78A8, 0xFFE050)), (10765, () => Pests.Cloud(0xFFD8B0, 0xFF9A3C)),
        (10766, () => Stuffed.Dummy(0x7A9A58, Stuffed.Wears.StrawHat)), (10767, () => Stuffed.Dummy(0x4A80D8, Stuffed.Wears.Headband)),
        (10768, () => Stuffed.Dummy(0xB8404A, Stuffed.Wears.Helmet)), (10769, () => Stuffed.Purse(0xD8A868, false)),
        (10770, () => Stuffed.Purse(0xA868D0, true)), (10771, () => Woodland.Snail(0xE0443C, 0xF0E0A8)),
        (10772, () => Deep.Golem(0x9AA880, 0xFFE870)),
        // Of the team dungeons.
        (10701, () => Keepers.Penguin()), (10702, Keepers.Yeti), (10703, Keepers.Imp), (10704, Keepers.Furnace),
        // Of the mysterious places, the expedition and the Tower of Babel.
        (10901, () => Beasts.Cub(0x9AD8F0, 0xF8FCFF)), (10902, () => Deep.Golem(0xD8B060, 0x8FF0E0)),
        (10903, () => Beasts.Dragonling(0x3F4AA8, 0x8FF0E0)), (10904, () => Deep.Bones(0x1F8A8A)),
        (10905, () => Beasts.Horse(0x2E2A50, 0x8FF0E0, 0xB87AF0, true)),
        (10906, () => Woodland.Mushroom(0x4FA850, 0xFF8AB0, true)), (10907, () => Woodland.Boar(0xE0B070, 0xA8603C)),
        (10908, () => Woodland.Snail(0xFFC83D, 0x2A8A9A)), (10909, () => Deep.Bones(0xF0DCA8)), (10910, () => Deep.Golem(0xE8C088, 0x3F8AF0)),
        (10911, () => Slimes.Make(0xC0784C, Slimes.Top.Crown, true)), (10912, () => Woodland.Bat(0xD07A3C, 0x5AC8B0)),
        (10913, () => Deep.Golem(0x2F58B8, 0xFFC83D)),
        // Pets and mounts.
        (20001, () => Beasts.Cub()), (20002, () => Beasts.Cub(0x8C93A8, 0xFFFFFF, false)), (20003, () => Beasts.Dragonling()),
        (20004, () => Beasts.Dragonling(0xD85A6A, 0xFFE0C0)),
        (20005, () => Companions.Hedgehog()), (20006, () => Companions.Frog()), (20007, () => Companions.Rabbit()),
        (20008, () => Keepers.Penguin(grim: false)), (20009, () => Companions.Owl()), (20010, () => Companions.Piglet()), (20011, () => Companions.Frostling()),
        (20012, () => Companions.Nimbus()), (20013, () => Companions.Stoneling()), (20014, () => Companions.Phoenix()),
        (20015, () => Companions.NineTails()), (20016, () => Companions.Griffin()), (20017, () => Beasts.Dragonling(0x5A78E8, 0xFFF0B0)),
        // Sprites of deeds, and the nest of the pets' lottery.
        (20051, () => Spirits.Sprite(0x6AD8C8, 0xE4FFF8, 0xF2E6A8, Spirits.Mark.Leaf)),
        (20052, () => Spirits.Sprite(0xF0623C, 0xFFD89A, 0x8A3420, Spirits.Mark.Flame)),
        (20053, () => Spirits.Sprite(0x5A4AA8, 0xC8B8FF, 0xE8E4F8, Spirits.Mark.Moon)),
        (20054, () => Spirits.Sprite(0xFFF3D8, 0xFFE89A, 0xFFB84A, Spirits.Mark.Sun)), (20059, Spirits.Nest),
        (30001, () => Beasts.Horse()), (30002, () => Beasts.Horse(0xF3F1FA, 0xB8A0E8, 0xE8557F, true)),
        (30003, () => Beasts.Horse(0xEBD6A8, 0xFFF6E0, 0x5AB060)), (30004, () => Beasts.Horse(0x3A3A52, 0x9AB0E8, 0xB8303A)),
        (30005, Steeds.Boar), (30006, Steeds.Wolf), (30007, Steeds.Stag), (30008, Steeds.Tortoise),
        // Shows newcomers around.
        (600006, () => Beasts.Dragonling(0x7FC8F0, 0xFFF3D0)),
        // What is gathered, what hurts, and the stone of a fallen boss.
        (40001, () => Props.Plant(0xB9A0FF, 0xFFFFFF)), (40002, () => Props.Plant(0xFFC83D, 0xE8702B)), (40003, Props.Chest),
        (40004, Props.Spikes), (40005, Props.Spout), (990001, Props.HeadStone),
        // The eggs of the first pet.
        (1000010, () => Props.Egg(0xFFE6C0, 0xF07A3C)), (1000026, () => Props.Egg(0xD8F4EC, 0x2F9A8C)),
    ];

    /// <summary>
    /// Each is a body, a face, a hair style and a hair colour, merged by Whole into one model. The
    /// first index into Faces is the head, 0 male and 1 female, and the second the face, both from
    /// 0, so Faces[1][3] is the fourth female face. The hair colour is a plain RGB value and need
    /// not occur in HairColors.
    /// </summary>
    internal static readonly (int Id, Func<ModelData> Make)[] Npcs =
    [
        (21, () => Whole(Bodies.Mage(0x5A6A8A, 0x3A4660), Faces[0][3], 7, 0xE8E4DA)),
        (1, () => Whole(Bodies.Knight(0x3F8E9C, 0x2C6470, 0x2C6470), Faces[1][1], 4, 0x7A4426)),
        (2, () => Whole(Bodies.Mage(0x9A5A3A, 0x6A3A28), Faces[0][0], 5, 0x7A4426)),
        (3, () => Whole(Bodies.Ranger(0x8A5A44, 0x5A3A30), Faces[0][2], 1, 0x3A3350)),
        (4, () => Whole(Bodies.Mage(0xE8E4F0, 0x7A86B8), Faces[0][3], 4, 0xF3F1FA)),
        (5, () => Whole(Bodies.Mage(0xE87A9A, 0xB84A6A), Faces[1][0], 6, 0xF2C75A)),
        (6, () => Whole(Bodies.Knight(0x7A86A8, 0x4A5478, 0x3F5FA8), Faces[0][1], 1, 0x5A3A28)),
        (7, () => Whole(Bodies.Ranger(0xF0B83C, 0xC8862A), Faces[1][3], 6, 0x8A5CC8)),
        (8, () => Whole(Bodies.Mage(0x4A4468, 0x332E4C), Faces[1][0], 2, 0xE8E4DA)),
        (9, () => Whole(Bodies.Ranger(0xC8A45A, 0x8A6A3A), Faces[1][2], 3, 0x3A3350)),
        (10, () => Whole(Bodies.Ranger(0xB84A3C, 0x6A3428), Faces[0][1], 5, 0xD9793A)),
        (11, () => Whole(Bodies.Mage(0xFFC83D, 0xE8862A), Faces[1][1], 6, 0xC8502A)),
    ];

    /// <summary>
    /// The last digit is the argument passed to the builder: 203 is Weapons.Staff(3). These numbers
    /// also occur among wings and hats, which does no harm, since each table has its own folder in
    /// Jobs.
    /// </summary>
    static readonly (int Id, Func<ModelData> Make)[] WeaponModels =
    [
        (101, () => Weapons.Sword(1)), (102, () => Weapons.Sword(2)), (103, () => Weapons.Sword(3)),
        (201, () => Weapons.Staff(1)), (202, () => Weapons.Staff(2)), (203, () => Weapons.Staff(3)),
        (301, () => Weapons.Bow(1)), (302, () => Weapons.Bow(2)), (303, () => Weapons.Bow(3)),
    ];

    /// <summary>
    /// One builder serves several numbers, told apart by the two colours alone: 101 and 102 are
    /// both Feathers. A new colouring needs an entry with a free number and nothing else, because
    /// Jobs takes the whole table.
    /// </summary>
    static readonly (int Id, Func<ModelData> Make)[] WingModels =
    [
        (101, () => Wings.Feathers(0xFFFFFF, 0xCFE3FF)), (102, () => Wings.Feathers(0x4A4468, 0x8A6AC8)),
        (103, () => Wings.Butterfly(0xFF9ACB, 0xFFE08A)),
        (104, () => Wings.Cape(0x3F5FA8, 0xF0BC4A)),
        (105, () => Wings.Feathers(0xE8C890, 0xB88A58)), (106, () => Wings.Butterfly(0x9CE07A, 0xFFF6C8)),
        (107, () => Wings.Membrane(0x9A72C8, 0x4A3868)), (108, () => Wings.Feathers(0x3FC8E0, 0xFF9A3C)),
        (109, () => Wings.Shards(0xA8E4FF, 0xFFFFFF)), (110, () => Wings.Butterfly(0xFF9A3C, 0xFFFFFF)),
        (111, () => Wings.Membrane(0xFF7A3C, 0x8A2820)), (112, () => Wings.Shards(0xB070F0, 0xF0D8FF)),
        (113, () => Wings.Feathers(0xFF5A3A, 0xFFC83A)), (114, () => Wings.Membrane(0x5AD09A, 0x1F6A54)),
        (115, () => Wings.Feathers(0xFFF8F0, 0xFFD86A)), (116, () => Wings.Shards(0xFFE89A, 0x8AB0FF)),
    ];

    /// <summary>
    /// Hatted looks a hat up here by its number and fails with an exception when there is none, so
    /// a number that callers still use must stay in the table.
    /// </summary>
    static readonly (int Id, Func<ModelData> Make)[] HatModels =
    [
        (101, () => Hats.Crown()), (102, () => Hats.Straw()), (103, () => Hats.CatEars()), (201, () => Hats.Glasses()),
    ];

    /// <summary>
    /// Hands out numbers and functions, not models; a caller pays for building a monster when it
    /// calls Make.
    /// </summary>
    public static IEnumerable<(int Id, Func<ModelData> Make)> AllMonsters => Monsters;

    /// <summary>
    /// Id is job × 10 + sex, followed by a hair style from 1 and an RGB colour. The position
    /// matters as well: Jobs numbers the busts from 100001 in this order, so 11 becomes 100001 and
    /// 32 becomes 100006. Inserting an entry in the middle would shift the busts after it; new ones
    /// belong at the end.
    /// </summary>
    static readonly (int Id, int Hair, uint Color)[] Looks =
    [
        (11, 1, 0x7A4426), (12, 4, 0xF2C75A), (21, 7, 0x3A3350), (22, 2, 0xF2C75A), (31, 3, 0x7A4426), (32, 3, 0xD9793A),
    ];

    /// <summary>The first look of each job and sex: number, body, head and hair.</summary>
    public static IEnumerable<(int Id, ModelData Body, ModelData Head, ModelData Hair)> Players() => Looks.Select(Player);

    /// <summary>
    /// Builds body, head and hair as separate models, and anew on each call. Players returns them
    /// apart, while the busts in Jobs merge them.
    /// </summary>
    static (int Id, ModelData Body, ModelData Head, ModelData Hair) Player((int Id, int Hair, uint Color) look)
    {
        // Splits the two digits: 22 gives job 2 and sex 2, 31 gives job 3 and sex 1.
        int job = look.Id / 10, sex = look.Id % 10;
        // For look 22 this takes role 2002, face Faces[1][1] and hair style 2. The remainder makes
        // jobs 1 and 3 share the first face of their sex while job 2 gets the second. First throws
        // when Roles lacks the body, so a new look needs its role as well.
        return (look.Id,
            Roles.First(role => role.Id == job * 1000 + sex).Make(), Heads.Make(Faces[sex - 1][(job - 1) % 2]),
            Hairs.Make(look.Hair, look.Color));
    }

    /// <summary>Heads that show what can be chosen for a new character, by the name of their icon: hair styles, and the faces of each job and sex.</summary>
    public static IEnumerable<(string Name, ModelData Head, ModelData Hair)> Choices()
    {
        // All in one colour: the colour is another choice.
        for (int hair = 1; hair <= Hairs.Styles; hair++) yield return (hair.ToString(), Heads.Make(Faces[hair is 1 or 5 or 7 ? 0 : 1][0]), Hairs.Make(hair, HairColors[2]));
        // Every face is shown with the hair of that job and sex, so that the icons of one row
        // differ in the face alone. Names count faces from 1 while the array counts from 0: look
        // 32 yields face_3_2_1 to face_3_2_4.
        foreach (var (id, hair, color) in Looks)
            for (int face = 1; face <= Faces[id % 10 - 1].Length; face++)
                yield return ($"face_{id / 10}_{id % 10}_{face}", Heads.Make(Faces[id % 10 - 1][face - 1]), Hairs.Make(hair, color));
    }

    /// <summary>A head with its hair and a hat; sex and tone count from 0.</summary>
    public static (ModelData Head, ModelData Hair, ModelData Hat) Hatted(int sex, int hair, int tone, int hat) =>
        (Heads.Make(Faces[sex][tone % Faces[sex].Length]), Hairs.Make(hair, HairColors[tone]),
            HatModels.First(one => one.Id == hat).Make());

    /// <summary>
    /// The index of a colour here is the tone that Hatted expects, counted from 0. In the numbers
    /// of the hair pictures the same colour counts from 1.
    /// </summary>
    public static IReadOnlyList<uint> HairTones => HairColors;

    /// <summary>
    /// Lists the jobs lazily and builds no model itself. An address is put together at once, but
    /// the function beside it runs later, which is why the loops below copy what it needs into
    /// locals.
    /// </summary>
    public static IEnumerable<Job> Jobs()
    {
        // The variables of a foreach are new in each round, so the function can be passed on as it
        // is.
        foreach (var (id, make) in Roles) yield return Model($"Model/Role/{id}/Model/{id}", make);
        // Head 1 is male and 2 female, matching the sex in Looks. There is one model for each
        // head, with its first face, and then a picture for every face, the first included.
        for (int head = 1; head <= Faces.Length; head++)
        {
            // Declared inside the loop, so each function keeps the faces of its own head.
            var faces = Faces[head - 1];
            yield return Model($"Model/Role/Head/{head}/Model/{head}", () => Heads.Make(faces[0]));
            for (int face = 1; face <= faces.Length; face++)
            {
                // A for loop has one variable for all its rounds. Had the function below used face
                // directly, it would read the value left after the loop, which is past the end of
                // the array.
                var look = faces[face - 1];
                // The third face of head 2 gets the number 203.
                yield return Picture($"Model/Role/Head/{head}/FBX/Materials/{head * 100 + face}", () => Heads.Make(look));
            }
        }
        // Style n is modelled in colour n, so there must be at least as many entries in HairColors
        // as Hairs.Styles counts; a style beyond them would fail when its job runs.
        for (int style = 1; style <= Hairs.Styles; style++)
        {
            // A copy for the functions below, which run after style has moved on. They read it
            // both for the shape and for the colour: hair 5 is built with HairColors[4].
            int hair = style;
            yield return Model($"Model/Role/Hair/{hair}/Model/{hair}", () => Hairs.Make(hair, HairColors[hair - 1]));
            for (int color = 1; color <= HairColors.Length; color++)
            {
                // Again a value of this round, taken before color changes. Style 5 in colour 8
                // becomes picture 508; the scheme leaves room for 99 colours before styles would
                // run into each other.
                uint rgb = HairColors[color - 1];
                yield return Picture($"Model/Role/Hair/{hair}/FBX/Materials/{hair * 100 + color}", () => Hairs.Make(hair, rgb));
            }
        }
        // Whole people for portraits, one for each job and sex.
        for (int i = 0; i < Looks.Length; i++)
        {
            // Copied for the function below, since i is shared by all rounds.
            var look = Looks[i];
            // Unlike the bodies in Roles, a bust carries its head and hair within one model. Its
            // number comes from the position in Looks, not from the look's Id.
            yield return Model($"Model/Role/{100001 + i}_bust/Model/BIP", () =>
            {
                var (_, body, head, hair) = Player(look);
                return Merge.Onto(body, head, hair);
            });
        }
        foreach (var (id, make) in HatModels) yield return Model($"Model/Role/Hat/{id}/Model/{id}", make);
        // Weapons lie directly in their folder, without the folder per number and the inner Model
        // folder of the other kinds.
        foreach (var (id, make) in WeaponModels) yield return Model($"Model/Weapon/{id}", make);
        // The folder is written with a small letter here, unlike its neighbours; the address has
        // to stay exactly so for whoever looks the model up by it.
        foreach (var (id, make) in WingModels) yield return Model($"Model/wing/{id}/Model/{id}", make);
        foreach (var (id, make) in Monsters) yield return Model($"Model/Monster/{id}/Model/{id}", make);
        // Here the file name has a prefix and differs from the folder: person 7 is found under
        // Model/Npc/7/Model/NPC_7.
        foreach (var (id, make) in Npcs) yield return Model($"Model/Npc/{id}/Model/NPC_{id}", make);
    }

    /// <summary>
    /// Passes the function on without calling it. Everything listed as a model goes through here,
    /// so the extension is set in one place.
    /// </summary>
    static Job Model(string address, Func<ModelData> make) => Job.Recipe(address, ".model", make);

    /// <summary>
    /// Builds a whole model in order to keep the texture of its first part, the rest being dropped.
    /// The builder must therefore put a texture on part 0; heads and hairs are what Jobs sends
    /// through here.
    /// </summary>
    static Job Picture(string address, Func<ModelData> make) => Job.Recipe(address, ".png", () => make().Parts[0].Texture!);

    /// <summary>A person in one piece.</summary>
    static ModelData Whole(ModelData body, Heads.Face face, int hair, uint color) => Merge.Onto(body, Heads.Make(face), Hairs.Make(hair, color));
}
