using System.Runtime.InteropServices;
using Realm.Engine.Assets;
using Realm.Engine.Diagnostics;
using Realm.Engine.Rendering;

namespace Realm.Desktop.Drawing;

/// <summary>
/// Pictures and meshes on the card. They are sent when a frame first shows them, and follow their version. The card's copy of a picture is
/// mostly the only one, so it stays until the game has let the picture go; a mesh leaves when nothing has shown it for a while.
/// </summary>
sealed class Card : ICard
{
    /// <summary>Drawn frames after which something unused leaves the card.</summary>
    const int KeepFrames = 1200;
    const int CleanEvery = 600;
    const int RowsAtOnce = 256;

    /// <summary>What the card knows of a picture.</summary>
    sealed class Slot
    {
        public required Card Owner;
        public required WeakReference<Picture> Picture;
        public Sheet? Sheet;
        public int SheetVersion;
        public TexturePlace Shared;
        public int X, Y, Width, Height;
        public uint Texture, Framebuffer, DepthBuffer;
        public Surface? Surface;
        public int Version;
        public TexturePlace Alone;
        public int LastUsed;
        public bool Holes, Soft, IsBroken;
    }

    sealed class MeshSlot { public required Card Owner; public required CardMesh Mesh; public required WeakReference<MeshData> Data; }

    readonly List<Slot> pictures = [];
    readonly List<MeshSlot> meshes = [];
    readonly List<Sheet> sheets = [];
    /// <summary>Smaller copies of pictures cost the processor more to choose from than they save.</summary>
    readonly bool smallerCopies;
    readonly int sheetSize, smallSheetSize;
    /// <summary>Pixels from which on a picture has a texture to itself.</summary>
    readonly int largeArea;
    readonly int largestTexture;
    readonly TexturePlace white;
    /// <summary>So many may fill up before they are gone through for pictures that nobody needs any more.</summary>
    readonly int usualSheets;
    int frame, mostSheets;
    byte[] rowsToSend = [];

    /// <param name="software">
    /// The processor draws: it clears each new texture by hand, and keeps it in the game's own memory. So sheets are small and come when they
    /// are needed, and landscapes, which leave the most room unused, do without.
    /// </param>
    public Card(bool software)
    {
        smallerCopies = !software;
        largestTexture = Gl.Integer(Gl.MaxTextureSize);
        // Two pictures of 2,048 with their borders fit side by side, or one.
        (sheetSize, usualSheets) = software ? (2060, 8) : (Math.Min(4112, largestTexture), 2);
        (smallSheetSize, largeArea) = software ? (1036, 512 * 512) : (sheetSize, int.MaxValue);
        mostSheets = usualSheets;
        white = new(NewTexture(1, 1, [255, 255, 255, 255], smooth: false, repeat: true), Vector2.One, Vector2.Zero, false, false);
        sheets.Add(new(sheetSize));
    }

    // ---- pictures

    public TexturePlace Find(Picture? picture, uint preferred)
    {
        if (picture == null)
        {
            foreach (var sheet in sheets)
                if (sheet.Texture == preferred) return sheet.White;
            return sheets[0].White;
        }
        if (picture is RenderPicture or PictureData { Repeat: true } or PictureData { Smooth: false }
            || picture is PictureData && picture.Width * picture.Height >= largeArea
            || Math.Max(picture.Width, picture.Height) > Math.Min(sheetSize - 8, 3084)) return FindAlone(picture);

        var slot = SlotOf(picture);
        if (slot.IsBroken) return sheets[0].White;
        if (slot.Sheet == null)
        {
            PlaceOnSheet(slot, picture);
            slot.SheetVersion = picture.Version - 1;
        }
        if (picture is PiecedPicture pieced) SendPieces(slot, pieced);
        else if (slot.SheetVersion != picture.Version)
        {
            var data = (PictureData)picture;
            slot.SheetVersion = data.Version;
            SendToSheet(slot, data);
            // Pictures that change, such as films, are not landscapes.
            slot.Shared = slot.Shared with { Coverage = data.Version == 0 && Math.Max(data.Width, data.Height) >= 256 ? new(data) : null };
            data.Release();
        }
        return slot.Shared;
    }

    void PlaceOnSheet(Slot slot, Picture picture)
    {
        (slot.Width, slot.Height) = (picture.Width, picture.Height);
        slot.Sheet = sheets.Find(sheet => sheet.Place(slot.Width, slot.Height, out slot.X, out slot.Y));
        if (slot.Sheet == null)
        {
            sheets.Add(slot.Sheet = new(Math.Max(slot.Width, slot.Height) > smallSheetSize - 8 ? sheetSize : smallSheetSize));
            slot.Sheet.Place(slot.Width, slot.Height, out slot.X, out slot.Y);
        }
        int size = slot.Sheet.Size;
        slot.Shared = new(slot.Sheet.Texture, new Vector2(slot.Width, slot.Height) / size, new Vector2(slot.X, slot.Y) / size, false, false);
    }

