/*
 * Drives the figure of one player from its PlayerVo: creation, clothing, the frame update,
 * synchronised movement, hits and death. Create settles any pending jump, builds the figure and
 * its companions, then links robots and masters through MyFollowTarget. The body arrives later in
 * LoadModelCallBack, which drops it if the record asks for another by then. ChangeBody rewrites
 * the record first and loads only what differs. Update runs the base step before the foot trace
 * and the mount, since both depend on the action state.
 */
namespace Realm.Game.Scene.Display;

/// <summary>A player in the scene or in a window: others, robots, and through <see cref="MeDisplay"/> the local player.</summary>
public partial class RoleDisplay : ActionDisplay, IRoleDisplay, IComparable<RoleDisplay>
{
    const string CommonActions = "100001";
    const string RunTrace = "20070";

    /// <summary>Set by the mount feature; nothing here reads it.</summary>
    public bool IsShowMount;

    float _distance;
    double computeDisTime;
    bool _isShowWingEffect = true;

    /// <summary>A robot's master; for a master, the robots point back here.</summary>
    public RoleDisplay? MyFollowTarget { get; set; }

    public override void Init()
    {
        base.Init();
        // Assigned after base.Init, so this value is the one that stands.
        _scaleN = 1.2f;
    }

    /// <summary>
    /// Null when the record is of another kind; the getters built on it then fall back, for example
    /// to sex 1 and level 0.
    /// </summary>
    public override PlayerVo? PlayerVo => vo as PlayerVo;
    public override int Layer => 2;
    public override bool NeedAddHead => true;
    public bool IsRobot => PlayerVo is { isMachine: true };
    public bool IsMyRobot => PlayerVo is { isMachine: true } player && player.MasterId == MeVo.instance.Id;
    /// <summary>
    /// This client sends only for robots whose master is the local player, and only on maps that
    /// need synchronising.
    /// </summary>
    public override bool NeedBrodcast => MapParser.Instance.NeedSyn && IsMyRobot;
    public bool IsHook => BaseRoleVo is { IsHook: true };
    public bool IsStar => BaseRoleVo is { IsStarSkill: true };

    public bool IsShowWingEffect
    {
        get => _isShowWingEffect;
        set
        {
            // Compared before the field is written, so the effect is touched only on a real
            // change.
            if (value != _isShowWingEffect) ShowWingEffect(value);
            _isShowWingEffect = value;
        }
    }

    /// <summary>Worked out at most once a second.</summary>
    public float DistanceFromMe
    {
        get
        {
            if (Platform.Clocks.Real <= computeDisTime) return _distance;
            computeDisTime++;
            // Depth is ignored: an offset of (3, 4) gives 5 at any Z. Without a local player the
            // distance is taken from the origin.
            var way = Position - (AppMap.Instance.me?.Position ?? Vector3.Zero);
            return _distance = MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        }
    }

    /// <summary>The nearest comes first.</summary>
    public virtual int CompareTo(RoleDisplay? other) => other == null ? 1 : DistanceFromMe.CompareTo(other.DistanceFromMe);

    public int GetJob() => vo?.job ?? 0;
    public override int GetSex() => PlayerVo?.sex ?? 1;
    public int GetTurnLvl() => PlayerVo?.ChangeJobLevel ?? 0;
    public string? GetCustomIcon() => PlayerVo?.custom_icon;
    public void PlayShowAnimation() => PlayAction("show_city", true, true);
    public void SetVip(byte vip) { }

    /// <summary>Rides along from now on.</summary>
    public void StandOnActiveObj(ElevatorDisplay elevator) => transform?.SetParent(elevator.transform);

    /// <summary>
    /// A model \"100\" looks for \"100r\"; if ActionMgr has no such role, the common action set is
    /// used.
    /// </summary>
    public override string GetActDataKey() => vo?.ModelID + "r" is var key && ActionMgr.ContainARole(key) ? key : CommonActions;

    /// <summary>Movements that a job has of its own end in its number.</summary>
    public override string FilterJob(string name) => name is [.., '_', '1' or '2' or '3'] ? name[..^2] : name;

    public override void AddControlerMgr()
    {
        controlerMgr ??= new RoleControlerMgr();
        controlerMgr.AddContorlers(this);
    }

