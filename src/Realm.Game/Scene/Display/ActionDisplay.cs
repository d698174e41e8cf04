namespace Realm.Game.Scene.Display;

/// <summary>Every actor that walks, plays actions and may fight.</summary>
public class ActionDisplay : BaseDisplay, IActionDisplay
{
    public WarnAction warnAction;
    public OnFinish? moveEndCallback;
    public Vector3 moveTarget;
    public CoroutineTask? StartShowModelBeAttackedEffectTask;
    public JumpHelper? jumpHelper;
    public ActionEventController? actionEvent;
    public List<PPath>? path;
    public MoveVo? nextMove;
    public int lastActState;
    public BaseControlerMgr? controlerMgr;
    public float scaleZ = 1;
    public bool isStopClimbState;
    public UILabel? SpeakLabel;
    public UISprite? speakBg;
    public UISlider? _healthSlider;
    public SceneObject? healthView;
    public UILabel? GoGuildName, GoVip, GoLoveName;
    public UISprite? GoFightTitle, GoMedal;
    public const float jumpDownSpeed = -1.5f;
    public float jumpSpeed = 9.5f;
    public bool showFootShadow = true;
    public ushort curTx, curTy;
    public CacheAction cacheAction;
    public HeadVo headVo;
    public int speakId;
    public float baseSpeed = 3650;

    // ---- state

    public SceneObject? DecorationNode { get; set; }
    public SceneObject? TransWeaponHand { get; set; }
    public SceneObject? TransWingBack { get; set; }
    public SceneObject? HeadNode { get; set; }
    public SceneObject? MountNode { get; set; }
    public SceneObject? GoHead, GoHair, GoHat, GoGlasses, GoFacepiece, GoWeapon, GoWeaponEffect, GoWing, GoMount;
    public bool MountVisible { get; set; }
    public double DeathTime { get; set; }
    public bool IsHalfAI => false; // TODO
    public bool CanWalk { get; set; }
    public ushort LastTx { get; set; }
    public ushort LastTy { get; set; }
    public ushort LastWalkTx { get; set; }
    public ushort LastWalkTy { get; set; }
    public float JumpSpeed { get => jumpSpeed; set => jumpSpeed = value; }
    public bool IsStairs { get; set; }
    public BaseControlerMgr? ControlerMgr => controlerMgr;
    public T? Mgr<T>() where T : BaseControlerMgr => controlerMgr as T;
    public override bool IsMirror => scaleZ < 0;
    public override BaseRoleVo? BaseRoleVo => vo as BaseRoleVo;
    public ActionEventController? ActionEventController => actionEvent;
    public List<PPath>? Path => path;
    public float MoveSpeed { get => 0; set { } } // TODO
    public float BaseSpeed { get => baseSpeed; set { } }
    public float MountSpeed { set { } }
    public float BuffSpeed { set { } }
    public virtual bool NeedBrodcast => false;
    public bool IsStopped => false; // TODO
    public bool IsClimbing => false; // TODO
    public virtual bool IsCanMove => true; // TODO
    public virtual bool IsSkillCanMove => true; // TODO

    // ---- walking

    public virtual void SynPath(List<PPath>? path) { } // TODO
    public void SetMovePathEndCall(List<PPath>? path, OnFinish? call) { } // TODO
    public void SetMoveEndCall(OnFinish? call, float x, float y) { } // TODO
    public void MoveTo(float x, float y, OnFinish? call) { } // TODO
    public bool MoveToTile(ushort tx, ushort ty, OnFinish? call, bool force) => false; // TODO
    public void MoveStep(float x, float y, byte kind) { } // TODO
    public void MoveTileStep(int tx, int ty) { } // TODO
    public virtual void NextMove() { } // TODO
    public virtual void Move(float frameTime) { } // TODO
    public void Forward(float frameTime) { } // TODO
    public void SkillForward(float frameTime) { } // TODO
    public virtual void StopMove() { } // TODO
    public void ClearPath() { } // TODO
    public void ClearRoleEnterPath() { } // TODO
    public void ChangeMoveSpeed(float speed) => BaseSpeed = speed;
    public virtual byte CheckTile() => 0; // TODO
    public void ShowFootShadow(bool val) => showFootShadow = val;
    public virtual void CheckFootShadow() { } // TODO
    public virtual void ResetControler() { } // TODO

    // ---- actions

