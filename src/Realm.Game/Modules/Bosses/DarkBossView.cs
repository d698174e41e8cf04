/*
 * A page on no layer, whose OpenView ignores both floor and boss and simply opens.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossView : BaseView<DarkBossView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.DarkBoss;

    public void OpenView(uint floor, ulong bossId) => OpenView();
}
