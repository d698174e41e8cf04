/*
 * Builds trousers, boots, sleeves, coats, belts and capes from simple solids placed in body
 * coordinates, so the numbers fit only a figure of those proportions. A colour arrives as a
 * texture coordinate, one for a whole piece, and each piece is bound to bones by name. Legs, Arms,
 * Coat and Belt add their pieces straight to the given figure, Coat taking its weights from Skirt.
 * Cape instead returns a loose solid, which the caller places and adds.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>The pieces that clothes are made of, already on their bones.</summary>
static class Outfit
{
    const string RThigh = Human.RThigh, RCalf = Human.RCalf, RFoot = Human.RFoot;

    public static void Legs(Figure figure, Vector2 trousers, Vector2 boots, Vector2 cuff, float boot = 0.26f)
    {
        // Positions and bones are those of the right leg only; the left one is up to Pair. The
        // trouser blend goes from 0 at height 0.33 to 1 at 0.23, across the knee. The foot's ball
        // would reach down to 0.075 - 0.078 = -0.003, so Map lifts such points to 0.005 and
        // flattens the sole. The cuff sits at the boot height to cover the boot's upper edge.
        figure.Pair(
            Solid.Limb(new(0.10f, 0.50f, 0), new(0.115f, 0.24f, 0), 0.098f, 0.082f).Paint(trousers).On(RThigh, RCalf, p => (0.33f - p.Y) / 0.1f),
            Solid.Limb(new(0.118f, boot - 0.02f, 0), new(0.12f, 0.10f, 0.005f), 0.088f, 0.078f).Paint(boots)
                .On(RCalf, RFoot, p => (0.14f - p.Y) / 0.06f),
            Solid.Ball(new(0.125f, 0.075f, 0.05f), new(0.088f, 0.078f, 0.135f), 14, 8).Map(p => p with { Y = MathF.Max(0.005f, p.Y) })
                .Paint(boots).On(RFoot),
            Solid.Lathe(14, (0.094f, -0.03f), (0.108f, -0.015f), (0.108f, 0.02f), (0.092f, 0.032f)).Move(0.117f, boot, 0).Paint(cuff).On(RCalf));
    }

    public static void Arms(Figure figure, Vector2 sleeve, Vector2 lower, Vector2 glove)
    {
        // Upper and lower sleeve share the point (0.287, 0.81), so the elbow stays closed although
        // each is bound to a single bone. The glove's cuff is turned 22 degrees because the
        // forearm leans about 24: 0.053 outwards over 0.12 down.
        figure.Pair(
            Solid.Limb(new(0.205f, 0.965f, 0), new(0.287f, 0.81f, 0), 0.082f, 0.07f).Paint(sleeve).On("Bip001 R UpperArm"),
            Solid.Limb(new(0.287f, 0.81f, 0), new(0.34f, 0.69f, 0), 0.066f, 0.06f).Paint(lower).On("Bip001 R Forearm"),
            Solid.Lathe(12, (0.062f, -0.02f), (0.08f, -0.012f), (0.082f, 0.03f), (0.064f, 0.04f)).Turn(0, 0, 22).Move(0.33f, 0.705f, 0)
                .Paint(glove).On("Bip001 R Forearm"),
            Solid.Ball(new(0.352f, 0.64f, 0.01f), new(0.072f, 0.076f, 0.078f), 12, 8).Paint(glove).On("Bip001 R Hand"),
            Solid.Ball(new(0.318f, 0.645f, 0.055f), new(0.03f, 0.042f, 0.032f), 8, 6).Paint(glove).On("Bip001 R Hand"));
    }

    /// <summary>A coat from the neck to its hem; the hem follows the legs a little.</summary>
    public static void Coat(Figure figure, Vector2 color, Vector2 trim, float hem, float width, float folds = 0.05f)
    {
        // Eight folds run round the body. They are absent above height 0.62 and full from 0.42
        // down, where folds = 0.05 swings the radius between 0.95 and 1.05.
        float Fold(Vector3 p) => 1 + folds * MathF.Cos(MathF.Atan2(p.X, p.Z) * 8) * Math.Clamp((0.62f - p.Y) / 0.2f, 0, 1);
        Vector3 Shape(Vector3 p) => new(p.X * Fold(p), p.Y, p.Z * Fold(p) * 0.86f);
        // Skirt and trim go through the same Shape, so the trim follows the folds. The skirt's
        // profile climbs steadily only while hem is below 0.56, where hem + 0.05 meets the middle
        // height. The upper part starts at 0.64, under the skirt's end at 0.66, which hides the
        // seam.
        figure.Add(
            Solid.Lathe(24,
                (width - 0.05f, hem + 0.02f), (width, hem), (width * 0.97f, hem + 0.05f), (0.20f + (width - 0.2f) * 0.45f, (hem + 0.66f) / 2),
                (0.178f, 0.66f))
                .Map(Shape).Paint(color).Shade(p => 0.86f + (p.Y - hem) * 0.5f).On(Skirt),
            Solid.Lathe(24,
                (width * 0.96f, hem - 0.012f), (width * 1.045f, hem - 0.002f), (width * 1.03f, hem + 0.036f), (width * 0.96f, hem + 0.046f))
                .Map(Shape).Paint(trim).On(Skirt),
            Solid.Lathe(20, (0.178f, 0.64f), (0.188f, 0.74f), (0.212f, 0.86f), (0.208f, 0.95f), (0.165f, 1.03f), (0.10f, 1.075f), (0, 1.085f))
                .Size(1, 1, 0.84f).Paint(color).On(Human.Spine, Human.Chest, p => (p.Y - 0.70f) / 0.15f));
    }

    /// <summary>Between the hips and the leg on its side.</summary>
    public static (string, float)[] Skirt(Vector3 p)
    {
        // The legs' share grows from 0 at height 0.60 to 0.55 at 0.30, and x splits it between the
        // thighs. At (0.1, 0.45) low is 0.275 and right 0.82: pelvis 0.725, right thigh 0.226,
        // left 0.05, which add up to 1.
        float low = Math.Clamp((0.60f - p.Y) / 0.30f, 0, 1) * 0.55f, right = Math.Clamp(0.5f + p.X * 3.2f, 0, 1);
        return low <= 0 ? [(Human.Pelvis, 1)] : [(Human.Pelvis, 1 - low), (Human.RThigh, low * right), (Human.LThigh, low * (1 - right))];
    }

    public static void Belt(Figure figure, Vector2 leather, Vector2 metal, float radius = 0.19f)
    {
        // The buckle's depth follows the flattened ring: with radius 0.19 its centre lies at
        // 0.169, and the leather's front at 0.198 * 0.86 = 0.170.
        figure.Add(
            Solid.Lathe(20, (radius - 0.02f, 0.635f), (radius + 0.008f, 0.642f), (radius + 0.008f, 0.692f), (radius - 0.02f, 0.70f))
                .Size(1, 1, 0.86f).Paint(leather).On(Human.Spine),
            Solid.Block(new(0, 0.667f, radius * 0.87f + 0.004f), new(0.085f, 0.075f, 0.04f), 0.35f).Paint(metal).On(Human.Spine));
    }

    /// <summary>A cloth behind the back, hanging on the three cape bones.</summary>
    public static Solid Cape(Vector2 color, Vector2 lining, float length, float width)
    {
        const int across = 10, down = 9;
        var cloth = new Solid();
        for (int side = 0; side < 2; side++)
            for (int j = 0; j <= down; j++)
                for (int i = 0; i <= across; i++)
                {
                    float u = i / (float)across * 2 - 1, t = j / (float)down;
                    float wide = 0.17f + (width - 0.17f) * MathF.Pow(t, 0.8f);
                    float wave = MathF.Cos(u * 7) * 0.022f * t;
                    var point = new Vector3(u * wide,
                        1.02f - t * length - MathF.Abs(u) * 0.02f + u * u * t * 0.05f,
                        -0.195f - t * 0.13f + u * u * (0.10f - t * 0.03f) + wave);
                    cloth.Points.Add(point + new Vector3(0, 0, side == 0 ? -0.008f : 0.008f));
                    cloth.Uvs.Add(side == 0 ? color : lining);
                }
        int half = (across + 1) * (down + 1);
        for (int j = 0; j < down; j++)
            for (int i = 0; i < across; i++)
            {
                // Each side has 11 * 10 = 110 points, so half + a is the same place on the lining.
                // The lining's triangles run the other way round, to face the wearer.
                int a = j * (across + 1) + i, b = a + across + 1;
                cloth.Triangles.AddRange([a, a + 1, b + 1, a, b + 1, b]);
                cloth.Triangles.AddRange([half + a, half + b + 1, half + a + 1, half + a, half + b, half + b + 1]);
            }
        return cloth.On(p =>
        {
            // This t comes from the height, since only the position is known here; 1.02 must stay
            // equal to the top used for the points above. The full length maps to 2.4, and from 2
            // on the weights stay at one half each.
            float t = (1.02f - p.Y) / length * 2.4f;
            return t < 1 ? [("cape1", 1 - t * 0.5f), ("cape2", t * 0.5f)]
                : t < 2 ? [("cape2", 1 - (t - 1) * 0.5f), ("cape3", (t - 1) * 0.5f)]
                : [("cape2", 0.5f), ("cape3", 0.5f)];
        });
    }
}
