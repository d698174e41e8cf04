namespace Realm.Journeys.Story;

/// <summary>
/// A lord of the story beats whoever leaves all to Auto, even a hero as strong as the story makes one, with the best tonics in the bag. Somebody
/// of middling skill beats it by hand, in no more than the gear of that level and without a potion, at the third try at the latest.
/// If it fails, mend the lord's numbers with both in view.
/// </summary>
public sealed class FaceLords : Journey
{
    /// <summary>Seconds that Auto may fight, and for which a lord talks.</summary>
    const double Longest = 200, LongestTalk = 60;
    const int Tries = 3;
    const uint MeadowTonic = 100126, EmberTonic = 100127, SunfireTonic = 100128;

    /// <summary>The level, the first room of the dungeon, its lord, and the strengthening that heroes have by then.</summary>
    static readonly (int Level, uint Dungeon, uint Lord, int Strengthened)[] lords =
    [
        (16, 20010, 11039, 3), (18, 20004, 11029, 3), (29, 20040, 11109, 3), (39, 20042, 11119, 6), (49, 20044, 11129, 16), (59, 20046, 11139, 16),
    ];

    static double Now => Platform.Clocks.Game;

    protected override void Play()
    {
        Begin(name: "Bert", isMan: true);
        foreach (uint tonic in new[] { MeadowTonic, EmberTonic, SunfireTonic }) Give(tonic, 99);
        foreach (var (level, dungeon, lord, strengthened) in lords)
        {
            Level(level);
            Order($"strengthen 0 {strengthened}");
            if (level > 40) Order("blood 6");
            if (level > 40) Order("artifact 100 1");
            string name = Meet(dungeon, lord);
            double began = Now;
            Until(() => IsOver(lord), $"{name} or the hero falls", Longest);
            Require(Hero.IsDie, $"{name} beats whoever leaves all to Auto; {Me.CurHp} of {Me.Hp} HP are left");
            Picture($"{name} beats whoever leaves all to Auto at level {level} in {Now - began:0} seconds");
            GoHome();
        }

        Begin();
        foreach (var (level, dungeon, lord, _) in lords)
        {
            // Victories teach, too.
            if (Me.Level < level) Level(level);
            for (int tries = 1; !Beats(level, dungeon, lord, tries); tries++) Require(tries < Tries, $"lord {lord} can be beaten at level {level}");
        }
    }

    bool Beats(int level, uint dungeon, uint lord, int tries)
    {
        string name = Meet(dungeon, lord);
        double began = Now;
        // Each try teaches what to look out for.
        var toll = FightByHand(() => IsOver(lord), overlooked: 2 + tries);
        bool won = !Hero.IsDie;
        Picture($"{name} of level {level}, try {tries}: {(won ? "won" : "lost")} by hand in {Now - began:0} seconds, least HP {toll.Least}%");
        if (won) Travel(Maps.Town);
        else GoHome();
        return won;
    }

    static bool IsOver(uint lord) => Hero.IsDie || Nearest(lord) == null;

    void GoHome()
    {
        // A last bolt may still fell the lord, and then the way out opens by itself.
        Until(() => CopyFailView.Instance.IsOpened || MapParser.Instance.MapId == Maps.Town, "the fight ends", LongestTalk);
        if (CopyFailView.Instance.IsOpened) Opened<CopyFailView>().Button("Revive in town").Tap();
        Arrive(Maps.Town);
        Require(!Hero.IsDie, "the hero comes out dead");
    }

    /// <summary>Stands before the lord in full health, and has heard what it has to say.</summary>
    string Meet(uint dungeon, uint lord)
    {
        Travel(dungeon);
        Fight(() => Nearest(lord) != null && !MapMode.InStory);
        // Most have something to say first. Then Auto goes on.
        Wait(2);
        Until(() => !MapMode.InStory && !WarningView.Instance.IsOpened && SeesButtons() && Hero.IsHalfAI, "the fight begins", LongestTalk);
        Order("hp 99999");
        return Nearest(lord)!.MonsterVo!.SysMonsterVO!.name;
    }
}
