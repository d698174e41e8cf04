namespace Realm.Game.Scene.Display;

// What all parts of an actor share: how they are loaded, hung on a bone, exchanged for the real ones and left out of the picture.
public partial class ActionDisplay
{
    readonly PartSlot bodySlot = new(PartType.BODY), headSlot = new(PartType.HEAD), hairSlot = new(PartType.HAIR), hatSlot = new(PartType.HAT),
        glassesSlot = new(PartType.GLASSES), pieceSlot = new(PartType.FACE_PIECE), weaponSlot = new(PartType.WEAPON, Quality.weapon),
        weaponEffectSlot = new(PartType.WEAPON_EFFECT, Quality.weapon), wingSlot = new(PartType.WING, Quality.wing),
        mountSlot = new(PartType.MOUNT, Quality.mount);

    public SceneObject? GoHead { get => headSlot.Object; set => headSlot.Object = value; }
    public SceneObject? GoHair { get => hairSlot.Object; set => hairSlot.Object = value; }
    public SceneObject? GoHat { get => hatSlot.Object; set => hatSlot.Object = value; }
    public SceneObject? GoGlasses { get => glassesSlot.Object; set => glassesSlot.Object = value; }
    public SceneObject? GoFacepiece { get => pieceSlot.Object; set => pieceSlot.Object = value; }
    public SceneObject? GoWeapon { get => weaponSlot.Object; set => weaponSlot.Object = value; }
    public SceneObject? GoWeaponEffect { get => weaponEffectSlot.Object; set => weaponEffectSlot.Object = value; }
    public SceneObject? GoWing { get => wingSlot.Object; set => wingSlot.Object = value; }
    public SceneObject? GoMount { get => mountSlot.Object; set => mountSlot.Object = value; }

    // The part, or its texture, only stands in for one that is still to be downloaded.
    public bool headR => headSlot.ModelReplaced;
    public bool headTextureR => headSlot.TextureReplaced;
    public bool hairR => hairSlot.ModelReplaced;
    public bool hairTextureR => hairSlot.TextureReplaced;
    public bool hatR => hatSlot.ModelReplaced;
    public bool glassR => glassesSlot.ModelReplaced;
    public bool pieceR => pieceSlot.ModelReplaced;
    public bool weaponR => weaponSlot.ModelReplaced;
    public bool weaponEffectR => weaponEffectSlot.ModelReplaced;
    public bool wingR => wingSlot.ModelReplaced;
    public bool wingTextureR => wingSlot.TextureReplaced;
    public bool mountR => mountSlot.ModelReplaced;
    public bool mountTextureR => mountSlot.TextureReplaced;

    public Dictionary<SceneObject, float>? partScale;
    public bool screenWingState, screenMountState, screenFashionState;

    PartSlot Slot(PartType kind) => kind switch
    {
        PartType.HEAD => headSlot,
        PartType.HAIR => hairSlot,
        PartType.HAT => hatSlot,
        PartType.GLASSES => glassesSlot,
        PartType.FACE_PIECE => pieceSlot,
        PartType.WEAPON => weaponSlot,
        PartType.WEAPON_EFFECT => weaponEffectSlot,
        PartType.WING => wingSlot,
        PartType.MOUNT => mountSlot,
        _ => bodySlot,
    };

    /// <summary>What the records say a part should be now.</summary>
    (string? Model, string? Texture) Wanted(PartSlot slot) => slot.Kind switch
    {
        PartType.HEAD => (headVo.modUrl, headVo.textureUrl),
        PartType.HAIR => (headVo.hairModUrl, headVo.hairTextureUrl),
        PartType.HAT => (headVo.hatModUrl, null),
        PartType.GLASSES => (headVo.glassModUrl, null),
        PartType.FACE_PIECE => (headVo.pieceModUrl, null),
        PartType.WEAPON => (vo?.weaponUrl, null),
        PartType.WEAPON_EFFECT => (vo?.weaponEffectUrl, null),
        PartType.WING => (vo?.wingModelUrl, vo?.wingMapping),
        PartType.MOUNT => (vo?.mountUrl, vo?.mountMapping),
        _ => (vo?.ClothUrl, vo?.Mapping),
    };

    // ---- loading

    /// <summary>Whether another model has to be loaded than before. Where only the texture differs, that is exchanged.</summary>
    bool NeedsModel(PartSlot slot, (string? Model, string? Texture) before, bool force, Action? textured = null)
    {
        var wanted = Wanted(slot);
        if (force || wanted.Model != before.Model)
        {
            slot.Expect();
            return true;
        }
        if (wanted.Texture != before.Texture) ChangeModeText(slot.Object, wanted.Texture, slot.Kind, textured);
        return false;
    }

