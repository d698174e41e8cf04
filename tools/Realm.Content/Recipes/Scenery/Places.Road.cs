using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// The road of the lamps: four regions, each around its lamp, and the places below and behind them.
static partial class Places
{
    const float RoadWidth = 4400 + Margin;
    /// <summary>Where each lamp stands, and the height of its flame: the world shows the light there.</summary>
    public const float RoadLampX = 620, RoadLampY = 560;

    public static Place Reedmere => OnTheRoad(1190, "Reedmere", 1030, 0x8A9A8C, (brush, x) =>
    {
        // Somebody has found a use for it.
        for (int eel = 0; eel < 5; eel++)
        {
            float at = x - 54 + eel * 27;
            brush.Canvas.Path(Shape($"M{at} {-Grounds.Far - 96}q7 16 0 32q-7 16 2 30"), Line(7, Rgb(0x4A5A48)));
        }
        brush.Solid(new SKRect(x - 66, -Grounds.Far - 100, x + 66, -Grounds.Far - 94), Rgb(0x8A5A3C), 2, 2);
        // The boathouse, as much of it as looks out of the water, and the lake's own garden.
        Pool(brush, x + 330, Grounds.Far - 22, Rgb(0x4AA0A8));
        Buildings.House(brush, x + 320, Grounds.Far - 22, 170, 62, Rgb(0x8A6A4A), Rgb(0x4A6A6E));
        Pool(brush, x + 400, Grounds.Far - 34, Rgb(0x5AB0B0));
        for (float at = x + 480; at < RoadWidth - Margin - 200; at += brush.Any(130, 260))
        {
            if (brush.Any(true, false)) Pool(brush, at + 70, Grounds.Far - 36, Rgb(0x5AB0B0));
            Reeds(brush, at, Grounds.Far - brush.Any(18, 34));
        }
    });

    static void Reeds(Brush brush, float x, float foot)
    {
        for (int stem = 0; stem < 7; stem++)
        {
            float at = x - 36 + stem * 12 + brush.Any(-4, 4), high = brush.Any(56, 118), lean = brush.Any(-10, 10);
            brush.Canvas.Path(Shape($"M{at} {-foot}Q{at} {-foot - high / 2} {at + lean} {-foot - high}"), Line(4, Rgb(0x5A8A48)));
            if (stem % 2 == 0) brush.Solid(new SKRect(at + lean - 5, -foot - high - 12, at + lean + 5, -foot - high + 16), Rgb(0x8A5434), 5, 2);
            else brush.Canvas.Path(Shape($"M{at} {-foot}Q{at + lean} {-foot - high / 2} {at + lean * 3} {-foot - high * 0.7f}"), Line(5, Rgb(0x7CB060)));
        }
    }

    public static Place FrostpinePass => OnTheRoad(1191, "Frostpine Pass", 1031, 0xA8B8D0, (brush, x) =>
    {
        // The cable hut, further up.
        Buildings.House(brush, 3860, Grounds.Far - 8, 190, 120, Rgb(0x9A7A5A), Rgb(0xF4F8FF));
        brush.Pine(x + 190, Grounds.Far - 16, 190, Rgb(0x4A8A8C), Rgb(0x6A5048));
    });

    public static Place CinderRoad => OnTheRoad(1192, "The Cinder Road", 1032, 0xB89A80, (brush, x) =>
    {
        foreach (float house in (float[])[x + 270, x + 520]) Buildings.House(brush, house, Grounds.Far - 8, 180, 110, Rgb(0xE8C8A0), Rgb(0x9A4A3C));
    });

    public static Place StarfallHeights => OnTheRoad(1193, "Starfall Heights", 1033, 0xC8C4E0, (brush, x) =>
        Buildings.House(brush, x + 260, Grounds.Far - 8, 200, 120, Rgb(0xD8D4E8), Rgb(0x6A5AA8), 1));

    /// <summary>A place of the road with its lamp burning, for pictures.</summary>
    public static Place Burning(Place place, float x = RoadLampX, float y = RoadLampY) => place with
    {
        Draw = (brush, layer, width) =>
        {
            place.Draw(brush, layer, width);
            if (layer == Layer.Ground) Light(brush, x, y, 0.8f);
        },
    };

