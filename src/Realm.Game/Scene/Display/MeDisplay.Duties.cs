namespace Realm.Game.Scene.Display;

// The local player's automatic fight, checks, death and look.
public partial class MeDisplay
{
    public const int MOUNT_TIME = 2;

    const uint FishingRod = 40001;
    const int HighestLevelWithoutAutoFight = 7;
    const int SafeTile = 8;
    const string DeathSound = "1006";

    bool isInSafeTile;
    double runStarTime = -1;
    int fishState = -1;
    bool deathReported, hasHalo;

    /// <summary>Real time of the last hit dealt or taken.</summary>
    public double AttackTime { get; set; }
    /// <summary>When somebody struck the hero last.</summary>
    public double StruckTime { get; private set; } = double.NegativeInfinity;
    /// <summary>The monster that struck the hero last.</summary>
    public ActionDisplay? Assailant { get; set; }
    /// <summary>Stands on a safe tile.</summary>
    public bool IsSafe { get; set; }
    /// <summary>The boss that the player hit last.</summary>
    public ActionDisplay? Target { get; set; }

    public override int Layer => 3;
    /// <summary>This client works out the player's hits.</summary>
    public override bool IsCheckObject() => true;

    public override void AddControlerMgr()
    {
        controlerMgr ??= new MeControlerMgr();
        controlerMgr.AddContorlers(this);
    }

    /// <summary>When the player last fought by hand.</summary>
    public double HandTime { get; private set; } = double.NegativeInfinity;

    // Automatic fight

    /// <summary>The player fights, or says who shall: nothing leads the hero any more.</summary>
    /// <param name="strikes">By a blow, which may only go on with the last fight.</param>
    public void TakeOver(bool strikes = false)
    {
        (HandTime, HasStopped) = (Platform.Clocks.Real, false);
        AutoRoad.intance.StopLeading();
        TaskUtil.ForgetWalk(strikes);
        ClickEventHandler.RemoveClicker();
        // It would begin after this stroke.
        cachePath.Clear();
    }

    /// <summary>
    /// The player has switched Auto off, and has neither fought nor sent the hero anywhere since. The last stroke may still be under way.
    /// </summary>
    public bool HasStopped { get; private set; }

    /// <summary>The player has tapped the switch of the automatic fight.</summary>
    public void SwitchAuto(bool on)
    {
        TakeOver();
        SetHalfAi(on);
        SetTaskMonster(null);
        if (on) return;
        // At the end of her way she would hunt on, also if that is here.
        AutoRoad.intance.ClearRoadPath();
        SetMoveEndCall(null, 0, 0);
        StopMove();
        HasStopped = true;
    }

    public override void SetHalfAi(bool value)
    {
        base.SetHalfAi(value);
        MoveByDirectTime = 0;
        if (value) HasStopped = false;
    }

    public void SetAIStateByMapId(uint mapId, bool needCheckDungeon)
    {
        if (MeVo.instance.Level <= HighestLevelWithoutAutoFight) return;
        SetHalfAi(BaseDataMgr.instance.GetMapVo(mapId) is { } map
            && map is not { type: 5, subtype: 4 } && MapMode.Instance.IsAutoAIMap((uint)map.type)
            && !(needCheckDungeon && map is { type: 6, subtype: 24 } or { type: 2, subtype: 4 or 42 }));
    }

    public void ResetFindEnemyTime() => MeMgr?.ResetFindEnemyTIme();
    public void Initkill() => MeMgr?.IninSkillControl();
    public void ClearSkillCd(uint groupId) => MeMgr?.ClearSkillCdByGroupId(groupId);
    public void CancelCommonAttack() => MeMgr?.CancelCommonAttack();
    public TaskMonsterVo? TaskMonster => MeMgr?.AiController?.taskMonster;
    /// <summary>It fights only because somebody bites while its player does nothing.</summary>
    public bool Defends => MeMgr?.AiController is MeAIController { Defends: true };

    /// <summary>It is sent somewhere.</summary>
    public void StopDefence()
    {
        HasStopped = false;
        (MeMgr?.AiController as MeAIController)?.StopDefence();
    }

    public void SetTaskMonster(TaskMonsterVo? vo) => MeMgr?.SetTaskMonster(vo);
    public void UpdateAttackTime() => AttackTime = Platform.Clocks.Real;

    public float GetCDRateByGroup(uint group, out int leftCd)
    {
        leftCd = 0;
        return MeMgr?.GetCDRateByGroup(group, ref leftCd) ?? 1;
    }

    public bool HasManaFor(uint group) => MeMgr?.HasManaFor(group) ?? true;

