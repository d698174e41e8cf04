using Realm.Engine.Effects;

namespace Realm.Game.Scene.Entry;

// The picture of the map, made of the scenery that stands, and what is marked on it.
public sealed partial class SubCurMapView
{
    /// <summary>Units of the scene between two dots of a way.</summary>
    const float Step = 0.6f;
    /// <summary>The part of the room's height that a long map fills at least.</summary>
    const float LeastHeight = 0.6f;
    /// <summary>How far above its mark a name begins, and the room that names keep between them.</summary>
    const float NameRise = 30, NameGap = 4;

    [Child("mapList/mapElement")] UIScrollView scrollView;
    [Child("mapList/mapElement/mapTexture")] UIWidget texture;
    [Child("mapList/mapElement/interactive")] SceneObject interactive;
    [Child("mapList/mapElement/paths")] SceneObject paths;
    [Child("mapList/mapElement/transfers")] SceneObject transfers;
    [Child("mapList/mapElement/names")] SceneObject names;
    [Child("mapList/mapElement/flag")] SceneObject flag;

    /// <summary>The map of which the picture was made.</summary>
    uint mapId;
    /// <summary>Units of the page for one of the scenery.</summary>
    float curScale;
    /// <summary>Where in the page the middle of the map lies.</summary>
    Vector3 middle;
    List<PPath>? myPath;
    List<PPath> lastPath = [];

    public override void Clear()
    {
        mapId = 0;
        base.Clear();
    }

    /// <summary>The whole map where it stays large enough to be read; one that is longer or taller than that scrolls.</summary>
    void setMapInfo()
    {
        var map = MapParser.Instance;
        if (mapId == map.MapId || map.FarLayer1 is not { } stage || map.mapDataVo is not { } data) return;
        mapId = map.MapId;
        var (room, size) = (scrollView.panel.GetViewSize(), new Vector2(data.width, data.height) / 100);
        bool tall = map.MapVo?.map_scale is [1, ..];
        curScale = MathF.Max(room.X / size.X, tall ? 0 : room.Y * LeastHeight / size.Y);
        var whole = new Vector2(MathF.Round(size.X * curScale), MathF.Max(room.Y, size.Y * curScale));
        scrollView.movement = whole.Y > room.Y ? ScrollMovement.Vertical : ScrollMovement.Horizontal;
        // The map stands on the lower edge; what is left above it is sky, and room for names.
        middle = new(0, (size.Y * curScale - whole.Y) / 2, 0);
        var surface = interactive.Get<UIWidget>()!;
        (surface.width, surface.height) = (texture.width, texture.height) = ((int)whole.X, (int)whole.Y);
        interactive.Get<UICollider>()!.size = whole;
        texture.Owner.DestroyChildren();
        ShowFarLayer(map.CameraTransform, 1, true);
        ShowFarLayer(map.MidTransform, 2, false);
        foreach (var part in stage.Children)
            if (part != map.CameraTransform && part != map.MidTransform)
                foreach (var (picture, from, to) in Pieces(part, stage)) ShowPiece(picture, from, Vector2.Min(to, whole / 2), 3);
        scrollView.InvalidateBounds();
    }

    /// <summary>The pictures in a part of the scenery, with their lower left and upper right corners in the page.</summary>
    List<(Picture Picture, Vector2 From, Vector2 To)> Pieces(SceneObject part, SceneObject layer)
    {
        var pieces = new List<(Picture, Vector2, Vector2)>();
        foreach (var sprite in part.AllBelow<SpriteRenderer>())
        {
            if (sprite.texture is not { } picture) continue;
            var at = (layer.ToLocal(sprite.Owner.Position) * curScale + middle).AsVector2();
            var half = new Vector2(sprite.width > 0 ? sprite.width : sprite.height * picture.Width / picture.Height, sprite.height) * (curScale / 2);
            pieces.Add((picture, at - half, at + half));
        }
        return pieces;
    }

