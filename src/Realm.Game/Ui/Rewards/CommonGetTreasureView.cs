namespace Realm.Game.Ui.Rewards;

/// <summary>Reveals a mount, wings or another treasure that the player has won. It has no layout yet, since none of them can be won.</summary>
[Unbuilt]
public class CommonGetTreasureView : BaseView<CommonGetTreasureView>
{
    public void ShowMount(uint mountId, uint star) => OpenView();
    public void ShowWing(uint id) => OpenView();
    public void ShowGuardSprite(uint id) => OpenView();
    public void ShowShenBing(uint id) => OpenView();
    public void ShowElfN(uint id) => OpenView();
    public void ShowHoly(uint id) => OpenView();
    public void ShowDancer(uint id) => OpenView();
    public void ShowSpellbook(uint id) => OpenView();
    public void ShowAmulet(uint id) => OpenView();
    public void ShowTitle(uint id) => OpenView();
    public void ShowGuarder(uint id) => OpenView();
    /// <summary>Clothes are not revealed.</summary>
    public void ShowFashion(uint fashionId) { }
}
