using Realm.Game.Tests.Journeys;

namespace Realm.Game.Tests.Rough;

/// <summary>Every reply that is heard at all comes with random fields while a hero stands in the world.</summary>
public sealed class ConfusedWorldTests
{
    /// <summary>Of so many replies, one comes in each plain run.</summary>
    const int RepliesForOne = 6;

    [Fact]
    public void A_confused_server_keeps_no_hero() => JourneyTests.Play(new Confused());

    sealed class Confused : RoughJourney
    {
        const int HighLevel = 75, Together = 8, Times = 3;

        readonly List<string> faults = [];
        string at = "";

        protected override void GoesWrong(string fault)
        {
            // An error that is told of what the server has sent is right.
            if (fault.Contains("Exception:") && !fault.Contains(nameof(WireException))) faults.Add($"{at}: {fault}");
        }

        protected override void Play()
        {
            var chance = new Random(Rough.Seed);
            Begin(level: HighLevel);
            var odd = new OddReplies(CaseFile.All().SelectMany(OddReplies.In).Distinct(), chance);
            MessageShape[] heard = [.. Messages.Schema.All.Where(shape => shape is { Kind: ShapeKind.Reply, IsSpare: false }
                && AppNet.main.HandlersOf(shape.Code) is [_, ..])];
            for (int left = heard.Length * Rough.Share / RepliesForOne; left > 0; left -= heard.Length)
            {
                chance.Shuffle(heard);
                foreach (var some in heard.Take(left).Chunk(Together)) Hear(some, odd);
            }
            Require(faults.Count == 0, $"seed {Rough.Seed}:\n{string.Join('\n', faults)}");
        }

        void Hear(MessageShape[] some, OddReplies odd)
        {
            at = string.Join(", ", some.Select(shape => $"{shape.Module}/{shape.Command}"));
            foreach (var shape in some)
                for (int i = 0; i < Times; i++)
                {
                    OddReplies.Say(odd.Make(shape).ToArray());
                    Frames(3);
                }
            if (BecomesFree()) return;
            // A server that takes a dead hero for a living one lets nobody walk. The next good word is that of a sign-in.
            SignInAnew();
            if (!BecomesFree()) faults.Add($"{at}: the hero is not free, not even after a new sign-in: {Captor}");
        }
    }
}
