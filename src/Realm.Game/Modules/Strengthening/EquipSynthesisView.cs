/*
 * Serves as the page behind the Synthesis tab of AlchemyView.
 */
namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class EquipSynthesisView : BaseView<EquipSynthesisView>
{
    public override bool IsLazyUI => true;
    public void SetErrorMsg(bool refused) { }
}