    /// <summary>Takes in a part that has come. False when it came too late, or only stands in for a part that is rather left out.</summary>
    bool Accept(PartSlot slot, SceneObject? go, string? modelUrl, bool repTexture, bool standInCounts = true)
    {
        if (go == null) return false;
        bool hidden = isHideHatAndHair && slot.Kind is PartType.HAIR or PartType.HAT;
        if (IsDetroyed || modelUrl != Wanted(slot).Model || hidden)
        {
            DestroyGo(go);
            return false;
        }
        TakeOffWhatHangsOn(slot);
        slot.Empty();
        CheckBox(go);
        slot.Object = go;
        (slot.ModelReplaced, slot.TextureReplaced) = (AssetManager.IsReplaceObj(go), repTexture);
        PartCame(go);
        if (standInCounts || !slot.ModelReplaced) return true;
        slot.Empty();
        return false;
    }

    /// <summary>A part has been loaded, and is about to be put on.</summary>
    protected virtual void PartCame(SceneObject part) { }

    /// <summary>Hat, glow and rider outlive the head, weapon and mount that are exchanged under them.</summary>
    void TakeOffWhatHangsOn(PartSlot slot)
    {
        if (slot == headSlot) ClearHeadChildNodes();
        else if (slot == weaponSlot && GoWeaponEffect.Alive())
        {
            ResetPartState(GoWeaponEffect);
            GoWeaponEffect.Active = false;
        }
        else if (slot == mountSlot && GoMount.Alive())
        {
            MountNode = null;
            ResetBodyPos();
        }
    }

    /// <summary>Parts that still wait for a body hang on nothing, so they do not end with the actor by themselves.</summary>
    void DisposeParts()
    {
        foreach (var slot in (ReadOnlySpan<PartSlot>)[headSlot, hairSlot, hatSlot, glassesSlot, pieceSlot, weaponSlot, weaponEffectSlot, wingSlot, mountSlot])
            slot.Empty();
    }

    /// <summary>While the model was loading, another texture may have been chosen for it.</summary>
    void MendTexture(PartSlot slot, string? loaded, Action? call = null)
    {
        if (Wanted(slot).Texture is var wanted && wanted != loaded) ChangeModeText(slot.Object, wanted, slot.Kind, call);
    }

    /// <summary>Exchanges only the texture of a part.</summary>
    public void ChangeModeText(SceneObject? mode, string? url, PartType type, Action? call)
    {
        if (!mode.Alive() || string.IsNullOrEmpty(url) || AssetManager.IsReplaceObj(mode)) return;
        var slot = Slot(type);
        int request = ++slot.TextureRequest;
        BatchLoader.loadModelTexture(mode, url, texture =>
        {
            if (request != slot.TextureRequest) return;
            bool applied = BatchLoader.setModelTexture(mode, texture);
            if (type == PartType.BODY) bodyTextureR = !applied;
            else if (slot.Object == mode) slot.TextureReplaced = !applied;
            call?.Invoke();
        }, Priority);
    }

    public override void CheckReplaceAssets()
    {
        bool bodyStands = bodyR || bodyTextureR;
        if (bodyStands || headSlot.Stands)
        {
            // Body and head are exchanged together, or the neck would show.
            bool bodyReady = !bodyStands || CheckReplacePart(bodyR, bodyTextureR, vo?.ClothUrl, vo?.Mapping);
            if (bodyReady && (!headSlot.Stands || Ready(headSlot)))
            {
                bool head = headSlot.Stands;
                if (bodyStands) LoadMode();
                if (head) ChangeHead(PlayerVo?.HeadId ?? 0, true);
            }
        }
        if (Ready(mountSlot)) ChangeMount(vo!.MountId, 0, true);
        if (Ready(wingSlot)) ChangeWing(vo!.WingId, true);
        if (Ready(weaponSlot)) ChangeWeapon(vo!.WeaponId, true, PlayerVo?.IsFishingRod ?? false);
        if (Ready(weaponEffectSlot)) ChangeWeaponEffect(true);
        if (PlayerVo is not { } player) return;
        if (Ready(hairSlot)) ChangeHair(player.HairId, true);
        if (Ready(hatSlot)) ChangeHat(player.HatId, true);
        if (Ready(glassesSlot)) ChangeGlasses(player.GlassesId, true);
        if (Ready(pieceSlot)) ChangeFacepiece(player.FacepieceId, true);
    }

    bool Ready(PartSlot slot)
    {
        if (!slot.Stands) return false;
        var wanted = Wanted(slot);
        return CheckReplacePart(slot.ModelReplaced, slot.TextureReplaced, wanted.Model, wanted.Texture);
    }

    // ---- on and off the bones

    public override void AttachToParent(SceneObject child, SceneObject parent)
    {
        RecordPartScale(child);
        if (child.Parent != null && child.Parent != gameObject) ResetPartState(child);
        base.AttachToParent(child, parent);
    }

