using Realm.Content.Building;
using Realm.Content.Modelling;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes;

/// <summary>
/// What happens during the movements of each model, and which movement may follow which. A blow strikes at its moment, then
/// lets the next blow of a chain in, then running, and at last comes to rest.
/// </summary>
static class ActionData
{
    /// <summary>Fighting movements with the numbers by which they are asked for.</summary>
    static readonly (int State, string Name)[] Fights =
    [
        (3, "attack1"), (4, "attack2"), (5, "attack3"), (6, "attack4"), (7, "skill1"), (8, "skill2"), (9, "skill3"), (17, "skill4"),
        (2003, "attack12"), (2008, "skill22"),
    ];

    static readonly (int State, string Name)[] AtRest = [(0, "idel"), (1, "run"), (134, "idel_city"), (137, "idel_city1"), (1, "run_city")];

    /// <summary>These end by themselves and leave their model at rest.</summary>
    static readonly string[] Ending = ["hit", "hitfly", "fall", "roll", "catch"];

    const string Back = "WinCallBack", Rule = "CheckStateString";

    public static Job Job() => Building.Job.Recipe("Xml/ActData", ".bytes", () => new FileData("xml/actdata.bytes", Write()));

    static IEnumerable<(string Key, IEnumerable<Motion> Motions)> Models()
    {
        // Whoever has no entry of his own moves like the first of these.
        yield return ("100001", HumanMotions.For(1));
        yield return ("200001", Creature.Motions(Creature.Trot, 0));
        foreach (int id in ModelList.RoleIds) yield return ($"{id}r", HumanMotions.For(id / 1000));
        foreach (int id in ModelList.MonsterIds) yield return (id.ToString(), Creature.Motions(Creature.Trot, 0));
    }

    static byte[] Write()
    {
        var functions = new List<string> { Rule, Back };
        var to = new GameWriter();
        var models = Models().ToList();
        to.Short(models.Count);
        foreach (var (key, motions) in models)
        {
            to.Text(key);
            bool Matters(Motion motion) =>
                motion.Events.Count > 0 || AtRest.Any(rest => rest.Name == motion.Name) || Ending.Contains(motion.Name);
            var states = motions.Where(Matters).ToList();
            to.Short(states.Count);
            foreach (var motion in states) State(to, motion, functions);
        }
        var file = new GameWriter();
        file.Short(functions.Count);
        foreach (string function in functions) file.Text(function);
        file.Bytes(to.ToArray());
        return file.ToArray();
    }

    static void State(GameWriter to, Motion motion, List<string> functions)
    {
        bool fights = Fights.Any(fight => fight.Name == motion.Name), ends = fights || Ending.Contains(motion.Name);
        var events = motion.Events.Select(told => (told.At, told.Function, told.Number, Change: ((int, string)?)null)).ToList();
        if (fights)
            foreach (float at in new[] { 0.72f, 0.97f })
                events.AddRange(Fights.Where(next => next.Name != motion.Name).Select(next => (at, Rule, 0, ((int, string)?)next)));
        if (ends)
        {
            events.Add((0.98f, Rule, 0, (1, "run")));
            events.Add((1, Back, 0, null));
        }
        to.Text(motion.Name);
        to.Short(events.Count);
        foreach (var (at, function, number, change) in events)
        {
            // Thousandths of a per cent, and a half more: the reader cuts off what comes after the point.
            to.Int(at >= 1 ? 100_000 : (int)MathF.Round(at * 100) * 1000 + 500);
            if (!functions.Contains(function)) functions.Add(function);
            to.Int(functions.IndexOf(function));
            to.Int(number);
            to.Text("");
            to.Byte(change == null ? 0 : 1);
            if (change is var (state, name)) Change(to, state, name);
        }
        int own = Array.FindIndex(AtRest, rest => rest.Name == motion.Name);
        (int, string)[] changes = own < 0 ? [] : [.. AtRest.Take(4).Where(rest => rest.State != AtRest[own].State), .. Fights];
        to.Short(changes.Length);
        foreach (var (state, name) in changes) Change(to, state, name);
    }

    /// <summary>When this state is asked for, the movement follows.</summary>
    static void Change(GameWriter to, int state, string name)
    {
        to.Byte(0);
        to.Int(state);
        to.Text(name);
    }
}