    /// <summary>A layer that lags behind the camera is shorter than the map. It grows from its foot until it is as long.</summary>
    void ShowFarLayer(SceneObject? layer, int depth, bool isSky)
    {
        if (!layer.Alive() || Pieces(layer, layer) is not { Count: > 0 } pieces) return;
        var foot = new Vector2(pieces.Min(piece => piece.From.X), pieces.Min(piece => piece.From.Y));
        var size = new Vector2(pieces.Max(piece => piece.To.X), pieces.Max(piece => piece.To.Y)) - foot;
        var grown = new Vector2(texture.width, texture.height / 2f - foot.Y) / size;
        if (!isSky) grown.Y = MathF.Min(grown.X, grown.Y);
        var start = foot with { X = -texture.width / 2f };
        foreach (var (picture, from, to) in pieces) ShowPiece(picture, start + (from - foot) * grown, start + (to - foot) * grown, depth);
    }

    void ShowPiece(Picture picture, Vector2 from, Vector2 to, int depth)
    {
        var piece = new SceneObject("piece", texture.Owner) { Layer = texture.Owner.Layer, LocalPosition = new((from + to) / 2, 0) }.Add<UITexture>();
        (piece.mainTexture, piece.depth) = (picture, texture.depth + depth);
        (piece.width, piece.height) = ((int)MathF.Ceiling(to.X - from.X), (int)MathF.Ceiling(to.Y - from.Y));
    }

    /// <summary>A point of the world in the page.</summary>
    Vector3 ToPage(Vector3 world) => MapParser.Instance.FarLayer1 is { } stage ? (stage.ToLocal(world) with { Z = 0 }) * curScale + middle : default;

    /// <summary>The ground under a point of the page: the scenery stands upright, and its forward direction leads to the ground.</summary>
    Vector3 ToScene(Vector3 pagePoint)
    {
        if (MapParser.Instance.FarLayer1 is not { } stage || curScale == 0) return default;
        var at = (texture.Owner.ToLocal(pagePoint) - middle) / curScale;
        return CalPlaneLineIntersectPoint(Vector3.UnitZ, Vector3.Zero, stage.Forward, stage.ToWorld(at with { Z = 0 }));
    }

    public static Vector3 CalPlaneLineIntersectPoint(Vector3 planeVector, Vector3 planePoint, Vector3 lineVector, Vector3 linePoint)
    {
        float k = Vector3.Dot(planeVector, lineVector);
        return k == 0 ? Vector3.Zero : linePoint + lineVector * (Vector3.Dot(planeVector, planePoint - linePoint) / k);
    }

    void setTransferInfo()
    {
        var ways = MapParser.Instance.mapDataVo?.transfers ?? [];
        Fill(transfers, transfers.Child(0)!, ways.Length, (go, i) =>
        {
            var place = BaseDataMgr.instance.GetDataById<SysTransPosVo>((uint)ways[i].id);
            go.Active = place is { map_show: true };
            go.LocalPosition = ToPage(new(ways[i].x, ways[i].y, 0));
            go.Find("name")!.Get<UILabel>()!.text = place?.name ?? "";
        });
    }

    void ShowMark(SceneObject mark, int id, string name, Vector3 at, string? head)
    {
        mark.Name = id.ToString(System.Globalization.CultureInfo.InvariantCulture);
        mark.LocalPosition = ToPage(at);
        mark.Find("name")!.Get<UILabel>()!.text = name;
        var icon = mark.Find("sp_icon")!;
        icon.Active = head != null;
        mark.Find("dot")!.Active = head == null;
        if (head == null || icon.Get<UISprite>() is not { } sprite) return;
        sprite.atlas = AtlasManager.Instance.GetAtlas("MonsterHeadAtlas");
        sprite.spriteName = head;
    }

    /// <summary>Where in the page the highest place lies that one can walk to. A map that is not tall has its names above that.</summary>
    float HighestGround()
    {
        var map = MapParser.Instance;
        int row = (map.mapDataVo?.tileRow ?? 0) - 1;
        while (row > 0 && !Enumerable.Range(0, map.mapDataVo!.tileCol).Any(column => map.CanSelect(column, row, 0))) row--;
        return ToPage(new(0, TileConstant.ToPiexls(row), 0)).Y;
    }

    IEnumerable<SceneObject> Marks => transfers.Children.Concat(names.Children).Where(mark => mark.Active);

    /// <summary>A tap on a name means its mark, not the hill behind it.</summary>
    SceneObject? MarkNamedAt(Vector3 point) => Marks.FirstOrDefault(mark =>
        mark.Find("plate")!.Get<UIWidget>() is { } plate && plate.Owner.ToLocal(point) is var at && MathF.Abs(at.X) * 2 <= plate.width && MathF.Abs(at.Y) * 2 <= plate.height);

