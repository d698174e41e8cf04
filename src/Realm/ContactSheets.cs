using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Scene;
using Realm.Engine.Ui;

namespace Realm;

/// <summary>Many pictures at a glance: nine on a sheet, each over its name, which is red where something was found.</summary>
sealed class ContactSheets
{
    const int Side = 3, CaptionHeight = 22, Channels = 4;
    static readonly Color32 FaultyColor = Color32.Rgb(0xFF6A5A);

    readonly List<(PictureData Small, string Name, bool Faulty)> entries = [];
    int written;

    /// <summary>Of a long row of pictures no more than a sheet has to be kept.</summary>
    public bool IsFull => entries.Count >= Side * Side;

    public void Add(PictureData picture, string name, bool faulty) => entries.Add((Shrink(picture), name, faulty));

    /// <summary>Draws what has come since the last time on the empty screen: sheet-1.png and so on.</summary>
    public void Write(Stage stage, string folder)
    {
        var cell = UIRoot.Size / Side;
        var size = cell * (1 - CaptionHeight / cell.Y);
        foreach (var page in entries.Chunk(Side * Side))
        {
            var sheet = new SceneObject("sheet") { Layer = Layers.TopUI };
            sheet.Add(new UIPanel());
            foreach (var (place, (small, name, faulty)) in page.Index())
            {
                var middle = new Vector3((place % Side - 1) * cell.X, (1 - place / Side) * cell.Y + CaptionHeight / 2, 0);
                new SceneObject("picture", sheet) { LocalPosition = middle }
                    .Add(new UITexture { mainTexture = small, width = (int)size.X, height = (int)size.Y });
                new SceneObject("name", sheet) { LocalPosition = middle with { Y = middle.Y - cell.Y / 2 } }
                    .Add(new UILabel { text = name, fontSize = 15, color = faulty ? FaultyColor : Color32.White });
            }
            Platform.Frame();
            stage.Shoot(Path.Combine(folder, $"sheet-{++written}.png"));
            sheet.Destroy();
        }
        entries.Clear();
    }

    /// <summary>A third as wide and high; each pixel is the mean of nine.</summary>
    static PictureData Shrink(PictureData picture)
    {
        int width = picture.Width / Side, height = picture.Height / Side;
        var pixels = new byte[width * height * Channels];
        for (int at = 0; at < pixels.Length; at++)
        {
            int x = at / Channels % width * Side, y = at / Channels / width * Side, sum = 0;
            for (int near = 0; near < Side * Side; near++)
                sum += picture.Pixels[((y + near / Side) * picture.Width + x + near % Side) * Channels + at % Channels];
            pixels[at] = (byte)(sum / (Side * Side));
        }
        return new(width, height, pixels);
    }
}
