namespace Realm.Journeys.Updates;

/// <summary>Most files are fetched while the player plays: pale slimes stand in for monsters, and what is needed now comes first.</summary>
public sealed class PlaySmallInstall : UpdateJourney
{
    const string Film = "/v1.0.0_1/Video/v30022.avi", City = "/v1.0.0_1/Scene/1036.assetbundle";
    const uint Stillwater = 10010, Chest = 1022;

    protected override string Channel => SDKType.Default;
    protected override bool Small => true;

    /// <summary>A journey waits for each answer within the frame: a slow line over real ports would hold up all of them.</summary>
    public override bool StartsAsInstalled => false;

    protected override void Play()
    {
        // The line is slow at first so that the film is still missing when it is asked for, and
        // the toast can be seen; the higher number further down lets it arrive.
        Order("downloads slow 200");
        var login = AtLogin();
        // As the button in the window of the downloads does.
        GameDownLoadingManager.instance.StopDownload();
        login.Tap("denglu/TR/btn_play");
        Toast("on its way");
        Order("downloads slow 4000");
        Until(() => login.Shows("denglu/player"), "the film has come and plays");
        Press(Key.Escape);

        EnterNew("Tilda");
        Level(24);
        // Fetched is read before and after the journey to Stillwater: the city must be missing now
        // and be the last entry then. This depends on the stopped download, as a file fetched in
        // the background could take the last place.
        Require(!Fetched.Contains(City), "the city was fetched before anybody went there");
        Travel(Stillwater);
        Require(Fetched[^1] == City, "the city was not fetched first");
        Travel(Maps.Emberwood);
        Until(() => Monsters.Length > 0, "there are monsters");
        Until(() => Array.Exists(Monsters, StandsIn), "something stands in for a monster");
        Picture("pale slimes stand in");

        Order("downloads on");
        GameDownLoadingManager.instance.StartDownload();
        // The count is checked too, because Array.Exists is false for an empty array, and a map
        // without monsters would pass as one with real ones.
        Until(() => Monsters.Length > 0 && !Array.Exists(Monsters, StandsIn), "the real monsters have come");
        Picture("the real monsters");
        Until(() => GameDownLoadingManager.instance.DownCount() > 40, "much has been fetched");
        // Saved before the restart, as Fetched begins anew with it; an empty intersection later
        // shows that files already fetched were kept.
        string[] before = Fetched;

        StartAgain();
        EnterAgain("Tilda");
        Until(() => GameDownLoadingManager.instance.GetDownloadFinish(), "the rest has come");
        Require(GameDownLoadingManager.instance.ErrorCount() == 0, "some files were not found");
        Require(!Fetched.Intersect(before).Any(), $"fetched twice: {string.Join(", ", Fetched.Intersect(before))}");
        Require(before.Contains(Film), "the film was not fetched");

        long chests = Owned(Chest);
        var gift = Open<DownloadGiftView>("btn_download");
        See("The whole game is here", gift);
        Picture("the gift for waiting");
        gift.Button("Take the gift").Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        // The gift holds three chests, so a bag with 2 before must show 5 now.
        Until(() => Owned(Chest) == chests + 3 && !Screen.ShowsNamed("btn_download"), "the gift is taken, and the button has gone");
    }

    static BaseDisplay[] Monsters => [.. AppMap.Instance.ObjectList.OfType<MonsterDisplay>().Where(one => one.body.Alive())];

    static bool StandsIn(BaseDisplay monster) => AssetManager.IsReplaceObj(monster.body) || monster.bodyR;
}
