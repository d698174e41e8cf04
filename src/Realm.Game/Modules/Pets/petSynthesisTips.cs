/*
 * OpenView shows nothing: it runs closedCallback at once, then clears it.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class petSynthesisTips : BaseView<petSynthesisTips>
{
    public Action? closedCallback;

    public void OpenView(byte type, PetVo oldVo, PetVo newVo)
    {
        closedCallback?.Invoke();
        closedCallback = null;
    }
}
