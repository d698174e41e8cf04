/*
 * Dresses the actor's head: shape and colour of head and hair, hat, glasses, face piece, and
 * glasses drawn on the face as animated frames. A Change method stores the wish in PlayerVo,
 * updates headVo, and loads a model if NeedsModel asks for one; the load callback passes it
 * through Accept and an Add method hangs it on its bone. Head and hair hang on the body's
 * head_pos, the rest on hat_pos inside the head, so a new head means that they must be put on
 * again. Drawn glasses exchange the face instead, and UpdateGlasses then moves the picture from
 * frame to frame.
 */
namespace Realm.Game.Scene.Display;

// Head, hair, and what is worn on them.
public partial class ActionDisplay
{
    const string HeadBone = "head_pos";
    const string HatBone = "Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Neck/Bip001 Head/hat_pos";

    public HeadVo headVo;
    /// <summary>
    /// Set by HideHairAndHat alone. While true, hats and hair are neither loaded nor attached, but
    /// ChangeHat and ChangeHair still store the wished ids in PlayerVo.
    /// </summary>
    public bool isHideHatAndHair;

    // Glasses that are drawn on the face, as a picture with frames.
    public uint specailGlassesId;
    /// <summary>
    /// True once the face for specailGlassesId is really on, which OnChangeHead reports; the id
    /// itself is set as soon as the glasses are asked for.
    /// </summary>
    public bool specialGlasses;
    /// <summary>
    /// False while the new face is on its way, which keeps UpdateGlasses from shifting the picture
    /// of the old one.
    /// </summary>
    public bool glassSkinChanged;
    public ModelRenderer? headMaterial;
    /// <summary>
    /// Seconds that a frame stays; the wardrobe row has milliseconds, so 125 becomes 0.125.
    /// </summary>
    public float interval;
    /// <summary>
    /// Two entries for a frame: the offset at the even index, the scale at the odd one after it.
    /// </summary>
    public List<Vector2> glassesData = [];

    public SceneObject? HeadNode { get; set; }
    /// <summary>
    /// Cached from the present head. ClearHeadChildNodes forgets it, or decorations would go to the
    /// node of a head that is gone.
    /// </summary>
    public SceneObject? DecorationNode { get; set; }

    /// <summary>Its head is a part of its own.</summary>
    public virtual bool NeedAddHead => false;

    byte Job => vo?.job ?? 1;
    byte Sex => PlayerVo?.sex ?? 1;
    uint Fashion => vo?.fashionId ?? 0;

    // ---- hair

    public void ChangeHair(uint hairId, bool force)
    {
        // 0 is the job's own hair, or that of the clothes: it may have changed under the same number.
        if (hairId != 0 && hairId == headVo.hairId && !force) return;
        // Stored before the test below, so that HideHairAndHat can bring back the hair chosen
        // while it was hidden.
        PlayerVo?.HairId = hairId;
        if (isHideHatAndHair) return;
        // Taken before headVo changes: NeedsModel needs the old wish to compare with the new one.
        var before = Wanted(hairSlot);
        headVo.SetHairId(hairId, Job, Sex, Fashion);
        if (NeedsModel(hairSlot, before, force)) LoadHair();
    }

    void LoadHair()
    {
        // Kept in locals for the callback, which must name what was asked for now, not what headVo
        // holds by the time the load ends.
        var (url, texture) = Wanted(hairSlot);
        BatchLoader.LoadUnit(url, texture, (go, map, replaced) => LoadHairCallBack(go, map, url, texture, replaced), Priority);
    }

    public virtual void LoadHairCallBack(SceneObject? go, Picture? texture, string? modUrl, string? textureUrl, bool repTexture)
    {
        if (!Accept(hairSlot, go, modUrl, repTexture)) return;
        AddHair();
        MendTexture(hairSlot, textureUrl);
    }

    // Numbers of shapes and colours, as the window in which characters are made has them.

    public void ChangeHairSkin(uint hairSkin, bool force)
    {
        if (hairSkin != 0 && hairSkin == headVo.hairSkin && !force) return;
        headVo.SetHair(headVo.hairModel, hairSkin, Job, Sex);
        ChangeModeText(GoHair, headVo.hairTextureUrl, PartType.HAIR, null);
    }

