using Realm.Cases.Playing;
using Realm.Game.Login;
using Realm.Game.Tests.Journeys;

namespace Realm.Game.Tests.Rough;

/// <summary>The worst moment for a broken line, a journey or a farewell is one in which a window is open.</summary>
public sealed class InterruptionTests
{
    const int WindowsForOne = 8;

    [Fact]
    public void The_game_comes_back_from_under_each_window() => JourneyTests.Play(new Interrupted());

    sealed class Interrupted : RoughJourney
    {
        const int HighLevel = 75;
        const uint Elsewhere = Maps.Sunmeadow;
        const string Elder = "Zebulon", Novice = "Ida";

        readonly List<string> faults = [];
        readonly HashSet<string> seen = [];
        HashSet<string> atFirst = [];
        readonly GameClasses classes = new();
        string at = "the beginning";
        bool isOpening;

        protected override void GoesWrong(string fault)
        {
            // Some windows need to be told what to show.
            if (!isOpening) Note(fault);
        }

        protected override void Play()
        {
            var chance = new Random(Rough.Seed);
            Begin(name: Novice);
            atFirst = MainScreen();
            Begin(level: HighLevel, name: Elder);
            // The windows of pets open for who has one.
            Order("pet 1");
            Action[] doors = [.. Jumps(), .. Windows()];
            chance.Shuffle(doors);
            int left = WindowsForOne * Rough.Share;
            foreach (var door in doors)
            {
                if (left == 0) break;
                try
                {
                    if (Interrupt(door)) left--;
                }
                catch (JourneyException stop)
                {
                    Note(stop.Message);
                    Begin(name: Elder);
                }
            }
            Require(faults.Count == 0, $"seed {Rough.Seed}:\n{string.Join('\n', faults)}");
        }

        void Note(string fault)
        {
            faults.Add($"{at}: {fault}");
            Rough.Tell(faults[^1]);
        }

        /// <returns>Whether it led to a window that was not interrupted before.</returns>
        bool Interrupt(Action door)
        {
            if (OpenBy(door) is not { } window || !seen.Add(window)) return false;
            Rough.Tell($"{seen.Count}: {window}");
            at = $"{window}, the line breaks";
            CutLink();
            Until(() => AppNet.main.connected && Stands(), at);
            ComesBack();
            OpenBy(door);
            at = $"{window}, the map changes";
            Travel(MapParser.Instance.MapId == Elsewhere ? Maps.Town : Elsewhere);
            ComesBack();
            OpenBy(door);
            at = $"{window}, somebody else signs in";
            Begin(name: Novice);
            Until(() => ViewManager.Topmost() == null, () => $"nothing is open; {Captor}");
            if (Anywhere.Says(Elder)) Note($"the last character is still shown: {Anywhere.Reading()}");
            var now = MainScreen();
            now.SymmetricExceptWith(atFirst);
            if (now.Count > 0) Note($"the main screen is another than at first: {string.Join(", ", now)}");
            Begin(name: Elder);
            return true;
        }

        void ComesBack()
        {
            if (!BecomesFree()) Note($"the hero is not free; {Captor}");
        }

        /// <summary>The buttons and words of the main screen, but for the clock, the delay of the line and what scrolls.</summary>
        static HashSet<string> MainScreen() =>
        [
            .. Screen.Window.AllBelow<UICollider>().Where(one => one.IsActiveAndEnabled).Select(one => $"{one.Owner}"),
            .. Screen.Window.AllBelow<UILabel>()
                .Where(one => one.IsActiveAndEnabled && one.Owner.GetAbove<UIScrollView>() == null && one.Owner.Name is not ("Time" or "delay"))
                .Select(one => $"\"{one.plainText}\""),
        ];

        static IEnumerable<Action> Jumps() => UIGuideConst.Actions
            .Select(way => (Action)(() => UIGuideConst.openByUIGuideID(way.Key)));

        /// <summary>Opened as their cases open them. Those of the login are never seen in the world.</summary>
        IEnumerable<Action> Windows() => CaseFile.All().GroupBy(file => file.Window)
            .Where(window => classes.Find(window.Key) is { } type && type.Namespace != typeof(LoginView).Namespace
                && GameClasses.InstanceOf(type) is IView { layerType: not ViewLayer.NoneLayer })
            .Select(window => (Action)(() => (window.FirstOrDefault(file => file.Name == "usual") ?? window.Last()).TryOpen(classes)));

        /// <returns>The windows and pages that have opened; nothing where there is none.</returns>
        string? OpenBy(Action door)
        {
            at = "opening a window";
            if (ViewManager.Topmost() != null) ComesBack();
            var before = ViewManager.OpenViews.ToHashSet();
            isOpening = true;
            try { door(); }
            // Some open only for what has happened.
            catch (InvalidOperationException) { }
            Wait(1);
            isOpening = false;
            var opened = ViewManager.OpenViews.Where(view => !before.Contains(view) && view.gameObject is { ActiveInTree: true }).ToArray();
            return opened is [] ? null : string.Join(" and ", opened.Select(view => view.GetType().Name));
        }
    }
}
