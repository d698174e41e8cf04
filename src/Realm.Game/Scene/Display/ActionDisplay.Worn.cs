/*
 * Dresses the actor with weapon, weapon glow, wing and mount. A Change method writes the wish into
 * vo and starts a load when the model differs or force is set; the load callback passes the result
 * through Accept, which drops it if vo has come to name another model, and an Add method then
 * hangs it on its bone. The Add methods also run again through AddOtherPart, so they must cope
 * with a missing body and with parts already in place. Bones found on the body are cached until
 * CleayBodyChildNodes clears them.
 */
namespace Realm.Game.Scene.Display;

// Weapon, wing and mount.
public partial class ActionDisplay
{
    /// <summary>
    /// Bone paths are relative to the body, whose Find resolves them. A body without the hand node
    /// leaves the weapon inactive; one without the wing node makes AddWing drop the wing.
    /// </summary>
    const string Back = "Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1";
    const string RightHand = Back + "/Bip001 Neck/Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm/Bip001 R Hand/weapon_hand";
    const string LeftHand = Back + "/Bip001 Neck/Bip001 L Clavicle/Bip001 L UpperArm/Bip001 L Forearm/Bip001 L Hand";
    const string WingBone = Back + "/wing_back";

    /// <summary>
    /// Outlives body and weapon, so that AddWeapon can apply it to a hand bone it has only just
    /// found.
    /// </summary>
    public bool showWeapon = true;
    /// <summary>
    /// Hangs under BoxGo, not under the mount, and is reused for the next one.
    /// </summary>
    public SceneObject? mountBox;

    public SceneObject? TransWeaponHand { get; set; }
    public SceneObject? TransWingBack { get; set; }
    /// <summary>
    /// The saddle bone. While it is null the body stays under gameObject, even if the mount is
    /// seen.
    /// </summary>
    public SceneObject? MountNode { get; set; }
    /// <summary>It rides, and the mount is seen.</summary>
    public bool MountVisible { get; set; }

    // ---- weapon

    public virtual void ChangeWeapon(uint id, bool force, bool isFishWeapon)
    {
        // Recorded before the early return, so the flag changes even when the weapon id does not.
        PlayerVo?.IsFishingRod = isFishWeapon;
        if (vo == null || id == vo.WeaponId && !force) return;
        // Read before the id is written, because the comparison below needs the url of the old
        // weapon.
        string? before = vo.weaponUrl;
        vo.OrgWeaponId = vo.WeaponId = id;
        if (force || vo.weaponUrl != before) CreateWeapon(vo.weaponUrl);
    }

    /// <summary>The old weapon stays in the hand until the new one is there.</summary>
    public virtual void CreateWeapon(string? url)
    {
        weaponSlot.Expect();
        if (string.IsNullOrEmpty(url))
        {
            ShowHideWeapon(showWeapon);
            return;
        }
        // A new weapon brings a hidden hand back into view.
        ShowHideWeapon(true);
        BatchLoader.LoadUnit(url, null, (go, _, _) => LoadWeaponCallBack(url, go), Priority);
        // The glow follows from weapon id and star, so it is worked out anew; without force an
        // unchanged url keeps the present glow.
        ChangeWeaponEffect(false);
    }

    public void LoadWeaponCallBack(string? url, SceneObject? go)
    {
        if (Accept(weaponSlot, go, url, false, standInCounts: false)) AddWeapon();
    }

    public void AddWeapon()
    {
        if (!GoWeapon.Alive()) return;
        if (!TransWeaponHand.Alive()) TransWeaponHand = body.Alive() ? body.Find(RightHand) : null;
        if (TransWeaponHand is not { } hand)
        {
            GoWeapon.Active = false;
            return;
        }
        // Comes after the bone lookup, so that a newly found hand takes on the flag, and before
        // the WeaponAnimation check below, which reads what this call sets.
        ShowHideWeapon(showWeapon);
        AttachToParent(GoWeapon, hand);
        GoWeapon.Active = !bodyR;
        GoWeapon.SetLayer(hand.Layer);
        ChangeUIDepth(GoWeapon);
        if (actionEvent is { WeaponAnimation: not null }) RePlayAction();
        AdjustParticleEffectScale(GoWeapon);
        HideEffects(weaponSlot);
        // Accept took the glow off the old weapon, so it has to be hung on the new one here.
        AddWeaponEffect();
    }

    public void ShowHideWeapon(bool v)
    {
        // The hand bone is switched, not the weapon, whose own Active depends on bodyR; so neither
        // condition overwrites the other.
        showWeapon = v;
        if (TransWeaponHand.Alive()) TransWeaponHand.Active = v;
        InitWeaponAnimation();
    }

    /// <summary>Only a fishing rod moves by itself.</summary>
    public void InitWeaponAnimation()
    {
        if (!actionEvent.Alive()) return;
        actionEvent.WeaponAnimation = showWeapon && PlayerVo is { IsFishingRod: true } && GoWeapon.Alive()
            ? GoWeapon.Find("fish_idel")?.Get<ClipPlayer>() : null;
    }

