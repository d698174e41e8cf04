/*
 * Fixes the line-up's size and opens through the inherited OpenView, whatever showTips says.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetEmbattleView : BaseView<PetEmbattleView>
{
    /// <summary>Places in the line-up.</summary>
    public const int PetPosNum = 5;

    public void Openview(bool showTips) => OpenView();
}
