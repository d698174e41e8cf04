namespace Realm.Game.Modules.Shop;

/// <summary>The gift for a first payment.</summary>
public class FristPayGiftView : BaseView<FristPayGiftView>;
