/*
 * Routes each incoming request to its code by the number that getCode returns. On, Claim and After
 * register into one shared route per number; Take finds that route, which reads the body once and
 * picks who answers. A claim whose condition holds goes before the plain handler, and listeners
 * come last.
 */
namespace Realm.Practice;

/// <summary>Who answers which request: one handler, those who claim some of its requests, and those who only listen.</summary>
public sealed class Requests
{
    interface IRoute
    {
        void Take(PracticeSession session, ByteStream body, Action unanswered);
    }

    sealed class Route<TRequest> : IRoute where TRequest : class, IMessage, new()
    {
        public Action<PracticeSession, TRequest>? Handler;
        public Action<PracticeSession, TRequest>? Listeners;
        public readonly List<(Func<PracticeSession, TRequest, bool> When, Action<PracticeSession, TRequest> Handler)> Claims = [];

        public void Take(PracticeSession session, ByteStream body, Action unanswered)
        {
            var request = Messages.Read<TRequest>(body);
            // Asks every condition, even after one has held, so that two claims on one request are
            // noticed before any handler runs.
            var claims = Claims.FindAll(claim => claim.When(session, request));
            if (claims.Count > 1) throw new InvalidOperationException($"{claims.Count} features claim the same {typeof(TRequest).Name}.");
            // One match among three claims runs that claim alone; with no match the plain handler
            // runs, or unanswered if there is none.
            if ((claims.Count == 1 ? claims[0].Handler : Handler) is { } handler) handler(session, request);
            else unanswered();
            // Listeners hear of unanswered requests too, but not of one whose handler threw.
            Listeners?.Invoke(session, request);
        }
    }

    readonly Dictionary<uint, IRoute> routes = [];

    public void On<TRequest>(Action<PracticeSession, TRequest> handler) where TRequest : class, IMessage, new()
    {
        var route = RouteOf<TRequest>();
        if (route.Handler != null)
            throw new InvalidOperationException($"{typeof(TRequest).Name} has a handler already. Join it by Claim or After.");
        route.Handler = handler;
    }

    public void Claim<TRequest>(Func<PracticeSession, TRequest, bool> when, Action<PracticeSession, TRequest> handler)
        where TRequest : class, IMessage, new() => RouteOf<TRequest>().Claims.Add((when, handler));

    public void After<TRequest>(Action<PracticeSession, TRequest> listener) where TRequest : class, IMessage, new() =>
        RouteOf<TRequest>().Listeners += listener;

    internal void Take(uint code, PracticeSession session, ByteStream body, Action unanswered)
    {
        if (routes.TryGetValue(code, out var route)) route.Take(session, body, unanswered);
        else unanswered();
    }

    Route<TRequest> RouteOf<TRequest>() where TRequest : class, IMessage, new()
    {
        uint code = (uint)new TRequest().getCode();
        if (!routes.TryGetValue(code, out var route)) routes[code] = route = new Route<TRequest>();
        // Holds only while no two request types share a number: the second to register would fail
        // at this cast.
        return (Route<TRequest>)route;
    }
}
