/*
 * Plans the quads that a pass draws before its first mesh, with one list of pieces between two
 * steps. AddGround walks the quads from front to back and has Cut turn them into pieces, while the
 * covered grid tells each quad which tiles are hidden by those in front. Then it writes corners
 * and calls: solid pieces first, gathered by texture, and the others from back to front.
 * MakeSlices has to run before, since whole quads take their depth from slices[0].
 */
using Realm.Engine.Assets;
using Realm.Engine.Rendering;

namespace Realm.Desktop.Drawing;

// Landscapes are several pictures as large as the view, one over the other, each partly empty. Painting all of them whole
// costs more than everything else in a frame together, most of all where the processor draws. So the view is divided into
// tiles, and each picture is painted only where it shows.
sealed partial class FramePlan
{
    /// <summary>Pixels of a tile.</summary>
    const int Tile = 64;
    /// <summary>Smaller quads are painted whole.</summary>
    const int WorthCutting = 160;

    /// <summary>A part of a large quad, or a whole one.</summary>
    struct Piece
    {
        public TexturePlace Place;
        /// <summary>
        /// Command counts within the pass and becomes −1 once a solid piece is painted. Corner is
        /// set for whole quads only.
        /// </summary>
        public int Command, Corner;
        public bool Whole, Solid;
        /// <summary>
        /// Only cut pieces fill these and Color. Min and Max are in the view's measure, −1 to 1;
        /// the uvs are the picture's own, and Paint maps them to the texture.
        /// </summary>
        public Vector2 Min, Max, UvMin, UvMax;
        public Color32 Color;
    }

    Rows<Piece> pieces = new(256);
    /// <summary>
    /// One entry for each tile, at y × columns + x. It only grows, so it may be longer than the
    /// pass at hand needs.
    /// </summary>
    bool[] covered = [];

    /// <summary>Adds the first commands of a pass, which have no mesh behind or among them.</summary>
    void AddGround(FrameDraw frame, in PassDraw pass, int count)
    {
        // Rounded up: 1,000 pixels make 16 tiles, and the last one reaches past the view.
        int columns = (pass.PixelWidth + Tile - 1) / Tile, rowCount = (pass.PixelHeight + Tile - 1) / Tile;
        if (covered.Length < columns * rowCount) covered = new bool[columns * rowCount];
        Array.Clear(covered);
        pieces.Clear(references: true);

        // From the front to the back: what is covered already needs nothing behind it.
        var commands = frame.CommandsOf(pass);
        for (int i = count - 1; i >= 0; i--)
        {
            var place = card.Find(commands[i].Picture, 0);
            for (int corner = commands[i].First + commands[i].Count - 4; corner >= commands[i].First; corner -= 4)
                Cut(frame, pass, commands[i], i, corner, place, columns, rowCount);
        }

        // Solid pieces never overlap, so their order is free and nothing needs to be mixed.
        for (int i = 0; i < pieces.Count; i++)
        {
            if (!pieces[i].Solid) continue;
            uint texture = pieces[i].Place.Texture;
            int first = corners.Count;
            // Solid pieces before i are taken already. A call draws one unbroken run of corners,
            // so all pieces of its texture are written before the next call begins.
            for (int k = i; k < pieces.Count; k++)
            {
                if (!pieces[k].Solid || pieces[k].Place.Texture != texture) continue;
                Paint(pieces[k]);
                pieces[k].Solid = false;
                // Keeps the loop below from painting the piece again.
                pieces[k].Command = -1;
            }
            calls.Next() = new() { Texture = texture, First = first, Count = corners.Count - first, Covers = true };
        }
        int open = -1;
        // The list runs from front to back, so it is read backwards. Only neighbours share a call:
        // textures A, B, A need three, or the order would be lost.
        for (int i = pieces.Count - 1; i >= 0; i--)
        {
            ref var piece = ref pieces[i];
            if (piece.Command < 0) continue;
            if (open < 0 || calls[open].Texture != piece.Place.Texture)
            {
                open = calls.Count;
                calls.Next() = new() { Texture = piece.Place.Texture, First = corners.Count };
            }
            // AddQuads still has to clip these and note greyed corners. Quads before the first
            // mesh all belong to slices[0].
            if (piece.Whole) AddQuads(frame.Corners.Slice(piece.Corner, 4), pass, commands[piece.Command].Clip, piece.Place, slices[0], ref calls[open]);
            else Paint(piece);
            calls[open].Count = corners.Count - calls[open].First;
        }
    }

