/*
 * Puts a newly gained treasure on the stage of the window, with its name, kind, description and
 * banner. ShowTreasure expects openType and the id that belongs to it to be set already. It clears
 * the stage, lets PutOnStage choose the Stage method for the kind, and then reads from
 * unitDisplay, trump and title what has really appeared, to switch the surroundings to match. A
 * Stage method returns the name to write; models go through Stand, which keeps them in unitDisplay
 * until DisposeModel.
 */
namespace Realm.Game.Ui.Rewards;

// What is seen of each kind of treasure.
public sealed partial class CommonGetTreasureView
{
    /// <summary>Titles below this have no picture under their own number.</summary>
    const uint FirstPicturedTitle = 1001;
    const float ModelScale = 150, PetScale = 205, TitleScale = 1.6f, GuardianScale = 0.6f, WingScale = 200, NameBelowKind = 10;
    /// <summary>Faces look out of the window; a pet is seen half, a mount wholly from its side.</summary>
    const int ModelAngle = 130, PetAngle = 100, MountAngle = 80, GuardianAngle = 205, Tilt = 345;
    /// <summary>How high over the stage those stand that float.</summary>
    const float WingHeight = 230, SoulHeight = 110, GuardianHeight = 90;

    [Child("info/pet")]                SceneObject pet;
    [Child("info/pet/ring")]           UIWidget ring;
    [Child("info/pet/modelContainer")] SceneObject modelContainer;
    [Child("info/trump")]              ItemContainer trump;
    [Child("info/titleGround")]        SceneObject titleGround;
    [Child("info/title")]              UISprite title;
    [Child("info/title/grid")]         UIGrid titleGrid;
    [Child("info/emblem")]             SceneObject emblem;
    [Child("info/lab_type/bg")]        UISprite banner;
    [Child("info/lab_type/plate")]     SceneObject plate;
    [Child("info/lab_type/lab_type")]  UILabel lab_type;
    [Child("info/lab_type/name")]      UILabel lab_name;
    [Child("info/desc")]               UILabel lab_desc;
    [Child("burst")]                   EffectSlot burst;

    /// <summary>
    /// Owned by this window: Stand sets it and DisposeModel ends it. Whether it is null also
    /// decides if the pet node stays visible.
    /// </summary>
    BaseDisplay? unitDisplay;

    void ShowTreasure()
    {
        // The stage has to be emptied first, since the lines after PutOnStage take whatever is
        // active for the new treasure. A title left on from before would bring up its ground and
        // keep the emblem away.
        DisposeModel();
        trump.SetActive(false);
        title.Owner.Active = false;
        var (kind, name, desc) = PutOnStage();
        // What has no name goes by its kind.
        (lab_type.text, lab_name.text) = string.IsNullOrEmpty(name) ? ("", kind) : (kind, name);
        // The name moves down by 10 only when the kind is written too; a single line sits level
        // with the plate. A guardian has a name but no kind, and a god weapon only a kind, so both
        // get the single line.
        lab_name.Owner.LocalPosition = plate.LocalPosition - new Vector3(0, lab_type.text == "" ? 0 : NameBelowKind, 0);
        // With neither kind nor name, as for an openType that PutOnStage does not list, the plate
        // goes as well.
        plate.Active = lab_name.text != "";
        lab_desc.text = desc ?? "";
        titleGround.Active = title.Owner.Active;
        pet.Active = unitDisplay != null;
        // The emblem fills an empty stage: kinds that put nothing there, such as GodWeapon and
        // ELFN, and ids whose data was not found. It reads pet.Active, so it must follow the line
        // that sets it.
        emblem.Active = !pet.Active && !trump.Owner.Active && !title.Owner.Active;
        banner.SetCommon(openType switch
        {
            OpenType.Soul => "jsxzl",
            OpenType.Mount => "hdxzq",
            OpenType.Wing => "hdxyy",
            OpenType.TrumpAndPet => "hdxcw",
            _ => "hdxwg",
        });
        banner.MakePixelPerfect();
        burst.Play("20005", seconds: 2);
    }

    /// <summary>Shows the thing, and answers what is written under it.</summary>
    (string Kind, string? Name, string? Desc) PutOnStage() => openType switch
    {
        OpenType.TrumpAndPet => (Word("CommonGetTreasure_200"), StagePet(trumpId), BaseDataMgr.instance.GetSysPet(trumpId)?.doc),
        OpenType.GodWeapon => (Word("CommonGetTreasure_300"), null, null),
        OpenType.SpecialFromChoujiang => (Word(GoodsConst.IsEquip(specialPgift.id) ? "CommonGetTreasure_1000" : "CommonGetTreasure_1100"),
            StageGoods(specialPgift.id, itemNum), showDesc ? GoodsConst.GetItemDesc(specialPgift.id) : null),
        OpenType.Mount => (Word("CommonGetTreasure_900"), StageMount(mountId), null),
        OpenType.Wing => (Word("CommonGetTreasure_800"), StageWings(wingId), null),
        OpenType.ELFN => (Word("CommonGetTreasure_400"), null, null),
        OpenType.Amulet => (Word("CommonGetTreasure_600"), StageGoods(amulet, 1), null),
        OpenType.Title => (Word("CommonGetTreasure_700"), StageTitle(titleid), null),
        OpenType.Soul => (Word("CommonGetTreasure_500"), StageSoul(soulId), null),
        OpenType.Guarder => ("", StageGuardian(guarderId), null),
        _ => ("", null, null),
    };

