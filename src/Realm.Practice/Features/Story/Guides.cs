namespace Realm.Practice.Features;

/// <summary>The client plays the tutorial by itself. The world only spares it those who begin past the story.</summary>
sealed class Guides : PracticeFeature
{
    /// <summary>The client's setting for that.</summary>
    const uint NoGuides = 90001;

    protected override void Register()
    {
        When<Created>(created =>
        {
            if (!World.TellsStory) created.Hero.State<Settings.Chosen>().Values[NoGuides] = 1;
        });
        Order("guides on|off", "lets heroes be shown the tutorial, or not", (hero, words) =>
        {
            uint off = words[0] switch { "on" => 0, "off" => 1, _ => throw new ArgumentException("Say on or off.") };
            hero.State<Settings.Chosen>().Values[NoGuides] = off;
            Settings.SendAll(hero);
        });
    }
}
