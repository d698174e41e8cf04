/*
 * Ties the hero's learned skills to on-screen buttons and turns presses into strikes, casts and
 * jumps. Init wires the buttons once, and SetSkillIcon rebuilds the tables by slot (skillGroup,
 * skillId, _canUse) whenever skills, the pet or the atlas change. Update then reads those tables
 * each frame to paint cooldowns and missing mana, and repeats the attack or jump while its button
 * is held. Casting goes through CallSkill, which checks the same tables and the safe-zone rules
 * before it asks the hero to act. Most entry points return early until isInit is set, so outside
 * callers may come before the view is built.
 */
using System.Globalization;

namespace Realm.Game.Combat;

/// <summary>
/// The buttons that the player fights with: attack, six skills, jump, the talk button that takes the attack's place beside an
/// NPC, and the switch of the fight mode. The main screen holds the one there is. Its skill guide has a file of its own.
/// </summary>
public sealed partial class BattleSkillsView : SimpleView
{
    /// <summary>
    /// Only the first two skill buttons carry strike marks, three on each; these sizes also bound
    /// the two tag arrays.
    /// </summary>
    public const int SkillUsedTagSize = 2, SkillUsedTagSubSize = 3;

    /// <summary>
    /// PetButton counts from 1 like the slots, so arrays that start at the first button need
    /// PetButton - 1.
    /// </summary>
    const int Buttons = 6, PetButton = 5;
    const int ByHand = 1, HalfAutomatic = 2;
    const float AttackRhythm = 0.12f, JumpRhythm = 0.15f, ModeCooldown = 10;

    [Child("container/jineng")] SceneObject skillObj;
    [Child("container/jineng/btn_xiaoxi")] Button _btnMsg;
    [Child("container/jineng/btn_jump")] Button _btnJump;
    [Child("container/jineng/btn_jineng1")] Button _btnSkill1;
    [Child("container/jineng/btn_jineng2")] Button _btnSkill2;
    [Child("container/jineng/btn_jineng3")] Button _btnSkill3;
    [Child("container/jineng/btn_jineng4")] Button _btnSkill4;
    [Child("container/jineng/btn_jineng5")] Button _btnSkill5;
    [Child("container/jineng/btn_jineng6")] Button _btnSkill6;
    [Child("container/jineng/btn_bigjineng")] Button _btnAttack;
    [Child("container/jineng/btn_bigjineng/icon")] UISprite _normalAttackIcon;
    [Child("container/jineng/btn_change")] Button btn_changeMode;
    [Child("container/jineng/btn_change/bg")] UISprite sp_change;
    [Child("container/jineng/btn_change/lab_mode")] UILabel lab_mode;
    [Child("container/jineng/btn_change/lab_hint")] UILabel? lab_hint;
    [Child("container/jineng/btn_change/lab_changeModecd")] UILabel lab_changeModecd;
    [Child("container/jineng/btn_change/sp_changeModeCD")] UISprite sp_changeModeCD;

    Button[] _skillButtons = [];
    /// <summary>
    /// Arrays of length Buttons are indexed from 0, so button 1 is element 0. Those of length
    /// Buttons + 1 are indexed by slot.
    /// </summary>
    readonly UISprite[] _skillIcons = new UISprite[Buttons], shades = new UISprite[Buttons];
    readonly UILabel[] _skillCdTimeLabels = new UILabel[Buttons];
    readonly UILabel?[] noMana = new UILabel?[Buttons];
    readonly Vector3[] _skillOldPositions = new Vector3[Buttons];
    readonly SceneObject?[,] _skillUsedTagWai = new SceneObject?[SkillUsedTagSize, SkillUsedTagSubSize], _skillUsedTagNei = new SceneObject?[SkillUsedTagSize, SkillUsedTagSubSize];

    /// <summary>
    /// Element 0 is the normal attack, and 1 to 6 are the buttons. A group of 0 on a button means
    /// that nothing usable lies there.
    /// </summary>
    uint[] skillGroup = new uint[Buttons + 1];
    int[] skillId = new int[Buttons + 1];
    /// <summary>
    /// Element 0 stays false, since Fill writes only slots 1 to 6; the normal attack does not ask
    /// this table.
    /// </summary>
    readonly bool[] _canUse = new bool[Buttons + 1];
    /// <summary>
    /// The seconds last written to each cooldown label, kept so that Update touches a label only
    /// when its number changes.
    /// </summary>
    readonly int[] cdTimes = new int[Buttons];
    /// <summary>Skills for which mana is missing.</summary>
    readonly bool[] lacksMana = new bool[Buttons];