    static void SendPieces(Slot slot, PiecedPicture picture)
    {
        if (picture.Waiting.IsEmpty) return;
        Gl.BindTexture(slot.Sheet!.Texture);
        foreach (ref readonly var piece in picture.Waiting)
            Gl.TexSubImage<uint>(slot.X + piece.X, slot.Y + piece.Y, piece.Width, piece.Height, Gl.UnsignedByte, piece.Pixels);
        picture.Release();
    }

    /// <summary>With a border of one pixel, the last row first.</summary>
    void SendToSheet(Slot slot, PictureData data)
    {
        Gl.BindTexture(slot.Sheet!.Texture);
        for (int start = 0, end = data.Height + 2; start < end; start += RowsAtOnce) SendToSheet(slot, data, start, Math.Min(RowsAtOnce, end - start));
    }

    void SendToSheet(Slot slot, PictureData data, int start, int height)
    {
        int width = data.Width + 2;
        if (rowsToSend.Length < width * height * 4) rowsToSend = new byte[width * height * 4];
        var target = MemoryMarshal.Cast<byte, uint>(rowsToSend.AsSpan());
        var source = MemoryMarshal.Cast<byte, uint>(data.Pixels.AsSpan());
        for (int y = 0; y < height; y++)
        {
            int from = Math.Clamp(data.Height - start - y, 0, data.Height - 1) * data.Width;
            var row = target.Slice(y * width, width);
            source.Slice(from, data.Width).CopyTo(row[1..]);
            (row[0], row[^1]) = (row[1], row[^2]);
        }
        Gl.TexSubImage<byte>(slot.X - 1, slot.Y - 1 + start, width, height, Gl.UnsignedByte, rowsToSend);
    }

    public TexturePlace FindAlone(Picture? picture)
    {
        if (picture == null) return white;
        var slot = SlotOf(picture);
        if (picture is RenderPicture target) { PrepareTarget(slot, target); return slot.Alone; }
        var data = (PictureData)picture;
        if (slot.IsBroken) return white;
        if (slot.Texture != 0 && slot.Version == data.Version) return slot.Alone;
        if (Math.Max(data.Width, data.Height) > largestTexture)
        {
            if (slot.Version != data.Version || slot.Alone.Texture == 0)
                Log.Warning($"Picture {data.Name}: {data.Width} × {data.Height} is more than this graphics card can hold ({largestTexture})");
            slot.Version = data.Version;
            return slot.Alone = white;
        }
        if (slot.Texture != 0) Gl.DeleteTexture(slot.Texture);
        slot.Version = data.Version;
        Examine(slot, data.Pixels);
        slot.Texture = NewTexture(data.Width, data.Height, Flipped(data), data.Smooth, data.Repeat);
        slot.Alone = new(slot.Texture, Vector2.One, Vector2.Zero, slot.Holes, slot.Soft)
        {
            Coverage = !data.Repeat && data.Version == 0 && Math.Max(data.Width, data.Height) >= 256 ? new(data) : null,
        };
        data.Release();
        return slot.Alone;
    }

    /// <summary>A few half covered pixels are the smooth edge of a hole; many are a picture that is meant to be seen through.</summary>
    static void Examine(Slot slot, byte[] pixels)
    {
        int holes = 0, soft = 0;
        for (int i = 3; i < pixels.Length; i += 4)
        {
            if (pixels[i] < 250) holes++;
            if (pixels[i] is > 12 and < 243) soft++;
        }
        (slot.Holes, slot.Soft) = (holes > 0, soft * 4 * 12 > pixels.Length);
    }

    ReadOnlySpan<byte> Flipped(PictureData data)
    {
        int row = data.Width * 4;
        if (rowsToSend.Length < row * data.Height) rowsToSend = new byte[row * data.Height];
        for (int y = 0; y < data.Height; y++) data.Pixels.AsSpan(y * row, row).CopyTo(rowsToSend.AsSpan((data.Height - 1 - y) * row));
        return rowsToSend.AsSpan(0, row * data.Height);
    }

    uint NewTexture(int width, int height, ReadOnlySpan<byte> pixels, bool smooth, bool repeat)
    {
        uint texture = Gl.NewTexture();
        Gl.BindTexture(texture);
        Gl.PixelStore(Gl.UnpackAlignment, 1);
        // The filter comes first: it tells the driver whether to make room for smaller sizes.
        bool small = smallerCopies && smooth && !pixels.IsEmpty && width > 1;
        Gl.TexParameter(Gl.MinFilter, small ? Gl.LinearMipmapLinear : smooth ? Gl.Linear : Gl.Nearest);
        Gl.TexImage(Gl.Rgba8, width, height, Gl.UnsignedByte, pixels);
        if (small) Gl.GenerateMipmap(Gl.Texture2D);
        Gl.TexParameter(Gl.MagFilter, smooth ? Gl.Linear : Gl.Nearest);
        Gl.TexParameter(Gl.WrapS, repeat ? Gl.Repeat : Gl.ClampToEdge);
        Gl.TexParameter(Gl.WrapT, repeat ? Gl.Repeat : Gl.ClampToEdge);
        return texture;
    }