    public bool ActionEventInited => false; // TODO
    public int ActState => -1; // TODO
    public int TempActState => 0; // TODO
    public string? CurAction => null; // TODO
    public Realm.Engine.Models.ClipPlayer? animation => null; // TODO
    public float CurrAnimationTime() => 0; // TODO
    public float CurrAnimationLength() => 0; // TODO
    public float GetAnimationLength(int state) => 1; // TODO
    public bool HasAnimation(string name) => false; // TODO
    public bool HasAnimation(int state) => false; // TODO
    public bool PlayAction(string actionName, bool force, bool allowChangeAction) => false; // TODO
    public void PlayActionNoCheck(string name) { } // TODO
    public bool StopAction(string name, float time) => false; // TODO
    public bool SetState(int state) => false; // TODO
    public void PlayInitAction() { } // TODO
    public void RePlayAction() { } // TODO
    public void RefreshAction(string? name) { } // TODO
    public void ContinueAction() { } // TODO
    public void StopClimbAction() { } // TODO
    public virtual void Idel() { } // TODO
    public void IdelCity() => PlayAction("idel_city", true, true);
    public void IdelCity1() => PlayAction("idel_city1", true, true);
    public void Float() => PlayAction("float", true, true);
    public void Run(bool force) { } // TODO
    public void HurtFly() => PlayAction("hitfly", true, true);
    public virtual void BreakAction() { } // TODO
    public bool CanBeBreak() => true; // TODO
    public void CheckBreak() { } // TODO
    public bool bStiff => false; // TODO
    public void ChangeActionSpeed(string name, float speed) { } // TODO
    public void AdjustActionWarnTime(string name, float speed, float normalTime) { } // TODO
    public void ClearWarnAction() => warnAction.Clear();
    public void InitAnimation(ARole aRole) { } // TODO
    public virtual string FilterJob(string name) => name;
    public virtual void SetShader() { }
    /// <summary>Whether the body is posed also while no camera sees it.</summary>
    public void SetCullingType(bool alwaysAnimate) { } // TODO
    public void SetWeaponVisible(bool visible) { } // TODO
    public virtual void Speak(string word, int bubble, int time) { } // TODO

    // ---- skills and hits

    public int RequestUseSkill(uint group, int id) => 3; // TODO
    public int RequsetUseSkillById(uint skillId, bool unconventSkill) => 3; // TODO
    public int RequsetUseSkillByIndex(int index) => 3; // TODO
    public int UseSkillForce(uint skillId) => 3; // TODO
    public void UseSkillNoneAnimation(uint skillId) { } // TODO
    public void UseSkillNoneAction(uint skillId) { } // TODO
    public void SetSkillMoveTarget(Vector3 point) { } // TODO
    public void SynUseSkill(uint skillId, Vector3 target) { } // TODO
    public bool IsSkillCDReady(uint skillId) => false; // TODO
    public uint GetMinCDSkillID() => 0; // TODO
    public int GetMinCDSkillIndex() => -1; // TODO
    public List<uint>? LearnedSkills => null; // TODO
    public void ClearSkillCD() { } // TODO
    public float GetMinAttackSpace() => 0; // TODO
    public ActionDisplay? FindNearestEnemy(float range, SysSkillBaseVo? skill) => null; // TODO
    public ActionDisplay? FindNearestCoverEnemy(int displayType, bool dontCheckDir) => null; // TODO
    public List<ActionDisplay>? GetEnemyDisplay(SysSkillBaseVo? skill, bool excludeNMustKill) => null; // TODO
    public void SmoothAngleChange(Vector3 point) { } // TODO
    public void SmoothAngleChangeByAngle(int angle) { } // TODO
    public bool IsSmoothAngle => false; // TODO
    public void Movement(float delay, float time, float movement, int moveType) { } // TODO
    public void StopMoveMent() { } // TODO
    public void StartSkillMove(string action) { } // TODO
    public void ShowBeAttackedEffect(ActionVo vo) { } // TODO
    public void GeneralAngryParam(ActionVo vo) { } // TODO
    public ulong CheckReflect(ulong cutHp, ActionDisplay enemy) => 0; // TODO
    public void ClearSkillEffect() { } // TODO
    public void SynHitFloating(int dir, int action, Vector3 pos, float speedX, float speedY, float bodyY) { } // TODO
    public void SynHitBack(int dir, int action, float time, Vector3 startPos, Vector3 endPos) { } // TODO
    public void SynBeAttack(int dir, int action) { } // TODO
    public void SynBreak(int dir, Vector3 pos) { } // TODO
    public void AddHudView(bool isDodge, bool isCrit, bool isParry, long cutHp, long curHp, Color32 color, HeadInfoItemType type, bool isMe, bool split) { } // TODO
    public void CheckDamage(int num) { } // TODO
    public void ShowActionEffect() { } // TODO
    public void OnPlayAction(string action) { } // TODO
    public void CheckHitFly() { } // TODO
    public virtual void BeAttacked(ActionVo vo) { } // TODO
    public virtual void HitFly(int floatTime) { } // TODO
    public bool IsNoSkill(int action, uint groupId) => false; // TODO
    public uint GetSkillIdByAction(string action) => 0; // TODO
    public void ResetSkill() { } // TODO
    public bool IsFrozen => false; // TODO
    public bool IsLeftHook => false; // TODO
    public bool IsRightHook => false; // TODO
    public bool IsFloating { get => false; set { } } // TODO
    public void UpdateStateFlag(uint word, bool force) { } // TODO
    public bool FrozenAction() => false; // TODO
    public void HookLeftAction() { } // TODO
    public void HookRightAction() { } // TODO
    public void OnAttackOver(ActionDisplay attacker, ActionDisplay enemy, ulong cutHp, Damage damage, DamageParms parms) { } // TODO
    public void OnSkillOver(ActionDisplay attacker, Damage damage) { } // TODO
    public void BeAttackOver(ActionDisplay attacker, ActionDisplay me, ulong cutHp, Damage damage, DamageParms parms) { } // TODO
    public void UseMpOver(BaseDisplay me, uint cutMp) { } // TODO
    public void BeDebuff() { } // TODO

