/*
 * Ties the panel id Function.StarBoss to a lazy view on NoneLayer.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class StarBossView : BaseView<StarBossView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.StarBoss;
}
