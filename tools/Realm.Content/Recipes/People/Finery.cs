/*
 * Holds the rank and colours of armour and turns the rank into shapes on a body. AddTo appends to
 * the given figure, on top of what is there, and can be used for entries of All as well as for
 * Dawn. Its pieces build up: each threshold that Rank reaches adds to those below it, and shoulder
 * plates and spikes also grow with the rank. AddTo paints with Metal, Trim and Gem only; Cloth,
 * Dark and Cape are carried in the record and not read by it.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>What better armour shows: its colours, and from rank to rank more that stands out from the body, so that it is seen from afar.</summary>
sealed record Finery(int Rank, uint Cloth, uint Dark, uint Cape, uint Metal, uint Trim, uint Gem)
{
    /// <summary>
    /// The lowest rank that shows a piece, compared with &gt;=. Rank 4 has knees, spikes and hips
    /// but no collar; rank 1 has the shoulder plates and their gem alone. Wings adds no piece of
    /// its own, but a fourth spike.
    /// </summary>
    const int Knees = 2, Spikes = 3, Hips = 4, Collar = 5, Wings = 7, Halo = 8;
    const string RShoulder = "Bip001 R UpperArm";

    /// <summary>For each rank above the first clothes; the grades of armour name them.</summary>
    public static readonly Finery[] All =
    [
        new(1, 0xD8A83C, 0x6A6E34, 0x5FA84A, 0xC8D08A, 0x8A5A34, 0xFFE08A),   // meadow
        new(2, 0xC8502E, 0x6E2C2A, 0x3A2A34, 0xE8A05A, 0x5A3028, 0xFFB030),   // ember
        new(3, 0x2F8E9C, 0x1F4F6E, 0x7A5AC8, 0xBFEAF2, 0x5AC8D8, 0x7FF0FF),   // glimmer
        new(4, 0xF4EEDC, 0xA87A3A, 0xD8483C, 0xFFD45A, 0xE09A2C, 0xFF7A3C),   // sun and moon
        new(5, 0x2C3A86, 0x1C2452, 0x5AA0F0, 0x9AB4E8, 0xF5D84A, 0xFFF27A),   // storm
        new(6, 0x3A2C38, 0x241A26, 0xE0402C, 0x6A4A54, 0xFF6A2C, 0xFFB43C),   // dragonfire
        new(7, 0xFBF7FF, 0x6A3FA8, 0x7A3FC0, 0xE4DCF6, 0xF0BC4A, 0xC86AFF),   // oath
        new(8, 0x24306E, 0x141A44, 0xF6F0FF, 0xF7F3FF, 0xFFDC6A, 0x8AE8FF),   // sky
    ];

    /// <summary>No armour: the clothes of a second name.</summary>
    public static readonly Finery Dawn = new(8, 0xFFF3E4, 0xB84A62, 0xFF8E6E, 0xFFF8E0, 0xF0A53A, 0x86FFE2);

    public void AddTo(Figure figure)
    {
        var skin = figure.Skin;
        Vector2 metal = skin.Color(Metal), trim = skin.Color(Trim), gem = skin.Color(Gem);
        // Goes from 1.045 at rank 1 to 1.36 at rank 8.
        float large = 1 + Rank * 0.045f;

        // Plates on the shoulders, one over the other.
        Solid Plate(float x, float y, float size, Vector2 color) =>
            Solid.Ball(default, new Vector3(0.13f, 0.095f, 0.14f) * size * large, 16, 8).Map(p => p with { Y = MathF.Max(p.Y, -0.02f) })
                .Turn(0, 0, -20).Move(x, y, 0).Paint(color).On(RShoulder);
        // The lower plate is larger and further out, so its trim colour shows as a rim under the
        // metal one. Plate flattens the underside before it tilts the piece, while down is still
        // -y.
        figure.Pair(Plate(0.262f, 0.965f, 1, trim), Plate(0.245f, 0.998f, 0.92f, metal));
        // Only the gem's z follows the scale: the plates grow deeper with the rank, and a fixed
        // gem would sink into them.
        figure.Pair(Solid.Ball(new(0.30f, 1.01f, 0.10f * large), new(0.028f, 0.032f, 0.024f), 10, 6).Paint(gem).On(RShoulder));

        if (Rank >= Knees)
            figure.Pair(
                Solid.Ball(new(0.115f, 0.32f, 0.055f), new(0.075f, 0.085f, 0.062f), 12, 8).Paint(metal).On(Human.RCalf),
                Solid.Lathe(14, (0.09f, -0.03f), (0.112f, -0.02f), (0.104f, 0.06f), (0.086f, 0.07f)).Move(0.119f, 0.16f, 0.004f)
                    .Paint(trim).On(Human.RCalf));
        // Two spikes at ranks 3 and 4, three at 5 and 6, four from 7 on.
        if (Rank >= Spikes)
            for (int i = 0; i < (Rank >= Wings ? 4 : Rank >= Collar ? 3 : 2); i++)
            {
                // The row starts behind the shoulder at z -0.055 and goes forward by 0.055 each.
                // At rank 3 the first two lengths are 0.164 and 0.141.
                float back = (i - 1) * 0.055f, length = (0.11f + Rank * 0.018f) * (1 - i * 0.14f);
                var from = new Vector3(0.285f + i * 0.02f, 1.035f - i * 0.022f, back);
                // The direction is not of length 1 for all: it loses height with each spike, so
                // later ones are flatter and also a little shorter than their length says.
                figure.Pair(Solid.Limb(from, from + new Vector3(0.78f, 0.62f - i * 0.2f, -0.15f) * length, 0.034f, 0.005f, 8)
                    .Paint(i % 2 == 0 ? trim : gem).On(RShoulder));
            }
        // The plate turns about a point near its upper end instead of the origin, so it flares at
        // the hip without leaving its place.
        if (Rank >= Hips)
            figure.Pair(
                Solid.Ball(new(0.20f, 0.55f, 0.02f), new(0.055f, 0.13f, 0.12f), 12, 8).Turn(0, 0, 16, new(0.2f, 0.62f, 0)).Paint(metal)
                    .On(Outfit.Skirt),
                Solid.Ball(new(0.245f, 0.55f, 0.03f), new(0.03f, 0.045f, 0.045f), 10, 6).Paint(gem).On(Outfit.Skirt));
        // At z -0.05 and behind, the collar has its full height of 1.19; at z 0.01 it is at 1.105,
        // and from 0.07 on it is pressed to 1.02.
        if (Rank >= Collar)
            // Stands up behind the neck and is open in front.
            figure.Add(Solid.Lathe(20, (0.13f, 1.02f), (0.19f, 1.05f), (0.25f, 1.19f), (0.235f, 1.19f), (0.165f, 1.05f), (0.12f, 1.04f))
                .Map(p => p with { Y = p.Y - (p.Y - 1.02f) * Math.Clamp((p.Z + 0.05f) / 0.12f, 0, 1) }).Paint(trim).On(Human.Chest));
        if (Rank >= Halo)
        {
            // The steps are 15 degrees, so point 24 falls on point 0 and closes the ring.
            var ring = Enumerable.Range(0, 25).Select(i => new Vector3(MathF.Sin(i * MathF.PI / 12) * 0.42f, 1.0f + MathF.Cos(i * MathF.PI / 12) * 0.42f, -0.30f));
            figure.Add(Solid.Tube([.. ring], _ => 0.02f, 8, 48).Paint(trim).On(Human.Chest));
            for (int ray = 0; ray < 8; ray++)
            {
                // Rays start on the ring, so its centre and its radius of 0.42 are repeated here
                // and must change with it.
                var way = new Vector3(MathF.Sin(ray * MathF.PI / 4), MathF.Cos(ray * MathF.PI / 4), 0);
                figure.Add(Solid.Limb(new Vector3(0, 1.0f, -0.30f) + way * 0.42f, new Vector3(0, 1.0f, -0.30f) + way * 0.56f, 0.03f, 0.004f, 6)
                    .Paint(ray % 2 == 0 ? trim : gem).On(Human.Chest));
            }
        }
    }
}
