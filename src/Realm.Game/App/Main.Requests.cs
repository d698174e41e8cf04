namespace Realm.Game.App;

// Who waits for which answer of the server.
public sealed partial class Main
{
    /// <summary>The server never answers later than that; whoever still waits may ask again.</summary>
    const double Patience = 10;

    /// <summary>A request that is out.</summary>
    sealed record Asked(byte[] Request, uint Reply, Action? Accepted, Action? Refused, bool Waits)
    {
        /// <summary>The waiting view stands for it.</summary>
        public bool Waits { get; set; } = Waits;
        public double Since { get; } = Platform.Clocks.Real;
        public bool IsLost => Platform.Clocks.Real - Since > Patience;
    }

    readonly List<Asked> asked = [];

    /// <summary>Sends what a tap orders, unless it is out already.</summary>
    /// <returns>Whether it is on its way.</returns>
    internal bool Ask(ByteStream request, Action? accepted, Action? refused, bool waits, uint reply)
    {
        asked.RemoveAll(static one => one.IsLost);
        if (asked.Exists(one => one.Request.AsSpan().SequenceEqual(request.AsSpan()))) return false;
        UIEvents.IgnoreSecondTap();
        if (!SendAndWait(request, accepted, refused, waits, reply)) return false;
        // The button that was pressed is grey until then.
        if (waits && UIEvents.clicked?.Get<Button>() is { } button) WaitingView.Instance.DelayOpenView(button);
        return true;
    }

    /// <summary>Sends what is answered by <paramref name="reply"/>, or by the message of its own code.</summary>
    internal bool SendAndWait(ByteStream request, Action? accepted, Action? refused, bool waits, uint reply)
    {
        bool isLost = !AppNet.gameNet.connected();
        if (!isLost)
        {
            var code = request.AsSpan();
            // It has been closed by somebody else, and whoever was waiting has gone on.
            if (waits && !WaitingView.Instance.IsOpened) asked.ForEach(static one => one.Waits = false);
            if (reply == 0) reply = (uint)(code[0] << 8 | code[1]);
            if (Messages.Reply(reply) == null) Log.Error($"request {code[0]}/{code[1]}: no message answers it by its own code; name the one that does");
            else asked.Add(new(request.ToArray(), reply, accepted, refused, waits));
            if (waits) WaitingView.Instance.OpenView(true, null);
        }
        AppNet.gameNet.send(request);
        return !isLost;
    }

    /// <summary>The server answers in the order in which it was asked.</summary>
    Asked? TakeAsked(uint reply)
    {
        int at = 0;
        while (at < asked.Count && (asked[at].Reply != reply || asked[at].IsLost)) at++;
        if (at == asked.Count) return null;
        var answered = asked[at];
        asked.RemoveAt(at);
        if (answered.Waits && !asked.Exists(static one => one.Waits && !one.IsLost)) WaitingView.Instance.CloseView();
        return answered;
    }

    static void Tell(Asked answered, INetData reply)
    {
        var call = Messages.ResultOf(reply.GetCMD(), reply.GetMemoryStream()) == 0 ? answered.Accepted : answered.Refused;
        try { call?.Invoke(); }
        catch (Exception error) { Log.Exception(error, $"what waited for {reply.GetCMD() >> 8}/{reply.GetCMD() & 255} in {call!.Method.DeclaringType?.Name}.{call.Method.Name}"); }
    }

    /// <summary>The link is gone, and with it the answers: nobody can tell what has been carried out.</summary>
    void EndRequests()
    {
        if (asked.Exists(static one => one.Waits)) WaitingView.Instance.CloseView();
        asked.Clear();
    }
}
