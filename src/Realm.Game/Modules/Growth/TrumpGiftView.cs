namespace Realm.Game.Modules.Growth;

/// <summary>The page of the gift shop that sells an artifact.</summary>
[Unbuilt]
public class TrumpGiftView : SimpleView
{
    public override bool IsLazyUI => true;
}