    // ---- life and death

    /// <summary>Writing 0 kills.</summary>
    public ulong CurHp { get => 0; set { } } // TODO
    public ulong MaxHp { get => 0; set { } } // TODO
    public bool IsDie => false; // TODO
    public virtual void DoDeath() { }
    public virtual void Death() => PlayAction("die", true, true);
    public virtual void DeathCallBack(int type) { }
    public void Relive() { } // TODO
    public virtual void CheckHurtDrop() { }
    public virtual int GetSex() => 1;
    public virtual void InitHealthView() { } // TODO
    public void SetHealthVisible(bool val) { } // TODO
    public void OnHpChange() => DelayChangeHp();
    public virtual void DelayChangeHp() { }
    public void DestoryHealth() { } // TODO

    // ---- buffs and tints

    public SysBuffVo? SetBuffEffect(uint buffID, bool state, bool clear, uint level) => BaseDataMgr.instance.GetSysBuffVo(buffID, level); // TODO
    public void LoadBuffEffect(SceneObject? obj, uint buffID) { } // TODO
    public void ShowBuffEffect() { } // TODO
    public void RemoveAllBuffEffect() { } // TODO
    public void InitAllBuffEffect() => RemoveAllBuffEffect();
    public void StartShowModelBeAttackedEffect() { } // TODO
    public void EndModelColorEffect() { } // TODO

    // ---- jumps

    public virtual JumpHelper NewJumpHelper() => new(this);
    public virtual void Jump(float vx, float vy) { } // TODO
    public virtual void JumpDown(float vx, float vy, bool canCombJump) { } // TODO
    public void ForceJumpDown(float vx, float vy, bool canCombJump) { } // TODO
    public virtual void JumpPoit(float x, float y, bool isDoubleJump) { } // TODO
    public virtual void JumpDownPoint(float x, float y, bool isDoubleJump) { } // TODO
    public virtual void FlyToPoint(float x, float y) { } // TODO
    public virtual void SynJump(float startX, float startY, float vx, float vy, byte type) { }
    public virtual void OnJumpMore() { }
    public void PlayJumpAction() { } // TODO
    public void ShowJumpEffect() { } // TODO
    public virtual void ShowSprintEffect() { }
    public virtual void AdjustJumpDir() { } // TODO
    public void AdjustJumpDir(float x) { } // TODO
    public void Fall() { } // TODO
    public virtual void FallDown() { } // TODO
    public void Climb() { } // TODO
    public virtual bool IsJumping => false; // TODO
    public float CurJumpY => 0; // TODO
    public virtual bool CanJumpNormalAttack() => false;
    public virtual void DoJumpNormalAttack(ref int attack) { }

    // ---- looks of the head

