/*
 * Builds a head model whose features are painted, not modelled, apart from nose and ears. Make
 * opens a figure whose skin carries Draw as its painter, shapes skull, neck, nose and ears, and
 * lays the picture over the front of the skull. Draw works in a square from 0 to 1 and paints one
 * eye side twice, the second time mirrored. The Face decides colours, mouth and lashes only, so
 * all faces share one shape.
 */
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using SkiaSharp;

namespace Realm.Content.Recipes.People;

/// <summary>Heads with painted faces. A face number exchanges the picture alone.</summary>
static class Heads
{
    /// <summary>
    /// The defaults give a complete face, so a caller names only what differs.
    /// </summary>
    public sealed record Face(uint Skin = 0xF7CBA4, uint Eyes = 0x3B6FC4, uint Brows = 0x5C3620, int Mouth = 0, bool Lashes = false);

    public static ModelData Make(Face face)
    {
        var figure = new Figure("head", Human.HeadOnly, new(canvas => Draw(canvas, face), 256));
        var skin = figure.Skin;
        var plain = skin.Color(face.Skin);
        // The ears' colour is mixed from the skin, so it suits each skin colour.
        var pink = skin.Color(Paint.Mix(Paint.Rgb(face.Skin), Paint.Rgb(0xE88070), 0.4f));
        var middle = Human.HeadMiddle;
        // Points in front of z 0.04 take the picture, where x from -0.30 to 0.30 becomes 0 to 1;
        // the others take the plain skin colour.
        figure.Add(
            Solid.Ball(middle, new(0.30f, 0.275f, 0.285f), 24, 16)
                // A little chin, and cheeks lower than the widest place.
                .Map(p =>
                {
                    // Only the width changes: up to about 3 percent less at the top, full between
                    // 0 and -0.12, then narrowing to 0.89 at the chin. The chin's part is 0 at
                    // -0.12, so there is no step.
                    var q = p - middle;
                    return middle + q * new Vector3(1 - 0.10f * MathF.Max(0, q.Y) + (q.Y < -0.12f ? (q.Y + 0.12f) * 0.7f : 0), 1, 1);
                })
                .Picture(p => p.Z > 0.04f, p => skin.At(0.5f + p.X / 0.60f, 0.52f + (p.Y - middle.Y) / 0.56f), plain).On(Human.Head),
            Solid.Limb(new(0, 1.04f, 0), new(0, 1.16f, 0), 0.075f, 0.08f, 12).Paint(plain).On(Human.Neck),
            Solid.Ball(middle + new Vector3(0, -0.045f, 0.283f), new(0.020f, 0.016f, 0.016f), 8, 6).Paint(plain).On(Human.Head));
        figure.Pair(Solid.Ball(middle + new Vector3(0.295f, -0.03f, -0.02f), new(0.038f, 0.058f, 0.05f), 10, 8).Paint(pink).On(Human.Head));
        return figure.Build(HumanMotions.For(0));
    }

    // The square shows the face from 0 to 1, its right side first as seen by the viewer.
    static void Draw(SKCanvas canvas, Face face)
    {
        // The ground is the same colour as the plain part of the head, so the picture's border
        // does not show.
        canvas.Clear(Paint.Rgb(face.Skin));
        // The origin goes to the middle line at eye height, and a scale of -1 mirrors the half, so
        // all shapes are given for positive x only.
        foreach (float side in new[] { -1f, 1f })
        {
            canvas.Save();
            canvas.Translate(0.5f, 0.535f);
            canvas.Scale(side, 1);
            // Cheek.
            canvas.DrawOval(0.255f, 0.135f, 0.062f, 0.040f, Paint.Fill(Paint.Rgb(0xF08878, 0.55f)).Soft(0.018f));
            canvas.Save();
            // Enlarges the eye about its own middle at 0.178, so it grows in place. The inner
            // Restore ends this before the brow is drawn.
            canvas.Scale(1.13f, 1.13f, 0.178f, 0);
            // Eye: dark, its colour coming up from below, two sparks.
            using (var eye = new SKPath(Paint.Shape("M0.115 0.035C0.112 -0.055 0.138 -0.098 0.178 -0.098C0.222 -0.098 0.243 -0.052 0.240 0.030"
                + "C0.238 0.082 0.212 0.104 0.178 0.104C0.144 0.104 0.117 0.082 0.115 0.035Z")))
            {
                canvas.Path(eye,
                    Paint.Fill(Paint.Down(-0.10f, 0.105f, Paint.Rgb(0x1E1626),
                        Paint.Rgb(0x241C34), Paint.Rgb(face.Eyes).Darker(0.25f), Paint.Rgb(face.Eyes).Lighter(0.25f))));
                canvas.Path(eye, Paint.Line(0.010f, Paint.Rgb(0x1E1626)));
            }
            canvas.DrawOval(0.178f, 0.000f, 0.030f, 0.048f, Paint.Fill(Paint.Rgb(0x140E1C)));
            canvas.Path(
                Paint.Shape(face.Lashes
                    ? "M0.100 -0.035Q0.125 -0.112 0.185 -0.110Q0.235 -0.105 0.262 -0.068L0.282 -0.088"
                    : "M0.106 -0.045Q0.130 -0.108 0.182 -0.108Q0.228 -0.106 0.248 -0.060"),
                Paint.Line(face.Lashes ? 0.024f : 0.017f, Paint.Rgb(0x2A1A22)));
            canvas.Restore();
            // Brow.
            canvas.Path(
                Paint.Shape(face.Lashes ? "M0.120 -0.188Q0.180 -0.222 0.245 -0.186" : "M0.108 -0.178Q0.175 -0.222 0.250 -0.194"),
                Paint.Line(face.Lashes ? 0.017f : 0.026f, Paint.Rgb(face.Brows)));
            canvas.Restore();
            // The light comes from one side for both eyes.
            float x = 0.5f + side * 0.178f;
            // Drawn after the outer Restore, in plain coordinates: inside the mirrored ones the
            // sparks would lie on opposite sides of the two eyes.
            canvas.DrawOval(x - 0.020f, 0.535f - 0.045f, 0.027f, 0.035f, Paint.Fill(SKColors.White));
            canvas.DrawOval(x + 0.022f, 0.535f + 0.048f, 0.013f, 0.016f, Paint.Fill(SKColors.White.WithAlpha(200)));
        }
        // 1 is an open curve and 2 a straight line; 0 and other numbers take the closed shape.
        string mouth = face.Mouth switch
        {
            1 => "M0.455 0.735Q0.5 0.775 0.545 0.735",
            2 => "M0.465 0.745L0.535 0.745",
            _ => "M0.450 0.725Q0.5 0.790 0.550 0.725Z",
        };
        using var path = Paint.Shape(mouth);
        // Only 0 is filled. Another number that falls to the closed shape gets its outline alone.
        if (face.Mouth == 0) canvas.Path(path, Paint.Fill(Paint.Rgb(0xA8403C)));
        canvas.Path(path, Paint.Line(0.013f, Paint.Rgb(0x7A3A30)));
    }
}
