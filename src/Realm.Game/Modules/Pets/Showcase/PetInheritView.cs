/*
 * Keeps two pets: leftVo is handed to OpenView, and rightVo is set by Pick when the player chooses
 * from the grid of all pets. A notice of UPDATE_INHERIT drops the pick and draws both sides and
 * the grid again, while leftVo stays.
 */
namespace Realm.Game.Modules.Pets.Showcase;

/// <summary>Two pets side by side: the one that inherits, and the one that the player picks for it. The server does the rest.</summary>
public sealed class PetInheritView : SimpleView
{
    [Child("left/modelContainer")]  TurningModel RoleModelLeft;
    [Child("left/lvlNow")]          UILabel lab_leftLvl;
    [Child("right")]                SceneObject rightGo;
    [Child("right/modelContainer")] TurningModel RoleModelRight;
    [Child("items/grid")]           UIGrid gri_items;

    PetVo? leftVo, rightVo;

    public void OpenView(PetVo vo)
    {
        leftVo = vo;
        Show();
        UpdateLeftInfo();
        // The view can be opened again for another pet, so a pick from last time must not remain.
        rightVo = null;
        UpdateRightInfo();
        UpdateItems();
    }

    public override void OnRegiest() => Listen(PetMode.Instance, UpdateHandler);

    public void UpdateHandler(object sender, int code)
    {
        if (code != PetMode.UPDATE_INHERIT) return;
        rightVo = null;
        UpdateRightInfo();
        UpdateLeftInfo();
        UpdateItems();
    }

    public void UpdateLeftInfo()
    {
        lab_leftLvl.text = $"{leftVo?.pPet?.level}";
        UpdateModel(isLeft: true);
    }

    public void UpdateRightInfo()
    {
        // Without a pick the whole side is hidden and its model left as it was; the next pick
        // replaces it.
        rightGo.Active = rightVo != null;
        if (rightVo != null) UpdateModel(isLeft: false);
    }

    public void UpdateModel(bool isLeft) => (isLeft ? RoleModelLeft : RoleModelRight).ShowPet(isLeft ? leftVo : rightVo);

    public void UpdateItems() => gri_items.Fill<Item, PetVo>(PetMode.Instance.AllPets, Pick);

    void Pick(PetVo pet)
    {
        rightVo = pet;
        UpdateRightInfo();
    }

    sealed class Item : UIEntry<PetVo>
    {
        [Child("icon")] UISprite icon;

        protected override void Show()
        {
            if (data.SysPet is { } pet) icon.SetItemIcon(pet.head_icon);
        }
    }
}