    public override void Create(DisplayVo vo, OnFinish? callback, bool fast, bool isSence)
    {
        var player = (PlayerVo)vo;
        // Who jumps or hangs on a hook does not go on along an older path.
        var jump = player.jumpPath;
        if (jump != null || player.IsHook)
        {
            player.path = null;
            player.jumpPath = null;
        }
        base.Create(vo, callback, fast, isSence);
        CreateOtherPart();
        CreateDeedSpriteDisplay();
        CreateGuarderDisplay();
        ResetPet(true);
        player.SetBuffEffect(true, true);
        // The jump was taken out of the record above and is replayed only now, when the figure
        // exists to be placed and moved.
        if (jump != null) SynJump(jump.x, jump.y, jump.vx, jump.vy, jump.type);

        // The link is made in either order of arrival: a new robot looks up its master, and a new
        // master in the scene claims the robots already listed.
        if (IsRobot) MyFollowTarget = AppMap.Instance.GetPlayer(player.MasterId.ToString());
        else if (isSence)
            foreach (var other in AppMap.Instance.playerList)
                if (other.PlayerVo is { isMachine: true } robot && robot.MasterId == ID) other.MyFollowTarget = this;
    }

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        if (go == null) return;
        // Another body was asked for meanwhile.
        if (vo?.ClothUrl != modUrl || IsDetroyed)
        {
            // Nothing will attach this late object, so it is given up here.
            DestroyGo(modUrl, go);
            return;
        }
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        // Figures in windows get no trace. Repeating this for each new body is cheap, because
        // SetFootTrace ignores an id it already has.
        if (isSence) SetFootTrace(RunTrace);
        if (IsRobot) SetHalfAi(true);
        InitGoName();
        SetHeadTipsByBuff();
    }

    /// <summary>Another body, or another fashion over it; no model id means the own body.</summary>
    public void ChangeBody(string? modelId, uint fashionId, bool force)
    {
        if (vo == null) return;
        // Kept from before the record is rewritten, to tell below what has really changed.
        var (cloth, mapping) = (vo.ClothUrl, vo.Mapping);
        string? id = string.IsNullOrEmpty(modelId) ? vo.ModelID : modelId;
        // Id \"1001\" gives Model/Role/1001/Model/1001.assetbundle. With no id from either source
        // the old address stays.
        if (!string.IsNullOrEmpty(id))
        {
            vo.ClothUrl = $"Model/Role/{id}/Model/{id}.assetbundle";
            vo.Mapping = null;
        }
        vo.fashionId = fashionId;
        // A new address or force reloads the body; the same body with another mapping only changes
        // its texture; with neither, the method ends and head, hair and glasses stay untouched.
        if (vo.ClothUrl != cloth || force)
        {
            bodyR = bodyTextureR = false;
            DoLoadMode(vo.ClothUrl, vo.Mapping);
        }
        else if (vo.Mapping != mapping) ChangeModeText(body, vo.Mapping, PartType.BODY, null);
        else return;
        if (PlayerVo is not { } player) return;
        ChangeHead(player.HeadId, true);
        ChangeHair(player.HairId, true);
        ChangeGlasses(player.GlassesId, true);
    }

    /// <summary>Puts on what its record says, where that was written without it.</summary>
    public void DressAnew()
    {
        if (PlayerVo is not { } player) return;
        // The body goes first. Being forced, it also renews head, hair and glasses, which is why
        // those are missing from the calls below.
        ChangeBody(null, player.fashionId, true);
        ChangeWeapon(player.WeaponId, true, false);
        ChangeWing(player.WingId, true);
        ChangeHat(player.HatId, true);
        ChangeFacepiece(player.FacepieceId, true);
    }

    public override void Update(float deltaTime)
    {
        // While a story stops the AI the whole step is skipped, the base update included.
        if (StoryMode.IsStopAI) return;
        base.Update(deltaTime);
        IsShowFootTrace = ActState is ActionState.RUN or ActionState.SPRINT;
        CheckMount();
        UpdateForce(false);
        UpdateShield(false);
        UpdateGlasses();
        UpdateCollectFlag();
    }

    public override byte CheckTile()
    {
        byte tile = base.CheckTile();
        // CheckMount hides the mount by this flag, and SynPath uses it to decide whether to fall.
        IsStairs = MapParser.Instance.IsTypeByVal(tile, 32);
        return tile;
    }

    // What the server and other clients tell

    public override void SynJump(float startX, float startY, float vx, float vy, byte type)
    {
        if (IsDetroyed) return;
        // The jump has to begin where the sender's began, or the two arcs would differ.
        if (Position.X != startX || Position.Y != startY) SetPos(startX, startY);
        Jump(vx, vy);
    }

    public override void SynPath(List<PPath>? path)
    {
        // A path that arrives in mid-air ends the jump at its first point, given in hundredths:
        // 1250 becomes 12.5. On stairs no fall follows. A null or empty path leaves the jump
        // running.
        if (IsJumping && path is [var first, ..])
        {
            jumpHelper!.StopJump();
            SetPos(first.x / 100f, first.y / 100f);
            if (!IsStairs) FallDown();
        }
        base.SynPath(path);
    }

    public override bool IsCheckObject() => IsMyRobot || base.IsCheckObject();

    // Hits and death

    public override void BeAttacked(ActionVo vo)
    {
        // The effect does not depend on the checks below: a jumping, unbreakable or frozen role
        // still shows it, but its controllers do not react.
        if (Type != DisplayType.FOLLOW) ShowBeAttackedEffect(vo);
        if (!IsJumping && CanBeBreak() && !IsFrozen) controlerMgr?.BeAttacked(vo);
    }

    /// <summary>
    /// Pets are walked from the end and the index is tested again, because a death can shorten the
    /// list during the walk.
    /// </summary>
    public override void DoDeath()
    {
        Death();
        DeathTime = Platform.Clocks.Real;
        // A dying pet leaves the list.
        for (int i = PetList.Count - 1; i >= 0; i--)
            if (i < PetList.Count) PetList[i].DoDeath();
        ViewMode.Instance.DataUpdateWithParam(ViewMode.PLAYER_DEATH, ID);
    }

    public override void DeathCallBack(int type)
    {
        ArenaControl.Instance.OneHeroDeath(this);
        var team = TeamCopyMode.Instance;
        if ((team.IsTeamCopyMap() || team.IsXiaoLingShi()) && team.IsTeammateRobot()) team.PlayerDeath(this);
        if (PlayerRobotMgr.Instance.IsPVPRobot && team.IsTeamCopyMap()) team.PlayerDeath(this);
        PlayerMgr.instance.removeFollowsByMaster(ID, false);
    }

    public override void BreakAction()
    {
        // Sprinting reads this flag and leaves its loop, so breaking an action also ends a dash.
        isStop = true;
        base.BreakAction();
    }

    /// <summary>One ordinary blow in each jump.</summary>
    public override bool CanJumpNormalAttack() => IsJumping && jumpHelper!.canNormalAttack;

    public override void DoJumpNormalAttack(ref int attack)
    {
        // The caller's counter moves on, and the one blow of this jump is spent:
        // CanJumpNormalAttack answers false from here.
        attack++;
        if (jumpHelper != null) jumpHelper.canNormalAttack = false;
    }

    // What the player's settings hide of others

    public override void SetSystemSettingScreen()
    {
        base.SetSystemSettingScreen();
        var setting = SystemSettingMode.Instance;
        // The local player and figures in windows pass false to each call below, so nothing of
        // theirs is hidden by these settings. Passing false instead of skipping the calls also
        // lets things show again once a setting is turned off.
        bool other = isSence && ID != MeVo.instance.Id;
        UpdateTitleScreenState(other && setting.sysScreenTitle);
        UpdateWingScreenState(other && setting.sysScreenWing);
        UpdateMountScreenState(other && setting.sysScreenRide);
        UpdateFashionState(other && setting.sysScreenDress);
    }

    public override void SetGameObjScreenOnCreate() { }

    public override void Reset(DisplayVo? vo)
    {
        // A dash ends with the place where it began.
        sprint?.Stop();
        base.Reset(vo);
        isBossOwner = false;
        DestroyHeadTips();
    }

    public override void Dispose()
    {
        base.Dispose();
        // What follows the base call undoes what this class adds: the head tips, and the deed
        // sprite, guarder and pet that Create set up.
        MoveAttTarget();
        DestroyHeadTips();
        DisposeDeedSpriteDisplay();
        DisposeGuarderDisplay();
        DisposePet();
    }
}
