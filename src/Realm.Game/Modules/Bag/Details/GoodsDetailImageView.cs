/*
 * Draws the preview of an item by its kind: a title, a portrait, a chat bubble, a mount, pet or
 * sprite, or the player's hero with the item put on. Show empties the panel first and then takes
 * one branch, so nothing mixes with the item before. The hero goes through Dress and UpdateModel,
 * companions through Present, and both stand on the same stage with the same drag control. Hide
 * and Clear dispose the models, while the ids of pieces tried on stay and are put on the next
 * hero.
 */
namespace Realm.Game.Modules.Bag.Details;

/// <summary>What an item grants, beside its detail: a title, a portrait, a bubble, a companion, or the player's hero wearing it.</summary>
public sealed class GoodsDetailImageView : SimpleView
{
    /// <summary>
    /// Values of SysWardrobe.type, told apart in TryOn.
    /// </summary>
    const int Body = 2, Weapon = 3, Glasses = 5, FacePiece = 6, ChatBubble = 7;
    /// <summary>
    /// Values of SysTitleVo.res_type; each fills a different widget in UpdateTitle.
    /// </summary>
    const int TextTitle = 1, PictureTitle = 2, EffectTitle = 3;
    const int HeroScale = 200, HeroAngle = 180, CompanionScale = 150, CompanionAngle = 130, Tilt = 345;
    /// <summary>The stage is scaled so that either fills the panel.</summary>
    const float HeroStage = 0.47f, CompanionStage = 0.72f;

    [Child("bg/stand/ground")] UIWidget bg;
    [Child("bg/stand")]        SceneObject stand;
    [Child("itemName")]        UILabel lab_itemName;
    [Child("title")]           SceneObject title;
    [Child("title/titlelab")]  UILabel lab_title;
    [Child("title/titleIcon")] UISprite titleIcon;
    [Child("title/light")]     EffectSlot titleGo;
    [Child("head")]            UISprite head;
    [Child("bubble")]          UISprite bubble;
    [Child("model")]           SceneObject modParent;
    [Child("spin")]            UIDragRotate spin;

    /// <summary>Never reset: pieces that are looked at one after the other are tried on together.</summary>
    uint curFashion, curWeapon, curGlasses, curMouth, curWing;
    /// <summary>
    /// Null until UpdateModel first needs the hero, and again after Empty.
    /// </summary>
    RoleDisplay? role;
    /// <summary>The mount, the pet and the sprite.</summary>
    BaseDisplay? RoleModel, PetModel, deedModel;

    public void Show(SysItemVo vo)
    {
        Show();
        Empty();
        lab_itemName.text = vo.name;
        // Title and model exclude each other; portrait and bubble have widgets of their own, which
        // Empty has blanked.
        title.Active = vo.Kind == ItemKind.Title;
        modParent.Active = !title.Active;
        uint id = TableNumbers.Id(vo.other);
        switch (vo.Kind)
        {
            case ItemKind.Title: UpdateTitle(id); break;
            case ItemKind.Mount: UpdateMount(id); break;
            case ItemKind.SpriteDeed: UpdateElf(id); break;
            case ItemKind.Pet: UpdatePet(id); break;
            case ItemKind.Portrait or ItemKind.Costume: ShowLook(vo); break;
            // The index is job * 2 + sex - 3: job 1 with sex 1 gives 0, job 1 with sex 2 gives 1,
            // job 2 with sex 1 gives 2. A granted item without a row shows nothing.
            case ItemKind.CostumeBox:
                // One row for each job and sex.
                uint granted = TableNumbers.FirstOfRow(vo.other, MeVo.instance.job * 2 + MeVo.instance.sex - 3);
                if (BaseDataMgr.instance.getGoodsVo(granted) is { } look) ShowLook(look);
                break;
            default:
                // Kinds not named above show the hero in whatever has been tried on so far; a wing
                // fragment adds its wing to that first.
                if (vo.Kind == ItemKind.WingFragment) curWing = id;
                Dress();
                break;
        }
    }

    /// <summary>
    /// A portrait lists one id per job, so job 1 takes element 0, and a job beyond the list gives
    /// 0. A costume holds the id of a single wardrobe piece.
    /// </summary>
    void ShowLook(SysItemVo item)
    {
        if (item.Kind == ItemKind.Portrait) ShowPortrait(TableNumbers.List(item.other).ElementAtOrDefault(MeVo.instance.job - 1));
        else if (BaseDataMgr.instance.GetDataById<SysWardrobe>(TableNumbers.Id(item.other)) is { } piece) TryOn(piece);
    }

    void ShowPortrait(int id)
    {
        if (BaseDataMgr.instance.GetDataById<SysHeadVo>(id) is not { } portrait) return;
        head.Owner.Active = true;
        head.SetHeadIcon(portrait.print.ToString());
    }

