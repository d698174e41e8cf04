/*
 * Tells DayChanged once for each hero whose last noted day is over, and adds console orders that
 * move the date. Greet does the telling; it is reached when a hero enters, each second, and at the
 * end of Skip, through which the orders pass.
 */
using System.Globalization;

namespace Realm.Practice.Features;

/// <summary>Tells each hero when its day has changed, and lets the date jump by order.</summary>
sealed class Calendar : PracticeFeature
{
    const double MostHours = 24 * 366;

    sealed class LastDay
    {
        public int Day { get; set; }
    }

    protected override void Register()
    {
        When<Entered>(entered => Greet(entered.Hero));
        Every(1, GreetAll);
        World.Console.Add("day", "moves the date on to the next midnight", _ => Skip(TimeSpan.FromDays(1) - World.Now.TimeOfDay));
        World.Console.Add("clock TIME", "moves the date on to the next such time of day, like 19:14:50", words =>
        {
            var wait = TimeSpan.Parse(words[0], CultureInfo.InvariantCulture) - World.Now.TimeOfDay;
            if (wait.Duration() >= TimeSpan.FromDays(1)) throw new ArgumentException("That is no time of a day.");
            // At 20:00, 21:00 means one hour on, while 19:00 gives minus one hour and so becomes
            // 23 hours on.
            return Skip(wait < TimeSpan.Zero ? wait + TimeSpan.FromDays(1) : wait);
        });
        World.Console.Add("away HOURS", "cuts everybody off and moves the date on, as if they came back so much later", words =>
        {
            double hours = double.Parse(words[0]);
            // Written as a negated range so that NaN is refused too.
            if (hours is not (> 0 and <= MostHours)) throw new ArgumentException("That is no time between now and next year.");
            World.Console.Cut();
            // Told before Skip, while the old date still holds.
            World.TellEvents();
            return Skip(TimeSpan.FromHours(hours));
        });
    }

    string Skip(TimeSpan time)
    {
        World.Skip(time);
        World.Sends(Other<Connection>().Time());
        GreetAll();
        return $"It is {World.Now:yyyy-MM-dd HH:mm}.";
    }

    void GreetAll()
    {
        foreach (var hero in World.Heroes.Playing) Greet(hero);
    }

    void Greet(Hero hero)
    {
        var last = hero.State<LastDay>();
        if (!World.IsOver(last.Day)) return;
        // Noted before telling, so a Greet from within a handler does not tell again. Several days
        // away bring one DayChanged, not one for each.
        last.Day = World.Day;
        World.Tell(new DayChanged(hero));
    }
}
