/*
 * Runs one monster from its first record to its removal, passing AI, hits and drops to a
 * controller manager that may be missing. Reset starts a life by raising its number, and Update
 * then keeps the marks of cruise monsters in step. Dying goes in stages: DoDeath reports it and
 * informs the controllers, Death plays the fall, and DeathCallBack bursts the body where fitting
 * and sets the removal timer. Dispose parks a scene monster in the MonsterMgr cache at the first
 * call and destroys it at the second. Delayed work therefore either compares life numbers or holds
 * on to the monster's id.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Scene.Display;

/// <summary>
/// A monster in the scene or in a window. One that leaves the scene is kept, with its body, for the next of its kind, so
/// whatever was put off for it checks that it is still the same life.
/// </summary>
public partial class MonsterDisplay : ActionDisplay
{
    /// <summary>
    /// Used both after a fall has ended and for a monster that fades out without falling.
    /// </summary>
    const float RemoveAfter = 1.3f;
    /// <summary>
    /// The buff whose state flag stands for the chase; ChangeCruiseState sets or clears that flag.
    /// </summary>
    const uint ChaseBuff = 1026;
    /// <summary>
    /// The model_url whose bodies burst at the end of the fall; others stay lying until the timer
    /// removes them.
    /// </summary>
    const int CreatureModel = 1;
    const string BurstEffect = "6012";
    /// <summary>
    /// OVER goes to a monster that still has HP when its time or its road ends; DoDeath makes the
    /// choice.
    /// </summary>
    const byte DIE_TYPE_KILLED = 1, DIE_TYPE_OVER = 2;

    bool _isTransparent;
    /// <summary>
    /// Copies made when first wanted, hung under this monster and kept through later lives, when
    /// they are merely switched.
    /// </summary>
    SceneObject? sightEffect, zhuiJiEffect;
    /// <summary>
    /// The state last asked for. Reset reads these to put the marks right after the cache has woken
    /// them.
    /// </summary>
    bool _sightVisible, _zhuijiVisible;
    int delayRemoveTimer;
    /// <summary>Counts the records that this display has shown.</summary>
    int life;
    /// <summary>
    /// The life whose death has been reported. It starts at -1, which no early life number equals,
    /// so the first death gets through.
    /// </summary>
    int reportedLife = -1;

    /// <summary>Those in the scene.</summary>
    public static int count => AppMap.Instance.monsterList.Count;

    /// <summary>What a boss shared by several servers asks and gives.</summary>
    public SysCrossBoss? CrossBossCfg { get; set; }
    public override MonsterVo? MonsterVo => vo as MonsterVo;
    public MonsterVo? Monster => vo as MonsterVo;
    public SysMonsterVo? SysMonsterVo => Monster?.SysMonsterVO;

    MonsterControlerMgr? MonsterMgr_ => controlerMgr as MonsterControlerMgr;

    public override void Init()
    {
        base.Init();
        _scaleN = 1.2f;
    }

    /// <summary>
    /// The row's percent is applied on reading: 150 gives 1.5 times the base, and 0 or no row
    /// leaves it alone. The setter stores without the percent, so writing back a value just read
    /// would apply it twice.
    /// </summary>
    public override float ScaleN
    {
        get => base.ScaleN * (SysMonsterVo is { model_radio: not 0 and var percent } ? percent * 0.01f : 1);
        set => base.ScaleN = value;
    }

    public override int Layer => 1;
    public override bool IsCheckObject() => true;
    public bool IsTurningArround => MonsterMgr_?.IsTurningArround ?? false;
    public bool IsCruise => Monster is { IsCruise: true };
    public bool IsCallMonster => Monster is { callType.type: not MonsterCallType.none };

    /// <summary>Shimmers, and is no target.</summary>
    public bool isTransparent
    {
        get => _isTransparent;
        set
        {
            if (value == _isTransparent) return;
            _isTransparent = NoBeFind = value;
            gameObject?.SetLayer(value ? Layers.Transparent : Layers.Default);
        }
    }

    // Body

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        if (go == null) return;
        // Loading takes time. By now the display may be parked, or its record may want another
        // model or mapping, so the late arrival is handed back under its own url instead of being
        // put on.
        if (IsDetroyed || vo?.ClothUrl != modUrl || vo?.Mapping != mappingUrl)
        {
            DestroyGo(modUrl, go);
            return;
        }
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
    }

    /// <summary>Some monsters shine at their edges.</summary>
    public override void SetShader()
    {
        base.SetShader();
        if (!body.Alive()) return;
        var group = body.Get<DrawGroup>();
        // Needs a leading 1 and three colours from 0 to 255: [1, 255, 0, 51] gives a rim of (1, 0,
        // 0.2). Any other row clears the rim, since a kept body may still carry it from before.
        if (SysMonsterVo?.shader is [1, var red, var green, var blue, ..])
        {
            group ??= body.Add<DrawGroup>();
            group.RimColor = new Vector3(red, green, blue) / 255;
            group.RimPower = 1;
        }
        else if (group != null) group.RimColor = null;
    }

    public override void SetGameObjScreenOnCreate()
    {
        // Monsters that are there to be collected are left out, so the wish to hide monsters is
        // not applied to them here.
        if (isSence && SysMonsterVo is { type: not (MonsterType.COLLECTION_MONSTER or MonsterType.COLLECTION_MONSTER_MISSION) })
            UpdateGameObjsScreenState(AppMap.HidesMonsters);
    }

    // Mind

    public override void AddControlerMgr()
    {
        // A parked monster keeps its manager, so a later life adds controllers to the same one.
        controlerMgr ??= new MonsterControlerMgr();
        controlerMgr.AddContorlers(this);
    }

    public void ReadyToUseAi(float delayTime)
    {
        // The number is captured now and compared when the timer fires. A display that has died,
        // been parked or taken another record in the meantime does not start its AI.
        int mine = life;
        Platform.Timers.After(delayTime, () => { if (mine == life && IsUsing) UseAi(); });
    }

    public void UseAi() => controlerMgr?.UseAi();
    public override void CheckHurtDrop() => MonsterMgr_?.CheckHurtDrop();
    public List<PGoodsSimple>? GetDropItems() => MonsterMgr_?.GetDropItems();
    public void TryToUseSpecialSkill(uint skillId, Vector3 target) => MonsterMgr_?.TryToUseSpecialSkill(skillId, target);
    public void SynTargetPoint(Vector3 point) => MonsterMgr_?.SynTargetPoint(point);
    /// <summary>
    /// Without controllers the answer is the zero vector, which a caller cannot tell from a real
    /// position there.
    /// </summary>
    public Vector3 FindNearestEnemyPosInLine(int tile) => controlerMgr?.FindNearestEnemyPosInLine(tile) ?? Vector3.Zero;

    public override void BeAttacked(ActionVo vo)
    {
        ShowBeAttackedEffect(vo);
        // The effect above shows for any hit, but the controllers hear of it only if the monster
        // may be interrupted: not in a jump, not frozen and breakable.
        if (!IsJumping && CanBeBreak() && !IsFrozen) controlerMgr?.BeAttacked(vo);
    }

    /// <summary>A walk that the server tells of, to a tile.</summary>
    public void SynMove(float speed, int mx, int my)
    {
        GetTilePos(out ushort tx, out ushort ty);
        // Sharing a column or a row means a straight line, which needs no path: (10, 5) to (14, 5)
        // is a tile step, while (10, 5) to (14, 8) goes through AutoRoad.
        if (tx == mx || ty == my)
        {
            MoveTileStep(mx, my);
            return;
        }
        float x = TileConstant.ToPiexls(mx), y = TileConstant.ToPiexls(my);
        // If no walk can be started the monster is set down on the target, so that it does not
        // stay behind where the server has it.
        if (!AutoRoad.intance.MoveDislayToTarget(this, new(x, y, 0), 0, null, false)) SetPos(x, y);
    }

    // Patrols

    /// <summary>On patrol it shows how far it sees, in chase it shows that it chases.</summary>
    public void ChangeCruiseState(bool cruise)
    {
        if (SysMonsterVo is not { type: MonsterType.CRUISE_MONSTER } || Monster is not { } monster) return;
        uint chase = BuffMode.Instance.GetBuffStateFlag((int)ChaseBuff);
        // Only the chase bit changes. With flags 101 and chase 100 in binary, cruising gives 001
        // and chasing gives 101; the other states survive.
        UpdateStateFlag(cruise ? monster.StateFlag & ~chase : monster.StateFlag | chase, false);
    }

    public void SetSightRangeEffectVisible(bool visible)
    {
        // Update asks in every frame, so an unchanged wish has to end here.
        if (visible == _sightVisible) return;
        _sightVisible = visible;
        if (sightEffect.Alive()) sightEffect.SetActive_EX(visible);
        else sightEffect = CopyMark(CommonModelAssetManager.Instance.GetSightGameObject());
        // A range of 700 is a width of 1. The mark hangs under the monster and would grow with it,
        // hence the division: range 1400 at ScaleN 2 gives 1400 / 700 / 2 = 1.
        if (sightEffect.Alive() && SysMonsterVo is { } row) sightEffect.LocalScale = new(row.sight_range / 700f / ScaleN, 1, 1);
    }

    public void SetZhuiJiEffectVisible(bool visible)
    {
        if (visible == _zhuijiVisible) return;
        _zhuijiVisible = visible;
        if (zhuiJiEffect.Alive())
        {
            zhuiJiEffect.SetActive_EX(visible);
            return;
        }
        zhuiJiEffect = CopyMark(CommonModelAssetManager.Instance.GetZhuiJiGameObject());
        // The height is set once, when the copy is made; later calls merely switch it.
        zhuiJiEffect?.LocalPosition = new(0, GetDisplayHeight() + 0.5f, 0);
    }

    SceneObject? CopyMark(SceneObject? template)
    {
        // Null when the template or this monster's transform is not alive. The template is shared,
        // so it is cloned and not moved.
        if (!template.Alive() || !transform.Alive()) return null;
        var copy = template.Clone();
        AttachToParent(copy, transform);
        return copy;
    }

    // Death

    public override void DoDeath()
    {
        if (IsDetroyed || Monster is not { } monster) return;
        // Stops an AI start that ReadyToUseAi still has waiting.
        IsUsing = false;
        // Read before CurHp is set to 0 below, because the kind of death depends on it.
        bool alive = monster.CurHp != 0;
        bool arrived = alive && SysMonsterVo is { expire: 0, type: MonsterType.RUN_TO_POINT_MONSTER };
        // HP 0 is KILLED. HP 50 with an expire, or HP 50 on a monster that runs to a point and has
        // no expire, is OVER. HP 50 on any other is KILLED.
        bool first = Report(monster, alive && (arrived || SysMonsterVo is { expire: not 0 }) ? DIE_TYPE_OVER : DIE_TYPE_KILLED);
        if (arrived)
        {
            // One that reached its goal does not fall: it skips the controllers and the experience
            // and just waits for removal.
            SetCullingType(true);
            monster.CurHp = 0;
            DoFadeOut();
            return;
        }
        // DeathCallBack turns away a monster with HP left, so an expired one must be brought to 0
        // or it would not be removed after its fall.
        if (alive && SysMonsterVo is { expire: not 0 }) monster.CurHp = 0;
        controlerMgr?.DoDeath();
        if (first && MapParser.Instance.IsExpCopy) FlyExperience();
    }

    /// <summary>HP that reach 0 twice are one death: false for the second time.</summary>
    bool Report(MonsterVo monster, byte dieType)
    {
        if (reportedLife == life) return false;
        // Set before the report goes out, so a second call on the way already finds it done.
        reportedLife = life;
        List<PKeyValue64> petHp = [];
        if (AppMap.Instance.me is { } me)
            for (int i = me.PetList.Count - 1; i >= 0; i--)
                if (me.PetList[i] is { } pet) petHp.Add(new PKeyValue64 { key = (uint)pet.ID, val = pet.CurHp });
        GetTilePos(out ushort tx, out ushort ty);
        // Missing drops or a missing player become empty lists, not null.
        MapMode.Instance.MonsterDeath((uint)monster.Id, dieType, tx, ty, GetDropItems() ?? [], petHp);
        return true;
    }

    /// <summary>The experience flies from the monster to the counter that sums it up.</summary>
    void FlyExperience()
    {
        if (MainView.Instance.FindChild("BattleView/expCopy/container/container/level") is not { } counter) return;
        if (MapControl.Instance.MyCamera is not { MainCamera: { } scene, UiCamera: { } ui }) return;
        // Scene and interface have cameras of their own, so the position goes through the
        // viewport, which both share, to land at the same spot of the picture.
        EffectMgr.Instance.CreateUIEffect("100360", ui.ViewportToWorld(scene.WorldToViewport(Position)), createdCallBack: orb =>
        {
            // The effect comes later, when the counter may already be closed.
            if (orb == null || !counter.Alive()) return;
            orb.SetParent(counter);
            orb.SetLayer(Layers.TopUI);
            // Under its new parent, local zero is the counter itself; the orb flies there in one
            // second and is then destroyed.
            TweenPosition.Begin(orb, 1, Vector3.Zero).onFinished.AddOnce(orb.Destroy);
        });
    }

    public override void Death()
    {
        RemoveMonsterWord();
        // What cannot fall must not stay standing.
        if (!PlayAction("die", true, true)) MonsterMgr.Instance.RemoveMonster(ID.ToString());
    }

    /// <summary>The fall has ended.</summary>
    public override void DeathCallBack(int type)
    {
        // A record that is gone or has HP again gets neither burst nor removal.
        if (Monster is not { CurHp: 0 }) return;
        // People lie where they fell.
        if (SysMonsterVo is { model_url: CreatureModel } row) Burst(row);
        int mine = life;
        MapControl.Instance.PlayMonsterDeadStory((int)(SysMonsterVo?.id ?? 0), () =>
        {
            // The story may outlast this life, and a newer monster in the same display must not be
            // removed for it. Clearing the copy stands outside the check and happens either way.
            if (mine == life) DelayRemove(RemoveAfter);
            CopyClearManager.Instance.ExecuteDelayClearCopy();
        });
    }

    /// <summary>Nothing is left of a creature but stars and smoke.</summary>
    void Burst(SysMonsterVo row)
    {
        // A body already hidden has burst before, so a second call makes no second cloud or sound.
        if (body is not { Active: true }) return;
        body.Active = false;
        // Taken now, since ScaleN may belong to another record when the effect arrives.
        var size = new Vector3(ScaleN);
        EffectMgr.Instance.CreateMainEffect(BurstEffect, Position, createdCallback: made => made?.LocalScale = size, needRotation: false);
        SoundMgr.Instance.PlaySkillAudio($"{row.sound_dead}", 0, 1, false);
    }

    public void DoFadeOut() => DelayRemove(RemoveAfter);

    public void DelayRemove(float delay)
    {
        // A new delay replaces the old one, so at most one removal is waiting.
        ClearDelayRemove();
        // The id is fixed here; read inside the timer it could be that of the next monster.
        string id = ID.ToString();
        delayRemoveTimer = Platform.Timers.After(delay, () => MonsterMgr.Instance.RemoveMonster(id));
    }

    public void ClearDelayRemove()
    {
        Platform.Timers.Cancel(delayRemoveTimer);
        delayRemoveTimer = 0;
    }

    public void RemoveAllBuff()
    {
        if (BaseRoleVo is not { } role) return;
        // Takes the effects off the display. It walks upward by index and so relies on
        // SetBuffEffect leaving the role's list as it is.
        for (int i = 0; i < role.BufferCount; i++)
            if (role.GetBuff(i) is { } buff) SetBuffEffect(buff.id, false, true, buff.level);
    }

    /// <summary>Blows itself up; gone when that skill's movement ends.</summary>
    public void SelfBomb()
    {
        if (IsDie || Monster is not { } monster) return;
        uint skill = monster.callType.bombSkill;
        UseSkillForce(skill);
        var row = BaseDataMgr.instance.GetSysSkillBaseVo(skill);
        // Without a skill row or an action row the length is 0 and the removal comes with the next
        // due timer.
        float length = row != null && BaseDataMgr.instance.GetSysSkillActionVo(row.skill_group) is { } action ? GetAnimationLength(action.action_id) : 0;
        monster.callType.IsBombing = true;
        ulong id = ID;
        MonsterMgr.Instance.AddBombMonster(id);
        DisposeHudview();
        Platform.Timers.After(length, () =>
        {
            MonsterMgr.Instance.RemoveBombMonster(id);
            MonsterMgr.Instance.RemoveMonster(id.ToString());
        });
    }

    // Life

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (SysMonsterVo is { type: MonsterType.CRUISE_MONSTER })
        {
            // The two marks exclude each other: sight on patrol, chase otherwise.
            SetSightRangeEffectVisible(IsCruise);
            SetZhuiJiEffectVisible(!IsCruise);
        }
        if (CrossBossCfg is { task_type: not 1 } && MapParser.Instance.IsCrossBoss) CheckCrossBossInfo();
    }

    public override void Clear()
    {
        base.Clear();
        CancelHideInfo();
    }

    public override void Reset(DisplayVo? vo)
    {
        // Raised first, so that callbacks from the previous record are void before anything else
        // changes.
        life++;
        // Must be false before base.Reset, as LoadModelCallBack gives back whatever arrives while
        // it is set.
        IsDetroyed = false;
        isTransparent = false;
        // The cache woke everything below the body, and made it opaque.
        isAlpha = false;
        if (sightEffect.Alive()) sightEffect.Active = _sightVisible;
        if (zhuiJiEffect.Alive()) zhuiJiEffect.Active = _zhuijiVisible;
        SetVisible(true);
        base.Reset(vo);
        SetNicknameVisible(false);
        HideInfo();
        SetNickname();
        // A monster in a window gets no controllers here, which is why calls to them allow for
        // null.
        if (isSence) AddControlerMgr();
        ShowBuffEffect();
    }

    public override void Dispose()
    {
        // Windows have no cache, and a scene monster already parked is now really destroyed.
        if (!isSence || IsDetroyed)
        {
            base.Dispose();
            return;
        }
        // Parked for the next of its kind.
        IsDetroyed = true;
        IsUsing = false;
        CrossBossCfg = null;
        // Done while the record is still attached, since the buffs are read from it.
        RemoveAllBuff();
        RemoveMonsterWord();
        CancelHideInfo();
        HideInfo();
        HideLifeTime();
        // This also sets both flags to false, so Reset will not light the marks for the next
        // monster.
        SetZhuiJiEffectVisible(false);
        SetSightRangeEffectVisible(false);
        AppMap.Instance.remove(this);
        MonsterMgr.Instance.AddMonCache(this);
        CtrIsEnable(false);
        // The removal has happened; a timer left running would ask for it again.
        ClearDelayRemove();
        DisposeCrossBossTitleGo();
        if (go_miner.Alive()) go_miner.SetActive_EX(false);
    }
}