    void Cut(FrameDraw frame, in PassDraw pass, in DrawCommand command, int index, int corner, in TexturePlace place, int columns, int rowCount)
    {
        var quad = frame.Corners.Slice(corner, 4);
        Span<Vector2> at = stackalloc Vector2[4];
        // In pixels from the lower left.
        var size = new Vector2(pass.PixelWidth, pass.PixelHeight);
        for (int k = 0; k < 4; k++)
        {
            var point = Vector3.Transform(quad[k].Position, pass.ViewProjection);
            // Nothing is divided by w, so this holds for views without perspective. In a view 800
            // wide, −0.5 becomes 0.5 / 2 × 800 = 200.
            at[k] = (new Vector2(point.X, point.Y) + Vector2.One) / 2 * size;
        }
        var low = Vector2.Min(Vector2.Min(at[0], at[1]), Vector2.Min(at[2], at[3]));
        var high = Vector2.Max(Vector2.Max(at[0], at[1]), Vector2.Max(at[2], at[3]));
        var min = Vector2.Max(low, Vector2.Max(Vector2.Zero, new(command.Clip.X, command.Clip.Y)));
        var max = Vector2.Min(high, Vector2.Min(size, new Vector2(command.Clip.X, command.Clip.Y) + new Vector2(command.Clip.Width, command.Clip.Height)));
        if (!(min.X < max.X && min.Y < max.Y)) return;

        // An edge on the view's border would name a tile too many: 1,280 / 64 is 20, but the last
        // of 20 columns is 19.
        int left = (int)min.X / Tile, right = Math.Min(columns - 1, (int)max.X / Tile), bottom = (int)min.Y / Tile, top = Math.Min(rowCount - 1, (int)max.Y / Tile);
        // A cut piece keeps one colour, no Look, and uvs that run straight along its sides; a quad
        // that needs more stays whole.
        bool worth = place.Coverage != null && Math.Max(max.X - min.X, max.Y - min.Y) >= WorthCutting
            && IsUpright(at) && quad[0].Color == quad[1].Color && quad[0].Color == quad[2].Color && quad[0].Color == quad[3].Color
            && quad[0].Look.R == 0 && quad[0].Uv.X == quad[1].Uv.X && quad[0].Uv.Y == quad[3].Uv.Y;
        if (!worth)
        {
            // One open tile is enough to keep the whole quad. It marks none as covered, since
            // nothing is known of where it is solid.
            for (int y = bottom; y <= top; y++)
                for (int x = left; x <= right; x++)
                    if (!covered[y * columns + x])
                    {
                        pieces.Next() = new() { Place = place, Command = index, Corner = corner, Whole = true };
                        return;
                    }
            return;
        }

        var color = quad[0].Color;
        // Picture uv for each pixel, so that any cut point gets its uv by its distance from the
        // first corner.
        var uvScale = (quad[2].Uv - quad[0].Uv) / (at[2] - at[0]);
        for (int y = bottom; y <= top; y++)
        {
            float from = Math.Max(min.Y, y * Tile), to = Math.Min(max.Y, (y + 1) * Tile);
            int start = -1;
            bool startSolid = false;
            // Neighbouring tiles of a row that are equally solid become one piece. The step past
            // the last tile shows nothing and so closes a run that is still open.
            for (int x = left; x <= right + 1; x++)
            {
                bool shown = false, solid = false;
                if (x <= right && !covered[y * columns + x])
                {
                    Vector2 a = new(Math.Max(min.X, x * Tile), from), b = new(Math.Min(max.X, (x + 1) * Tile), to);
                    var look = place.Coverage!.Look(quad[0].Uv + (a - at[0]) * uvScale, quad[0].Uv + (b - at[0]) * uvScale);
                    shown = !look.Empty;
                    // Only a tile that is covered to its edges hides what is behind it.
                    solid = look.Solid && color.A == 255 && Reaches(b.X, (x + 1) * Tile, size.X) && Reaches(to, (y + 1) * Tile, size.Y) && a.X <= x * Tile && from <= y * Tile;
                    if (solid) covered[y * columns + x] = true;
                }
                // With tiles 2 and 3 solid and 4 partly clear, the run ends at x = 4 and gives a
                // piece from pixel 128 to 256; tile 4 then starts its own below.
                if (start >= 0 && (!shown || solid != startSolid))
                {
                    Vector2 a = new(Math.Max(min.X, start * Tile), from), b = new(Math.Min(max.X, x * Tile), to);
                    pieces.Next() = new()
                    {
                        Place = place, Command = index, Solid = startSolid, Color = color, Min = a / size * 2 - Vector2.One, Max = b / size * 2 - Vector2.One,
                        UvMin = quad[0].Uv + (a - at[0]) * uvScale, UvMax = quad[0].Uv + (b - at[0]) * uvScale,
                    };
                    start = -1;
                }
                if (shown && start < 0) (start, startSolid) = (x, solid);
            }
        }

        // The last tile may end outside the view: at 1,000 pixels it would end at 1,024, so
        // reaching 1,000 is enough.
        static bool Reaches(float edge, float tile, float view) => edge >= Math.Min(tile, view);
    }

    /// <summary>
    /// Corners 0 and 1 must share one side, 2 and 3 the other, within a hundredth of a pixel.
    /// </summary>
    static bool IsUpright(ReadOnlySpan<Vector2> at) =>
        MathF.Abs(at[0].X - at[1].X) < 0.01f && MathF.Abs(at[2].X - at[3].X) < 0.01f && MathF.Abs(at[0].Y - at[3].Y) < 0.01f && MathF.Abs(at[1].Y - at[2].Y) < 0.01f;

    /// <summary>
    /// Cut has clipped the piece already, so it goes straight to the corners, at depth 0. With
    /// Scale 0.25 and Offset 0.5, uv 0.5 becomes 0.625 in a shared texture.
    /// </summary>
    void Paint(in Piece piece)
    {
        var quad = corners.Take(4);
        Vector2 uvMin = piece.UvMin * piece.Place.Scale + piece.Place.Offset, uvMax = piece.UvMax * piece.Place.Scale + piece.Place.Offset;
        quad[0] = new() { Position = new(piece.Min, 0), Uv = uvMin, Color = piece.Color };
        quad[1] = new() { Position = new(piece.Min.X, piece.Max.Y, 0), Uv = new(uvMin.X, uvMax.Y), Color = piece.Color };
        quad[2] = new() { Position = new(piece.Max, 0), Uv = uvMax, Color = piece.Color };
        quad[3] = new() { Position = new(piece.Max.X, piece.Min.Y, 0), Uv = new(uvMax.X, uvMin.Y), Color = piece.Color };
    }
}