    public virtual bool NeedAddHead => false;
    public void ChangeHair(uint hairId, bool force) { } // TODO
    public void ChangeHead(uint headId, bool force) { } // TODO
    public void ChangeHat(uint id, bool force) { } // TODO
    public void ChangeGlasses(uint id, bool force) { } // TODO
    public void ChangeFacepiece(uint id, bool force) { } // TODO
    public void ChangeHairModel(uint hairModel, bool force) { } // TODO
    public void ChangeHairColor(uint color, bool force) { } // TODO
    public void ChangeHairSkin(uint hairSkin, bool force) { } // TODO
    public void ChangeFace(uint face, bool force) { } // TODO
    public void ChangeFaceSkin(uint headSkin, bool force) { } // TODO
    public void ChangeSpecailGlasses(uint id, bool force) { } // TODO
    public void OnChangeHead() { } // TODO
    public void UpdateGlasses() { } // TODO
    public virtual void LoadHairCallBack(SceneObject? go, Picture? texture, string? modUrl, string? textureUrl, bool repTexture) { } // TODO
    public virtual void LoadHeadCallBack(SceneObject? go, Picture? texture, string? modUrl, string? textureUrl, bool repTexture, Action? call) { } // TODO
    public void LoadHatCallBack(string? url, SceneObject? go) { } // TODO
    public void LoadGlassesCallBack(string? url, SceneObject? go) { } // TODO
    public void LoadPieceCallBack(string? url, SceneObject? go) { } // TODO
    public void AddHead() { } // TODO
    public void AddHair() { } // TODO
    public void AddHat() { } // TODO
    public void AddGlasses() { } // TODO
    public void AddPiece() { } // TODO
    public void AddOtherHeadDecoration() { } // TODO
    public SceneObject? GetDecorationNode() => null; // TODO
    public void ClearHeadChildNodes() { } // TODO
    public void HideHairAndHat(bool hide) { } // TODO

    // ---- weapon, wing and mount

    public void CreateOtherPart() { } // TODO
    public virtual void ChangeWeapon(uint id, bool force, bool isFishWeapon) { } // TODO
    public virtual void CreateWeapon(string? url) { } // TODO
    public void LoadWeaponCallBack(string? url, SceneObject? go) { } // TODO
    public void AddWeapon() { } // TODO
    public void ShowHideWeapon(bool v) { } // TODO
    public void InitWeaponAnimation() { } // TODO
    public Vector3 GetLeftHandPos() => Vector3.Zero; // TODO
    public Vector3 GetRightHandPos() => Vector3.Zero; // TODO
    public void ChangeWeaponEffect(bool force) { } // TODO
    public void LoadWeaponEffectCallBack(string? url, SceneObject? go) { } // TODO
    public void AddWeaponEffect() { } // TODO
    public void ChangeWing(uint wingId, bool force) { } // TODO
    public void CreateWing(string? modelUrl, string? mappingUrl) { } // TODO
    public virtual void LoadWingCallBack(SceneObject? go, Picture? texture, string? modelUrl, string? mappingUrl, bool repTexture) { } // TODO
    public void AddWing() { } // TODO
    public SceneObject? ShowWingEffect(bool show) => null; // TODO
    public void ChangeMount(uint mountId, byte mountGrade, bool force) { } // TODO
    public void CreateMount(string? modelUrl, string? mappingUrl) { } // TODO
    public void LoadMountCallBack(SceneObject? go, Picture? texture, string? modelUrl, string? mappingUrl, bool repTexture) { } // TODO
    public void AddMount() { } // TODO
    public void DisposeMount() { } // TODO
    public void SetMountVisible(bool visible) { } // TODO
    public void ResetBodyPos() { } // TODO
    public void AdjustPivotPos() { } // TODO
    public void AdjustMountBox(SceneObject mount) { } // TODO

    // ---- shared by all parts

    public void ChangeModeText(SceneObject? mode, string? url, PartType type, Action? call) { } // TODO
    public void RecordPartScale(SceneObject child) { } // TODO
    public void ResetPartState(SceneObject part) { } // TODO
    public bool IsChangeShowState(Quality q, out bool state) => state = false; // TODO
    public void UpdateWingScreenState(bool state) { } // TODO
    public void SetWingScreen() { } // TODO
    public void UpdateMountScreenState(bool state) { } // TODO
    public void SetMountScreen() { } // TODO
    public void UpdateFashionState(bool state) { } // TODO
    public void SetScreenFashion() { }
    public void ChangeUIDepth(SceneObject go) { } // TODO
    public void CheckBox(SceneObject go) { } // TODO
    public void UpdateMyBloodInfo() { }
}