    public Vector3 GetLeftHandPos() => Place(LeftHand);
    public Vector3 GetRightHandPos() => TransWeaponHand.Alive() ? TransWeaponHand.Position : Place(RightHand);
    /// <summary>
    /// Gives Vector3.Zero when there is no living body or the bone is not found.
    /// </summary>
    Vector3 Place(string bone) => body.Alive() && body.Find(bone) is { } node ? node.Position : Vector3.Zero;

    // ---- the weapon's glow

    public void ChangeWeaponEffect(bool force)
    {
        if (vo == null) return;
        string? url = GoodsConst.GetWeaponEffectUrl(vo.WeaponId, vo.WeaponStar);
        if (url == vo.weaponEffectUrl && !force) return;
        // Must be stored before loading, since Accept compares the arriving url with this field.
        vo.weaponEffectUrl = url;
        weaponEffectSlot.Expect();
        weaponEffectSlot.Empty();
        if (!string.IsNullOrEmpty(url)) BatchLoader.LoadUnit(url, null, (go, _, _) => LoadWeaponEffectCallBack(url, go), Priority);
    }

    public void LoadWeaponEffectCallBack(string? url, SceneObject? go)
    {
        if (Accept(weaponEffectSlot, go, url, false, standInCounts: false)) AddWeaponEffect();
    }

    public void AddWeaponEffect()
    {
        if (!GoWeaponEffect.Alive()) return;
        if (!GoWeapon.Alive())
        {
            GoWeaponEffect.Active = false;
            return;
        }
        // Poor quality hides the glow as a whole, but only in the scene; for MeDisplay, Limit
        // raises the threshold to Quality.all.
        GoWeaponEffect.Active = !isSence || curQ < Limit(weaponEffectSlot.Threshold);
        AttachToParent(GoWeaponEffect, GoWeapon);
        GoWeaponEffect.SetLayer(GoWeapon.Layer);
        // A weapon still waiting for a hand has no parent; AddWeapon calls this method again once
        // it hangs.
        if (GoWeapon.Parent != null) AdjustParticleEffectScale(GoWeaponEffect);
    }

    // ---- wing

    public void ChangeWing(uint wingId, bool force)
    {
        if (vo == null) return;
        // Taken before the ids change. If only the texture differs, NeedsModel exchanges it and
        // returns false, so the wing stays.
        var before = Wanted(wingSlot);
        vo.OrgWingId = vo.WingId = wingId;
        if (NeedsModel(wingSlot, before, force)) CreateWing(vo.wingModelUrl, vo.wingMapping);
    }

    public void CreateWing(string? modelUrl, string? mappingUrl)
    {
        wingSlot.Expect();
        wingSlot.Empty();
        if (string.IsNullOrEmpty(modelUrl)) return;
        BatchLoader.LoadUnit(modelUrl, mappingUrl, (go, map, replaced) => LoadWingCallBack(go, map, modelUrl, mappingUrl, replaced), Priority);
    }

    public virtual void LoadWingCallBack(SceneObject? go, Picture? texture, string? modelUrl, string? mappingUrl, bool repTexture)
    {
        if (!Accept(wingSlot, go, modelUrl, repTexture)) return;
        AddWing();
        // Accept checks only the model url, so a texture chosen during loading is caught here.
        MendTexture(wingSlot, mappingUrl);
    }

    public void AddWing()
    {
        if (GoWing.Alive())
        {
            // A wing without a body, or one that only stands in, is kept inactive in its slot.
            if (!body.Alive() || wingR || wingTextureR) GoWing.Active = false;
            else if ((TransWingBack.Alive() ? TransWingBack : TransWingBack = body.Find(WingBone)) is { } back) PutOnWing(GoWing, back);
            else wingSlot.Empty();
        }
        SetWingScreen();
    }

    void PutOnWing(SceneObject wing, SceneObject back)
    {
        // On first attachment a wing's scale is noted, which ResetPartState gives back when it is
        // taken off.
        AttachToParent(wing, back);
        wing.Active = !bodyR;
        ChangeUIDepth(wing);
        if (actionEvent.Alive())
        {
            actionEvent.WingAnimation = wing.Get<ClipPlayer>();
            actionEvent.WingRole = Job;
            actionEvent.WingPlay(null);
        }
        wing.SetLayer(back.Layer);
        AdjustParticleEffectScale(wing);
        HideEffects(wingSlot);
    }

    /// <summary>The glow of a wing that has awakened.</summary>
    public SceneObject? ShowWingEffect(bool show)
    {
        if (!GoWing.Alive() || vo == null) return null;
        var effect = GoWing.Find("wing_effect");
        effect?.Active = show && WingMode.getWingAwakenEffectId(vo.WingId, vo.WingStar);
        return effect;
    }

    // ---- mount

    public void ChangeMount(uint mountId, byte mountGrade, bool force)
    {
        // Riders ask every frame.
        if (vo == null || !force && mountId == vo.MountId && mountId == vo.OrgMountId) return;
        var before = Wanted(mountSlot);
        vo.OrgMountId = vo.MountId = mountId;
        if (NeedsModel(mountSlot, before, force)) CreateMount(vo.mountUrl, vo.mountMapping);
    }