    /// <summary>
    /// _isAttack is true while the attack button is held and fighting is allowed; Update strikes
    /// for as long as it stays so.
    /// </summary>
    bool _isAttack, attackBtnState = true;
    /// <summary>
    /// The first two hold the moment until which the next attack or jump is refused, on the real
    /// clock. lastTime1 runs on the game clock, so the two kinds must not be compared.
    /// </summary>
    double _lastAttackCommandTime, checkJumpTime, lastTime1;
    /// <summary>
    /// Seconds gone since the last mode change, not seconds left. It starts full, so the first
    /// change need not wait.
    /// </summary>
    float _changeModeTime = ModeCooldown;
    /// <summary>
    /// 0 is not painted yet, 1 is fighting allowed, 2 is a safe place. Setting it to 0 makes Dim
    /// paint again.
    /// </summary>
    int lastIsSafe;
    int _skillButtonState = ByHand, _changingStateHandle;
    bool _isChangingState;
    AtlasData? _skillAtlas;

    public bool IsPressJump;
    public bool IsAttack { get => _isAttack; set => _isAttack = value; }
    /// <summary>
    /// Hands out the live array, not a copy: SetSkillIcon changes its contents in place, and a
    /// caller that writes to it changes what the buttons cast.
    /// </summary>
    public uint[] GetSkillGroup() => skillGroup;

    static MeDisplay? Me => AppMap.Instance.me;

    public override void Init()
    {
        _btnMsg.Owner.Active = false;
        _btnMsg.onClick += OnMsgClick;
        _btnJump.onPress += OnPressJump;
        _btnJump.onClick += OnClickJump;
        _btnAttack.onPress += CallAttack;
        _btnAttack.onClick += OnClickAttack;
        _btnAttack.NotNotifyClickStatic = true;
        btn_changeMode.onClick += OnChangeMode;
        _skillButtons = [_btnSkill1, _btnSkill2, _btnSkill3, _btnSkill4, _btnSkill5, _btnSkill6];
        for (int i = 0; i < Buttons; i++)
        {
            string path = $"container/jineng/btn_jineng{i + 1}";
            // The click handler needs its own copy. The loop variable is shared by all the
            // handlers and would stand at 6 for each of them by the time of a click.
            int slot = i + 1;
            _skillButtons[i].onClick += go => CallSkill(go, slot);
            _skillButtons[i].NotNotifyClickStatic = i < 4;
            shades[i] = FindInChild<UISprite>(path + "/CD/CD_shade")!;
            _skillCdTimeLabels[i] = FindInChild<UILabel>(path + "/CD/txt")!;
            _skillIcons[i] = FindInChild<UISprite>(path + "/icon")!;
            noMana[i] = FindInChild<UILabel>(path + "/CD/nomana");
            // The test on i belongs to the loop condition, so buttons 3 to 6 skip the loop and
            // never index past the two rows of the tag arrays.
            for (int tag = 0; i < SkillUsedTagSize && tag < SkillUsedTagSubSize; tag++)
            {
                _skillUsedTagWai[i, tag] = FindChild($"{path}/use{tag + 1}");
                _skillUsedTagNei[i, tag] = FindChild($"{path}/use{tag + 1}/used");
            }
        }
        InitSkillIcon();
    }

    void InitSkillIcon()
    {
        skillGroup = new uint[Buttons + 1];
        skillId = new int[Buttons + 1];
        // Remembers where the layout put the buttons, for LoadSkillIcon to restore. It must run
        // after _skillButtons is filled and before anything moves them.
        for (int i = 0; i < Buttons; i++) _skillOldPositions[i] = _skillButtons[i].Owner.LocalPosition;
    }

    public override void OnRegiest()
    {
        Listen(SkillMode.Instance, UpdateSkillPos);
        Listen(ChapterMode.Instance, UpdateSkillPos);
        Listen(RoleMode.Instance, DataUpdate);
        Listen(PetMode.Instance, DataUpdate);
        Listen(MapMode.Instance, MapUpdate);
    }

