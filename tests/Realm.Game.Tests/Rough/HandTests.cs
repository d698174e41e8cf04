/*
 * Plays the game with random input for a set number of frames and fails with the gathered faults,
 * the seed and the deeds before each. Play gets a hero into the world and then runs in spells: Do
 * draws one deed after another until the spell's frames are used up, and BecomeFree then checks
 * that the hero can still get loose. Faults come in through GoesWrong, which lets play go on until
 * there are too many kinds, so a single run can show several. The deeds, the faults and the one
 * source of chance are shared by all these steps.
 */
using Realm.Engine.Devices;
using Realm.Game.Login;
using Realm.Game.Tests.Journeys;

namespace Realm.Game.Tests.Rough;

/// <summary>A small child has the pointer and the keys: of a hero with all functions open, and of one that has just been made.</summary>
public sealed class HandTests
{
    const int FramesForOne = 6000;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Random_hands_break_nothing(bool newcomer) => JourneyTests.Play(new RandomHands(FramesForOne * Rough.Share, newcomer));

    /// <param name="newcomer">The hero begins its story, with all its lessons.</param>
    sealed class RandomHands(int frames, bool newcomer) : RoughJourney
    {
        /// <summary>Frames of play between two looks at whether the hero is still free.</summary>
        const int Spell = 1500;
        const int MostFaults = 40, HighLevel = 75;

        static readonly Key[] keys =
        [
            Key.Left, Key.Right, Key.Up, Key.Down, Key.W, Key.A, Key.S, Key.D, Key.J, Key.K, Key.U, Key.I, Key.O, Key.Q, Key.Space,
            Key.Escape, Key.Enter, Key.Tab, Key.Backspace,
        ];

        /// <summary>
        /// Each choice draws from this one source, so the order of the draws belongs to what a seed
        /// means: one draw more or less, or a longer list of keys, makes an old seed play
        /// differently.
        /// </summary>
        readonly Random chance = new(Rough.Seed);
        readonly Dictionary<string, string> faults = [];
        readonly Queue<string> deeds = new();

        protected override void GoesWrong(string fault)
        {
            // The first two lines tell one kind of fault from another. Only the first of a kind is
            // kept, with its deeds; later ones neither replace it nor count towards the limit.
            string kind = string.Join(' ', fault.Split('\n').Take(2));
            if (faults.TryAdd(kind, $"{fault}\n  after {string.Join("; ", deeds)}") && faults.Count == MostFaults) Stop("the rest is not played");
        }

        /// <summary>
        /// Ends the play by throwing, both when the limit is reached in the middle and when faults
        /// are left at the end.
        /// </summary>
        void Stop(string why) => throw new JourneyException($"{why}; seed {Rough.Seed}, {faults.Count} faults:\n{string.Join('\n', faults.Values)}");

        protected override bool FromTheBeginning => newcomer;

        protected override void Play()
        {
            // The second tap on a way out, while the map changes, is refused and noted.
            ExpectError("正在切换场景");
            if (newcomer)
            {
                SignIn("Tilda");
                Until(Stands, "the player stands in the world");
            }
            else
            {
                Begin(level: HighLevel);
                foreach (string order in (string[])["guides on", "vip 12", "give 900000 100000000", "give 900001 1000000", "give 900002 100000"])
                    Try(order);
            }
            for (int left = frames; left > 0; left -= Spell)
            {
                // The frame count is looked at only between deeds, so the last deed may run past
                // the end of its spell. With 6000 frames there are four spells of 1500; a
                // remainder makes a shorter last one.
                for (int end = Platform.Clocks.FrameCount + Math.Min(left, Spell); Platform.Clocks.FrameCount < end;) Do();
                BecomeFree();
                Rough.Tell($"{left} frames left, {faults.Count} faults");
            }
            if (faults.Count > 0) Stop("it was played to the end");
        }

        void Do()
        {
            // Whoever quits plays no more, and only the computer itself can ask for that.
            if (IsAskedToQuit)
            {
                Note("stays");
                Press(Key.Escape);
                Frames(5);
                return;
            }
            if (LoginView.Instance.IsOpened)
            {
                Note("signs in");
                SignInAnew();
                return;
            }
            // One time in three it is any point of the window, otherwise the middle of a button.
            // It is drawn even for deeds that make no use of it.
            var at = chance.Next(3) == 0 ? Anyplace() : SomeButton();
            // Of twenty draws, twelve tap, two drag, one each turns the wheel, holds and types,
            // and the last three press a key.
            switch (chance.Next(20))
            {
                case < 12:
                    // What lies under the point is named before the tap, since the tap may change
                    // it.
                    Note($"taps {UIEvents.HitAt(at)?.ToString() ?? $"{at.X:0} {at.Y:0}"}");
                    UIHand.TapAt(at, chance.Next(1, 4));
                    break;
                case < 14:
                    var to = Anyplace();
                    Note($"drags from {UIEvents.HitAt(at)} to {to.X:0} {to.Y:0}");
                    UIHand.Drag(at, to, frames: 6);
                    break;
                case 14:
                    (Platform.Input.Scripted.Pointer, Platform.Input.Scripted.PointerInside) = (at, true);
                    Platform.Input.Scripted.Wheel = new(0, chance.Next(-5, 6));
                    Note("turns the wheel");
                    break;
                case 15:
                    Note($"holds {UIEvents.HitAt(at)}");
                    UIHand.TapAt(at, chance.Next(20, 60));
                    break;
                case 16:
                    Note("types");
                    Platform.Input.Scripted.Text = chance.Next(2) == 0 ? "12" : "Mira [b]";
                    break;
                default:
                    var key = keys[chance.Next(keys.Length)];
                    Note($"presses {key}");
                    HoldKeys(key);
                    Frames(chance.Next(1, 15));
                    // Without this the key would stay down during the deeds that follow.
                    HoldKeys();
                    break;
            }
            Frames(chance.Next(1, 12));
        }

        /// <summary>
        /// Called before the deed is done, so a fault that arises during it finds it as the last in
        /// the list. Only the latest twelve are kept.
        /// </summary>
        void Note(string deed)
        {
            deeds.Enqueue(deed);
            if (deeds.Count > 12) deeds.Dequeue();
        }

        Vector2 Anyplace() => new(chance.Next(Platform.Window.Width), chance.Next(Platform.Window.Height));

        /// <summary>The middle of something that takes taps; what lies on top comes as often as all the rest.</summary>
        Vector2 SomeButton()
        {
            var root = chance.Next(2) == 0 && ViewManager.Topmost() is IView { gameObject: { } top } && top.Alive() ? top : Platform.Scene.Root;
            var buttons = root.AllBelow<UICollider>().Where(one => one.IsActiveAndEnabled && Camera.Of(one.Owner.Layer) != null)
                .Select(one => Camera.Of(one.Owner.Layer)!.WorldToScreen(one.Owner.ToWorld(new(one.LocalBounds.Center, 0))).AsVector2())
                .Where(UIHand.IsOnScreen).ToArray();
            // Where nothing on the screen takes taps, any point must do, as there is nothing to
            // choose from.
            return buttons is [] ? Anyplace() : buttons[chance.Next(buttons.Length)];
        }

        void BecomeFree()
        {
            Require(!Platform.Window.CloseAsked, $"the game still runs; seed {Rough.Seed}, after {string.Join("; ", deeds)}");
            Note("wants to be free");
            if (BecomesFree()) return;
            // This is noted like any other fault, and may be the one that ends the play. If not,
            // the new sign-in lets the next spell start afresh.
            GoesWrong($"the hero is not free again: {Captor}");
            SignInAnew();
        }
    }
}
