namespace Realm.Game.Modules.Wardrobe;

/// <summary>The page of the gift shop that sells an outfit.</summary>
[Unbuilt]
public class FashionGiftView : SimpleView
{
    public override bool IsLazyUI => true;
}
