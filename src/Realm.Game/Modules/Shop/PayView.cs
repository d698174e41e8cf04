namespace Realm.Game.Modules.Shop;

/// <summary>The recharge page: what the store sells for money.</summary>
[Unbuilt]
public class PayView : BaseView<PayView>
{
    /// <summary>What scripts put into an order.</summary>
    public string PayChannel = "";

    [Child("soon")] EmptyNote soon;

    public override bool IsLazyUI => true;
    public override void HandleAfterOpenView() => soon.Show(true);

    public void OpenView(int subView) => OpenView();
    public void updateView() { }
}