    /// <summary>
    /// Goods without a name are not shown at all: the container stays hidden, the emblem takes its
    /// place, and the null makes the kind stand as the name. The handlers are cleared after Show,
    /// so that none set by it remains and the picture does not react to touch.
    /// </summary>
    string? StageGoods(uint id, ulong count)
    {
        if (GoodsConst.GetItemName(id, true) is not { Length: > 0 } name) return null;
        trump.SetActive(true);
        trump.Show(id, count);
        (trump.onClick, trump.onPress) = (null, null);
        return name;
    }

    /// <summary>
    /// Title 1001 and above use the sprite and need a data row; without one, null is returned
    /// before anything is switched on. Title 1000 and below use the grid, need no row and return
    /// null for the name, so the window writes the kind instead.
    /// </summary>
    string? StageTitle(uint id)
    {
        var row = BaseDataMgr.instance.GetDataById<SysTitleVo>(id);
        bool pictured = id >= FirstPicturedTitle;
        if (pictured && row == null) return null;
        title.Owner.Active = true;
        title.Enabled = pictured;
        titleGrid.Owner.Active = !pictured;
        titleGrid.Reposition();
        if (pictured) title.SetTitleIcon(id);
        title.Owner.LocalScale = new(TitleScale, TitleScale, 1);
        return pictured ? row!.name : null;
    }

    /// <summary>
    /// An unknown pet is logged and leaves the stage empty, as with a soul; mounts, guardians and
    /// wings that are not found pass without a log line.
    /// </summary>
    string? StagePet(uint id)
    {
        if (BaseDataMgr.instance.GetSysPet(id) is not { } row) return Unknown("宠物ID错误");
        Stand(DisplayCreater.CreatePet(new PetVo { PetId = id }), row.height, PetScale, PetAngle);
        return row.name;
    }

    string? StageSoul(uint id)
    {
        if (BaseDataMgr.instance.GetSysBloodSoul(id) is not { } row) return Unknown("战灵ID错误");
        Stand(DisplayCreater.CreateSoul(id), SoulHeight, ModelScale, ModelAngle);
        return row.name;
    }

    string? StageGuardian(uint id)
    {
        if (BaseDataMgr.instance.GetDataById<SysGuarder>(id) is not { } row) return null;
        var guardian = DisplayCreater.CreateGuarder(id, false, null, isMe: false);
        // The scale builds on the display's own ScaleN, where the other models take a constant or
        // the size in their row, and the figure stands upright instead of tilted.
        Stand(guardian, GuardianHeight, guardian.ScaleN * GuardianScale, GuardianAngle, tilt: 0);
        // The name in GuarderMode goes first; the one in the data row serves only if that is null.
        return GuarderMode.Instance.GetItemByGuarder(id)?.name ?? row.name;
    }

    string? StageMount(uint id)
    {
        if (BaseDataMgr.instance.GetDataById<SysMount>(id) is not { } row) return null;
        Stand(DisplayCreater.CreatMount(id, null), row.height / 10, row.size, MountAngle);
        return Plates.Split(row.name).Name;
    }

    /// <summary>
    /// Unknown wings give an empty name instead of null, which ShowTreasure treats alike.
    /// </summary>
    string StageWings(uint id)
    {
        if (BaseDataMgr.instance.GetDataById<SysWingVo>(id) == null) return "";
        Stand(DisplayCreater.CreatWing(id, null), WingHeight, WingScale, angle: 0);
        return Plates.Split(GetWingName(id)).Name;
    }

    /// <summary>
    /// Takes over the display, so the caller must not dispose of it. The pet node is switched on
    /// before the model is added, since container and ring lie inside it. If display is null,
    /// ShowTreasure switches the node off again.
    /// </summary>
    void Stand(BaseDisplay? display, float height, float scale, int angle, int tilt = Tilt)
    {
        unitDisplay = display;
        pet.Active = true;
        display?.AddToUINode(modelContainer, new(0, height, 0), scale, angle, XRotation: tilt, widget: ring);
    }

    static string? Unknown(string line)
    {
        MyDebug.Log(line);
        return null;
    }

    /// <summary>
    /// Clearing the field makes a second call harmless, and tells ShowTreasure that no model stands
    /// there.
    /// </summary>
    void DisposeModel()
    {
        unitDisplay?.Dispose();
        unitDisplay = null;
    }
}
