namespace Realm.Game.Modules.Shop;

/// <summary>The gift for a first payment.</summary>
[Unbuilt]
public class FristPayGiftView : BaseView<FristPayGiftView>;