    /// <summary>
    /// Remembers the piece by its type and redraws the hero with all remembered pieces. A type not
    /// listed changes none of them, but the hero is still shown.
    /// </summary>
    void TryOn(SysWardrobe piece)
    {
        switch (piece.type)
        {
            case Body: curFashion = piece.id; break;
            case Weapon: curWeapon = piece.id; break;
            case Glasses: curGlasses = piece.id; break;
            case FacePiece: curMouth = piece.id; break;
            // A bubble is only a picture, so it returns before Dress and no hero is made.
            case ChatBubble:
                bubble.SetCommon(piece.id.ToString());
                return;
        }
        Dress();
    }

    void Dress() => UpdateModel(0, curFashion, curWeapon, curGlasses, curMouth, curWing);

    /// <summary>What is 0 stays as the player wears it. So does the hair, always.</summary>
    public void UpdateModel(uint hairId, uint fashionId, uint weaponId, uint glasses, uint mouth, uint wing)
    {
        // Cloned once and reused until Empty drops it. Show empties first, so its new hero starts
        // in the player's own clothes and the remembered pieces are put on again.
        if (role == null)
        {
            role = DisplayCreater.CloneMe(modParent, Vector3.Zero, spin, HeroScale, HeroAngle, modParent.Layer, Tilt, null, bg);
            role.PlayShowAnimation();
        }
        SetStage(HeroStage);
        if (weaponId != 0) role.ChangeWeapon(weaponId, false, false);
        if (fashionId != 0) role.ChangeBody(null, fashionId, false);
        if (glasses != 0) role.ChangeGlasses(glasses, false);
        if (mouth != 0) role.ChangeFacepiece(mouth, false);
        if (wing != 0) role.ChangeWing(wing, false);
    }

    public void UpdateTitle(uint TitleId)
    {
        // Without a row the title stays blank, as Empty left it.
        if (BaseDataMgr.instance.GetDataById<SysTitleVo>(TitleId) is not { } row) return;
        switch (row.res_type)
        {
            case EffectTitle: titleGo.Play(row.res_id.ToString()); break;
            case PictureTitle: titleIcon.SetTitleIcon(row.res_id); break;
            case TextTitle: lab_title.text = row.name; break;
        }
    }

    public void UpdateMount(uint mountId)
    {
        if (BaseDataMgr.instance.GetDataById<SysMount>(mountId) != null)
            Present(ref RoleModel, DisplayCreater.CreatMount(mountId, LoadRoleCallBack));
    }

    public void UpdatePet(uint petId)
    {
        if (BaseDataMgr.instance.GetSysPet(petId) != null)
            Present(ref PetModel, DisplayCreater.CreatePet(new PetVo { PetId = petId }, callback: LoadRoleCallBack));
    }

    public void UpdateElf(uint petId)
    {
        // Sprites have their row in the wardrobe table, unlike mounts and pets.
        if (BaseDataMgr.instance.GetDataById<SysWardrobe>(petId) != null)
            Present(ref deedModel, DisplayCreater.CreateDeedSpriteDisplay(petId, false, LoadRoleCallBack));
    }

    /// <summary>
    /// Takes the field by reference so that the three companion kinds share one path. The old model
    /// is disposed before its field is overwritten, as nothing else here would still reach it. With
    /// a null model the stage is still shown.
    /// </summary>
    void Present(ref BaseDisplay? shown, BaseDisplay? model)
    {
        shown?.Dispose();
        shown = model;
        SetStage(CompanionStage);
        model?.AddToUINode(modParent, Vector3.Zero, CompanionScale, CompanionAngle, modParent.Layer, spin, Tilt, 0, bg);
    }

    /// <summary>
    /// Empty hides the stage and the drag control, so every model has to pass through here to be
    /// seen.
    /// </summary>
    void SetStage(float scale) => (stand.Active, spin.Owner.Active, modParent.LocalScale) = (true, true, new(scale));

    /// <summary>A model that has just loaded joins the window's pass.</summary>
    public void LoadRoleCallBack(BaseDisplay display)
    {
        // Loading can end after the panel is gone, hence the test of view.
        if (view != null) display.gameObject?.SetLayer(modParent.Layer);
    }

    /// <summary>Nothing of the item before stays.</summary>
    void Empty()
    {
        // Hide can be called before the panel was ever built, when the widgets below do not exist
        // yet.
        if (!isInit || view == null) return;
        // Disposed before the fields are cleared. The drag control lets go of its target as well,
        // or it would go on turning a disposed model.
        foreach (var model in (ReadOnlySpan<BaseDisplay?>)[role, RoleModel, PetModel, deedModel]) model?.Dispose();
        (role, RoleModel, PetModel, deedModel, spin.target) = (null, null, null, null, null);
        titleGo.Stop();
        lab_title.text = titleIcon.spriteName = bubble.spriteName = "";
        head.Owner.Active = stand.Active = spin.Owner.Active = false;
    }

    public override void Hide()
    {
        Empty();
        base.Hide();
    }

    public override void Clear()
    {
        // Has to come before the base call: once view is null Empty returns early and would leave
        // the models undisposed.
        Empty();
        base.Clear();
    }
}
