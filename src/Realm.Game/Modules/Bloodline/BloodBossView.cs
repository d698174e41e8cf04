/*
 * Ties the view to panel Function.BloodBoss, with no layer and lazy UI.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodBossView : BaseView<BloodBossView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.BloodBoss;
}
