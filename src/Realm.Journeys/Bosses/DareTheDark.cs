using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bosses;

/// <summary>
/// The first dark boss has an owner already: the player strikes them down, and takes boss and hoard. The second time the rivals are real. A stone
/// marks where it fell, and the entry stays used after a new sign-in.
/// </summary>
public sealed class DareTheDark : BossJourney
{
    const int Whisper = 17101, FirstVisit = 17151;

    static DarkBossBattleModel Fights => DarkBossBattleModel.Instance;

    protected override void Play()
    {
        Begin(Job.Ranger, level: 42);
        SetOut(entries: "3/3");
        Order("guides on");
        Arrive(FirstVisit);
        Until(() => Fights.BelongerId == 1, "somebody owns it already");
        GuideSays("Somebody owns this boss already");
        ObeyGuide();
        GuideSays("choose whom to strike");
        // Whoever only reads has hurt nobody.
        Never(() => Fights.BelongerId != 1 || Me.FightMode != FightMode.PVE, seconds: 12, what: "the lesson strikes somebody by itself");
        ObeyGuide();
        GuideSays("Strike the owner down");
        ObeyGuide();
        Fight(() => Fights.BelongerId == Me.Id, "the boss is the player's");
        Picture("the boss has changed hands");
        Win();

        Order("guides off");
        SetOut(entries: "2/3");
        Arrive(Whisper);
        Until(() => AppMap.Instance.playerList.Count > 3, "rivals have come");
        int turns = 0;
        Fight(() => turns++ == 150 || SuccessView.Instance.IsOpened || Hero.IsDie);
        Picture("rivals fight for it, too");
        Until(() => !Hero.IsDie, "the hero stands", seconds: 60);
        // Whoever lies there when it falls has no part in it.
        Order("boss fall");
        Win();

        Travel(Whisper);
        Until(() => AppMap.Instance.GetHeadStone(Whisper) != null, "a stone marks where it fell");
        WalkTo(13, 2);
        Picture("the stone");
        Travel(Maps.Town);

        SignInAnew();
        var page = OpenPage();
        See("1/3", page);
        Picture("the boss is away");
    }

    UIHand OpenPage()
    {
        var window = Open<DungeonBossView>("btn_dungeonBoss");
        window.Button("Dark Bosses").Tap();
        Wait(1);
        return window["DarkBossView"];
    }

    void SetOut(string entries)
    {
        var page = OpenPage();
        See(entries, page);
        page.Row("Whisper").Tap();
        Wait(1);
        Picture($"the dark bosses, entries {entries}");
        page.Button("Into the dark").Tap();
    }

    void Win()
    {
        FightOn(() => SuccessView.Instance.IsOpened);
        Picture("whose it was");
        GoOn(() => MapParser.Instance.IsDarkBoss);
    }
}