    /// <summary>The first night there for a thousand years.</summary>
    public static Place NightOnTheCinderRoad => CinderRoad with
    {
        Id = 1198,
        Draw = (brush, layer, width) =>
        {
            if (layer == Layer.Sky) NightSky(brush, width);
            else Through(Darkened, brush, () => CinderRoad.Draw(brush, layer, width));
        },
    };

    public static Place Boathouse => Below(1194, "The Drowned Boathouse", Vault, [0.5f, 0.1f, 0, 0, 0.02f, 0.1f, 1.05f, 0.1f, 0, 0.06f, 0.1f, 0.3f, 0.8f, 0, 0.04f, 0, 0, 0, 1, 0]);
    public static Place IceHall => Below(1195, "The Hall of King Chilblain", Cave, [0.9f, 0.3f, 0.1f, 0, 0.1f, 0.2f, 1, 0.3f, 0, 0.16f, 0.2f, 0.4f, 0.9f, 0, 0.2f, 0, 0, 0, 1, 0]);
    public static Place InsideTheLamp => Below(1196, "Inside the Lamp", Vault, [0.8f, 0.5f, 0.4f, 0, 0.1f, 0.3f, 0.45f, 0.25f, 0, 0.03f, 0.1f, 0.1f, 0.3f, 0, 0, 0, 0, 0, 1, 0]);
    public static Place BehindTheLamp => Below(1197, "Behind the First Lamp", Cave, [0.5f, 0.2f, 0.2f, 0, 0.04f, 0.15f, 0.45f, 0.2f, 0, 0.02f, 0.25f, 0.3f, 0.65f, 0, 0.1f, 0, 0, 0, 1, 0]);

    /// <summary>The country of a training camp, as far as the road leads through it, with the lamp and what stands beside it.</summary>
    static Place OnTheRoad(int id, string name, int like, uint stone, Action<Brush, float> beside) => new(id, name, RoadWidth, (brush, layer, width) =>
    {
        Array.Find(All, place => place.Id == like)!.Draw(brush, layer, width);
        if (layer != Layer.Ground) return;
        RoadLamp(brush, RoadLampX, Rgb(stone));
        beside(brush, RoadLampX);
        Gates(brush, width, Rgb(stone), Rgb(0x4F8AE0), Rgb(0xE8803C));
    });

    /// <summary>Lower than the one of the town, and by the same hand.</summary>
    static void RoadLamp(Brush brush, float x, SKColor stone)
    {
        const float foot = Grounds.Far - 8, deck = RoadLampY - 34;
        var iron = Rgb(0x3A3658);
        brush.Shade(x, foot, 64);
        brush.Solid(Shape($"M{x - 38} {-foot}L{x - 24} {-deck}L{x + 24} {-deck}L{x + 38} {-foot}Z"), stone);
        Joints(brush, new(x - 23, -deck, x + 23, -foot), stone.Darker(0.2f), 18);
        brush.Solid(Shape($"M{x - 13} {-foot}v-30q13 -18 26 0v30Z"), Rgb(0x6A4A44));
        brush.Solid(new SKRect(x - 24, -RoadLampY - 30, x + 24, -deck), Rgb(0x4A4C80), 5);
        foreach (float bar in (float[])[-24, -8, 8, 24]) brush.Solid(new SKRect(x + bar - 1.5f, -RoadLampY - 30, x + bar + 1.5f, -deck), iron, 1, 1.5f);
        brush.Solid(new SKRect(x - 38, -deck - 3, x + 38, -deck + 10), stone.Lighter(0.12f), 3);
        brush.Solid(Shape($"M{x - 36} {-RoadLampY - 27}Q{x - 10} {-RoadLampY - 40} {x} {-RoadLampY - 68}Q{x + 10} {-RoadLampY - 40} {x + 36} {-RoadLampY - 27}Z"),
            Rgb(0xC8964A));
    }

    /// <summary>A place under ground that has another's walls, in a light of its own.</summary>
    static Place Below(int id, string name, Action<Brush, Layer, float> like, float[] light) => new(id, name, 2900 + Margin, (brush, layer, width) =>
    {
        using var colours = SKColorFilter.CreateColorMatrix(light);
        Through(colours, brush, () => like(brush, layer, width));
    });

    static void Through(SKColorFilter colours, Brush brush, Action draw)
    {
        using var look = new SKPaint { ColorFilter = colours };
        brush.Canvas.SaveLayer(look);
        draw();
        brush.Canvas.Restore();
    }
}
