/*
 * Offers an empty SetErrorMsg, which PetControl calls on a refused star-up.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetCombineView : BaseView<PetCombineView>
{
    public void SetErrorMsg(bool refused) { }
}
