namespace Realm.Game.Scene.Display;

/// <summary>
/// Shows one record in the scene or in a window: owns the scene object, loads the body, and swaps what only stood in when the real
/// one arrives.
/// </summary>
public partial class BaseDisplay : IDisplay
{
    public Quality curQ = QualityMgr.Q;
    public SceneObject? speakObject;
    public SceneObject? GoName;
    /// <summary>It stands on the map rather than in a window.</summary>
    public bool isSence;
    public bool _isDestroyed;
    public double nextCheckTime;
    /// <summary>Nobody may choose it as a target.</summary>
    public bool NoBeFind;
    public bool IsBorning;
    protected OnFinish? callback;
    protected DisplayVo? vo;

    public BaseDisplay() => Init();

    /// <summary>Runs before any constructor's own lines; fields have their first values by then.</summary>
    public virtual void Init() { }

    // ---- record

    /// <summary>It is live: the registry steps it.</summary>
    public bool IsUsing { get; set; }
    public SceneObject? gameObject { get; protected set; }
    public SceneObject? transform => gameObject;
    public bool HasObject => gameObject.Alive();

    public virtual void SetVo(DisplayVo? vo)
    {
        this.vo = vo;
        vo?.Owner = this;
    }

    public DisplayVo? GetVo() => vo;
    public string Key => vo?.Key ?? $"{DisplayType.UNIT}_0";
    public ulong ID => vo?.Id ?? 0;
    public int Type => vo?.Type ?? DisplayType.UNIT;
    public virtual PlayerVo? PlayerVo => null;
    public virtual MonsterVo? MonsterVo => null;
    public virtual PetVo? petVo => null;
    public virtual BaseRoleVo? BaseRoleVo => null;
    public virtual TrapVo? TrapVo => null;

    /// <summary>Under which key the action data has what this body can do.</summary>
    public virtual string GetActDataKey()
    {
        if (string.IsNullOrEmpty(vo?.ModelID)) return "";
        if (this is PetDisplay) return "200001";
        return ActionMgr.ContainARole(vo.ModelID) ? vo.ModelID : "100001";
    }

    // ---- life

    public void AddControler() => AddControlerMgr();
    public virtual void AddControlerMgr() { }

    public virtual void Create(DisplayVo vo, OnFinish? callback, bool fast, bool isSence)
    {
        this.isSence = isSence;
        SetVo(vo);
        Create(callback, fast);
    }

    public virtual void Create(OnFinish? callback, bool fast)
    {
        IsDetroyed = false;
        IsUsing = true;
        this.callback = callback;
        gameObject = new SceneObject(GetType().Name);
        if (isSence) group = gameObject.Add<DrawGroup>();
        AdjustScale();
        if (vo != null) SetPos(vo.X, vo.Y);
        ChangeDirect(Directions.Right);
        if (isSence) AddControlerMgr();
        SetSystemSettingScreen();
        LoadMode();
    }

    /// <summary>Takes a display that was put aside back into use.</summary>
    public virtual void Reset(DisplayVo? vo)
    {
        if (vo != null)
        {
            SetVo(vo);
            SetPos(vo.X, vo.Y);
            gameObject?.SetDown();
            if (body.Alive()) body.Name = Key;
        }
        if (body.Alive() && body.Parent == gameObject) body.LocalPosition = OrignalLocalPos;
        realLoadCallBack = null;
        NoBeFind = false;
        // The next record may have another size.
        box2d = default;
        direct = Directions.None;
        ChangeDirect(Directions.Right);
        IsUsing = true;
        Clear();
        SetSystemSettingScreen();
    }

    public virtual void Clear() { }

    public virtual void Dispose()
    {
        IsDetroyed = true;
        IsUsing = false;
        if (isSence) AppMap.Instance.remove(this);
        if (gameObject.Alive()) gameObject.Destroy();
        DisposeHudview();
        CtrIsEnable(false);
    }

    public virtual void DisposeHudview()
    {
        Destroy(ref speakObject);
        Destroy(ref GoName);
    }

    protected static void Destroy(ref SceneObject? item)
    {
        if (item.Alive()) item.Destroy();
        item = null;
    }

    public virtual void InitGoName() { }
    public virtual void CtrIsEnable(bool enabled) { }

    public bool IsDetroyed
    {
        get => _isDestroyed || !gameObject.Alive();
        set => _isDestroyed = value;
    }

    public bool CanUpdate => IsUsing && gameObject.Alive();

    public virtual void Update(float deltaTime)
    {
        UpdateQuality();
        double now = Platform.Clocks.Real;
        if (now <= nextCheckTime) return;
        CheckReplaceAssets();
        // Each at its own pace, so that many do not look in one frame.
        nextCheckTime = now + Platform.Random.Next(5, 15) / 10d;
    }

    public virtual void UpdateQuality() { }
    public void PlayUIShow() { }
}
