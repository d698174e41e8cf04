using Realm.Content.Building;
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>The players' own models: bodies, heads, hair and what they wear.</summary>
sealed class Heroes : ArtList
{
    /// <summary>Bodies by job and sex (1 male, 2 female): 1001, 1002, 2001 …</summary>
    static readonly (int Id, Func<ModelData> Make)[] Roles =
    [
        (1001, () => Bodies.Knight()), (1002, () => Bodies.Knight(0xC8484F, 0x8A2E42, 0x3F5FA8)),
        (2001, () => Bodies.Mage(0x3F6FC0, 0x2C4A8C)), (2002, () => Bodies.Mage()),
        (3001, () => Bodies.Ranger(0x3F8E9C, 0x2C6470)), (3002, () => Bodies.Ranger()),
    ];

    /// <summary>Hair colours 1 to 8; a skin's number is model × 100 + colour.</summary>
    static readonly uint[] HairColors = [0x7A4426, 0xF2C75A, 0xD9793A, 0x3A3350, 0xE8E4DA, 0xE87A9A, 0x4A9CA8, 0x8A5CC8];

    /// <summary>Faces 1 to 4 of each head: male 1, female 2.</summary>
    public static readonly Heads.Face[][] Faces =
    [
        [new(), new(0xE8B088, 0x4A7A3A, 0x3A2418, 1), new(0xB87A56, 0x6A4426, 0x2A1A14, 0), new(0xF7D6B8, 0x6A6A7A, 0xA89070, 2)],
        [new(0xF9D0AE, 0x8A4FC8, 0x8A5A30, 0, true), new(0xF7CBA4, 0x3F9A5A, 0x8A4A20, 1, true), new(0xC08560, 0x8A5A20, 0x3A2418, 0, true),
            new(0xFBE0CA, 0xC8506A, 0xB08A60, 1, true)],
    ];

    static readonly (int Id, int Hair, uint Color)[] Looks =
    [
        (11, 1, 0x7A4426), (12, 4, 0xF2C75A), (21, 7, 0x3A3350), (22, 2, 0xF2C75A), (31, 3, 0x7A4426), (32, 3, 0xD9793A),
    ];

    /// <summary>The first look of each job and sex: number, body, head and hair.</summary>
    public static IEnumerable<(int Id, ModelData Body, ModelData Head, ModelData Hair)> Players() => Looks.Select(Player);

    static (int Id, ModelData Body, ModelData Head, ModelData Hair) Player((int Id, int Hair, uint Color) look)
    {
        int job = look.Id / 10, sex = look.Id % 10;
        return (look.Id,
            Roles.First(role => role.Id == job * 1000 + sex).Make(), Heads.Make(Faces[sex - 1][(job - 1) % 2]),
            Hairs.Make(look.Hair, look.Color));
    }

    /// <summary>Heads that show what can be chosen for a new character, by the name of their icon: hair styles, also in each colour, and the faces of each job and sex.</summary>
    public static IEnumerable<(string Name, ModelData Head, ModelData Hair)> Choices()
    {
        for (int hair = 1; hair <= Hairs.Styles; hair++)
        {
            var head = Heads.Make(Faces[hair is 1 or 5 or 7 ? 0 : 1][0]);
            yield return (hair.ToString(), head, Hairs.Make(hair, HairColors[2]));
            for (int color = 1; color <= HairColors.Length; color++) yield return ($"hair_{hair}_{color}", head, Hairs.Make(hair, HairColors[color - 1]));
        }
        foreach (var (id, hair, color) in Looks)
            for (int face = 1; face <= Faces[id % 10 - 1].Length; face++)
                yield return ($"face_{id / 10}_{id % 10}_{face}", Heads.Make(Faces[id % 10 - 1][face - 1]), Hairs.Make(hair, color));
    }

    /// <summary>A head with its hair and a hat; sex and tone count from 0.</summary>
    public static (ModelData Head, ModelData Hair, ModelData Hat) Hatted(int sex, int hair, int tone, ModelData hat) =>
        (Heads.Make(Faces[sex][tone % Faces[sex].Length]), Hairs.Make(hair, HairColors[tone]), hat);

    public static IReadOnlyList<uint> HairTones => HairColors;

    protected override void List()
    {
        foreach (var (id, make) in Roles) Clothes(id, make);
        for (int head = 1; head <= Faces.Length; head++)
        {
            var faces = Faces[head - 1];
            Model($"Model/Role/Head/{head}/Model/{head}", () => Heads.Make(faces[0]));
            for (int face = 1; face <= faces.Length; face++)
            {
                var look = faces[face - 1];
                Painted($"Model/Role/Head/{head}/FBX/Materials/{head * 100 + face}", () => Heads.Make(look));
            }
        }
        for (int style = 1; style <= Hairs.Styles; style++)
        {
            int hair = style;
            Model($"Model/Role/Hair/{hair}/Model/{hair}", () => Hairs.Make(hair, HairColors[hair - 1]));
            for (int color = 1; color <= HairColors.Length; color++)
            {
                uint rgb = HairColors[color - 1];
                Painted($"Model/Role/Hair/{hair}/FBX/Materials/{hair * 100 + color}", () => Hairs.Make(hair, rgb));
            }
        }
        // Whole people for portraits, one for each job and sex.
        for (int i = 0; i < Looks.Length; i++)
        {
            var look = Looks[i];
            Model($"Model/Role/{100001 + i}_bust/Model/BIP", () =>
            {
                var (_, body, head, hair) = Player(look);
                return Merge.Onto(body, head, hair);
            });
        }

        Hat(101, () => Hats.Crown());
        Hat(102, () => Hats.Straw());
        Hat(103, () => Hats.CatEars());
        Hat(201, () => Hats.Glasses());
        for (int step = 1; step <= 3; step++)
        {
            int rank = step;
            Weapon(100 + rank, () => Weapons.Sword(rank));
            Weapon(200 + rank, () => Weapons.Staff(rank));
            Weapon(300 + rank, () => Weapons.Bow(rank));
        }
    }

    /// <summary>The picture that a face or a colour puts on the model.</summary>
    void Painted(string address, Func<ModelData> make) => Add(Job.Recipe(address, ".png", () => make().Parts[0].Texture!));

    /// <summary>A person in one piece.</summary>
    public static ModelData Whole(ModelData body, Heads.Face face, int hair, uint color) =>
        Merge.Onto(body, Heads.Make(face), Hairs.Make(hair, color));
}