    /// <summary>Another shape in the same colour, whether the wardrobe has it or not.</summary>
    public void ChangeHairModel(uint hairModel, bool force)
    {
        if (hairModel != 0 && hairModel == headVo.hairModel && !force) return;
        var before = Wanted(hairSlot);
        // No shape is known yet, so the stored hair is read in first; the next line takes the
        // colour from it.
        if (headVo.hairModel == 0) headVo.SetHairId(PlayerVo?.HairId ?? 0, Job, Sex, Fashion);
        // A skin number is shape * 100 + colour. Skin 203 with new shape 5 keeps colour 3 and
        // becomes 503; shape 0 gives skin 0.
        headVo.SetHair(hairModel, hairModel == 0 ? 0 : headVo.hairSkin % 100 + hairModel * 100, Job, Sex);
        PlayerVo?.HairId = headVo.hairId;
        if (!isHideHatAndHair && NeedsModel(hairSlot, before, force)) LoadHair();
    }

    public void ChangeHairColor(uint color, bool force)
    {
        // The number below needs the shape, so the stored hair is set first. Colour 4 on shape 5
        // then asks for skin 504.
        if (headVo.hairModel == 0) ChangeHair(PlayerVo?.HairId ?? 0, true);
        ChangeHairSkin(color + headVo.hairModel * 100, force);
    }

    // ---- head

    public void ChangeHead(uint headId, bool force)
    {
        // Comes before the early return: asking for a head, even the same one, ends the wish for
        // drawn glasses.
        specailGlassesId = 0;
        if (headId != 0 && headId == headVo.headId && !force) return;
        PlayerVo?.HeadId = headId;
        var before = Wanted(headSlot);
        headVo.headId = headId;
        headVo.SetHeadId(headId, Job, Sex, Fashion);
        // The head decides whether hat and hair show, so this runs even when no new model has to
        // be loaded.
        HideHairAndHat(headVo.hideHairAndHat);
        // OnChangeHead is passed along here as well as with the load, because a new face needs its
        // renderer looked up again either way.
        if (!NeedsModel(headSlot, before, force, OnChangeHead)) return;
        var (url, texture) = Wanted(headSlot);
        BatchLoader.LoadUnit(url, texture, (go, map, replaced) => LoadHeadCallBack(go, map, url, texture, replaced, OnChangeHead), Priority);
    }

    public virtual void LoadHeadCallBack(SceneObject? go, Picture? texture, string? modUrl, string? textureUrl, bool repTexture, Action? call)
    {
        if (!Accept(headSlot, go, modUrl, repTexture)) return;
        // The renderer belonged to the old head; OnChangeHead looks up the new one.
        headMaterial = null;
        // Another head than the one on which the glasses were drawn.
        if (specailGlassesId == 0) specialGlasses = false;
        AddHead();
        MendTexture(headSlot, textureUrl, call);
    }

    public void ChangeFaceSkin(uint headSkin, bool force)
    {
        if (headSkin != 0 && headSkin == headVo.headSkin && !force) return;
        headVo.SetHead(headVo.headModel, headSkin, Job, Sex);
        ChangeModeText(GoHead, headVo.textureUrl, PartType.HEAD, OnChangeHead);
    }

    public void ChangeFace(uint face, bool force)
    {
        if (headVo.headModel == 0) ChangeHead(PlayerVo?.HeadId ?? 0, true);
        // Same numbering as for hair: face 7 on head shape 2 is skin 207.
        ChangeFaceSkin(face + headVo.headModel * 100, force);
    }

    // ---- hat, glasses, face piece

    public void ChangeHat(uint id, bool force)
    {
        if (id == headVo.hatId && !force) return;
        PlayerVo?.HatId = id;
        // Returns before headVo learns the id, which is why the hat is later restored with force.
        if (isHideHatAndHair) return;
        var before = Wanted(hatSlot);
        headVo.SetHatId(id);
        if (!NeedsModel(hatSlot, before, force)) return;
        // An id without a model, such as when the hat is taken off, just clears the slot.
        if (headVo.hatModUrl is not { Length: > 0 } url) hatSlot.Empty();
        else BatchLoader.LoadUnit(url, null, (go, _, _) => LoadHatCallBack(url, go), Priority);
    }

    public void ChangeFacepiece(uint id, bool force)
    {
        if (id == headVo.pieceId && !force) return;
        PlayerVo?.FacepieceId = id;
        var before = Wanted(pieceSlot);
        headVo.SetPieceId(id);
        if (!NeedsModel(pieceSlot, before, force)) return;
        if (headVo.pieceModUrl is not { Length: > 0 } url) pieceSlot.Empty();
        else BatchLoader.LoadUnit(url, null, (go, _, _) => LoadPieceCallBack(url, go), Priority);
    }

