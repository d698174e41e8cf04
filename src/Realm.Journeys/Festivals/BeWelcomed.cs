namespace Realm.Journeys.Festivals;

/// <summary>Who has come far while the realm is young is welcomed at the next sign-in, and led to the VIP gifts.</summary>
public sealed class BeWelcomed : Journey
{
    protected override void Play()
    {
        Begin(level: 20);
        Level(80);
        SignInAnew();
        var window = Opened<NewServerView>();
        Picture("the welcome");
        window.Button("See the VIP gifts").Tap();
        Closed<NewServerView>();
        Opened<ChapterView>();
    }
}