    Slot SlotOf(Picture picture)
    {
        if (picture.RendererSlot is not Slot slot || slot.Owner != this)
        {
            picture.RendererSlot = slot = new() { Owner = this, Picture = new(picture) };
            slot.IsBroken = picture is PictureData data && data.Pixels.Length != data.Width * data.Height * 4;
            if (slot.IsBroken) Log.Error($"Picture {picture.Name} is shown white: it should have {picture.Width} × {picture.Height} pixels");
            pictures.Add(slot);
        }
        slot.LastUsed = frame;
        return slot;
    }

    // ---- pictures that cameras draw into

    void PrepareTarget(Slot slot, RenderPicture target)
    {
        if (slot.Texture != 0) return;
        slot.Texture = NewTexture(target.Width, target.Height, [], smooth: true, repeat: false);
        slot.Alone = new(slot.Texture, Vector2.One, Vector2.Zero, false, true);
        slot.Framebuffer = Gl.NewFramebuffer();
        slot.DepthBuffer = Gl.NewRenderbuffer();
        Gl.BindFramebuffer(Gl.Framebuffer, slot.Framebuffer);
        Gl.AttachTexture(slot.Texture);
        Gl.AttachRenderbuffer(Gl.DepthAttachment, slot.DepthBuffer, Gl.DepthComponent24, 0, target.Width, target.Height);
        if (!Gl.FramebufferIsComplete) Log.Warning($"Picture {target.Name}: the graphics driver cannot draw into {target.Width} × {target.Height} pixels");
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Clear(Gl.ColorBufferBit);
        slot.Surface = new(slot.Framebuffer, target.Width, target.Height, Samples);
    }

    /// <summary>Samples for a pixel of pictures that cameras draw into.</summary>
    public int Samples { get; init; } = 1;

    public Surface SurfaceOf(RenderPicture target)
    {
        var slot = SlotOf(target);
        PrepareTarget(slot, target);
        return slot.Surface!;
    }

    // ---- meshes

    public CardMesh Find(MeshData data)
    {
        if (data.RendererSlot is not MeshSlot slot || slot.Owner != this)
        {
            data.RendererSlot = slot = new() { Owner = this, Data = new(data), Mesh = new() { Version = data.Version - 1 } };
            meshes.Add(slot);
        }
        slot.Mesh.LastUsed = frame;
        if (slot.Mesh.Version != data.Version)
        {
            slot.Mesh.Version = data.Version;
            if (data.Normals.Length == data.Positions.Length && data.Uvs.Length == data.Positions.Length && data.Triangles.All(corner => corner < data.Positions.Length))
            {
                MeshSender.Send(slot.Mesh, data);
                data.Release();
            }
            else Log.Error($"Mesh {data.Name} is not drawn: its {data.Positions.Length} corners have {data.Normals.Length} normals and {data.Uvs.Length} places in the texture, or a triangle names another one");
        }
        return slot.Mesh;
    }

    // ---- age

    public void NextFrame()
    {
        frame++;
        if (frame % CleanEvery == 0 || sheets.Count > mostSheets) DropUnused();
    }

    public void DropUnused()
    {
        DropUnused(KeepFrames);
        FreeSheets();
    }

    /// <summary>The game has let go what only the last scene needed, and the collector has taken it.</summary>
    public void SceneChanged()
    {
        DropUnused(1);
        FreeSheets();
        rowsToSend = [];
    }

    /// <param name="frames">Drawn ones in which nothing has shown it.</param>
    void DropUnused(int frames)
    {
        pictures.RemoveAll(slot =>
        {
            // What a camera draws anew needs no room meanwhile.
            bool isKept = slot.Picture.TryGetTarget(out var picture) && (slot.Surface == null || frame - slot.LastUsed < KeepFrames);
            if (!isKept) Drop(slot, picture);
            return !isKept;
        });
        meshes.RemoveAll(slot =>
        {
            if (slot.Data.TryGetTarget(out var data) && (data.IsOnlyOnCard || frame - slot.Mesh.LastUsed < frames)) return false;
            data?.RendererSlot = null;
            MeshSender.Drop(slot.Mesh);
            return true;
        });
    }

    static void Drop(Slot slot, Picture? picture)
    {
        picture?.RendererSlot = null;
        slot.Surface?.Dispose();
        if (slot.Texture != 0) Gl.DeleteTexture(slot.Texture);
        if (slot.Framebuffer != 0) Gl.DeleteFramebuffer(slot.Framebuffer);
        if (slot.DepthBuffer != 0) Gl.DeleteRenderbuffer(slot.DepthBuffer);
    }

    /// <summary>Makes room on the sheets where pictures are gone, and keeps no empty one.</summary>
    void FreeSheets()
    {
        var kept = pictures.Where(static slot => slot.Sheet != null).ToLookup(static slot => slot.Sheet!, static slot => (slot.X, slot.Y, slot.Width, slot.Height));
        for (int i = sheets.Count - 1; i >= 0; i--)
        {
            sheets[i].FreeAllBut(kept[sheets[i]]);
            if (sheets.Count == 1 || kept.Contains(sheets[i])) continue;
            Gl.DeleteTexture(sheets[i].Texture);
            sheets.RemoveAt(i);
        }
        mostSheets = Math.Max(usualSheets, sheets.Count);
    }
}
