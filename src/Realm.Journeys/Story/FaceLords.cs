namespace Realm.Journeys.Story;

/// <summary>
/// At its own level and in the gear of that level, a lord of the story beats a hero who only stands there, and falls to one who fights and leaves
/// red ground. If it fails, mend the lord's numbers with both in view.
/// </summary>
public sealed class FaceLords : Journey
{
    /// <summary>Seconds in which a hero learns to move, and for which a lord talks.</summary>
    const double Longest = 90, LongestTalk = 60;

    /// <summary>The level, the first room of the dungeon, and its lord.</summary>
    static readonly (int Level, uint Dungeon, uint Lord)[] lords =
        [(16, 20010, 11039), (22, 20004, 11029), (29, 20040, 11109), (39, 20042, 11119), (49, 20044, 11129), (59, 20046, 11139)];

    /// <summary>A lord may have a good day.</summary>
    const int Tries = 2;

    static double Now => Platform.Clocks.Game;

    protected override void Play()
    {
        Begin();
        foreach (var (level, dungeon, lord) in lords)
        {
            Level(level);
            Meet(dungeon, lord);
            string name = Nearest(lord)!.MonsterVo!.SysMonsterVO!.name;
            Order("hp 99999");
            Until(() => Steer(Nearest(lord)!.Position, near: 1.3f), $"{name} is reached");
            HoldKeys();
            double began = Now;
            Until(() =>
            {
                // In a dungeon the hero fights by itself.
                if (Hero.IsHalfAI && !MapMode.InStory && SeesButtons()) Screen.Button("Stop").Tap();
                return Hero.IsDie;
            }, () => $"{name} beats whoever stands still; {Me.CurHp} of {Me.Hp} HP are left", Longest);
            double stood = Now - began;
            GoHome();

            (double fought, ulong least) = (0, 100);
            for (int tries = 0; least == 0 || fought == 0; tries++)
            {
                Require(tries < Tries, $"{name} can be beaten");
                Meet(dungeon, lord);
                Order("hp 99999");
                (began, least) = (Now, 100);
                Fight(() =>
                {
                    least = Math.Min(least, Hero.IsDie ? 0 : 100 * Me.CurHp / Me.Hp);
                    return least == 0 || Nearest(lord) == null;
                });
                fought = Now - began;
                if (least == 0) GoHome();
            }
            Picture($"{name} of level {level}: {stood:0} s for who stands still, {fought:0} s and {100 - least}% of the HP for who fights");
            Travel(Maps.Town);
        }
    }

    void GoHome()
    {
        Opened<CopyFailView>().Button("Revive in town").Tap();
        Arrive(Maps.Town);
    }

    void Meet(uint dungeon, uint lord)
    {
        Travel(dungeon);
        Fight(() => Nearest(lord) != null && !MapMode.InStory);
        // Most have something to say first.
        Wait(2);
        Until(() => !MapMode.InStory && SeesButtons(), "all is said", LongestTalk);
    }
}