    public override void BeAttacked(ActionVo vo)
    {
        UpdateAttackTime();
        StruckTime = Platform.Clocks.Real;
        base.BeAttacked(vo);
    }

    // Checks

    /// <summary>Whether the player may act: not while held, nor in a story that does not let it.</summary>
    public bool CanOperate(bool showTip)
    {
        if (!IsHook) return !MapMode.InStory || StoryMode.StoryCanOperate;
        if (showTip) MessageManager.Show(Word("MeDisplay_600"));
        return false;
    }

    public override byte CheckTile()
    {
        byte tile = base.CheckTile();
        IsSafe = MapParser.Instance.IsTypeByVal(tile, SafeTile);
        return tile;
    }

    /// <summary>The tapped person or thing is within reach.</summary>
    public void CheckHit()
    {
        if (ClickEventHandler.IsHit(null)) ClickEventHandler.Call();
    }

    public void CheckSafeTile()
    {
        if (!MapParser.Instance.IsCrossBoss) return;
        bool safe = MapParser.Instance.isType(Position.X, Position.Y, SafeTile);
        if (safe == isInSafeTile) return;
        isInSafeTile = safe;
        MessageManager.Show(LanguageManager.GetWord(safe ? "MeDisplay_300" : "MeDisplay_400"));
    }

    /// <summary>The rod takes the weapon's place while the player fishes.</summary>
    public void CheckFishState()
    {
        if (PlayerVo is not { } player || !MapParser.Instance.IsFishingMap && !player.IsFishingRod) return;
        bool fishes = ActionMgr.IsFishState(ActState);
        if (fishes == (fishState == 1)) return;
        if (fishes)
        {
            uint own = player.OrgWeaponId;
            ChangeWeapon(FishingRod, false, true);
            player.OrgWeaponId = own;
            fishState = 1;
        }
        else
        {
            fishState = 0;
            ChangeWeapon(player.OrgWeaponId, true, false);
        }
    }

    public override void ChangeWeapon(uint id, bool force, bool isFishWeapon)
    {
        if (isFishWeapon || !ActionMgr.IsFishState(ActState))
        {
            base.ChangeWeapon(id, force, isFishWeapon);
            return;
        }
        // Worn when the fishing ends.
        if (PlayerVo is { } player && (id != player.WeaponId || force)) player.OrgWeaponId = player.WeaponId = id;
    }

    // Meditation

    public bool IsSitting => ActionEventInited && actionEvent!.actionStateVo.bodyAct == ActionState.NAME_REST2;

    /// <summary>The hero only looks seated: for all rules it stands, so whatever the player does next gets it up.</summary>
    void CheckMeditation()
    {
        bool sits = isSence && ActState == ActionState.IDLE && MeditationMode.Instance.IsOnMeditation && !(MountVisible && GoMount.Alive());
        if (sits && !IsSitting) actionEvent!.Pose(ActionState.NAME_REST2);
        if (sits == hasHalo) return;
        hasHalo = sits;
        SetWeaponVisible(!sits);
        if (sits) EffectMgr.Instance.CreateMainFollowEffect(EffectId.Main_Meditation, transform!, Vector3.Zero, autoDestroy: false);
        else
        {
            EffectMgr.Instance.RemoveEffect(UrlUtils.GetMainEffectUrl(EffectId.Main_Meditation));
            if (IsSitting) RePlayAction();
        }
    }

    // Mount

    public override void CheckMount()
    {
        if (ActionMgr.IsFishState(ActState)) SetMountVisible(false);
        else base.CheckMount();
        if (vo is not { MountId: 0 } || ActState != ActionState.RUN || !MapParser.Instance.IsShowMount)
        {
            runStarTime = -1;
            return;
        }
        if (runStarTime < 0) runStarTime = Platform.Clocks.Real;
        if (Platform.Clocks.Real - runStarTime >= MOUNT_TIME && !MapMode.InStory) MountRide();
    }

    public void MountRide() => MountMode.Instance.MountRide(false);

    public override void MountDown()
    {
        base.MountDown();
        if (vo is { MountId: not 0 }) MountMode.Instance.MountDown();
    }

    public override void Sprint()
    {
        MountMode.Instance.MountDown();
        AutoRoad.intance.Hold();
        base.Sprint();
    }

    // Death

