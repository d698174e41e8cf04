using Realm.Engine.Effects;

namespace Realm.Game.Scene.Entry;

// The picture of the map, made of the scenery that stands, and what is marked on it.
public sealed partial class SubCurMapView
{
    /// <summary>Units of the scene between two dots of a way.</summary>
    const float Step = 0.6f;

    [Child("mapList/mapElement")] UIScrollView scrollView = null!;
    [Child("mapList/mapElement/mapTexture")] UIWidget texture = null!;
    [Child("mapList/mapElement/interactive")] SceneObject interactive = null!;
    [Child("mapList/mapElement/paths")] SceneObject paths = null!;
    [Child("mapList/mapElement/transfers")] SceneObject transfers = null!;
    [Child("mapList/mapElement/names")] SceneObject names = null!;
    [Child("mapList/mapElement/flag")] SceneObject flag = null!;

    /// <summary>The map of which the picture was made.</summary>
    uint mapId;
    /// <summary>Units of the page for one of the scenery.</summary>
    float curScale;
    List<PPath>? myPath, lastPath;

    public override void Clear()
    {
        mapId = 0;
        base.Clear();
    }

    /// <summary>The scenery's nearest layer, as high as there is room, or as wide where a map is taller than that.</summary>
    void setMapInfo()
    {
        var map = MapParser.Instance;
        if (mapId == map.MapId || map.FarLayer1 is not { } stage || map.mapDataVo is not { } data) return;
        mapId = map.MapId;
        var room = scrollView.panel.GetViewSize();
        bool tall = map.MapVo?.map_scale is [1, ..];
        curScale = tall ? room.X / (data.width / 100f) : room.Y / (data.height / 100f);
        scrollView.movement = tall ? ScrollMovement.Vertical : ScrollMovement.Horizontal;
        (texture.width, texture.height) = ((int)(data.width / 100f * curScale), (int)(data.height / 100f * curScale));
        var surface = interactive.Get<UIWidget>()!;
        (surface.width, surface.height) = (texture.width, texture.height);
        interactive.Get<UICollider>()!.size = new(texture.width, texture.height);
        texture.Owner.DestroyChildren();
        foreach (var part in stage.Children)
            if (part != map.CameraTransform && part != map.MidTransform) Show(part);
        scrollView.InvalidateBounds();

        void Show(SceneObject part)
        {
            foreach (var picture in part.AllBelow<SpriteRenderer>())
            {
                if (picture.texture is not { } shown) continue;
                var at = stage.ToLocal(picture.Owner.Position);
                float wide = picture.width > 0 ? picture.width : picture.height * shown.Width / shown.Height;
                var piece = new SceneObject("piece", texture.Owner) { Layer = texture.Owner.Layer, LocalPosition = new(at.X * curScale, at.Y * curScale, 0) }.Add<UITexture>();
                (piece.mainTexture, piece.depth) = (shown, texture.depth + 1);
                (piece.width, piece.height) = ((int)MathF.Ceiling(wide * curScale), (int)MathF.Ceiling(picture.height * curScale));
            }
        }
    }

    /// <summary>A point of the world in the page.</summary>
    Vector3 ToPage(Vector3 world)
    {
        if (MapParser.Instance.FarLayer1 is not { } stage) return default;
        var at = stage.ToLocal(world);
        return new(at.X * curScale, at.Y * curScale, 0);
    }

    /// <summary>The ground under a point of the page: the scenery stands upright, and its forward direction leads to the ground.</summary>
    Vector3 ToScene(Vector3 pagePoint)
    {
        if (MapParser.Instance.FarLayer1 is not { } stage || curScale == 0) return default;
        var at = texture.Owner.ToLocal(pagePoint) / curScale;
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
        flag.LocalPosition = ToPage(at);
        if (myPath == null || myPath == lastPath) return;
        lastPath = myPath;
        var way = GetPath(myPath, at);
        Fill(paths, paths.Child(0)!, way.Count, (dot, i) => dot.LocalPosition = ToPage(way[i]));
    }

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