    public void ChangeGlasses(uint id, bool force)
    {
        // While drawn glasses are on, even the same id goes through, since the face has to be
        // dealt with.
        if (id == headVo.glassId && !force && !specialGlasses) return;
        PlayerVo?.GlassesId = id;
        var before = Wanted(glassesSlot);
        bool special = false;
        headVo.SetGlassId(id, ref special);
        if (special)
        {
            // Takes off modelled glasses and an earlier drawn face by calling itself with 0. That
            // call writes 0 into GlassesId, so the real id is stored again right after it.
            ChangeGlasses(0, true);
            PlayerVo?.GlassesId = id;
            ChangeSpecailGlasses(id, true);
            return;
        }
        // Only who wears a drawn face needs the own one back.
        if (specialGlasses || specailGlassesId != 0) ChangeSpecailGlasses(0, true);
        if (!NeedsModel(glassesSlot, before, force)) return;
        if (headVo.glassModUrl is not { Length: > 0 } url) glassesSlot.Empty();
        else BatchLoader.LoadUnit(url, null, (go, _, _) => LoadGlassesCallBack(url, go), Priority);
    }

    public void LoadHatCallBack(string? url, SceneObject? go)
    {
        if (Accept(hatSlot, go, url, false, standInCounts: false)) AddHat();
    }

    public void LoadGlassesCallBack(string? url, SceneObject? go)
    {
        if (Accept(glassesSlot, go, url, false, standInCounts: false)) AddGlasses();
    }

    public void LoadPieceCallBack(string? url, SceneObject? go)
    {
        if (Accept(pieceSlot, go, url, false, standInCounts: false)) AddPiece();
    }

    // ---- glasses with frames

    SysWardrobe? SpecialGlasses => specailGlassesId == 0 ? null : BaseDataMgr.instance.GetDataById<SysWardrobe>(specailGlassesId);

    public void ChangeSpecailGlasses(uint id, bool force)
    {
        // Holds the frames back until OnChangeHead reports the new face.
        glassSkinChanged = false;
        specailGlassesId = id;
        // The first number of the row is the face to show. Without a row or numbers the stored
        // head is put back on.
        if (SpecialGlasses is { other: [var face, ..] }) ChangeFace(face, force);
        else
        {
            interval = 0;
            specialGlasses = false;
            ChangeHead(PlayerVo?.HeadId ?? 0, true);
        }
    }

    /// <summary>The face has been exchanged: it may be one with frames.</summary>
    public void OnChangeHead()
    {
        if (!GoHead.Alive()) return;
        headMaterial = GoHead.GetBelow<ModelRenderer>(includeInactive: true);
        glassSkinChanged = true;
        specialGlasses = specailGlassesId != 0;
        if (SpecialGlasses is { other: { Length: > 1 } frames })
        {
            interval = frames[1] / 1000f;
            glassesData = [];
            // Numbers after the first two come in pairs of thousandths: 0, 500, 1000, 1000 gives
            // (0, 0.5) and (1, 1), one frame. The cast to int restores negative values, so
            // 4294966796 is read as -500 and gives -0.5. An odd number at the end is left out.
            for (int i = 2; i + 1 < frames.Length; i += 2) glassesData.Add(new((int)frames[i] / 1000f, (int)frames[i + 1] / 1000f));
        }
        UpdateGlasses();
    }

    public void UpdateGlasses()
    {
        if (specialGlasses)
        {
            int frames = glassesData.Count / 2;
            // Without a frame or with an interval of 0 the sum below would divide by zero.
            if (!glassSkinChanged || frames == 0 || interval <= 0) return;
            if (!headMaterial.Alive() && GoHead.Alive()) headMaterial = GoHead.GetBelow<ModelRenderer>(includeInactive: true);
            // The frame follows from the clock, not from a counter. At 1.3 seconds with an
            // interval of 0.125 and 4 frames, 10.4 is cut to 10, and 10 % 4 is frame 2, whose data
            // are entries 4 and 5.
            int frame = (int)((long)(Platform.Clocks.Real / interval) % frames);
            var (offset, scale) = (glassesData[frame * 2], glassesData[frame * 2 + 1]);
            headMaterial?.PictureShift = new(scale.X, scale.Y, offset.X, offset.Y);
        }
        else if (headMaterial != null)
        {
            // Shows the whole picture again, then forgets the renderer, so this is done once and
            // not on each call.
            headMaterial.PictureShift = new(1, 1, 0, 0);
            headMaterial = null;
        }
    }

