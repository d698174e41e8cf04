namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetView : BaseView<PetView>
{
    public enum OpenType { Advance }

    public void OpenView(OpenType MainType, ulong SubType, bool showtips) => OpenView();
}