    [OutlivesWindow]
    void UpdateSkillPos(object sender, int code)
    {
        // One handler serves two senders, so the sender is settled first and the code is compared
        // only with that sender's own constants.
        if (sender is SkillMode ? code is SkillMode.SkillList or SkillMode.SkillPos : code == ChapterMode.UPDATE_SKILL) SetSkillIcon();
    }

    [OutlivesWindow]
    void DataUpdate(object sender, int code)
    {
        // Losing control of the hero ends a held attack at once, without waiting for the finger to
        // lift.
        if (sender is RoleMode && code == RoleMode.UPDATE_CONTROL_STATE && !RoleMode.AllowControlSelf) _isAttack = false;
        // The "or" joins the two codes inside the pattern, so the sender test covers both. Death
        // greys the pet's icon and revival whitens it.
        if (sender is PetMode && code is PetMode.UPDATE_MAIN_DIE or PetMode.UPDATE_MAIN_RELIVE) SetPetSkill(code == PetMode.UPDATE_MAIN_DIE);
    }

    [OutlivesWindow]
    void MapUpdate(object sender, int code)
    {
        if (code != MapMode.UPDATE_ENEMY_LOCAL || MapMode.Instance.m_EnemyLocal is not { exist: true } enemy) return;
        // The enemy's place comes in tiles and the walk wants world units, hence the factor on
        // both axes.
        Me?.MoveByPoint(new(enemy.x * TileConstant.TILE_SIZE, enemy.y * TileConstant.TILE_SIZE, 0), 0, null);
    }

    public void HandleAfterOpenView()
    {
        Show();
        LoadSkillIcon();
    }

    void LoadSkillIcon()
    {
        if (!isInit) return;
        // A switch that is still waiting would later overwrite the state set below, so it is
        // cancelled first. Starting again from ByHand lets the next doChangeSkillState take the
        // button away again if the half automatic fight is on.
        Platform.Timers.Cancel(_changingStateHandle);
        (_isChangingState, _skillButtonState) = (false, ByHand);
        // Nothing else would give it back from this state.
        setAttackBtnEnable(_btnAttack.Owner, true);
        if (!BattleMode.Instance.IsHalfAutoSystem)
        {
            for (int i = 0; i < Buttons; i++) _skillButtons[i].Owner.LocalPosition = _skillOldPositions[i];
            _btnAttack.Owner.Active = true;
        }
        _skillAtlas ??= AtlasManager.Instance.GetAtlas(AtlasManager.SkillIcon);
        SetSkillIcon();
    }

    public void LoadAtlas(AtlasData atlas)
    {
        // The first atlas wins. One that comes before Init is kept, and the icons are then painted
        // by LoadSkillIcon.
        if (_skillAtlas != null) return;
        _skillAtlas = atlas;
        SetSkillIcon();
    }

    public void OnChangeScene()
    {
        // Update would otherwise carry a held jump or attack over into the new scene.
        IsPressJump = false;
        IsAttack = false;
    }

    // ---- what lies on the buttons

    /// <summary>A learned skill is kept with its button behind its number; a plain number has no button.</summary>
    static (uint Skill, int Slot) Decode(uint entry) => (PlayerConst.GetSkillId(entry), SkillSlots.DigitOf(entry));