    public override void DoDeath()
    {
        // The record's HP reach 0, and then the server says so: one life ends once, with what the server knows about it.
        bool again = deathReported;
        deathReported = true;
        if (!again)
        {
            GetTilePos(out ushort tx, out ushort ty);
            MapMode.Instance.SendRolePoint(tx, ty, false);
            base.DoDeath();
            if (!MapMode.InStory)
            {
                SoundMgr.Instance.PlaySceneAudio(DeathSound, false);
                MapMode.Instance.RoleDeath(ID);
                if (MapParser.Instance.MapVo is { type: MapTypeConst.WILD_BOSS_MAP or MapTypeConst.COPY_MAP }) TaskModel.Instance.NoteDefeat();
            }
        }
        DeathRules.Follow(again);
    }

    /// <summary>For one who lies dead with no window to go on from: a story swallowed it, or it was closed.</summary>
    public void RepeatDeath()
    {
        deathReported = false;
        DoDeath();
    }

    public override void DelayChangeHp()
    {
        base.DelayChangeHp();
        if (BaseRoleVo is { CurHp: > 0 }) deathReported = false;
    }

    // Look

    /// <summary>Its own parts are hidden only when everything is.</summary>
    public override void UpdateQuality()
    {
        if (!isSence || curQ == QualityMgr.Q) return;
        if (IsChangeShowState(Quality.all, out bool shown))
        {
            foreach (var part in (ReadOnlySpan<SceneObject?>)[GoWing, GoWeapon, GoMount])
                if (part.Alive() && part.Parent != null) QualityMgr.SetQuality(part, shown);
            if (GoWeaponEffect.Alive() && GoWeaponEffect.Parent != null) GoWeaponEffect.Active = shown;
        }
        curQ = QualityMgr.Q;
    }

    public override void InitGoName()
    {
        bool had = GoName.Alive();
        base.InitGoName();
        // The name may have changed.
        if (had && body.Alive()) ShowName();
    }

    /// <summary>1 = the player leaves, else it arrives.</summary>
    public void ShowTransEffect(int state)
    {
        if (!body.Alive()) return;
        var lift = MountVisible && GoMount.Alive() ? new Vector3(0, GoMount.Position.Y - body.Position.Y, 0) : Vector3.Zero;
        EffectMgr.Instance.CreateMainFollowEffect(state == 1 ? "110010" : "110020", body, lift, true, null, null, true, false, false, false, Realm.Game.Resources.Priority.sceneEff);
    }

    /// <summary>Celebrates a new medal for strength.</summary>
    public void ShowRoleXunZhangEffect()
    {
        InitFightTitle();
        if (GoFightTitle.Alive()) BatchLoader.LoadUnit("Effect/Main/100450.assetbundle", null, ShowMedalEffect, Priority, false);
    }

    void ShowMedalEffect(SceneObject? effect, Picture? texture, bool repTexture)
    {
        if (effect == null) return;
        if (!GoFightTitle.Alive())
        {
            effect.Destroy();
            return;
        }
        effect.LocalScale = new(0.2f);
        effect.Position = GoFightTitle.Owner.Position with { Z = 0 };
        effect.SetLayer(Layers.TopUI);
        Platform.Timers.After(2, effect.Destroy);
    }

    /// <summary>Keys of what the player wears and casts: never to be unloaded.</summary>
    public List<string> GetUrls()
    {
        List<string> keys = [];
        if (vo == null) return keys;
        foreach (string? url in (ReadOnlySpan<string?>)[vo.ClothUrl, vo.Mapping, vo.weaponEffectUrl, vo.weaponUrl, vo.mountUrl, vo.mountMapping,
            vo.wingModelUrl, vo.wingMapping, headVo.hairModUrl, headVo.hairTextureUrl, headVo.modUrl, headVo.textureUrl,
            headVo.pieceModUrl, headVo.hatModUrl, headVo.glassModUrl])
            if (!string.IsNullOrEmpty(url)) keys.Add(AssetManager.GetAssetKey(url));
        var effects = EffectMgr.Instance.GetMyEffects();
        keys.AddRange(effects);
        effects.Clear();
        foreach (uint buff in buffEffDic.Keys)
            if (BaseDataMgr.instance.GetSysBuffVo(buff, 1) is { effect: not 0 } row && row.effect.ToString() is var id && !keys.Contains(id)) keys.Add(id);
        return keys;
    }

    public override void Reset(DisplayVo? vo)
    {
        base.Reset(vo);
        // Whoever struck it is left behind.
        (StruckTime, Assailant) = (double.NegativeInfinity, null);
        CurTitleId = 0;
        isInSafeTile = false;
        if (GoTitle.Alive()) GoTitle.Active = false;
        if (PlayerVo is { } player) SetTitleId(player.titleList);
    }

    public override void Dispose()
    {
        base.Dispose();
        isInSafeTile = false;
        AppMap.Instance.me = null;
    }

    public void ReLoad() { }
}
