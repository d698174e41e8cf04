/*
 * Gives the lottery's prize window a callback, ResetEffect, which does nothing here.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetLottoView : BaseView<PetLottoView>
{
    public void ResetEffect() { }
    public void DestroyEffect() { }
}
