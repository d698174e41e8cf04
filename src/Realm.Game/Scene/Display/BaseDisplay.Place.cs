namespace Realm.Game.Scene.Display;

// Where it stands, which way it faces, how large it is, and its box.
public partial class BaseDisplay
{
    public int direct;
    public SceneObject? BoxGo;
    public Rectangle box2d;
    public SceneObject? pivot;
    public float _scaleN = 1;
    protected BoxCollider? box;
    DrawGroup? group;

    // ---- scale and facing

    /// <summary>How far the kind stands in front of others, in units towards the camera.</summary>
    public virtual int Layer => 0;

    public virtual float ScaleN
    {
        get => _scaleN;
        set
        {
            if (value == _scaleN && value == RealScale) return;
            _scaleN = value;
            AdjustScale();
        }
    }

    public float RealScale => gameObject.Alive() ? MathF.Abs(gameObject.LocalScale.X) : 0;

    public virtual void AdjustScale()
    {
        float scale = ScaleN;
        if (gameObject.Alive()) gameObject.LocalScale = new(scale, scale, direct == Directions.Left ? -scale : scale);
    }

    public virtual void ChangeDirect(int direct)
    {
        if (this.direct == direct) return;
        this.direct = direct;
        ChangeAngle(Directions.GetAngleByDirect(direct));
    }

    public void ChangeAngle(float angle)
    {
        if (gameObject.Alive()) gameObject.LocalAngles = new(0, angle, 0);
    }

    public virtual int GetDirect() => direct;
    public virtual bool IsMirror => false;

    // ---- position

    /// <summary>Its column is within the picture.</summary>
    public bool IsOnScreen => MapControl.Instance.MyCamera?.MainCamera is not { } camera || camera.WorldToViewport(Position).X is > 0 and < 1;

    public virtual void SetPos(float x, float y)
    {
        if (!gameObject.Alive()) return;
        gameObject.Position = new(x, y, 0);
        group?.Stand(Layer, y);
    }

    public void SetTilePos(int tx, int ty) => SetPos(TileConstant.ToPiexls(tx), TileConstant.ToPiexls(ty));
    public Vector3 Position => gameObject.Alive() ? gameObject.Position : Vector3.Zero;
    public virtual Vector3 FootPosition => !gameObject.Alive() ? Vector3.Zero : body.Alive() ? body.Position : gameObject.Position;

    public void GetTilePos(out ushort tx, out ushort ty)
    {
        var at = Position;
        (tx, ty) = ((ushort)TileConstant.ToTile(at.X), (ushort)TileConstant.ToTile(at.Y));
    }

    public void LookAt(Vector3 pos) => ChangeDirect(pos.X >= Position.X ? Directions.Right : Directions.Left);
    public void LookAtDisplay(BaseDisplay other) => LookAt(other.Position);
    public virtual void MoveByPath(List<PPath>? path, OnFinish? moveEnd, bool cutFirstPath) { }

    /// <summary>Moves the body towards the camera by the layer of its kind.</summary>
    public void AdjustSceneLayer()
    {
        if (!body.Alive() || Layer == 0 || body.Parent != gameObject) return;
        body.Position -= MyCamera.MainCameraForward * Layer;
        OrignalLocalPos = body.LocalPosition;
    }

    // ---- height and what hangs over the head

    public float GetDisplayHeight() => box.Alive() ? (box.center.Y + box.size.Y * 0.5f) * (body.Alive() ? body.LocalScale.Y : 1) : 1.2f;

    public virtual SceneObject? InitPivot()
    {
        if (!gameObject.Alive()) return null;
        if (!pivot.Alive()) pivot = new SceneObject("pivot", gameObject);
        pivot.LocalPosition = new(0, GetDisplayHeight() + 0.3f, 0);
        return pivot;
    }

    /// <summary>World units from its feet to the top of its head.</summary>
    public virtual float HeadHeight => GetDisplayHeight() * RealScale;

    public SceneObject? GetPivot(string name)
    {
        if (InitPivot() is not { } head) return null;
        return head.Find(name) ?? new SceneObject(name, head);
    }

    /// <summary>What all that hangs over its head follows; none while there is no pivot.</summary>
    public HeadPlate? Plate => GetPivot("name") is { } point ? HeadPlate.On(point, this) : null;

    /// <summary>A name or a bar: those of other actors keep clear of it.</summary>
    protected SceneObject? AddToPlate(string itemName, HudView.Type type, int fontSize = 18)
    {
        var item = AddOverPlate(itemName, type, fontSize);
        Plate?.Carry(item);
        return item;
    }

    /// <summary>A bubble or a mark that shows for a moment.</summary>
    protected SceneObject? AddOverPlate(string itemName, HudView.Type type, int fontSize = 18) =>
        HudView.Instance?.AddItem(itemName, Plate?.Owner, type, fontSize);

    public virtual void InitSpeakView()
    {
        InitPivot();
        if (!speakObject.Alive()) speakObject = AddOverPlate("msg", HudView.Type.Monster);
    }

    // ---- box

    public BoxCollider? BoxCollider => box;

    /// <summary>In the scene, what can be tapped hangs beside the body, so that it outlives it.</summary>
    BoxCollider? AdjustBox(SceneObject go)
    {
        var found = go.Get<BoxCollider>();
        if (!isSence || found == null) return found;
        if (!BoxGo.Alive())
        {
            BoxGo = new SceneObject("box");
            AttachToParent(BoxGo, gameObject!);
        }
        var kept = BoxGo.GetOrAdd<BoxCollider>();
        BoxGo.LocalScale = go.LocalScale;
        (kept.center, kept.size) = (found.center, found.size);
        found.Remove();
        // The size belongs to the body that was here before.
        box2d = default;
        return kept;
    }

    /// <summary>The box in which it is hit. A body is turned aside, so its depth is its width on the screen.</summary>
    public virtual Rectangle GetDisplay2DBox()
    {
        if (!box.Alive()) return box2d;
        if (box2d == default)
        {
            float width = box.size.Z * ScaleN, height = box.size.Y * ScaleN;
            var at = box.Owner.Position;
            box2d = new(new Vector2(box.center.Z + at.X, box.center.Y + at.Y + (height - box.size.Y) / 2), width, height);
        }
        else
        {
            var at = Position;
            box2d.center = new(at.X, at.Y + box2d.height / 2);
        }
        return box2d;
    }

    /// <summary>Whether this client works out what hits it.</summary>
    public virtual bool IsCheckObject() => MapParser.Instance.Is2_42 || !MapParser.Instance.NeedSyn;

    // ---- parts

    /// <summary>Hangs something under a node; it keeps its own place, turn and size as values within the node.</summary>
    public virtual void AttachToParent(SceneObject child, SceneObject parent)
    {
        if (gameObject.Alive() && child != gameObject) child.SetLayer(gameObject.Layer);
        if (child.Parent == parent) return;
        var (position, rotation, scale) = (child.Position, child.Rotation, child.WorldScale);
        child.SetParent(parent, keepWorldPlace: false);
        child.PlaceLocally(position, rotation, scale);
        if (isAlpha || BaseRoleVo is { isHide: true }) UpdateAlpha();
    }
}
