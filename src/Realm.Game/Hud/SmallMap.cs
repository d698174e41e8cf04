/*
 * Redraws the dots five times a second of game time, and the ground only when the map data
 * changes. Update calls ShowGround before any Mark, because Mark divides by unitsWide and
 * unitsHigh, which ShowGround sets. Each Mark takes the next sprite from dots, counted by used,
 * and whatever is left over from the last round is hidden.
 */
namespace Realm.Game.Hud;

/// <summary>The map in small, at the upper right of the main screen: its ground, its ways out, and who is where. A tap opens the large one.</summary>
public sealed class SmallMap : SimpleView
{
    const double Rhythm = 0.2;
    const byte Open = 255;

    [Child("")] Button map;
    [Child("sky")] UISprite sky;
    [Child("ground")] UITexture ground;
    [Child("name")] UILabel title;
    [Child("dot")] UISprite template;

    static readonly Color32 way = new(143, 208, 255), friend = new(126, 232, 143), person = new(255, 224, 138), foe = new(255, 92, 104), me = new(255, 255, 255);

    /// <summary>
    /// Sprites are reused and never removed, so the list grows to the largest number of dots needed
    /// at once. The visible ones lie at its front without a gap.
    /// </summary>
    readonly List<UISprite> dots = [];
    MapDataVo? shown;
    float unitsWide, unitsHigh;
    int used;
    double next;

    public override void Init()
    {
        template.Owner.Active = false;
        map.onClick += OpenLarge;
    }

    void OpenLarge(SceneObject go)
    {
        // Closing comes first, so that it cannot take the map that is about to open.
        ViewManager.CloseAllView();
        MapView.Instance.OpenView();
    }

    public override void Update()
    {
        if (!isInit || Platform.Clocks.Game < next) return;
        next = Platform.Clocks.Game + Rhythm;
        if (MapParser.Instance.mapDataVo is not { tiles: not null } data) return;
        if (data != shown) ShowGround(data);
        used = 0;
        var actors = AppMap.Instance;
        foreach (var point in actors.MapPointList) Mark(point, way, 9);
        foreach (var npc in actors.NpcDisplayList) Mark(npc, person, 7);
        foreach (var monster in actors.monsterList)
            if (!monster.IsDie) Mark(monster, foe, 7);
        foreach (var player in actors.playerList)
            if (player != actors.me) Mark(player, friend, 7);
        // The player is marked last and so gets the highest index of the round, and with it the
        // greatest depth.
        if (actors.me is { } self) Mark(self, me, 11);
        // Because visible dots have no gap between them, the first hidden one ends the search.
        for (int i = used; i < dots.Count && dots[i].Owner.Active; i++) dots[i].Owner.Active = false;
    }

    void Mark(BaseDisplay actor, Color32 color, int size)
    {
        if (used == dots.Count)
        {
            var copy = template.Owner.Clone(template.Owner.Parent!).Get<UISprite>()!;
            copy.depth = template.depth + used;
            dots.Add(copy);
        }
        var dot = dots[used++];
        if (!dot.Owner.Active) dot.Owner.Active = true;
        dot.color = color;
        dot.width = dot.height = size;
        // The position becomes a share of the map, measured from the middle: a quarter of the way
        // across a ground 200 wide gives (0.25 - 0.5) * 200 = -50. The clamps keep dots off the
        // very edge, even for actors beyond the drawn rows.
        var at = actor.Position;
        var middle = ground.Owner.LocalPosition;
        dot.Owner.LocalPosition = middle + new Vector3(
            (Math.Clamp(at.X / unitsWide, 0.02f, 0.98f) - 0.5f) * ground.width, (Math.Clamp(at.Y / unitsHigh, 0.06f, 0.94f) - 0.5f) * ground.height, 0);
    }

    /// <summary>Draws what can be walked on, tile by tile.</summary>
    void ShowGround(MapDataVo data)
    {
        shown = data;
        title.text = MapParser.Instance.GetMapName(MapParser.Instance.MapId);
        int columns = data.tileCol, rows = 1;
        for (int y = 0; y < data.tileRow; y++)
            for (int x = 0; x < columns; x++)
                if (Walkable(x, y)) rows = y + 1;
        // Empty rows above the highest walkable one are cut down to a third of the height below
        // them: with 40 rows and the last walkable at y = 20, rows is 21 + 7 = 28. Starting from 1
        // leaves a row even where nothing is walkable.
        rows = Math.Min(data.tileRow, rows + rows / 3);
        (unitsWide, unitsHigh) = (columns * TileConstant.TILE_SIZE, rows * TileConstant.TILE_SIZE);
        bool cave = MapParser.Instance.MapVo?.type == MapTypeConst.COPY_MAP || MapParser.Instance.IsBabelTower;
        byte[] pixels = new byte[columns * rows * 4];
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++)
            {
                var color = !Walkable(x, y) ? default
                    : MapParser.Instance.IsSafeTile(x, y) ? new Color32(226, 203, 154)
                    : cave ? new Color32(122, 134, 192) : new Color32(134, 200, 110);
                // Rows are written upside down, so the highest tile row comes first in the buffer.
                // With 28 rows of 50 columns, tile (3, 0) starts at (27 * 50 + 3) * 4 = 5412.
                int at = ((rows - 1 - y) * columns + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = (color.R, color.G, color.B, Walkable(x, y) ? Open : (byte)0);
            }
        sky.color = cave ? new(86, 92, 150) : Color32.White;
        ground.mainTexture = new PictureData(columns, rows, pixels);

        bool Walkable(int x, int y) => MapParser.Instance.isCanMoveByTile(x, y);
    }
}