    /// <summary>Each name stands on a stem above its mark, within the picture, and as much higher as it takes to cover no other.</summary>
    void ArrangeNames()
    {
        float ground = texture.height > scrollView.panel.GetViewSize().Y ? float.MinValue : HighestGround();
        var taken = new List<(Vector2 At, float Width)>();
        foreach (var mark in Marks.OrderBy(mark => mark.LocalPosition.X))
        {
            var (name, plate, stem) = (mark.Find("name")!.Get<UILabel>()!, mark.Find("plate")!.Get<UIWidget>()!, mark.Find("stem")!.Get<UIWidget>()!);
            plate.width = (int)name.printedSize.X + 18;
            var foot = mark.LocalPosition.AsVector2();
            float row = plate.height + NameGap, side = MathF.Max(0, (texture.width - plate.width) / 2f - NameGap), top = (texture.height - row) / 2;
            var at = new Vector2(Math.Clamp(foot.X, -side, side), MathF.Min(MathF.Ceiling((MathF.Max(foot.Y, ground) + NameRise) / row) * row, top));
            while (at.Y + row <= top && taken.Exists(other => MathF.Abs(other.At.Y - at.Y) < row && MathF.Abs(other.At.X - at.X) < (other.Width + plate.width) / 2 + NameGap))
                at.Y += row;
            taken.Add((at, plate.width));
            name.Owner.LocalPosition = plate.Owner.LocalPosition = new(at - foot, 0);
            stem.height = (int)MathF.Max(2, at.Y - foot.Y);
            stem.Owner.LocalPosition = new(0, stem.height / 2f, 0);
        }
    }

    void setTitle(float x, float y) =>
        LabelTitle.text = $"{MapParser.Instance.GetMapName(MapParser.Instance.MapId)}  {TileConstant.ToTile(x)},{TileConstant.ToTile(y)}";

    /// <summary>Begins with the player in the middle.</summary>
    void MoveToView()
    {
        scrollView.ResetPosition();
        var (seen, whole) = (scrollView.panel.GetViewSize(), new Vector2(texture.width, texture.height));
        var at = flag.LocalPosition;
        scrollView.SetDragAmount(Part(at.X + whole.X / 2, seen.X, whole.X), Part(whole.Y / 2 - at.Y, seen.Y, whole.Y));

        static float Part(float point, float seen, float whole) => whole > seen ? Math.Clamp((point - seen / 2) / (whole - seen), 0, 1) : 0;
    }

    // ---- the player and its way

    public override void Update()
    {
        if (AppMap.Instance.me is not { } me) return;
        var at = me.Position;
        if (at.X == lastX && at.Y == lastY)
        {
            if (paths.Active) paths.Active = false;
            return;
        }
        (lastX, lastY) = (at.X, at.Y);
        if (!paths.Active) paths.Active = true;
        setTitle(at.X, at.Y);
        (flag.LocalPosition, flag.Active) = (ToPage(at), true);
        if (myPath == null || isSamePath(lastPath, myPath)) return;
        lastPath = myPath;
        var way = GetPath(myPath, at);
        Fill(paths, paths.Child(0)!, way.Count, (dot, i) => setPath(dot, way[i]));
    }

    /// <summary>What is left of a way is still that way.</summary>
    static bool isSamePath(List<PPath> lastPath, List<PPath> list)
    {
        if (list.Count > lastPath.Count) return false;
        for (int back = 1; back <= list.Count; back++)
            if (list[^back].x != lastPath[^back].x || list[^back].y != lastPath[^back].y) return false;
        return true;
    }

    void setPath(SceneObject go, Vector3 v) => go.LocalPosition = ToPage(v);

    /// <summary>Points at even distances along a way.</summary>
    static List<Vector3> GetPath(List<PPath> path, Vector3 from)
    {
        var points = new List<Vector3>();
        float left = Step;
        foreach (var corner in path)
        {
            var to = new Vector3(corner.x / 100f, corner.y / 100f, 0);
            float far = Vector3.Distance(from, to);
            for (; left <= far; left += Step) points.Add(Vector3.Lerp(from, to, left / far));
            left -= far;
            from = to;
        }
        return points;
    }
}
