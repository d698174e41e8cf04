/*
 * Checks when the news open by themselves and how the film on the login screen ends. The first
 * start shows the news unasked, and the film is stopped once by key and once left to run out. The
 * second start must stay quiet until the button is tapped, and the third opens the news again
 * because their text has changed in between.
 */
namespace Realm.Journeys.Updates;

/// <summary>New news open once, page by page; the film plays over the login screen.</summary>
public sealed class ReadNewsAndWatchFilm : UpdateJourney
{
    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        var login = Opened<LoginView>();
        var news = Opened<UpdateAnnounceView>();
        See("Welcome to Realm", news);
        Picture("the news open by themselves");
        news.Tap("btn_get");
        Until(() => news.Shows("diban/Texture"), "the picture is there");
        // A page with a picture also carries an address, and it has to be a web address for the
        // button to lead anywhere.
        Require(UpdateAnnounceView.Instance.GoUrl.StartsWith("http", StringComparison.Ordinal), "the picture leads nowhere");
        Picture("a page with a picture");
        Press(Key.Enter);
        See("practice world", news);
        news.Tap("btn_close");
        Closed<UpdateAnnounceView>();

        login.Tap("denglu/TR/btn_play");
        // Shows is asked first, so Video is not looked up while the player is hidden; a frame past
        // 20 proves that the film moves and does not just stand there.
        Until(() => login.Shows("denglu/player") && Video.Frame > 20, "the film plays");
        Picture("the film");
        Press(Key.Escape);
        Until(() => !login.Shows("denglu/player"), "the film is gone");
        login.Tap("denglu/TR/btn_play");
        Until(() => Video.Frame > 130, "the film is nearly over");
        Picture("its last shot");
        // No key is pressed this time, so the player has to vanish at the end of the film.
        Until(() => !login.Shows("denglu/player"), "the film ends by itself");

        StartAgain();
        // The hand is taken again, since the login window of the earlier start is gone.
        login = AtLogin();
        Never(() => UpdateAnnounceView.Instance.IsOpened);
        login.Tap("denglu/TR/btn_announce");
        See("Welcome to Realm", Opened<UpdateAnnounceView>());
        ReadNews();

        Order("news The bridge is mended | Mind the new paint.");
        StartAgain();
        See("Mind the new paint", Opened<UpdateAnnounceView>());
    }

    /// <summary>
    /// Looked up anew at each use, so it follows the window across restarts; reading Frame fails if
    /// there is no player.
    /// </summary>
    static UIVideo Video => LoginView.Instance.FindInChild<UIVideo>("denglu/player")!;
}
