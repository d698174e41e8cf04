namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetView : BaseView<PetView>
{
    public enum OpenType { Advance, Lotto, Embattle, Sprite, Card, equipt, equipt_strengthening, equipt_treasure, devour, combine, awake }

    public void OpenView(OpenType MainType, ulong SubType, bool showtips) => OpenView();
    public void UpdateTips() { }
}