    public void SetSkillIcon()
    {
        if (!isInit) return;
        // The icons are about to be coloured anew, so Dim has to set their paleness again on the
        // next frame.
        lastIsSafe = 0;
        _normalAttackIcon.spriteName = VoUtils.GetJobSpName(MeVo.instance.job);
        // A copy, because the pet's skill is added below and must not end up in the hero's own
        // list.
        List<uint> entries = [.. MeVo.instance.skills];
        // Builds an entry in the same form as a learned skill. Pet skill 1234 becomes 12346: the
        // digit 6 less one gives button 5.
        if (PetMode.Instance.skillId != 0) entries.Add(PetMode.Instance.skillId * 10 + PetButton + 1);
        // Clearing starts at 1, so the normal attack in element 0 keeps its last value if the list
        // holds none this time.
        Array.Clear(skillGroup, 1, Buttons);
        Array.Clear(skillId, 1, Buttons);
        Array.Clear(_canUse);
        bool attack = false;
        bool[] present = new bool[Buttons + 1];
        foreach (uint entry in entries)
        {
            var (id, slot) = Decode(entry);
            if (BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id) is not { } skill) continue;
            if (skill.is_normal_attack)
            {
                // Only the first normal attack in the list counts; later ones are passed over.
                if (!attack) (skillGroup[0], skillId[0], attack) = ((uint)skill.skill_group, skill.id, true);
                continue;
            }
            // Digits run one ahead of the buttons: 2 is button 1 and 7 is button 6. Digits 0 and 1
            // fall below the range and are skipped. If two entries name the same button, the later
            // one is shown, so the pet's goes over a learned one.
            int button = slot - 1;
            if (button is < 1 or > Buttons) continue;
            present[button] = true;
            Fill(button, skill);
        }
        SkillPosIsNull(present);
    }

    void Fill(int button, SysSkillBaseVo skill)
    {
        var icon = _skillIcons[button - 1];
        if (_skillAtlas != null) icon.atlas = _skillAtlas;
        icon.spriteName = skill.icon.ToString(CultureInfo.InvariantCulture);
        icon.Owner.Find("name")?.Get<UILabel>()?.text = skill.name;
        bool open = GuideSkillOpen.Instance.IsSkillOpen(button);
        // A locked skill still shows its name and a grey icon, but its group stays 0 and _canUse
        // false, so a click on it does nothing.
        if (open) (skillGroup[button], skillId[button]) = ((uint)skill.skill_group, skill.id);
        icon.color = open ? ColorConst.WHITE_COLOR : ColorConst.GRAY_COLOR;
        _canUse[button] = open;
        // The icon has just been given its plain colour. With the old flag left true, ShowMana
        // would see no change and leave it white for a hero who still lacks mana.
        lacksMana[button - 1] = false;
        // The guide may have switched it off while it was locked.
        if (open) _skillButtons[button - 1].isEnabled = true;
    }

    /// <summary>Locks and icons of all buttons, by whether a skill lies on them.</summary>
    void SkillPosIsNull(bool[] present)
    {
        for (int button = 1; button <= Buttons; button++) Lock(button, present[button]);
    }

    void Lock(int button, bool present)
    {
        // Three cases for an empty button: button 3 while locked shows with its lock, button 3
        // once open is hidden, and button 5 is hidden either way.
        bool open = GuideSkillOpen.Instance.IsSkillOpen(button);
        var owner = _skillButtons[button - 1].Owner;
        // The player's own four say when they open; the two beside them show with what lies on them.
        owner.Active = present || !open && button <= 4;
        _skillIcons[button - 1].Owner.Active = open && present;
        if (owner.Find("lock") is not { } closed) return;
        closed.Active = !open;
        int level = GuideSkillOpen.Instance.GetSkillOpenLevel(button);
        // A level of 1 or less tells the player nothing, so the lock then stands without text.
        if (!open) closed.Find("Label")?.Get<UILabel>()?.text = level > 1 ? $"Lv. {level}" : "";
    }

    public void SetPetSkill(bool isGray)
    {
        if (!isInit) return;
        _skillIcons[PetButton - 1].color = isGray ? ColorConst.GRAY_COLOR : ColorConst.WHITE_COLOR;
        lastIsSafe = 0;
    }

    // ---- every frame

    public override void Update()
    {
        if (Me is not { } me || !isInit) return;
        StepModeCooldown();
        // Comes before the visibility test below, so a held jump goes on while the buttons are
        // hidden, whereas a held attack pauses.
        if (IsPressJump)
        {
            if (MapMode.InStory) IsPressJump = false;
            else Jump();
        }
        if (!skillObj.ActiveInTree) return;
        // While the hero cannot walk the last paleness stays as it was.
        if (me.CanWalk) Dim(me.IsSafe);
        for (int i = 0; i < Buttons; i++)
        {
            // An empty or locked button asks with group 0.
            shades[i].fillAmount = me.GetCDRateByGroup(skillGroup[i + 1], out int seconds);
            ShowMana(i, me, seconds);
            // The comparison with 1 binds tighter than the equality, so this skips the label when
            // its number is unchanged and its visibility already fits. From 3 to 2 the text is
            // rewritten; from 1 to 0 the label is only hidden.
            if (cdTimes[i] == seconds && _skillCdTimeLabels[i].Owner.Active == seconds >= 1) continue;
            cdTimes[i] = seconds;
            _skillCdTimeLabels[i].Owner.Active = seconds >= 1;
            if (seconds >= 1) _skillCdTimeLabels[i].text = seconds.ToString(CultureInfo.InvariantCulture);
        }
        if (_isAttack) UseDefAtt();
    }

    /// <summary>A skill that the hero cannot pay turns grey, and says why where no seconds count down.</summary>
    void ShowMana(int i, MeDisplay me, int seconds)
    {
        // Buttons that cannot be used never count as lacking mana, which leaves a locked icon's
        // grey alone.
        bool lacks = _canUse[i + 1] && !me.HasManaFor(skillGroup[i + 1]);
        noMana[i]?.Owner.SetActive_EX(lacks && seconds < 1);
        // The colour is written only when the answer changes, so a grey set elsewhere lasts until
        // then.
        if (lacks == lacksMana[i]) return;
        lacksMana[i] = lacks;
        _skillIcons[i].color = lacks ? ColorConst.GRAY_COLOR : ColorConst.WHITE_COLOR;
    }

    void StepModeCooldown()
    {
        double now = Platform.Clocks.Game;
        // Works in steps of a tenth of a second, whatever the frame rate.
        if (now - lastTime1 < 0.1) return;
        if (_changeModeTime <= ModeCooldown)
        {
            // Steps do not fall on the tenths: without the rest, ten seconds would last thirteen.
            lastTime1 = Math.Max(lastTime1 + 0.1, now - 0.1);
            _changeModeTime += 0.1f;
            // Rounded up, so 9.9 seconds left reads 10 and 0.4 reads 1.
            if (_changeModeTime <= ModeCooldown) lab_changeModecd.text = MathF.Ceiling(ModeCooldown - _changeModeTime).ToString(CultureInfo.InvariantCulture);
        }
        else if (lab_changeModecd.text.Length > 0) lab_changeModecd.text = "";
        sp_changeModeCD.fillAmount = Math.Clamp((ModeCooldown - _changeModeTime) / ModeCooldown, 0, 1);
    }

    /// <summary>Where nobody may fight the buttons grow pale.</summary>
    void Dim(bool safe)
    {
        int state = safe ? 2 : 1;
        if (lastIsSafe == state) return;
        lastIsSafe = state;
        foreach (var icon in _skillIcons) icon.alpha = safe ? 130 / 255f : 1;
        _normalAttackIcon.alpha = safe ? 200 / 255f : 1;
    }

    // ---- what the player presses

    void CallAttack(SceneObject go, bool pressed) =>
        _isAttack = pressed && !MapMode.DisableInput && RoleMode.AllowControlSelf && !MeVo.instance.IsCharm && !CheckSafe();

    /// <summary>
    /// A click that ends a hold comes on top of the strikes from Update. The rhythm test in
    /// UseDefAtt drops it if it falls within 0.12 seconds of the last one.
    /// </summary>
    void OnClickAttack(SceneObject go)
    {
        if (MapMode.DisableInput) _isAttack = false;
        else UseDefAtt();
    }

    void UseDefAtt()
    {
        // Gates held and clicked attacks alike, and a dead hero does not use up the interval.
        if (Platform.Clocks.Real <= _lastAttackCommandTime || Me is not { CurHp: > 0 } me) return;
        me.TakeOver(strikes: true);
        me.AddCommonAttack();
        _lastAttackCommandTime = Platform.Clocks.Real + AttackRhythm;
        StatisLog.MeStartAttack();
    }

    void CallSkill(SceneObject go, int slot)
    {
        // MayCast stands last because it may show an error: a locked or empty button stays silent.
        if (Me is not { } me || !_canUse[slot] || MeVo.instance.IsCharm || !MayCast()) return;
        // The automatic fight keeps quiet about it; the player has asked.
        if (!me.HasManaFor(skillGroup[slot]))
        {
            MessageManager.Show(Word("SkillController_300"));
            return;
        }
        MeVo.instance.StopTeamFollowState();
        me.TakeOver(strikes: true);
        me.RequestUseSkill(skillGroup[slot], 0);
        StatisLog.MeStartSkill(slot);
        EffectMgr.Instance.CreateUIEffect("30071", _skillButtons[slot - 1].Owner.Position);
        var map = MapParser.Instance;
        if (!map.IsBossMap && !map.IsZazeDoorBoss && !map.IsWildBossMap) me.SetAttackRole(null, true);
    }

    /// <summary>For buttons that scripts add: tells the player when nothing may be cast here.</summary>
    public void CallSkillChange(SceneObject? go, int skillType)
    {
        // The answer is dropped, since the call is made for the message that CheckSafe may show.
        if (!MeVo.instance.IsCharm) MayCast();
    }

    public void CallTrumpSkill(uint petId) => MayCast();

    /// <summary>
    /// CheckSafe comes last, so its message appears only when nothing else already forbids the
    /// cast.
    /// </summary>
    bool MayCast() => !MapMode.DisableInput && !BattleView.Instance.Stop && !CheckSafe();

    /// <summary>True when the player may not fight here; the player is told when it could go elsewhere.</summary>
    bool CheckSafe()
    {
        // No hero, or one without a body, counts as a place where fighting is forbidden, so
        // callers need no test of their own for it.
        if (Me is not { gameObject: not null } me) return true;
        if (MapControl.isCityMap) return false;
        // A hero that cannot walk is judged by the last tile it stood on, and without a message,
        // since it could not leave anyway.
        if (!me.CanWalk) return MapParser.Instance.IsSafeTile(me.LastTx, me.LastTy);
        if (!me.IsSafe) return false;
        MessageManager.ShowError(Word("BattleSkillsView_300"));
        return true;
    }

    void OnPressJump(SceneObject go, bool pressed) => IsPressJump = pressed;
    void OnClickJump(SceneObject go) => Jump();

    void Jump()
    {
        // A refused jump does not start the pause, so a held button tries again on the next frame.
        if (Platform.Clocks.Real <= checkJumpTime || Me is not { } me || !me.CanOperate(false)) return;
        checkJumpTime = Platform.Clocks.Real + JumpRhythm;
        // The running attack is cancelled before the jump begins.
        me.CancelCommonAttack();
        me.Jump();
    }

    /// <summary>The attack button, or in its place the one to talk.</summary>
    public void ChangeAttackBtnState(bool state)
    {
        // The field alone is not enough: LoadSkillIcon can show the attack button without touching
        // it, so the real visibility of both buttons is compared too.
        if (!isInit || attackBtnState == state && _btnAttack.Owner.Active == state && _btnMsg.Owner.Active != state) return;
        _btnAttack.Owner.Active = state;
        _btnMsg.Owner.Active = !state;
        attackBtnState = state;
        // A hidden button may not report its release, so the hold is ended here.
        if (!state) _isAttack = false;
    }

    void OnMsgClick(SceneObject go)
    {
        AppMap.Instance.CheckNpcDistance();
        if (AppMap.Instance.NearestNpc is not { } nearest) return;
        // The NPC is made the current one before the branch, so the dialog opened below already
        // finds it.
        NpcDialogModel.Instance.SetCurNpc((uint)nearest.ID, 0, 200);
        switch (nearest)
        {
            case ServerNpcDisplay server:
                if (MapParser.Instance.IsGuildMap) ClickEventHandler.hitCallback(server);
                break;
            case NpcDisplay npc:
                npc.SetTaskInfo(false);
                NpcDialogView.Instance.OpenView();
                break;
        }
    }

    /// <summary>Takes the attack button away while the hero fights half by itself, and gives it back.</summary>
    public void doChangeSkillState()
    {
        int wanted = BattleMode.Instance.IsHalfAutoSystem ? HalfAutomatic : ByHand;
        // A call during a running change is ignored; the callback asks again at its end and so
        // picks up the newest wish.
        if (!isInit || _isChangingState || _skillButtonState == wanted) return;
        _isChangingState = true;
        setAttackBtnEnable(_btnAttack.Owner, wanted == ByHand);
        _changingStateHandle = Main.Session.After(0.01f, () =>
        {
            (_isChangingState, _skillButtonState) = (false, wanted);
            if (wanted == ByHand) ShowSkillByGuide(_btnAttack.Owner, true, 0);
            // If the mode flipped in the meantime this starts the way back, and otherwise it
            // returns at once because the state now equals the wish.
            doChangeSkillState();
        });
    }

    // ---- the fight mode

    public void ResetChangeModeCd() => _changeModeTime = 0;
    public bool CheckChangeModeCd() => _changeModeTime >= ModeCooldown;

    void OnChangeMode(SceneObject go)
    {
        var mode = MeVo.instance.FightMode;
        if (mode == FightMode.DarkBoss) MessageManager.ShowError(Word("BattleSkillsView_600"));
        else if (mode == FightMode.PVP && MapParser.Instance.IsZazeDoorBoss && ZazeDoorBossMode.Instance.IsOcuppier(MeVo.instance.Id))
            MessageManager.ShowError(Word("BattleSkillsView_700"));
        else RoleMode.Instance.SetPKMode((uint)(mode == FightMode.PVE ? FightMode.PVP : FightMode.PVE));
    }

    public void UpdateBtnChangeMode()
    {
        if (Me == null || !isInit) return;
        var (background, text, hint) = MeVo.instance.FightMode switch
        {
            FightMode.PVE => ("zhuanhuan_diban2", "PVE", "BattleSkillsView.monstersOnly"),
            FightMode.PVP => ("zhuanhuan_diban1", "PVP", "BattleSkillsView.playersToo"),
            _ => ("zhuanhuan_diban1", Word("BattleSkillsView_800"), "BattleSkillsView.mode"),
        };
        sp_change.SetCommon(background);
        lab_mode.text = text;
        lab_hint?.text = LanguageManager.GetWord(hint);
    }

    /// <summary>The switch shows where there is a choice.</summary>
    public void UpdateBtnChangeModeState()
    {
        if (!isInit) return;
        // With no map, or a choice of length 0 or 1, the switch is hidden.
        btn_changeMode.Owner.Active = MapParser.Instance.MapVo?.choice_pk is { Length: > 1 };
        UpdateBtnChangeMode();
        _btnJump.Owner.Active = !MapParser.Instance.IsZazeDoorBoss && !MapParser.Instance.IsDarkBoss;
    }

    // ---- coming and going

    /// <summary>Slides the buttons in or out of the way of the function icons.</summary>
    public void SetActive(bool active)
    {
        if (!isInit) return;
        // Only X differs between the two ends, so the panel keeps its height and depth. Position
        // and alpha are all that this call changes itself.
        var (near, far) = (skillObj.LocalPosition with { X = 0 }, skillObj.LocalPosition with { X = 150 });
        TweenUtils.AddTweenPositionComponent(skillObj, active ? far : near, active ? near : far, 0.5f);
        TweenUtils.AddTweenAlphaComponent(skillObj, active ? 0 : 1, active ? 1 : 0, 0.5f);
    }

    public void ReShow()
    {
        // Only a view that is already showing is switched off and on; a hidden one stays hidden.
        if (view is not { Active: true } shown) return;
        shown.Active = false;
        shown.Active = true;
    }

    public void ResetUi()
    {
        // A release is false at the first test in CallAttack, so the hold ends without the
        // safe-zone check and its message.
        if (isInit) CallAttack(_btnAttack.Owner, false);
    }

    /// <summary>How often a skill that strikes three times has struck.</summary>
    public void ShowSkillUsedTag(int skillPosition, int position)
    {
        if (!TagsOf(skillPosition)) return;
        for (int tag = 0; tag < SkillUsedTagSubSize; tag++)
        {
            _skillUsedTagWai[skillPosition, tag]?.Active = true;
            // position counts from 0: at 1, the first two marks are lit and the third is dark.
            // Each call sets all three, so leftovers from an earlier round vanish.
            _skillUsedTagNei[skillPosition, tag]?.Active = tag <= position;
        }
        // After the third strike the full row stays for half a second before it goes.
        if (position == SkillUsedTagSubSize - 1) Main.Session.After(0.5f, () => HideSkillUsedTag(skillPosition));
    }

    public void HideSkillUsedTag(int skillPosition)
    {
        // Hiding the outer mark takes the lit one with it, as that lies beneath it in the tree.
        for (int tag = 0; TagsOf(skillPosition) && tag < SkillUsedTagSubSize; tag++) _skillUsedTagWai[skillPosition, tag]?.Active = false;
    }

    /// <summary>
    /// skillPosition counts from 0. Job 2 has marks on the second button only, job 3 on the first
    /// only, and other jobs on both. The test for 0 or 1 also keeps callers within the tag arrays.
    /// </summary>
    bool TagsOf(int skillPosition) => view is { Active: true } && skillPosition is 0 or 1 && MeVo.instance.job switch { 2 => skillPosition == 1, 3 => skillPosition == 0, _ => true };
}
