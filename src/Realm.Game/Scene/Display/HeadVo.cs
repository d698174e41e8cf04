/*
 * Turns wardrobe ids or bare model numbers into the models, skins and asset addresses of an
 * actor's head, hair, hat, piece and glasses. Hair and head can each be set in two ways: from
 * numbers, which then look up the matching wardrobe id, or from an id, which is weighed against
 * the clothes. Both ways fall back on the base look of job and sex, and both end by building the
 * addresses. The model must be set before the skin, because a default skin is computed from the
 * model. As this is a struct, a setter called on a copy leaves the other copy as it was.
 */
namespace Realm.Game.Scene.Display;

/// <summary>What an actor wears on and around its head, as ids of the wardrobe and as addresses.</summary>
public struct HeadVo
{
    /// <summary>A piece of the wardrobe whose hair has this number hides hair and hat.</summary>
    public const int HIDE_VALUE = 99;

    public uint pieceId;
    public string? pieceModUrl;
    public uint glassId;
    public string? glassModUrl;
    public uint hatId;
    public string? hatModUrl;
    public uint headId;
    public bool hideHairAndHat;
    public string? modUrl;
    public string? textureUrl;
    public string? hairModUrl;
    public string? hairTextureUrl;

    public uint headModel { readonly get; set; }
    /// <summary>Model × 100 + face.</summary>
    public uint headSkin { readonly get; set; }
    public uint hairId { readonly get; set; }
    public uint hairModel { readonly get; set; }
    /// <summary>Model × 100 + colour.</summary>
    public uint hairSkin { readonly get; set; }

    /// <summary>
    /// The key is job × 10 + sex, so job 2 with sex 1 reads entry 21.
    /// </summary>
    static SysRoleBaseInfoVo? Base(byte job, byte sex) => BaseDataMgr.instance.GetSysRoleBaseInfo((uint)(job * 10 + sex));
    /// <summary>
    /// Id 0 means nothing is worn and is answered without a lookup.
    /// </summary>
    static SysWardrobe? Piece(uint id) => id == 0 ? null : BaseDataMgr.instance.GetDataById<SysWardrobe>(id);
    /// <summary>
    /// A missing or empty list counts as 0, so a look without entries does not throw.
    /// </summary>
    static uint First(uint[]? list) => list is { Length: > 0 } ? list[0] : 0;
    static string HatUrl(uint model) => $"Model/Role/Hat/{model}/Model/{model}.assetbundle";

    // ---- hair

    public void SetHairStyle(uint val, byte job, byte sex) => hairModel = val != 0 ? val : First(Base(job, sex)?.Hairstyle);

    /// <summary>
    /// The default reads hairModel, which must be set by then: model 12 with first colour 3 gives 3
    /// + 12 × 100 = 1203.
    /// </summary>
    public void SetHairSkin(uint val, byte job, byte sex) =>
        hairSkin = val != 0 ? val : First(Base(job, sex)?.Haircolor) + hairModel * 100;

    public void SetHair(uint hairModel, uint hairskin, byte job, byte sex)
    {
        SetHairStyle(hairModel, job, sex);
        SetHairSkin(hairskin, job, sex);
        // The parameter hides the property of the same name. With "this" the search uses the
        // resolved model, so a 0 that became the default look can still find its id.
        hairId = ClosetMode.Instance.GetWardrobe(this.hairModel, hairSkin, ClosetPartType.hair)?.id ?? 0;
        SetHairUrls();
    }

