/*
 * Draws the sprites that windows are put together from, as vector shapes painted by code onto one
 * sheet. Draw runs through the groups, from panels to marks, and each group adds its sprites by
 * name, with a size, a border and a drawing. The groups share the colours of Qualities and a few
 * helpers, such as GoldPanel, QuietPanel and RoundButton, so a change in a helper shows in many
 * sprites. Coordinates are written out for the size given beside them, so a new size needs new
 * numbers in its drawing too.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>Frames, buttons, bars, cells and marks of all windows. The list of names for layouts is in content/ART.md.</summary>
static class CommonAtlas
{
    /// <summary>White, green, blue, purple, orange, red, gold: letter in sprite names and colour.</summary>
    public static readonly (string Letter, SKColor Color)[] Qualities =
    [
        ("W", Rgb(0x9AA6C8)), ("G", Rgb(0x58B368)), ("B", Rgb(0x5AA9E6)), ("P", Rgb(0xB06FE0)),
        ("O", Rgb(0xF0A04B)), ("R", Rgb(0xE85A5A)), ("Y", Rgb(0xFFC83D)),
    ];

    /// <summary>Grounds of buttons, bars and round buttons: name, upper and lower colour.</summary>
    static readonly (string Name, uint Top, uint Bottom)[] Colors =
    [
        ("orange", 0xFFB35C, 0xD9702B), ("blue", 0x7EA2F0, 0x3F5FB0), ("green", 0x8FD873, 0x3F9A4A), ("red", 0xF58A7E, 0xB93A45),
        ("purple", 0xB98CF0, 0x6B45A8), ("grey", 0x8E97B8, 0x525A7C),
    ];

    public static void Draw(Sheet sheet)
    {
        Panels(sheet);
        Buttons(sheet);
        RoundButtons(sheet);
        Cells(sheet);
        Bars(sheet);
        Controls(sheet);
        Marks(sheet);
    }

    /// <summary>
    /// A border is one number for all sides or a pair, across first and then up and down. Twice the
    /// border has to stay below the size: "shadow" has 2 x 44 of 96 and keeps a middle of 8.
    /// </summary>
    static void Panels(Sheet sheet)
    {
        sheet.Add("white", 4, 4, 1, canvas => canvas.Clear(SKColors.White));
        // The box stays 24 units away from the sides, which gives the blur room to fade out before
        // the picture ends.
        sheet.Add("shadow", 96, 96, 44, canvas => canvas.Box(new(24, 24, 72, 72), 14, Fill(SKColors.Black.WithAlpha(150)).Soft(9)));
        sheet.Add("panel", 96, 160, 26, canvas => GoldPanel(canvas, new(0, 0, 96, 160), 18, 0.98f));
        sheet.Add("panel_hud", 96, 128, 22, canvas => GoldPanel(canvas, new(0, 0, 96, 128), 14, 0.78f));
        sheet.Add("panel_title", 96, 56, (24, 0), canvas =>
        {
            var bar = new SKRoundRect();
            // Radii run clockwise from the upper left, so only the two upper corners are round and
            // the lower edge is straight.
            bar.SetRectRadii(new(0, 0, 96, 56), [new(15, 15), new(15, 15), default, default]);
            using var ground = Fill(Down(0, 56, Rgb(0x55659C), Rgb(0x43518A), Rgb(0x35406B, 0.9f)));
            canvas.DrawRoundRect(bar, ground);
            // Keeps the two lines that follow inside the round corners; the light one at the top
            // would otherwise stick out left and right.
            canvas.ClipRoundRect(bar, antialias: true);
            canvas.DrawRect(0, 0, 96, 1.5f, Fill(SKColors.White.WithAlpha(46)));
            canvas.DrawRect(0, 55, 96, 1, Fill(SKColors.Black.WithAlpha(60)));
        });
        sheet.Add("panel_inner", 64, 96, 18, canvas => QuietPanel(canvas, new(0, 0, 64, 96), 12, Rgb(0x2C376A), Rgb(0x1A2040)));
        sheet.Add("panel_gold", 64, 96, 20, canvas => GoldPanel(canvas, new(0, 0, 64, 96), 14, 0.96f));
        sheet.Add("panel_dark", 48, 48, 14, canvas => canvas.Box(new(0, 0, 48, 48), 10, Fill(Rgb(0x0D1126, 0.62f))));
        sheet.Add("tips_bk", 96, 160, 22, canvas => GoldPanel(canvas, new(0, 0, 96, 160), 14, 0.97f));
        sheet.Add("row", 64, 56, 14, canvas => QuietPanel(canvas, new(0, 0, 64, 56), 10, Rgb(0x3A477C), Rgb(0x283260)));
        sheet.Add("row_on", 64, 56, 14, canvas =>
        {
            QuietPanel(canvas, new(0, 0, 64, 56), 10, Rgb(0x6276BC), Rgb(0x3D4C8C));
            // This line covers the outer 2.5 units and so hides the blue edge of QuietPanel, which
            // is 1.8 wide.
            canvas.Box(new SKRect(0, 0, 64, 56).Inset(1.25f), 9, Line(2.5f, Gold(0, 56)));
        });
        // Of 200 units the border takes 90 on either side. The 20 left in the middle lie between
        // the two equal colours, where nothing fades.
        sheet.Add("ribbon", 200, 44, (90, 0), canvas =>
            canvas.DrawRect(0, 0, 200, 44, Fill(Across(0, 200, Rgb(0x0D1126, 0), Rgb(0x0D1126, 0.75f), Rgb(0x0D1126, 0.75f), Rgb(0x0D1126, 0)))));
        sheet.Add("line", 128, 2, (60, 0), canvas =>
            canvas.DrawRect(0, 0, 128, 2, Fill(Across(0, 128, Rgb(0x7F8EC4, 0), Rgb(0x7F8EC4, 0.8f), Rgb(0x7F8EC4, 0)))));
        sheet.Add("line_gold", 160, 3, (70, 0), canvas =>
            canvas.DrawRect(0, 0, 160, 3, Fill(Across(0, 160, Rgb(0xD9B56A, 0), Rgb(0xFFE9B0), Rgb(0xD9B56A, 0)))));

        // Item tips carry their quality in the heading.
        string[] names = ["bai", "lv", "lan", "zi", "cheng", "hong", "huang"];
        // The names go with Qualities by position: "bai" takes the colour of W, "huang" that of Y.
        // A change of order in one list needs the same in the other, and a name more than there
        // are qualities would run past the end of the array.
        for (int i = 0; i < names.Length; i++)
        {
            var color = Qualities[i].Color;
            sheet.Add("tips_" + names[i], 96, 96, 20, canvas =>
            {
                canvas.Box(new(0, 0, 96, 96), 12, Fill(Down(0, 96, color.Darker(0.25f), color.Darker(0.62f).WithAlpha(200))));
                canvas.Box(new SKRect(0, 0, 96, 96).Inset(1), 11, Line(1.5f, color.Lighter(0.3f).WithAlpha(160)));
            });
        }
    }

    /// <summary>Dark blue ground, warm gold edge, a faint light line just inside.</summary>
    static void GoldPanel(SKCanvas canvas, SKRect box, float radius, float alpha)
    {
        // The ground goes first and stops 1 unit short of the side, so that its own edge lies
        // hidden under the gold. The gold line covers 0 to 2.5 units from the side and the light
        // one 2.8 to 4, so the two don't touch. Only the ground takes the alpha; the edge is
        // equally strong on a thin panel.
        canvas.Box(box.Inset(1), radius - 1, Fill(Down(box.Top, box.Bottom, Rgb(0x34406B, alpha), Rgb(0x1C2340, alpha))));
        canvas.Box(box.Inset(3.4f), radius - 3, Line(1.2f, SKColors.White.WithAlpha(34)));
        canvas.Box(box.Inset(1.25f), radius - 1.25f, Line(2.5f, Gold(box.Top, box.Bottom)));
    }

    /// <summary>
    /// How much shows through is up to the two colours, as there is no alpha of its own. The edge
    /// is 1.8 wide with its middle at 0.9, so it ends just at the side of the box and covers the
    /// rim of the ground.
    /// </summary>
    static void QuietPanel(SKCanvas canvas, SKRect box, float radius, SKColor top, SKColor bottom)
    {
        canvas.Box(box.Inset(0.5f), radius, Fill(Down(box.Top, box.Bottom, top, bottom)));
        canvas.Box(box.Inset(0.9f), radius - 0.5f, Line(1.8f, Rgb(0x5B6AA0)));
    }

    static void Buttons(Sheet sheet)
    {
        // The button is 50 high in a picture of 52; the 2 units below it are for the shadow that
        // Button moves down.
        foreach (var (name, top, bottom) in Colors)
            sheet.Add("button_" + name, 72, 52, (18, 14), canvas => Button(canvas, new(0, 0, 72, 50), 13, Rgb(top), Rgb(bottom)));
        sheet.Add("tab", 64, 42, (18, 12), canvas =>
        {
            canvas.Box(new SKRect(0, 0, 64, 42).Inset(1), 10, Fill(Down(0, 42, Rgb(0x303B68), Rgb(0x1E2648))));
            canvas.Box(new SKRect(0, 0, 64, 42).Inset(1.1f), 10, Line(1.8f, Down(0, 42, Rgb(0x9A8A68), Rgb(0x6A5540))));
        });
        // Same size and border as "tab", so that one can take the place of the other without
        // anything moving.
        sheet.Add("tab_on", 64, 42, (18, 12), canvas =>
        {
            canvas.Box(new SKRect(0, 0, 64, 42).Inset(1), 10, Fill(Down(0, 42, Rgb(0x5A6DB4), Rgb(0x35427C))));
            canvas.Box(new SKRect(0, 0, 64, 42).Inset(3), 8, Line(1, SKColors.White.WithAlpha(50)));
            canvas.Box(new SKRect(0, 0, 64, 42).Inset(1.25f), 10, Line(2.5f, Gold(0, 42)));
        });
    }

    static void Button(SKCanvas canvas, SKRect box, float radius, SKColor top, SKColor bottom)
    {
        // A rectangle is a value, so this is a copy and moving it leaves the button where it is.
        var shadow = box;
        shadow.Offset(0, 2);
        canvas.Box(shadow, radius, Fill(SKColors.Black.WithAlpha(90)));
        canvas.Box(box, radius, Fill(Down(box.Top, box.Bottom, top, Mix(top, bottom, 0.55f), bottom)));
        // The upper third catches the light.
        canvas.Save();
        // The light stays 2.5 units inside the button and follows its round corners.
        using (var inside = new SKRoundRect(box.Inset(2.5f), radius - 2.5f)) canvas.ClipRoundRect(inside, antialias: true);
        // The light ends at 0.42 of the height, at 21 of 50, and still has alpha 12 there, which
        // leaves a slight step like that of glass.
        canvas.DrawRect(box.Left, box.Top, box.Width, box.Height * 0.42f,
            Fill(Down(box.Top, box.Top + box.Height * 0.42f, SKColors.White.WithAlpha(80), SKColors.White.WithAlpha(12))));
        // Has to come before the edge: that covers 0 to 2.2 units from the side, all of it outside
        // the clip of 2.5, and would not be seen at all.
        canvas.Restore();
        canvas.Box(box.Inset(1.1f), radius - 1, Line(2.2f, Down(box.Top, box.Bottom, Rgb(0xFFF6DC), Rgb(0xF3DDB0), top.Lighter(0.35f))));
    }

    static void RoundButtons(Sheet sheet)
    {
        (string Name, uint Color)[] colors =
        [
            ("orange", 0xF08A4B), ("red", 0xEF6A45), ("pink", 0xE0567E), ("purple", 0x8C63D6), ("blue", 0x5F86E8), ("sky", 0x3FA3DC),
            ("green", 0x4FB068), ("gold", 0xC9983A), ("navy", 0x46548F), ("grey", 0x7C86A8),
        ];
        // Each colour gives a small button, and those named in the condition a large one as well;
        // "pink" and "grey" have none. A new colour stays small only until its name is added
        // there.
        foreach (var (name, color) in colors)
        {
            // The centre is 1 unit above the middle of the picture, because the shadow falls
            // downwards: the ring ends at 58.6 and the shadow at 60.3 before its blur, out of 64.
            sheet.Add("round_" + name, 62, 64, 0, canvas => RoundButton(canvas, 31, 30, 27, 3.2f, Rgb(color)));
            if (name is "orange" or "red" or "blue" or "purple" or "sky" or "navy" or "gold" or "green")
                sheet.Add("round_big_" + name, 132, 136, 0, canvas => RoundButton(canvas, 66, 64, 60, 3.8f, Rgb(color)));
        }
        sheet.Add("btn_Close_1", 46, 48, 0, canvas =>
        {
            RoundButton(canvas, 23, 22, 19.5f, 3, Rgb(0xDC5468));
            canvas.Path(Shapes.Get("CloseThick", 23, 22, 24), Fill(SKColors.White));
        });
        sheet.Add("btn_return_1", 46, 48, 0, canvas =>
        {
            RoundButton(canvas, 23, 22, 19.5f, 3, Rgb(0x5F86E8));
            canvas.Path(Shapes.Get("ArrowLeftBold", 23, 22, 26), Fill(SKColors.White));
        });
        // The sign is set on the centre of the button, 17 and 16.5, and not on that of the
        // picture, which is half a unit to 1.5 units lower.
        foreach (var (name, shape) in new[] { ("btn_help", "Help"), ("btn_plus", "Plus"), ("btn_minus", "Minus") })
            sheet.Add(name, 34, 36, 0, canvas =>
            {
                RoundButton(canvas, 17, 16.5f, 14, 2.2f, Rgb(0x5468B0));
                canvas.Path(Shapes.Get(shape, 17, 16.5f, 19), Fill(SKColors.White));
            });
        // The joystick's ground and knob.
        sheet.Add("stick_ground", 176, 176, 0, canvas =>
        {
            canvas.Disc(88, 88, 85, Fill(Round(88, 88, 85, Rgb(0x0D1126, 0.3f), Rgb(0x0D1126, 0.46f))));
            canvas.Disc(88, 88, 85, Line(2.6f, Rgb(0xFFE9B0, 0.5f)));
            // One arrow pointing up serves all four sides: it is turned about its own centre,
            // clockwise, so that 90 degrees at the right points to the right.
            foreach (var (x, y, turn) in new[] { (88f, 22f, 0f), (154f, 88f, 90f), (88f, 154f, 180f), (22f, 88f, 270f) })
            {
                canvas.Save();
                canvas.RotateDegrees(turn, x, y);
                canvas.Path(Shapes.Get("ChevronUp", x, y, 26), Fill(SKColors.White.WithAlpha(90)));
                // Takes the turn back, or the next arrow would be turned by the sum of both and
                // about the wrong point.
                canvas.Restore();
            }
        });
        sheet.Add("stick", 78, 80, 0, canvas =>
        {
            RoundButton(canvas, 39, 38, 35, 3, Rgb(0x7F98E8));
            canvas.Path(Shapes.Get("ArrowAll", 39, 38, 44), Fill(SKColors.White.WithAlpha(235)));
        });
    }

    /// <summary>One colour running into its dark half, with a gold ring and a soft shadow.</summary>
    static void RoundButton(SKCanvas canvas, float x, float y, float radius, float ring, SKColor color)
    {
        // Painted from the back to the front: shadow, ball, dark line, ring. The shadow grows with
        // the ring, so it still shows below a thick one.
        canvas.Disc(x, y + 2, radius + ring * 0.4f, Fill(SKColors.Black.WithAlpha(120)).Soft(1.4f));
        // The light sits up and to the left of the centre. The far side of the ball is about 1.57
        // radii away from it and the gradient 1.7 long, so the rim comes close to the darkest
        // colour without a flat patch of it.
        canvas.Disc(x, y, radius,
            Fill(Round(x - radius * 0.35f, y - radius * 0.45f, radius * 1.7f, color.Lighter(0.22f), color, color.Darker(0.55f))));
        // A thin line just within the ring. With a ring of 3.2 the gold reaches 1.6 units inwards
        // and this line covers 1.9 to 2.9.
        canvas.Disc(x, y, radius - ring * 0.75f, Line(1, SKColors.Black.WithAlpha(60)));
        canvas.Disc(x, y, radius, Line(ring, Gold(y - radius, y + radius)));
    }

    static void Cells(Sheet sheet)
    {
        // 96 units with corners of 12: shown at 72 a cell has corners of 9.
        sheet.Add("cell", 96, 96, 20, canvas =>
        {
            canvas.Box(new SKRect(0, 0, 96, 96).Inset(1), 12, Fill(Down(0, 96, Rgb(0x0B0F22, 0.92f), Rgb(0x121832, 0.92f))));
            canvas.Box(new SKRect(0, 0, 96, 96).Inset(1.5f), 11.5f, Line(2.4f, Rgb(0x3B4878)));
        });
        // Three sprites for a quality, with names that are easily mixed up: for W, "frame_item_W"
        // is the edge alone, "frame_item_W_1" the ground alone and "frame_item_W1" both.
        foreach (var (letter, color) in Qualities)
        {
            sheet.Add("frame_item_" + letter, 96, 96, 20, canvas => CellEdge(canvas, color));
            sheet.Add($"frame_item_{letter}_1", 96, 96, 20, canvas => CellGround(canvas, color));
            // The edge over its own ground in one picture, for slots that show a level by colour.
            sheet.Add($"frame_item_{letter}1", 96, 96, 20, canvas => { CellGround(canvas, color); CellEdge(canvas, color); });
        }
        sheet.Add("frame_item_b1", 105, 105, 0, canvas => RoundFrame(canvas, 52.5f, Rgb(0x3F5FB0)));
        // The line reaches from 43 to 47 units from the centre and so stays inside the 48 there
        // are. The gold runs from 3 to 93, the top and the bottom of the circle.
        sheet.Add("frame_item_k", 96, 96, 0, canvas => canvas.Disc(48, 48, 45, Line(4, Gold(3, 93))));
        sheet.Add("frame_item_k1", 96, 96, 0, canvas => canvas.Disc(48, 48, 45, Line(4, Rgb(0x7F8EC4))));
        // The box is 96 wide, as large as a cell, with 4 units around it for the glow. Shown over
        // a cell, the picture has to be larger than the cell by those 4 units on every side.
        sheet.Add("cell_select", 104, 104, 26, canvas =>
        {
            canvas.Box(new SKRect(4, 4, 100, 100), 13, Line(6, Rgb(0xFFE08A, 0.55f)).Soft(2.4f));
            canvas.Box(new SKRect(4, 4, 100, 100), 13, Line(3, Rgb(0xFFF1C9)));
        });
        foreach (var (name, color) in new (string, uint)[]
        {
            ("rc_ditu", 0xF0A04B), ("rc_ditu1", 0x58B368), ("rc_ditu2", 0x5AA9E6), ("rc_ditu3", 0xB06FE0),
        })
            sheet.Add(name, 64, 64, 18,
                canvas => canvas.Box(new SKRect(0, 0, 64, 64).Inset(1), 12, Fill(Down(0, 64, Rgb(color).Darker(0.35f), Rgb(0x1A2040, 0.9f)))));
    }

    static void CellGround(SKCanvas canvas, SKColor color)
    {
        var box = new SKRect(0, 0, 96, 96).Inset(1);
        canvas.Box(box, 12, Fill(Down(0, 96, Mix(Rgb(0x1C2340), color, 0.5f), Mix(Rgb(0x1A1F3A), color, 0.2f))));
        canvas.Save();
        // The disc of light reaches from -4 to 84 in height and would run over the top and the
        // round corners without this clip.
        using (var inside = new SKRoundRect(box, 12)) canvas.ClipRoundRect(inside, antialias: true);
        canvas.Disc(48, 40, 44, Fill(Round(48, 40, 44, color.Lighter(0.3f).WithAlpha(70), color.WithAlpha(0))));
        // CellEdge may draw on the same canvas next. Its line begins 0.1 from the side, outside
        // the clip at 1, and would lose its outer part.
        canvas.Restore();
    }

    /// <summary>
    /// Leaves the middle of the cell empty, so that it can lie over a ground or an icon. The white
    /// line covers 2.9 to 3.9 units from the side and begins where the coloured one ends.
    /// </summary>
    static void CellEdge(SKCanvas canvas, SKColor color)
    {
        canvas.Box(new SKRect(0, 0, 96, 96).Inset(3.4f), 9.5f, Line(1, SKColors.White.WithAlpha(40)));
        canvas.Box(new SKRect(0, 0, 96, 96).Inset(1.5f), 11.5f, Line(2.8f, Down(0, 96, color.Lighter(0.35f), color, color.Darker(0.12f))));
    }

    /// <summary>
    /// The frame is a whole round button with a filled middle, not just a ring. For 52.5 the centre
    /// is at 51.5 and the radius 47.5; the unit it is moved up is left for the shadow.
    /// </summary>
    static void RoundFrame(SKCanvas canvas, float middle, SKColor color) => RoundButton(canvas, middle, middle - 1, middle - 5, 3.5f, color);

    static void Bars(Sheet sheet)
    {
        // The corners are half the height, so the ends are half circles, and the border of 8 holds
        // just these. The fills below have the same size, corners and border and therefore fit
        // into this ground.
        sheet.Add("bar", 40, 16, (8, 0), canvas =>
        {
            canvas.Box(new(0, 0, 40, 16), 8, Fill(Rgb(0x0B0F22, 0.88f)));
            canvas.Box(new SKRect(0, 0, 40, 16).Inset(0.5f), 7.5f, Line(1, Down(0, 16, SKColors.Black.WithAlpha(130), SKColors.White.WithAlpha(40))));
        });
        (string, uint, uint)[] fills =
        [
            ("green", 0x7FE07A, 0x35A04C), ("red", 0xF47A70, 0xC43A3A), ("blue", 0x7DB4F5, 0x3F6FD0), ("gold", 0xFFD98A, 0xE89A35),
            ("purple", 0xC79BF5, 0x7E4FC4), ("orange", 0xFFB35C, 0xD9702B), ("white", 0xFFFFFF, 0xD4DBF0),
        ];
        foreach (var (name, top, bottom) in fills)
            sheet.Add("bar_" + name, 40, 16, (8, 0), canvas =>
            {
                canvas.Box(new(0, 0, 40, 16), 8, Fill(Down(0, 16, Rgb(top), Rgb(bottom))));
                // A streak of light along the upper half. On the white bar it gets alpha 0, as
                // white on white would only blur the gradient.
                canvas.Box(new(3, 2.2f, 37, 6.8f), 2.3f, Fill(SKColors.White.WithAlpha(name == "white" ? (byte)0 : (byte)95)));
            });
        // Over actors bars are cut off where they end, so they are drawn in the size in which they are shown.
        foreach (var (name, top, bottom) in ((string, uint, uint)[])[("g", 0x8FE88A, 0x3AA852), ("h", 0x8FC4FF, 0x3F6FD0), ("1r", 0xFF8A80, 0xC8383C), ("1h", 0xD0A8FA, 0x7E4FC4)])
            sheet.Add("npc_" + name, 108, 9, 0, canvas =>
            {
                // No border here, since the whole width of 108 is drawn as it appears.
                canvas.Box(new(0, 0, 108, 9), 4, Fill(Down(0, 9, Rgb(top), Rgb(bottom))));
                canvas.Box(new(2, 1.2f, 106, 3.6f), 1.2f, Fill(SKColors.White.WithAlpha(80)));
            });
        sheet.Add("bar_glow", 28, 28, 0,
            canvas => canvas.Disc(14, 14, 14, Fill(Round(14, 14, 14, SKColors.White, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(0)))));
    }

    static void Controls(Sheet sheet)
    {
        sheet.Add("input", 48, 44, 14, canvas =>
        {
            canvas.Box(new(0, 0, 48, 44), 10, Fill(Down(0, 44, Rgb(0x0B0F22, 0.9f), Rgb(0x151B38, 0.9f))));
            canvas.Box(new SKRect(0, 0, 48, 44).Inset(0.8f), 9.5f, Line(1.6f, Rgb(0x4A588E)));
        });
        // The empty box only. The mark of "check_on" has the same size of picture but no box of
        // its own, so it needs this one beneath it.
        sheet.Add("check", 32, 32, 0, canvas =>
        {
            canvas.Box(new(2, 2, 30, 30), 8, Fill(Rgb(0x0F1430)));
            canvas.Box(new(2.5f, 2.5f, 29.5f, 29.5f), 7.5f, Line(2, Rgb(0x6B7AB4)));
        });
        sheet.Add("check_on", 32, 32, 0,
            canvas => canvas.Path(Shapes.Get("CheckBold", 17, 14.5f, 30), Fill(Down(2, 28, Rgb(0xFFF1C9), Rgb(0xFFC83D)))));
        sheet.Add("switch", 64, 34, 0, canvas =>
        {
            canvas.Box(new(1, 1, 63, 33), 16, Fill(Rgb(0x0F1430)));
            canvas.Box(new(2, 2, 62, 32), 15, Line(2, Rgb(0x5B6AA0)));
        });
        // Drawn to the same measures as "switch", so only the colours change between off and on.
        // The knob is a sprite by itself and in neither of the two.
        sheet.Add("switch_on", 64, 34, 0, canvas =>
        {
            canvas.Box(new(1, 1, 63, 33), 16, Fill(Down(1, 33, Rgb(0x3F9A4A), Rgb(0x7FD873))));
            canvas.Box(new(2, 2, 62, 32), 15, Line(2, Rgb(0xC9F0B5)));
        });
        sheet.Add("knob", 30, 32, 0, canvas => RoundButton(canvas, 15, 14.5f, 12, 2.2f, Rgb(0xE9ECFA)));
        // The border lies above and below only, and its 4 units hold the corners of 3. The bar is
        // 6 wide in a picture of 8, which leaves 1 unit free on either side.
        sheet.Add("scroll", 8, 24, (0, 4), canvas => canvas.Box(new(1, 0, 7, 24), 3, Fill(Rgb(0x8C9ACF, 0.75f))));
        sheet.Add("scroll_ground", 8, 24, (0, 4), canvas => canvas.Box(new(1, 0, 7, 24), 3, Fill(Rgb(0x0B0F22, 0.6f))));
        foreach (var (name, shape) in new[] { ("left", "ChevronLeft"), ("right", "ChevronRight"), ("up", "ChevronUp"), ("down", "ChevronDown") })
            sheet.Add("arrow_" + name, 40, 40, 0, canvas => Shapes.DrawIcon(canvas, Shapes.Get(shape, 20, 19, 46), Rgb(0xFFD98A)));
    }

    /// <summary>
    /// Glows, discs and rings are plain white with nothing but alpha to shape them, while dots,
    /// locks and bubbles carry their own colours.
    /// </summary>
    static void Marks(Sheet sheet)
    {
        sheet.Add("dot", 22, 22, 0, canvas =>
        {
            canvas.Disc(11, 11.6f, 8.6f, Fill(SKColors.Black.WithAlpha(110)).Soft(1));
            canvas.Disc(11, 10.5f, 8, Fill(Round(9, 7.5f, 11, Rgb(0xFF9A8A), Rgb(0xF03C3C), Rgb(0xC02030))));
            canvas.Disc(11, 10.5f, 8, Line(1.8f, SKColors.White));
        });
        // 20 high with corners of 10, so the ends are round, and the border leaves 6 of the 26
        // units as a middle for longer numbers.
        sheet.Add("badge", 26, 22, (10, 0), canvas =>
        {
            canvas.Box(new(1, 1, 25, 21), 10, Fill(Down(1, 21, Rgb(0xFF6A5C), Rgb(0xC92A38))));
            canvas.Box(new(1.8f, 1.8f, 24.2f, 20.2f), 9.2f, Line(1.6f, SKColors.White));
        });
        // Both stars have one shape at one place, so a lit star covers an unlit one exactly.
        foreach (var (name, color) in new (string, uint)[] { ("star", 0xFFB82E), ("star_off", 0x3B4570) })
            sheet.Add(name, 32, 32, 0, canvas => Shapes.DrawIcon(canvas, Shapes.Get("Star", 16, 15, 32), Rgb(color)));
        sheet.Add("lock", 32, 32, 0, canvas => Shapes.DrawIcon(canvas, Shapes.Get("Lock", 16, 15, 30), Rgb(0xA9B5E0)));
        sheet.Add("glow", 128, 128, 0,
            canvas => canvas.Disc(64, 64, 64,
                Fill(Round(64, 64, 64,
                    SKColors.White.WithAlpha(230), SKColors.White.WithAlpha(110), SKColors.White.WithAlpha(34), SKColors.White.WithAlpha(0)))));
        sheet.Add("rays", 200, 200, 0, Rays);
        // Light from the edges of the screen, strongest in its corners.
        sheet.Add("edges", 128, 128, 0,
            canvas => canvas.Box(new(0, 0, 128, 128), 0,
                Fill(Round(64, 64, 90,
                    [.. new byte[] { 0, 0, 0, 0, 64, 128, 170 }.Select(SKColors.White.WithAlpha)]))));
        sheet.Add("disc", 64, 64, 0, canvas => canvas.Disc(32, 32, 31.5f, Fill(SKColors.White)));
        sheet.Add("ring", 64, 64, 0, canvas => canvas.Disc(32, 32, 30, Line(3, SKColors.White)));
        // Drawn as flat as it is shown: a squeezed disc gets steps at its ends.
        sheet.Add("pedestal", 404, 120, 0, canvas =>
        {
            // The upper face. Its rim is 6 wide and so reaches 3 units beyond it, from 1 to 403,
            // which is just the width of the side below.
            SKRect top = new(4, 4, 400, 98);
            using var side = Fill(Down(50, 118, Rgb(0xA87C3C), Rgb(0x5A3E16)));
            using var ground = Fill(Down(4, 98, Rgb(0x5B6AA0), Rgb(0x1C2340)));
            using var rim = Line(6, Down(4, 98, Rgb(0xFFE9B0), Rgb(0xD9B56A)));
            using var inlay = Line(2, Rgb(0xFFE9B0, 0.5f));
            canvas.DrawOval(new(1, 20, 403, 118), side);
            // Joins the two ovals into one body: 51 and 69 are the heights of their middles, where
            // they are widest. The upper face then covers what stands out behind.
            canvas.DrawRect(new(1, 51, 403, 69), side);
            canvas.DrawOval(top, ground);
            canvas.DrawOval(top, rim);
            // Negative amounts make the oval smaller, here to 60 to 344 across and 19 to 83 down.
            canvas.DrawOval(SKRect.Inflate(top, -56, -15), inlay);
        });
        sheet.Add("foot_shadow", 96, 48, 0, canvas =>
        {
            // Halves all heights that follow: the circle at 48 with radius 46 becomes an oval at
            // 24 that is 92 wide and 46 high, and its gradient is flattened along with it.
            canvas.Scale(1, 0.5f);
            canvas.Disc(48, 48, 46,
                Fill(Round(48, 48, 46, SKColors.Black.WithAlpha(120), SKColors.Black.WithAlpha(96), SKColors.Black.WithAlpha(0))));
        });
        sheet.Add("bubble", 64, 56, 18, canvas =>
        {
            canvas.Box(new(2, 2, 62, 54), 14, Fill(Down(2, 54, SKColors.White, Rgb(0xE6EAF8))));
            canvas.Box(new(2, 2, 62, 54), 14, Line(2, Rgb(0x35406B)));
        });
        sheet.Add("bubble_tip", 24, 16, 0, canvas =>
        {
            // The path is left open at the top. Filling closes it but the line does not, so no
            // stroke separates the tip from its bubble. Its colour is the lower one of the
            // bubble's gradient, so the two have to be changed together.
            using var tip = Shape("M3 0Q10 4 8 14Q18 10 21 0");
            canvas.Path(tip, Fill(Rgb(0xE6EAF8)));
            canvas.Path(tip, Line(2, Rgb(0x35406B)));
        });
    }

    static void Rays(SKCanvas canvas)
    {
        for (int i = 0; i < 12; i++)
        {
            canvas.Save();
            // Twelve turns of 30 degrees fill the circle. A ray is 24 wide at a distance of 96,
            // about 14 degrees, so the gaps are slightly wider than the rays.
            canvas.RotateDegrees(i * 30, 100, 100);
            using var ray = Shape("M100 100L88 4L112 4Z");
            // The gradient has run out at 96, where the ray ends, so no hard edge shows there.
            canvas.Path(ray, Fill(Round(100, 100, 96, SKColors.White.WithAlpha(170), SKColors.White.WithAlpha(70), SKColors.White.WithAlpha(0))));
            canvas.Restore();
        }
    }
}
