/*
 * Declares a BaseView singleton type that reports its UI as lazy.
 */
namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class awakenView : BaseView<awakenView>
{
    public override bool IsLazyUI => true;
    public void SetErrorMsg(bool refused) { }
}