    /// <summary>Wings keep the size with which they were made, on whatever back they hang.</summary>
    public void RecordPartScale(SceneObject child)
    {
        if (child != GoWing) return;
        partScale ??= [];
        partScale.TryAdd(child, MathF.Abs(child.WorldScale.X));
        if (partScale.Count < 2) return;
        foreach (var gone in partScale.Keys.Where(part => !part.Alive()).ToArray()) partScale.Remove(gone);
    }

    public void ResetPartState(SceneObject part)
    {
        if (part.Parent == null) return;
        part.SetParent(null, keepWorldPlace: false);
        part.PlaceLocally(Vector3.Zero, Quaternion.Identity, new(partScale?.GetValueOrDefault(part, 1) ?? 1));
    }

    /// <summary>The old body goes: what hangs on it is taken off. A body that only stands in carries nothing.</summary>
    public override void CleayBodyChildNodes()
    {
        TakeOff(headSlot);
        TakeOff(weaponSlot);
        TakeOff(wingSlot);
        TakeOff(hairSlot);
        TransWeaponHand = TransWingBack = HeadNode = null;
    }

    void TakeOff(PartSlot slot)
    {
        if (!slot.Object.Alive()) return;
        ResetPartState(slot.Object);
        slot.Object.Active = !bodyR;
    }

    public override void AddOtherPart()
    {
        AddWeapon();
        AddWing();
        AddHead();
        AddMount();
        AddHair();
    }

    /// <summary>Asks for all that the records name.</summary>
    public void CreateOtherPart()
    {
        var player = PlayerVo;
        ChangeHair(player?.HairId ?? 0, !GoHair.Alive());
        ChangeHead(player?.HeadId ?? 0, !GoHead.Alive());
        ChangeWeapon(vo?.WeaponId ?? 0, !GoWeapon.Alive(), false);
        ChangeMount(vo?.MountId ?? 0, 0, !GoMount.Alive());
        ChangeWing(vo?.WingId ?? 0, !GoWing.Alive());
        ChangeHat(player?.HatId ?? 0, !GoHat.Alive());
        ChangeGlasses(player?.GlassesId ?? 0, !GoGlasses.Alive());
        ChangeFacepiece(player?.FacepieceId ?? 0, !GoFacepiece.Alive());
    }

    public void CheckBox(SceneObject go) => go.Get<BoxCollider>()?.Enabled = false;

    /// <summary>In a window the actor as a whole has its place in the drawing order; within it, what is nearer hides what is behind.</summary>
    public void ChangeUIDepth(SceneObject go) { }

    // ---- what is left out of the picture

    Quality Limit(Quality threshold) => this is MeDisplay ? Quality.all : threshold;

    public override void UpdateQuality()
    {
        if (!isSence || QualityMgr.Equals(curQ)) return;
        UpdateEffects(wingSlot);
        UpdateEffects(weaponSlot);
        UpdateEffects(mountSlot);
        if (GoWeaponEffect.Alive() && GoWeaponEffect.Parent != null) GoWeaponEffect.Active = QualityMgr.Q < Limit(weaponEffectSlot.Threshold);
        curQ = QualityMgr.Q;
    }

    /// <summary>For companions, who are left out as a whole.</summary>
    protected void UpdateBodyQuality(Quality threshold)
    {
        if (!isSence || curQ == QualityMgr.Q) return;
        if (body.Alive() && IsChangeShowState(threshold, out bool shown)) QualityMgr.SetQuality(body, shown);
        curQ = QualityMgr.Q;
    }

    void UpdateEffects(PartSlot slot)
    {
        if (slot.Object.Alive() && slot.Object.Parent != null && IsChangeShowState(slot.Threshold, out bool shown)) QualityMgr.SetQuality(slot.Object, shown);
    }

    /// <summary>For a part that has just been put on.</summary>
    void HideEffects(PartSlot slot)
    {
        if (isSence && curQ >= Limit(slot.Threshold)) QualityMgr.SetQuality(slot.Object!, false);
    }

    /// <summary>Whether what is shown below a level comes or goes with the level of now.</summary>
    public bool IsChangeShowState(Quality q, out bool state)
    {
        q = Limit(q);
        state = QualityMgr.Q < q;
        return state != curQ < q;
    }

    // Settings of the player that leave out what others wear.

    public void UpdateWingScreenState(bool state)
    {
        screenWingState = state;
        SetWingScreen();
    }

    public void SetWingScreen()
    {
        if (isSence && TransWingBack.Alive()) TransWingBack.Active = !screenWingState;
    }

    public void UpdateMountScreenState(bool state)
    {
        screenMountState = state;
        SetMountScreen();
    }

    public void SetMountScreen() => SetMountVisible(!screenMountState);

    public void UpdateFashionState(bool state)
    {
        screenFashionState = state;
        SetScreenFashion();
    }

    public void SetScreenFashion() { }
    public void UpdateMyBloodInfo() { }
}
