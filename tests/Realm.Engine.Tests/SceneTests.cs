/*
 * Checks the scene tree: cloning, the life of components, searching, turning, moving between
 * parents and picking. xUnit makes a new instance for each test, so the constructor gives every
 * test a freshly started platform and empty lists. Part is the component under observation: it
 * reports each life-cycle call through Report, mostly into seen, and its fields cover the kinds of
 * state that a copy treats differently. Logged errors are gathered in errors.
 */
namespace Realm.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    readonly List<string> seen = [];
    readonly List<string> errors = [];

    public SceneTests()
    {
        Platform.Start();
        Log.Written += KeepErrors;
    }

    /// <summary>
    /// The event is static and outlives the test, so without this a finished instance would go on
    /// receiving messages.
    /// </summary>
    public void Dispose() => Log.Written -= KeepErrors;

    /// <summary>
    /// Warnings and lesser messages are let through, as they do not make a test fail.
    /// </summary>
    void KeepErrors(string message, string trace, LogKind kind) { if (kind >= LogKind.Error) errors.Add(message); }

    sealed class Part : Component
    {
        public string Text = "";
        public int Number { get; set; }
        public SceneObject? Inside;
        public Component? Outside;
        public List<int> Numbers = [];
        /// <summary>
        /// Marked as a setting, so a copy gets a list of its own in which objects inside the copied
        /// tree are replaced by their copies.
        /// </summary>
        [Setting] public List<SceneObject> Nodes = [];
        /// <summary>
        /// Stays empty in a copy, unlike the list above: it stands for what a component collects
        /// while it runs.
        /// </summary>
        public readonly List<SceneObject> Registered = [];
        /// <summary>
        /// Not copied; the twin starts at 0 although the source holds 5.
        /// </summary>
        [OwnState] public int Built;
        /// <summary>
        /// A delegate is not carried over, so a copy does not call back into what the source was
        /// wired to.
        /// </summary>
        public Action? Handler;
        public Action<string>? Report;
        public Component? CopiedFrom;
        /// <summary>
        /// Called on the copy with the component it was made from.
        /// </summary>
        protected override void Copied(Component source) => CopiedFrom = source;
        protected override void Created() => Tell("created");
        protected override void Started() => Tell("started");
        protected override void Activated() => Tell("activated");
        protected override void Deactivated() => Tell("deactivated");
        protected override void Step() => Tell("step");
        protected override void LateStep() => Tell("late");
        protected override void Destroyed() => Tell("destroyed");
        /// <summary>
        /// Without a Report nothing is told. Text is read at the time of the call.
        /// </summary>
        void Tell(string what) => Report?.Invoke($"{Text} {what}");
    }

    [Theory]
    [InlineData(true)]      // by being shown
    [InlineData(false)]     // by a search
    public void A_page_that_is_built_later_is_there_as_soon_as_it_is_wanted(bool shown)
    {
        var window = SceneObject.Template("window");
        // The clone gets the page without its children, which are made when the page is shown or
        // something below it is looked for.
        var page = new SceneObject("page", window) { Active = false, IsBuiltLater = true };
        var title = new SceneObject("title", page);
        title.Add(new Part { Text = "title", Inside = title });
        var opened = window.Clone();
        // Set before the page has its children. They must have this layer all the same when they
        // are built.
        opened.SetLayer(Layers.TopUI);
        // Empty even with inactive objects included, so the title does not exist yet and is not
        // just hidden.
        Assert.Empty(opened.AllBelow<Part>(includeInactive: true));
        if (shown) opened.Find("page")!.Active = true;
        // With shown false, this search is what builds the page; the title is then there but not
        // active in the tree.
        var made = opened.Find("page/title")!.Get<Part>()!;
        Assert.Equal((made.Owner, Layers.TopUI, shown), (made.Inside, made.Owner.Layer, made.Owner.ActiveInTree));
        // The opened window already has its page built, so a clone must hold one title and not a
        // copied one plus a built one.
        Assert.Single(opened.Clone().Find("page")!.Children);
        Assert.NotSame(made, window.Clone().Find("page/title")!.Get<Part>());
    }

    [Fact]
    public void A_copy_has_its_own_settings_and_points_into_itself()
    {
        var other = new SceneObject("other").Add<Part>();
        var cell = new SceneObject("cell") { LocalPosition = new(1, 2, 3), Tag = "Replace", Layer = Layers.TopUI };
        var icon = new SceneObject("icon", cell) { Active = false };
        // One reference leads into the copied tree and one out of it, and Nodes mixes both, so
        // each must be judged by itself.
        var part = cell.Add(new Part { Text = "a", Number = 7, Inside = icon, Outside = other, Numbers = [1, 2], Nodes = [icon, other.Owner], Built = 5, Handler = () => { }, Enabled = false });
        part.Registered.Add(icon);

        var parent = new SceneObject("grid");
        var copy = cell.Clone(parent);
        var twin = copy.Get<Part>()!;
        // Changed after the copy was made: the twin must still hold 1 and 2, which shows that the
        // lists are not shared.
        part.Numbers.Add(3);

        Assert.Equal(("cell(Clone)", "Replace", Layers.TopUI, new Vector3(1, 2, 3)), (copy.Name, copy.Tag, copy.Layer, copy.LocalPosition));
        Assert.Same(parent, copy.Parent);
        Assert.Equal(("a", 7, 0, false), (twin.Text, twin.Number, twin.Built, twin.Enabled));
        Assert.Equal([1, 2], twin.Numbers);
        var newIcon = copy.Find("icon")!;
        Assert.False(newIcon.Active);
        // A reference to something inside the source now points to its counterpart in the copy,
        // while the one to the outside stays as it was.
        Assert.Same(newIcon, twin.Inside);
        Assert.Same(other, twin.Outside);
        Assert.Equal([newIcon, other.Owner], twin.Nodes);
        Assert.Empty(twin.Registered);
        Assert.Null(twin.Handler);
        Assert.Same(part, twin.CopiedFrom);
        Assert.Empty(errors);
    }

    [Fact]
    public void Components_live_in_a_fixed_order_and_only_while_they_are_active()
    {
        // A template is not part of the running scene, so its component must stay silent through
        // all the frames below.
        var template = SceneObject.Template("t");
        template.Add(new Part { Text = "never", Report = seen.Add });
        var parent = new SceneObject("parent") { Active = false };
        var node = new SceneObject("node", parent);
        node.Add(new Part { Text = "a", Report = seen.Add });
        Platform.Frame();
        // Under an inactive parent not even Created is called; it waits until the object is first
        // active.
        Assert.Empty(seen);

        parent.Active = true;
        Platform.Frame();
        node.Get<Part>()!.Enabled = false;
        Platform.Frame();
        // The component was already switched off, so destroying it adds "destroyed" without a
        // second "deactivated".
        node.Destroy();
        Assert.Equal(["a created", "a activated", "a started", "a step", "a late", "a deactivated", "a destroyed"], seen);
        Assert.False(node.Alive());
        Assert.Equal(0, parent.ChildCount);
    }

    [Fact]
    public void The_camera_moves_before_what_follows_its_picture_however_late_it_was_made()
    {
        new SceneObject("plate").Add(new Part { Text = "plate", Report = seen.Add });
        var eye = new SceneObject("eye");
        eye.Add<Camera>();
        eye.Add(new Part { Text = "camera", Report = seen.Add });
        Platform.Frame();
        // The plate was made first and would go first by age, but the late step of components on
        // the camera's object comes earlier.
        Assert.Equal(["camera late", "plate late"], seen[^2..]);
    }

    [Fact]
    public void Changing_the_scene_spares_what_is_marked()
    {
        new SceneObject("kept") { SurvivesSceneChange = true };
        var gone = new SceneObject("gone") { Tag = "x" };
        // Has no mark or tag of its own; it goes because its parent goes.
        var deep = new SceneObject("deep", gone);
        Assert.Same(deep, Platform.Scene.FindAnywhere("deep"));
        Assert.Same(gone, Platform.Scene.FindTag("x"));
        Platform.Scene.Clear();
        Assert.False(deep.Alive());
        Assert.NotNull(Platform.Scene.Find("kept"));
        Assert.Null(Platform.Scene.FindTag("x"));
    }

    [Theory]
    [InlineData(0, 90, 0)]
    [InlineData(10, 20, 30)]
    [InlineData(345, 125, 0)]
    [InlineData(90, 40, 0)]
    public void Angles_come_back_as_they_were_set(float x, float y, float z)
    {
        var node = new SceneObject("n") { LocalAngles = new(x, y, z) };
        // The last argument is an int and so means decimals to compare, not a tolerance. An x of
        // 345 must come back as 345 and not as -15.
        Assert.Equal(0, Vector3.Distance(new(x, y, z), node.LocalAngles), 2);
    }

    [Fact]
    public void A_quarter_turn_about_y_leads_forward_to_the_right()
    {
        var node = new SceneObject("n") { LocalAngles = new(0, 90, 0) };
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, node.Forward), 5);
    }

    [Fact]
    public void An_object_turns_its_axes_where_they_are_told_to_point()
    {
        // The parent is turned by 30 degrees, so a setter that took the direction as local would
        // miss by that angle.
        var node = new SceneObject("n", new("p") { LocalAngles = new(0, 0, 30) });
        // The third is five long and has to be normalized, to (0.6, 0.8, 0).
        foreach (var way in new Vector3[] { new(0, 1, 0), new(-1, 0, 0), new(3, 4, 0), new(0, 0, -1) })
        {
            var wanted = Vector3.Normalize(way);
            node.Right = way;
            Assert.Equal(0, Vector3.Distance(wanted, node.Right), 4);
            node.Up = way;
            Assert.Equal(0, Vector3.Distance(wanted, node.Up), 4);
            node.Forward = way;
            Assert.Equal(0, Vector3.Distance(wanted, node.Forward), 4);
        }
        node.Rotation = Quaternion.Identity;
        // Facing along z with up at -x is a turn of 90 degrees about z. The first call may go 30
        // of them; the second may go 100 but stops at the goal after 60.
        node.TurnTowards(SceneObject.Facing(Vector3.UnitZ, -Vector3.UnitX), 30);
        Assert.Equal(30, node.Angles.Z, 2);
        node.TurnTowards(SceneObject.Facing(Vector3.UnitZ, -Vector3.UnitX), 100);
        Assert.Equal(90, node.Angles.Z, 2);
        node.Position = default;
        // Moves along the object's own axes: its up now points to -x, so two up lead to (-2, 0,
        // 0).
        node.MoveAlong(new(0, 2, 0));
        Assert.Equal(0, Vector3.Distance(new(-2, 0, 0), node.Position), 4);
    }

    [Fact]
    public void Moving_under_another_parent_keeps_the_place_in_the_world()
    {
        var parent = new SceneObject("p") { LocalPosition = new(5, 0, 0), LocalAngles = new(0, 0, 90), LocalScale = new(2, 2, 2) };
        var node = new SceneObject("n") { LocalPosition = new(1, 1, 0) };
        // Local place, angles and scale are worked out anew against the parent's turn and double
        // size, so that nothing changes in the world.
        node.SetParent(parent);
        Assert.Equal(0, Vector3.Distance(new(1, 1, 0), node.Position), 4);
        Assert.Equal(0, Vector3.Distance(Vector3.One, node.WorldScale), 4);
        // A root's local place is its world place, so the child moves by the same one unit to (2,
        // 1, 0).
        parent.LocalPosition += Vector3.UnitX;
        Assert.Equal(0, Vector3.Distance(new(2, 1, 0), node.Position), 4);
        // Taking one's own child as parent would close a ring in the tree.
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(node));
    }

    [Fact]
    public void Pointing_finds_the_boxes_under_a_pixel_the_front_one_first()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -50) }.Add(new Camera { Size = 4 });
        var far = Box("far", new(0, 1, 0), 1);
        var near = Box("near", new(0, 0.5f, 0), 1);
        var beside = Box("beside", new(3, 0, 0), 1);
        Box("hidden", default, 1).SetLayer(Layers.NotRender);
        // The point picked below lies within this box's world bounds but about 0.07 beside the
        // turned strip itself, so it must not be hit.
        Box("thin", new(0, 0.8f, 0), 0.01f).LocalAngles = new(0, 0, 45);

        var hits = new BoxCollider[20];
        // The view is 8 units high on 810 pixels, so this pixel is the world point (0, 0.9). It
        // lies in far, from 0.5 to 1.5, and in near, from 0 to 1. Both are at z 0, and the one
        // made later comes first.
        int count = BoxCollider.Pick(camera, new(720, 405 + 0.9f * 810 / 8), hits);
        Assert.Equal([near, far], hits.Take(count).Select(hit => hit.Owner));
        // With room for one, the array must hold the front box and not just any that was found.
        Assert.Equal(1, BoxCollider.Pick(camera, new(720, 405 + 0.9f * 810 / 8), hits = new BoxCollider[1]));
        Assert.Same(near, hits[0].Owner);
        Assert.Equal(new(3.5f, 0.5f, 0.5f), beside.Get<BoxCollider>()!.WorldBounds.Max);

        static SceneObject Box(string name, Vector3 at, float wide)
        {
            // The scale of -1 mirrors z. The bounds must still have their larger z in Max, 0.5 and
            // not -0.5.
            var node = new SceneObject(name) { LocalPosition = at, LocalScale = new(wide, 1, -1) };
            node.Add<BoxCollider>();
            return node;
        }
    }
}
