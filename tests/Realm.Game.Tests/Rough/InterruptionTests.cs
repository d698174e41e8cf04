using Realm.Game.Login;
using Realm.Game.Modules.Story;
using Realm.Game.Tests.Journeys;

namespace Realm.Game.Tests.Rough;

/// <summary>The worst moment for a broken line, a journey or a farewell is one in which a window is open.</summary>
public sealed class InterruptionTests
{
    const int WindowsForOne = 8;

    [Fact]
    public void The_game_comes_back_from_under_each_window() => JourneyTests.Play(new Interrupted());

    sealed class Interrupted : Journey
    {
        const int HighLevel = 75;
        const uint Elsewhere = Maps.Sunmeadow;

        readonly List<string> faults = [];
        string at = "the beginning";

        protected override void GoesWrong(string fault)
        {
            // At each sign-in also those features ask for their own that are not built yet. And some ways need to be told where.
            string[] harmless = ["which no feature of the practice world answers", "but was given nothing"];
            if (!harmless.Any(fault.Contains)) faults.Add($"{at}: {fault}");
        }

        protected override void Play()
        {
            var chance = new Random(Rough.Seed);
            Begin(level: HighLevel, name: "Zebulon");
            int[] ways = [.. UIGuideConst.Actions.Where(way => !way.Value.IsDefined(typeof(UnbuiltAttribute), false)
                && !way.Value.DeclaringType!.IsDefined(typeof(UnbuiltAttribute), false)).Select(way => way.Key).Order()];
            chance.Shuffle(ways);
            int left = WindowsForOne * Rough.Share;
            var seen = new HashSet<string>();
            foreach (int way in ways)
            {
                if (left == 0) break;
                if (OpenBy(way) is not { } window || !seen.Add(window)) continue;
                left--;
                at = $"{window} (way {way}), the line breaks";
                CutLink();
                Until(() => AppNet.main.connected && Stands(), at);
                OpenBy(way);
                at = $"{window} (way {way}), the map changes";
                Travel(MapParser.Instance.MapId == Elsewhere ? Maps.Town : Elsewhere);
                OpenBy(way);
                at = $"{window} (way {way}), somebody else signs in";
                Begin(name: "Ida");
                Until(() => ViewManager.Topmost() == null, () => $"{at}: nothing is open; there is {ViewManager.Topmost()}: {Anywhere.Reading()}");
                Require(!Anywhere.Reading().Contains("Zebulon"), $"{at}: the last character is still shown: {Anywhere.Reading()}");
                Begin(name: "Zebulon");
            }
            Require(faults.Count == 0, $"seed {Rough.Seed}:\n{string.Join('\n', faults)}");
        }

        string? OpenBy(int way)
        {
            while (ViewManager.Topmost() != null)
            {
                Press(Engine.Devices.Key.Escape);
                Frames(10);
            }
            UIGuideConst.openByUIGuideID(way);
            Wait(1);
            return ViewManager.Topmost()?.GetType().Name;
        }
    }
}
