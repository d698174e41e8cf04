namespace Realm.Practice;

/// <summary>A part of the practice world. A class of this assembly that derives from it takes part by itself; see README.md.</summary>
public abstract class PracticeFeature
{
    protected PracticeWorld World { get; private set; } = null!;
    protected WorldRules Rules => World.Rules;

    /// <summary>A world without tables and maps leaves out the features that need them.</summary>
    protected internal virtual bool NeedsRules => true;

    internal static IEnumerable<PracticeFeature> All() =>
        typeof(PracticeFeature).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(PracticeFeature)))
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .Select(type => (PracticeFeature)Activator.CreateInstance(type)!);

    /// <summary>All join before the first registers: whoever registers may ask any other for what it shares.</summary>
    internal void Join(PracticeWorld world) => World = world;

    internal void Begin() => Register();

    /// <summary>Asks for requests, events and orders, and does nothing yet: other features may still be to come.</summary>
    protected abstract void Register();

    // ---- what a feature asks for

    /// <summary>Answers a request of a hero. A request has one handler.</summary>
    protected void On<TRequest>(Action<Hero, TRequest> handler) where TRequest : class, IMessage, new() =>
        World.Requests.On(ForHero(handler));

    /// <summary>The same for a request of a function: to whom that is closed, the request's own reply refuses it.</summary>
    protected void On<TRequest>(uint function, Action<Hero, TRequest> handler) where TRequest : class, IMessage, new()
    {
        uint code = (uint)new TRequest().getCode();
        if (!DefaultAnswers.CanRefuse(code)) throw new InvalidOperationException($"The reply to {typeof(TRequest).Name} cannot say no: ask {nameof(Hero.HasOpen)} and answer yourself.");
        On<TRequest>((hero, request) =>
        {
            if (hero.HasOpen(function)) handler(hero, request);
            else hero.Send(DefaultAnswers.Refusal(code, ResultCodes.NotOpen));
        });
    }

    /// <summary>Answers some requests of a kind in place of their handler, whether there is one or not.</summary>
    protected void Claim<TRequest>(Func<Hero, TRequest, bool> when, Action<Hero, TRequest> handler)
        where TRequest : class, IMessage, new() =>
        World.Requests.Claim((session, request) => World.Heroes.Of(session) is { } hero && when(hero, request), ForHero(handler));

    /// <summary>Hears a request after it was answered, or refused.</summary>
    protected void After<TRequest>(Action<Hero, TRequest> listener) where TRequest : class, IMessage, new() =>
        World.Requests.After(ForHero(listener));

    protected void When<TEvent>(Action<TEvent> listener) where TEvent : WorldEvent => World.When(listener);

    /// <summary>Does something again and again, for as long as the world lives.</summary>
    protected void Every(double seconds, Action action) => World.After(seconds, () =>
    {
        Every(seconds, action);
        action();
    });

    /// <summary>Adds a console order that is carried out for every hero who is playing, or for the one whose client sent it.</summary>
    /// <param name="usage">Its name, and its arguments in capitals: "give GOODS [COUNT]".</param>
    /// <param name="run">Gets the words behind the name. An <see cref="ArgumentException"/> tells what is wrong with them.</param>
    protected void Order(string usage, string help, Action<Hero, string[]> run) => World.Console.Add(usage, help, words =>
    {
        Hero[] heroes = World.Console.Sender is { } sender ? [sender] : [.. World.Heroes.Playing];
        foreach (var hero in heroes) run(hero, words);
        return heroes.Length == 0 ? "Nobody is playing." : $"Done for {string.Join(", ", heroes.Select(hero => hero.Name))}.";
    });

    protected T Other<T>() where T : PracticeFeature => World.Feature<T>();

    Action<PracticeSession, TRequest> ForHero<TRequest>(Action<Hero, TRequest> handler) => (session, request) =>
    {
        if (World.Heroes.Of(session) is { } hero) handler(hero, request);
    };

    // ---- what every feature is asked

    /// <summary>Its share in attributes and power. Call <see cref="Hero.Remeasure"/> when the share has changed.</summary>
    protected internal virtual void AddAttributes(Hero hero, Attributes sum) { }

    /// <summary>Its fields of the hero's own record, 3/1.</summary>
    protected internal virtual void Describe(Hero hero, PRoleAttr record) { }

    /// <summary>Its fields of the hero as others on the map see it, 4/4.</summary>
    protected internal virtual void Describe(Hero hero, PMapRole record) { }

    /// <summary>Its fields of the hero in the list of characters, 1/1.</summary>
    protected internal virtual void Describe(Hero hero, PLoginInfo record) { }

    /// <summary>Its fields of a stack or a piece of equipment, wherever that is sent.</summary>
    protected internal virtual void Describe(Item item, PGoods record) { }

    /// <summary>The store that such goods arrive in, if they are this feature's and do not belong in the bag.</summary>
    protected internal virtual byte? StoreFor(uint goodsId) => null;

    /// <summary>New rules for a map, if it is this feature's.</summary>
    protected internal virtual MapRules? RulesFor(SysMapVo map) => null;
}