    // ---- putting them on

    SceneObject? FindHeadNode() => HeadNode.Alive() ? HeadNode : HeadNode = body?.Find(HeadBone);

    public void AddHead()
    {
        if (!NeedAddHead) return;
        if (!GoHead.Alive() || !body.Alive())
        {
            // A body waits for its head.
            if (body.Alive()) body.Active = false;
            if (GoHead.Alive()) GoHead.Active = false;
            return;
        }
        bool bodyStands = bodyR || bodyTextureR;
        // The head shows when its slot does not stand and the body has neither flag. If just the
        // head stands, the body is hidden too and LoadRepModel takes over.
        GoHead.Active = !headSlot.Stands && !bodyStands;
        if (headSlot.Stands && !bodyStands)
        {
            body.Active = false;
            LoadRepModel(false);
        }
        else body.Active = true;
        // A body without head_pos cannot carry a head, so the slot is cleared.
        if (FindHeadNode() is not { } node)
        {
            headSlot.Empty();
            return;
        }
        AttachToParent(GoHead, node);
        // The order matters: the old node is forgotten first, then the decorations are put on and
        // look up hat_pos in the new head.
        ClearHeadChildNodes();
        AddOtherHeadDecoration();
        if (actionEvent.Alive())
        {
            // The head has a clip player of its own; the running action is played again so that
            // the head joins in.
            actionEvent.HeadAnimation = GoHead.Get<ClipPlayer>();
            RePlayAction();
        }
        GoHead.SetLayer(node.Layer);
    }

    public void AddHair()
    {
        if (isHideHatAndHair || !GoHair.Alive()) return;
        if (!body.Alive())
        {
            GoHair.Active = false;
            return;
        }
        GoHair.Active = !hairR && !hairTextureR && !bodyR && !bodyTextureR;
        if (FindHeadNode() is not { } node)
        {
            hairSlot.Empty();
            return;
        }
        // Hair hangs on the body's node and not on the head, so it needs no GoHead and
        // ClearHeadChildNodes leaves it alone.
        AttachToParent(GoHair, node);
        if (actionEvent.Alive())
        {
            actionEvent.HairAnimation = GoHair.Get<ClipPlayer>();
            RePlayAction();
        }
        GoHair.SetLayer(node.Layer);
    }

    public SceneObject? GetDecorationNode() =>
        !GoHead.Alive() || headR ? null : DecorationNode.Alive() ? DecorationNode : DecorationNode = GoHead.Find(HatBone);

    public void AddHat()
    {
        if (!isHideHatAndHair) AddDecoration(hatSlot);
    }

    public void AddGlasses() => AddDecoration(glassesSlot);
    public void AddPiece() => AddDecoration(pieceSlot);

    /// <summary>Without a head to sit on it is put aside.</summary>
    void AddDecoration(PartSlot slot)
    {
        if (!slot.Object.Alive() || !gameObject.Alive()) return;
        var node = GetDecorationNode();
        // With no node it is parked under the actor's own object and switched off, until AddHead
        // puts the decorations on again.
        AttachToParent(slot.Object, node ?? gameObject);
        slot.Object.Active = node != null;
        slot.Object.SetLayer((node ?? gameObject).Layer);
    }

    public void AddOtherHeadDecoration()
    {
        AddPiece();
        AddGlasses();
        AddHat();
        AddHair();
    }

    /// <summary>Another head is there: what sat on the old one is taken off.</summary>
    public void ClearHeadChildNodes()
    {
        TakeOffHead(pieceSlot);
        TakeOffHead(glassesSlot);
        TakeOffHead(hatSlot);
        DecorationNode = null;
    }

    void TakeOffHead(PartSlot slot)
    {
        if (!slot.Object.Alive()) return;
        ResetPartState(slot.Object);
        // Until it is put on again.
        slot.Object.Active = false;
    }

    public void HideHairAndHat(bool hide)
    {
        if (hide == isHideHatAndHair) return;
        // Set before the calls below, which would return early while it is still true.
        isHideHatAndHair = hide;
        if (!hide)
        {
            // Forced, because headVo may still hold the same id from before the hiding.
            ChangeHat(PlayerVo?.HatId ?? 0, true);
            ChangeHair(PlayerVo?.HairId ?? 0, true);
            return;
        }
        // The models stay in their slots and are merely switched off.
        if (GoHair.Alive()) GoHair.Active = false;
        if (GoHat.Alive()) GoHat.Active = false;
    }
}
