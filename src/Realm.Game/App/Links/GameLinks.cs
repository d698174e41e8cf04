namespace Realm.Game.App.Links;

/// <summary>The real answers to what shared code asks of the features.</summary>
public static class GameLinks
{
    public static void Connect()
    {
        FeatureLinks.Map = new MapLink();
        FeatureLinks.Actors = new ActorLink();
        FeatureLinks.Login = new LoginLink();
        FeatureLinks.Effects = new EffectLink();
    }
}
