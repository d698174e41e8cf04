/*
 * Draws the chat faces from a table: each row names eyes, mouth, extra and skin colour, and Draw
 * registers four frames of it on the sheet. The callback of a frame first moves the origin to the
 * middle of the head, and the helpers then paint head, eyes, mouth and extra in that order, each
 * over the one before. Their coordinates are relative to that middle, with y growing downward and
 * a head of radius 15. Movement depends on the frame number alone, through a sine or cosine,
 * through frame % 2, or through a shift that grows with each frame.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>The small moving faces of the chat: "bq", a number of three digits and the picture's place, as in "bq001 (1)".</summary>
static class Emotions
{
    /// <summary>
    /// The helpers count on four frames, numbered 0 to 3: the blink happens on frame 3, and the
    /// drops and hearts travel a distance that suits three steps.
    /// </summary>
    const int Frames = 4;
    const float Size = 40;

    enum Eyes { Round, Happy, Closed, Heart, Star, Cross, Wide, Wink, Angry, Sad, Half, Shades }

    enum Mouth { Smile, Laugh, Flat, Sad, Open, Tongue, Kiss, Wavy, Teeth, Small }

    enum Extra { None, Tears, Sweat, Blush, Anger, Sleep, Hearts, Question, Exclaim, Halo, Crown, Wave }

    /// <summary>
    /// The place in this table is the number in the name: the first row is bq001, the last of the
    /// 24 is bq024. A row inserted in the middle renumbers all that follow, so add new ones at the
    /// end.
    /// </summary>
    static readonly (Eyes Eyes, Mouth Mouth, Extra Extra, uint Color)[] faces =
    [
        (Eyes.Round, Mouth.Smile, Extra.None, 0xFFC93C), (Eyes.Happy, Mouth.Laugh, Extra.None, 0xFFC93C),
        (Eyes.Closed, Mouth.Laugh, Extra.Tears, 0xFFC93C),
        (Eyes.Wink, Mouth.Tongue, Extra.None, 0xFFC93C), (Eyes.Heart, Mouth.Laugh, Extra.None, 0xFFC93C),
        (Eyes.Closed, Mouth.Kiss, Extra.Hearts, 0xFFB84D),
        (Eyes.Happy, Mouth.Smile, Extra.Blush, 0xFFC93C), (Eyes.Shades, Mouth.Smile, Extra.None, 0xFFC93C),
        (Eyes.Star, Mouth.Laugh, Extra.None, 0xFFC93C),
        (Eyes.Half, Mouth.Flat, Extra.None, 0xFFC93C), (Eyes.Round, Mouth.Small, Extra.Question, 0xFFC93C),
        (Eyes.Wide, Mouth.Open, Extra.Exclaim, 0xFFC93C),
        (Eyes.Sad, Mouth.Sad, Extra.None, 0xFFC93C), (Eyes.Closed, Mouth.Wavy, Extra.Tears, 0xFFC93C),
        (Eyes.Round, Mouth.Wavy, Extra.Sweat, 0xFFC93C),
        (Eyes.Angry, Mouth.Sad, Extra.None, 0xF58A4B), (Eyes.Angry, Mouth.Teeth, Extra.Anger, 0xEF6A45),
        (Eyes.Cross, Mouth.Wavy, Extra.None, 0xFFC93C),
        (Eyes.Closed, Mouth.Small, Extra.Sleep, 0xFFC93C), (Eyes.Wide, Mouth.Teeth, Extra.Sweat, 0x9BC4F0),
        (Eyes.Half, Mouth.Wavy, Extra.None, 0x9BD07A),
        (Eyes.Happy, Mouth.Smile, Extra.Halo, 0xFFC93C), (Eyes.Round, Mouth.Laugh, Extra.Crown, 0xFFC93C),
        (Eyes.Happy, Mouth.Laugh, Extra.Wave, 0xFFC93C),
    ];

    public static void Draw(Sheet sheet)
    {
        for (int i = 0; i < faces.Length; i++)
            for (int frame = 0; frame < Frames; frame++)
            {
                var face = faces[i];
                // Quarter turns: the sine runs 0, 1, 0, -1 and the cosine 1, 0, -1, 0, so the last
                // frame leads back into the first.
                float turn = MathF.Tau * frame / Frames;
                // A for loop has one frame variable for all its rounds, so a callback run after
                // the loop would see 4. This copy belongs to one round, as face and turn do.
                int at = frame;
                sheet.Add($"bq{i + 1:000} ({frame + 1})", Size, Size, 0, canvas =>
                {
                    // Bobs the head through y 21.5, 22.4, 21.5 and 20.6. This comes before the
                    // rotation so that the head tilts about its own middle.
                    canvas.Translate(20, 21.5f + 0.9f * MathF.Sin(turn));
                    canvas.RotateDegrees(face.Eyes is Eyes.Wink or Eyes.Star || face.Extra is Extra.Wave or Extra.Crown ? 6 * MathF.Cos(turn) : 0);
                    Head(canvas, Rgb(face.Color));
                    DrawEyes(canvas, face.Eyes, at);
                    // Only happy eyes make the mouth move; the others pass 0, which leaves its
                    // height unchanged.
                    DrawMouth(canvas, face.Mouth, face.Eyes is Eyes.Happy ? MathF.Sin(turn) : 0);
                    DrawExtra(canvas, face.Extra, at);
                });
            }
    }

    static readonly SKColor ink = Rgb(0x5A3410);

    static void Head(SKCanvas canvas, SKColor color)
    {
        canvas.Disc(0, 1.2f, 15, Fill(SKColors.Black.WithAlpha(70)).Soft(1));
        // The light comes from the upper left. From there the far side of the face is about 22
        // away, so the gradient's radius of 22 uses the full range from light to dark.
        canvas.Disc(0, 0, 15, Fill(Round(-4, -6, 22, color.Lighter(0.55f), color, color.Darker(0.22f))));
        canvas.Disc(0, 0, 14.6f, Line(0.9f, color.Darker(0.42f)));
    }

    static void DrawEyes(SKCanvas canvas, Eyes eyes, int frame)
    {
        foreach (int side in new[] { -1, 1 })
        {
            float x = side * 5.4f, y = -2.6f;
            // Only round eyes blink. On frame 3 they fail the guard below and fall through to the
            // default case, which draws a lid.
            bool open = eyes is not Eyes.Round || frame != 3;
            switch (eyes)
            {
                case Eyes.Round when open:
                // Only the left eye of a wink is drawn open; the right one also falls to the
                // default case.
                case Eyes.Wink when side < 0:
                    canvas.DrawOval(x, y, 1.9f, 2.7f, Fill(ink));
                    canvas.Disc(x - 0.5f, y - 1, 0.75f, Fill(SKColors.White));
                    break;
                case Eyes.Wide:
                    canvas.Disc(x, y, 3.4f, Fill(SKColors.White));
                    canvas.Disc(x, y, 3.4f, Line(0.7f, ink));
                    // The pupils flick from side to side, 0.4 to the left on even frames and 0.4
                    // to the right on odd ones.
                    canvas.Disc(x + (frame % 2 - 0.5f) * 0.8f, y, 1.3f, Fill(ink));
                    break;
                case Eyes.Heart:
                    // Pulses between 9.6 and 11 on alternate frames.
                    canvas.Path(Shapes.Get("Heart", x, y, 9.6f + frame % 2 * 1.4f), Fill(Rgb(0xE8344E)));
                    break;
                case Eyes.Star:
                    canvas.Path(Shapes.Get("Star", x, y, 9.4f + frame % 2 * 1.4f), Fill(Rgb(0xF0762E)));
                    break;
                case Eyes.Cross:
                    canvas.Path(Shapes.Get("CloseThick", x, y, 7.5f), Fill(ink));
                    break;
                case Eyes.Angry or Eyes.Sad:
                    canvas.DrawOval(x, y + 0.8f, 1.8f, 2.2f, Fill(ink));
                    // Sets the slant of the brow. Multiplying by side makes the first end of the
                    // line the one nearer the nose: a positive tilt lowers it for anger, a
                    // negative one raises it for sorrow. The right angry brow runs from 2.8,-3.6
                    // out to 8,-6.4.
                    float tilt = eyes is Eyes.Angry ? 1.4f : -1.2f;
                    canvas.DrawLine(x - 2.6f * side, y - 2.4f + tilt, x + 2.6f * side, y - 2.4f - tilt, Line(1.5f, ink));
                    break;
                case Eyes.Half:
                    canvas.DrawLine(x - 2.8f, y - 1, x + 2.8f, y - 1, Line(1.4f, ink));
                    canvas.DrawOval(x + 0.6f, y + 0.4f, 1.6f, 1.4f, Fill(ink));
                    break;
                case Eyes.Shades:
                    canvas.Box(new(x - 4.4f, y - 2.6f, x + 4.4f, y + 3), 2, Fill(Down(y - 3, y + 3, Rgb(0x46548F), Rgb(0x141A33))));
                    // The glint slides one unit to the right per frame and stays within the lens,
                    // which extends 4.4 to each side of x.
                    canvas.DrawLine(x - 2.4f + frame, y + 1.4f, x - 0.4f + frame, y - 1.2f, Line(0.9f, SKColors.White.WithAlpha(150)));
                    // The bridge ignores x and spans the middle, overlapping the inner edges of
                    // both lenses at -1 and 1.
                    canvas.DrawLine(-2, y - 1.6f, 2, y - 1.6f, Line(1.3f, Rgb(0x2A3360)));
                    break;
                default:
                    // Closed eyes curve upward when the face is happy.
                    float bend = eyes is Eyes.Closed ? 1.6f : -2;
                    // The control point lies 2.4 below the ends for closed eyes and 3 above them
                    // for happy, blinking and winking ones. The curve goes half that far.
                    using (var lid = Shape($"M{x - 2.6f} {y}Q{x} {y + bend * 1.5f} {x + 2.6f} {y}"))
                        canvas.Path(lid, Line(1.5f, ink));
                    break;
            }
        }
    }

    static void DrawMouth(SKCanvas canvas, Mouth mouth, float swing)
    {
        // Gives the outline and whether it is filled. Closed outlines are filled, open ones are
        // only stroked; Smile and Tongue share the last curve.
        var (shape, fill) = mouth switch
        {
            Mouth.Laugh => ("M-6.4 3.6Q0 5.2 6.4 3.6Q5.6 11.4 0 11.6Q-5.6 11.4 -6.4 3.6Z", true),
            Mouth.Open => ("M0 3.4C3 3.4 3.6 10.8 0 10.8C-3.6 10.8 -3 3.4 0 3.4Z", true),
            Mouth.Teeth => ("M-6 4.6H6V9H-6Z", true),
            Mouth.Flat => ("M-5 6.4H5", false),
            Mouth.Sad => ("M-5 8.4Q0 3.2 5 8.4", false),
            Mouth.Small => ("M-1.8 6.4Q0 7.4 1.8 6.4", false),
            Mouth.Kiss => ("M-0.8 3.8Q3.4 4.6 0.4 6.4Q3.4 7.8 -0.8 9.2", false),
            Mouth.Wavy => ("M-5.6 7Q-3.8 4.6 -1.9 6.8Q0 9 1.9 6.8Q3.8 4.6 5.6 7", false),
            _ => ("M-5.6 4.6Q0 10.6 5.6 4.6", false),
        };
        canvas.Save();
        // Stretches by up to 6 percent about the middle of the head, so the lower lip moves more
        // than the upper.
        canvas.Scale(1, 1 + 0.06f * swing);
        using (var path = Shape(shape))
        {
            if (mouth is Mouth.Tongue)
            {
                // The tongue is painted before the mouth line, which then crosses over its root.
                using var tongue = Shape("M-0.4 7.4Q1 12.8 3.8 11Q5.2 9.6 3.6 6Z");
                canvas.Path(tongue, Fill(Rgb(0xEF6A7A)));
            }
            if (fill) canvas.Path(path, Fill(mouth is Mouth.Teeth ? SKColors.White : Rgb(0x7A2A22)));
            if (mouth is Mouth.Laugh)
            {
                canvas.Save();
                // Tongue and teeth are plain shapes larger than the mouth, so the clip trims them
                // to its outline. It must be lifted before the outline is stroked, or the outer
                // half of that line would be cut away.
                canvas.ClipPath(path, antialias: true);
                canvas.Disc(0, 12.4f, 4.2f, Fill(Rgb(0xF07A80)));
                canvas.DrawRect(-6, 3, 12, 2.7f, Fill(SKColors.White));
                canvas.Restore();
            }
            // Lines at -3, 0 and 3 split the width of 12 into four teeth.
            if (mouth is Mouth.Teeth) for (int x = -3; x <= 3; x += 3) canvas.DrawLine(x, 4.6f, x, 9, Line(0.6f, ink));
            canvas.Path(path, Line(1.3f, ink));
        }
        canvas.Restore();
    }

    static void DrawExtra(SKCanvas canvas, Extra extra, int frame)
    {
        // None has no case here, so nothing is added. Extras move and tilt with the head because
        // the canvas is still transformed.
        switch (extra)
        {
            case Extra.Tears:
                // The drops slide down and a little outward, from y 1 to 6.7 over the four frames,
                // and then start again.
                foreach (int side in new[] { -1, 1 })
                    canvas.Path(Shapes.Get("Water", side * (8.6f + frame * 0.4f), 1 + frame * 1.9f, 7.6f), Fill(Rgb(0x4AA8F0)));
                break;
            case Extra.Sweat:
                canvas.Path(Shapes.Get("Water", 11, -8.4f + frame * 1.4f, 8.6f), Fill(Rgb(0x4AA8F0)));
                break;
            case Extra.Blush:
                foreach (int side in new[] { -1, 1 }) canvas.DrawOval(side * 9, 2.6f, 3.2f, 2, Fill(Rgb(0xF0605A, 0.45f + frame % 2 * 0.2f)));
                break;
            case Extra.Anger:
                canvas.Path(Shapes.Get("Flash", 10.5f, -11, 11 + frame % 2 * 2), Fill(Rgb(0xB81F2E)));
                break;
            case Extra.Sleep:
                // One letter on frame 0, two on frame 1 and three on frames 2 and 3, each higher,
                // further right and larger than the last.
                for (int i = 0; i <= Math.Min(frame, 2); i++)
                    canvas.Path(Shapes.Get("AlphaZ", 7 + i * 4, -7 - i * 4.4f, 8 + i * 2), Fill(Rgb(0x5F86E8)));
                break;
            case Extra.Hearts:
                // The heart floats up 3 and right 1 per frame and grows by 1, from 10,1 at size 7
                // to 13,-8 at size 10.
                canvas.Path(Shapes.Get("Heart", 10 + frame, 1 - frame * 3, 7 + frame), Fill(Rgb(0xE8344E)));
                break;
            case Extra.Question:
                canvas.Path(Shapes.Get("HelpCircle", 11, -10 - frame % 2, 13), Fill(Rgb(0x5F86E8)));
                break;
            case Extra.Exclaim:
                canvas.Path(Shapes.Get("AlertCircle", 11, -10 - frame % 2, 13), Fill(Rgb(0xE8443C)));
                break;
            case Extra.Halo:
                canvas.DrawOval(0, -15.4f - frame % 2 * 0.8f, 8.4f, 2.4f, Line(1.8f, Rgb(0xFFE9A0)));
                break;
            case Extra.Crown:
                Shapes.DrawIcon(canvas, Shapes.Get("Crown", 0, -13, 17), Rgb(0xE89A2E));
                break;
            case Extra.Wave:
                canvas.Save();
                // Turns the hand by 0 or 18 degrees about a point just below its middle, so that
                // it waves rather than spins.
                canvas.RotateDegrees(frame % 2 * 18, 12, 9);
                Shapes.DrawIcon(canvas, Shapes.Get("HandBackRight", 12, 7, 14), Rgb(0xF0A030));
                canvas.Restore();
                break;
        }
    }
}