    public void CreateMount(string? modelUrl, string? mappingUrl)
    {
        mountSlot.Expect();
        DisposeMount();
        if (string.IsNullOrEmpty(modelUrl)) return;
        BatchLoader.LoadUnit(modelUrl, mappingUrl, (go, map, replaced) => LoadMountCallBack(go, map, modelUrl, mappingUrl, replaced), Priority);
    }

    /// <summary>The rider steps down first.</summary>
    public void DisposeMount()
    {
        // The body may hang on the mount's bone and would go with it, so it is moved back before
        // the slot is emptied. MountVisible stays false afterwards, and a mount loaded later
        // remains inactive until it is set again.
        SetMountVisible(false);
        mountSlot.Empty();
    }

    public void LoadMountCallBack(SceneObject? go, Picture? texture, string? modelUrl, string? mappingUrl, bool repTexture)
    {
        if (!Accept(mountSlot, go, modelUrl, repTexture)) return;
        AddMount();
        MendTexture(mountSlot, mappingUrl);
    }

    public void AddMount()
    {
        if (!GoMount.Alive()) return;
        if (!body.Alive() || mountR || mountTextureR)
        {
            GoMount.Active = false;
            return;
        }
        var mount = GoMount;
        AttachToParent(mount, gameObject!);
        mount.Active = MountVisible;
        AdjustMountBox(mount);
        mount.SetLayer(gameObject!.Layer);
        mount.Name = Type == DisplayType.GuildTemperance ? body.Name : "mount";
        mount.LocalPosition = OrignalLocalPos;
        // Has to be set before ResetBodyPos, which seats the body on this node.
        MountNode = string.IsNullOrEmpty(vo?.mountBonePath) ? null : mount.Find(vo.mountBonePath);
        ResetBodyPos();
        if (actionEvent.Alive())
        {
            actionEvent.MountType = vo?.mountType ?? 0;
            actionEvent.MountAnimation = mount.Get<ClipPlayer>();
            // Any state other than RUN starts the mount in IDLE.
            actionEvent.SetState(actionEvent.curActionState == ActionState.RUN ? ActionState.RUN : ActionState.IDLE);
        }
        if (MountVisible) RePlayAction();
        AdjustParticleEffectScale(mount);
        HideEffects(mountSlot);
    }

    /// <summary>Mounts or dismounts. A setting of the player can leave mounts out.</summary>
    public void SetMountVisible(bool visible)
    {
        visible &= !screenMountState;
        // Repeated calls end here, without hanging the body anew or restarting the action.
        if (visible == MountVisible) return;
        MountVisible = visible;
        if (GoMount.Alive()) GoMount.Active = visible;
        ResetBodyPos();
        RePlayAction();
        if (mountBox.Alive()) mountBox.Active = visible;
    }

    /// <summary>Puts the body into the saddle or on its feet.</summary>
    public void ResetBodyPos()
    {
        if (!body.Alive() || !gameObject.Alive()) return;
        // All three are needed: a mount that is still loading leaves the rider on its feet.
        bool rides = MountVisible && GoMount.Alive() && MountNode.Alive();
        body.SetParent(rides ? MountNode : gameObject, keepWorldPlace: false);
        body.LocalPosition = rides ? Vector3.Zero : OrignalLocalPos;
        body.LocalRotation = Quaternion.Identity;
        AdjustPivotPos();
    }

    public void AdjustPivotPos()
    {
        if (!pivot.Alive() || !box.Alive()) return;
        // With a box 2 high, ScaleN 1 and a saddle at 1.5, the pivot sits at 3.5.
        pivot.LocalPosition = new(0, box.size.Y * ScaleN + SaddleHeight, 0);
    }

    /// <summary>
    /// Table heights are in thousandths: 1500 gives 1.5. It depends on the record, not on the
    /// loaded model, and is 0 without a visible mount, an id or a table row.
    /// </summary>
    float SaddleHeight =>
        MountVisible && vo is { MountId: not 0 and var id } && BaseDataMgr.instance.GetDataById<SysMount>(id) is { } mount ? mount.height / 1000f : 0;

    public override float HeadHeight => base.HeadHeight + SaddleHeight * RealScale;

    /// <summary>In the scene, what can be tapped of a mount hangs beside it.</summary>
    public void AdjustMountBox(SceneObject mount)
    {
        // Once its measures are taken the collider is removed, so a repeated AddMount returns here
        // and mountBox keeps them.
        if (mount.Get<BoxCollider>() is not { } found) return;
        if (!isSence || !BoxGo.Alive())
        {
            found.Enabled = false;
            return;
        }
        if (!mountBox.Alive())
        {
            mountBox = new SceneObject("mountBox");
            AttachToParent(mountBox, BoxGo);
        }
        mountBox.Active = MountVisible;
        var kept = mountBox.GetOrAdd<BoxCollider>();
        (kept.center, kept.size) = (found.center, found.size);
        found.Remove();
    }
}
