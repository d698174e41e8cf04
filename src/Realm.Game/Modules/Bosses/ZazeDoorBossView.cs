/*
 * Ties the panel id Function.GateBoss to a lazy view on NoneLayer.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class ZazeDoorBossView : BaseView<ZazeDoorBossView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.GateBoss;
}
