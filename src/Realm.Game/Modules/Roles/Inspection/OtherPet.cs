/*
 * Fills one cell of a pet list from a PPet and passes that same object to OtherPetView when the
 * cell is clicked. The constructor binds the child widgets first, because SetData writes straight
 * into them.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>A pet in the list of another player. A click opens its view.</summary>
public sealed class OtherPet
{
    [Child("")]          Button cell;
    [Child("bg")]        UISprite m_icon;
    [Child("name")]      UILabel name;
    [Child("level")]     UILabel m_level;
    [Child("stars/0")]   UISprite star;
    [Child("stars/num")] UILabel stars;

    public OtherPet(SceneObject root) => Binder.Bind(this, root);

    public void SetData(PPet pet)
    {
        var tables = BaseDataMgr.instance;
        m_icon.atlas = AtlasManager.Instance.GetAtlas("MonsterHeadAtlas");
        m_icon.spriteName = tables.GetDataById<SysPetBase>(pet.petId)?.head_icon.ToString() ?? "";
        // The row is looked up by pet and awakening level together; without one the cell falls
        // back to xing_liang.
        star.SetCommon(tables.GetDataById<SysPetAwaken>(pet.petId, pet.awakeLevel)?.star ?? "xing_liang");
        name.text = ChatText.Name(pet.name);
        (m_level.text, stars.text) = (pet.level.ToString(), "×" + pet.star);
        cell.onClick = _ => OtherPetView.Instance.InitOpenView(pet);
    }
}
