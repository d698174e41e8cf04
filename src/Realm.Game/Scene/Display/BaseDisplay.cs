namespace Realm.Game.Scene.Display;

/// <summary>
/// Shows one record in the scene or in a window: owns the scene object, loads the body and swaps it when the real one arrives.
/// </summary>
public class BaseDisplay : IDisplay
{
    public Quality curQ = QualityMgr.Q;
    public SceneObject? speakObject;
    public SceneObject? GoName;
    protected bool isAlpha;
    protected float playN = 1;
    protected BoxCollider? box;
    protected SceneObject? _footShadowObject;
    public int direct;
    /// <summary>It stands on the map rather than in a window.</summary>
    public bool isSence;
    protected bool _isDestroyed;
    public SceneObject? BoxGo;
    public Rectangle box2d;
    public bool bodyR;
    public bool bodyTextureR;
    public SceneObject? pivot;
    public int UILayer;
    public UIWidget? UIwidget;
    /// <summary>Nobody may choose it as a target.</summary>
    public bool NoBeFind;
    public bool IsBorning;
    protected float _scaleN = 1;
    protected OnFinish? callback;
    protected DisplayVo? vo;
    protected bool isVisible = true;
    public bool screenGameObjState;

    public BaseDisplay() => Init();

    // ---- record

    public bool IsUsing { get; set; }
    public SceneObject? gameObject { get; protected set; }
    public SceneObject? transform => gameObject;
    public SceneObject? body { get; protected set; }
    public Vector3 OrignalLocalPos { get; set; }
    public bool HasObject => gameObject.Alive();

    public virtual void SetVo(DisplayVo? vo) { } // TODO
    public DisplayVo? GetVo() => vo;
    public string Key => $"{Type}_{ID}";
    public ulong ID => vo?.Id ?? 0;
    public int Type => vo?.Type ?? DisplayType.UNIT;
    public virtual PlayerVo? PlayerVo => null;
    public virtual MonsterVo? MonsterVo => null;
    public virtual PetVo? petVo => null;
    public virtual BaseRoleVo? BaseRoleVo => null;
    public virtual TrapVo? TrapVo => null;
    public virtual string GetActDataKey() => ""; // TODO

    public float PlayN { get => playN; set => playN = value; }
    public void NormalPlay() => playN = 1;
    public void PlayUIShow() { }

    // ---- life

    public virtual void Init() { }
    public void AddControler() => AddControlerMgr();
    public virtual void AddControlerMgr() { }
    public virtual void Create(DisplayVo vo, OnFinish? callback, bool fast, bool isSence) { } // TODO
    public virtual void Create(OnFinish? callback, bool fast) { } // TODO
    public virtual void Reset(DisplayVo? vo) { } // TODO
    public virtual void Clear() { }
    public virtual void Dispose() { } // TODO
    public virtual void DisposeHudview() { } // TODO
    public virtual void InitGoName() { }
    public virtual void CtrIsEnable(bool enabled) { }
    public bool IsDetroyed { get => _isDestroyed; set => _isDestroyed = value; } // TODO
    public bool CanUpdate => IsUsing && gameObject.Alive();
    public virtual void Update(float deltaTime) { } // TODO

    // ---- body

    public int Priority => 0; // TODO
    public void AddRealLoadCallBack(OnFinish call) { } // TODO
    public void LoadMode() { } // TODO
    public virtual void DoLoadMode(string? modUrl, string? mappingUrl) { } // TODO
    public void LoadRepModel(bool repTexture) { } // TODO
    public virtual void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture) { } // TODO
    public void DestroyGo(string? url, SceneObject? go) => go?.Destroy();
    public void DestroyGo(SceneObject? go) => go?.Destroy();
    public virtual void CleayBodyChildNodes() { }
    public virtual void AddOtherPart() { }
    public virtual void CheckReplaceAssets() { } // TODO
    public bool CheckReplacePart(bool modelR, bool textureR, string? modelUrl, string? textureUrl) => false; // TODO
    public virtual void UpdateQuality() { }

    // ---- place

    public virtual int Layer => 0;
    public virtual float ScaleN { get => _scaleN; set => _scaleN = value; } // TODO
    public float RealScale => MathF.Abs(gameObject?.LocalScale.X ?? 0);
    public virtual void AdjustScale() { } // TODO
    public virtual void ChangeDirect(int direct) { } // TODO
    public void ChangeAngle(float angle) { } // TODO
    public virtual int GetDirect() => direct;
    public virtual void SetPos(float x, float y) { } // TODO
    public void SetTilePos(int tx, int ty) { } // TODO
    public Vector3 Position => gameObject.Alive() ? gameObject.Position : Vector3.Zero;
    public virtual Vector3 FootPosition => Position; // TODO
    public void GetTilePos(out ushort tx, out ushort ty) => (tx, ty) = (0, 0); // TODO
    public void LookAt(Vector3 pos) { } // TODO
    public void LookAtDisplay(BaseDisplay other) => LookAt(other.Position);
    public virtual void MoveByPath(List<PPath>? path, OnFinish? moveEnd, bool cutFirstPath) { }
    public virtual bool IsMirror => false;

    // ---- height, box, parts

    public float GetDisplayHeight() => 1.2f; // TODO
    public virtual SceneObject? InitPivot() => null; // TODO
    public virtual void InitSpeakView() { } // TODO
    public BoxCollider? BoxCollider => box;
    public virtual Rectangle GetDisplay2DBox() => box2d; // TODO
    public virtual void AttachToParent(SceneObject child, SceneObject parent) { } // TODO
    public void AdjustSceneLayer() { } // TODO
    public void AdjustParticleEffectScale(SceneObject? effect) { } // TODO
    public virtual bool IsCheckObject() => false; // TODO

    // ---- looks

    public virtual void Show() { } // TODO
    public virtual void Hide() { } // TODO
    public virtual void SetVisible(bool v) { } // TODO
    public bool IsVisible => isVisible;
    public void UpdateGameObjsScreenState(bool state) { } // TODO
    public virtual void SetSystemSettingScreen() => SetGameObjScreenOnCreate();
    public virtual void SetGameObjScreenOnCreate() { }
    public bool IsAlpha { get => isAlpha; set => isAlpha = value; } // TODO
    public virtual void UpdateAlpha() { } // TODO
    public virtual void AddFootShadow() { } // TODO
    public void SetFootShowdowVisible(bool v) { } // TODO

    /// <summary>Shows the model in a window, where it can be turned by dragging.</summary>
    public virtual void AddToUINode(SceneObject? parent, Vector3 localPos, float scale = 200, int angle = 125, int layer = -1,
        UIDragRotate? spin = null, int XRotation = 345, int ZRotation = 0, UIWidget? widget = null) { } // TODO
}