    /// <summary>Clothes that bring their own hair come first.</summary>
    public void SetHairId(uint hairId, byte job, byte sex, uint fashionId)
    {
        // The id is kept even where clothes overrule it below, so hairId and hairModel may belong
        // to different hair.
        this.hairId = hairId;
        // 99 is a mark and not a model, so clothes that carry it are passed over here and the
        // actor's own hair is resolved.
        if (Piece(fashionId) is { hair: not 0 and not HIDE_VALUE } fashion) (hairModel, hairSkin) = (fashion.hair, fashion.hair_print);
        else if (Piece(hairId) is { } hair) (hairModel, hairSkin) = (hair.model, hair.print);
        // Hair that the wardrobe does not know changes nothing; nobody stays bald for it.
        else if (hairId == 0 || hairModel == 0)
        {
            // An unknown id also comes here while no model has been set yet.
            SetHairStyle(0, job, sex);
            SetHairSkin(0, job, sex);
        }
        SetHairUrls();
    }

    void SetHairUrls()
    {
        // Built from the current numbers, so this has to run after both model and skin have
        // changed.
        hairModUrl = $"Model/Role/Hair/{hairModel}/Model/{hairModel}.assetbundle";
        hairTextureUrl = $"Model/Role/Hair/{hairModel}/FBX/Materials/{hairSkin}.assetbundle";
    }

    // ---- head

    public void SetHeadStyle(uint val, byte job, byte sex) => headModel = val != 0 ? val : (uint)(Base(job, sex)?.head ?? 0);

    public void SetHeadSkin(uint val, byte job, byte sex) =>
        headSkin = val != 0 ? val : First(Base(job, sex)?.Face) + headModel * 100;

    public void SetHead(uint headModel, uint headSkin, byte job, byte sex)
    {
        SetHeadStyle(headModel, job, sex);
        SetHeadSkin(headSkin, job, sex);
        // Searches with the resolved numbers, not with the parameters, which may be 0.
        headId = ClosetMode.Instance.GetWardrobe(this.headModel, this.headSkin, ClosetPartType.head)?.id ?? 0;
        SetHeadUrls();
    }

    /// <summary>The head that was chosen comes before the one that clothes bring.</summary>
    public void SetHeadId(uint headId, byte job, byte sex, uint fashionId)
    {
        // Cleared first, because the default branch does not touch it and would otherwise keep the
        // flag of an earlier head.
        hideHairAndHat = false;
        if (Piece(headId) is { } head)
        {
            (headModel, headSkin) = (head.model, head.print);
            hideHairAndHat = head.hair == HIDE_VALUE;
        }
        else if (Piece(fashionId) is { head_model: not 0 } fashion)
        {
            (headModel, headSkin) = (fashion.head_model, fashion.head_print);
            // The mark on clothes counts here only if they also bring a head and no chosen head
            // was found.
            hideHairAndHat = fashion.hair == HIDE_VALUE;
        }
        else
        {
            // Unlike hair, an unknown head does not keep the earlier model: without a head from
            // the clothes it returns to the base look.
            SetHeadStyle(0, job, sex);
            SetHeadSkin(0, job, sex);
        }
        SetHeadUrls();
    }

    void SetHeadUrls()
    {
        modUrl = $"Model/Role/Head/{headModel}/Model/{headModel}.assetbundle";
        textureUrl = $"Model/Role/Head/{headModel}/FBX/Materials/{headSkin}.assetbundle";
    }

    // ---- what is put on

    public void SetPieceId(uint id) => (pieceId, pieceModUrl) = (id, Piece(id) is { } piece ? HatUrl(piece.model) : null);
    /// <summary>
    /// An unknown id is still stored, but its address is null.
    /// </summary>
    public void SetHatId(uint id) => (hatId, hatModUrl) = (id, Piece(id) is { } hat ? HatUrl(hat.model) : null);

    /// <summary>Glasses with frames are drawn on the face; they have no model of their own.</summary>
    public void SetGlassId(uint id, ref bool special)
    {
        (glassId, glassModUrl) = (id, null);
        // Without a known piece the address stays null and special keeps the caller's value. It is
        // only ever raised here, so the caller has to clear it beforehand.
        if (Piece(id) is not { } glasses) return;
        if (glasses.other.Length > 0) special = true;
        else glassModUrl = HatUrl(glasses.model);
    }
}
