/*
 * Checks how traps, head stones, the guild figure and two visual effects behave in a running
 * scene. Trap tests enter a map with Visit, then call Lay, which stores a config row, lets the
 * server announce trap 1 and returns its display. Tiles are 0.2 units wide, so the default column
 * 120 starts at x = 24.0, and hero positions are chosen around it. Waiting goes through Until for
 * a condition or Seconds for a fixed time, since displays react over later frames.
 */
namespace Realm.Game.Tests.Scene.Control;

/// <summary>The traps and figures that no map of the practice world has.</summary>
public sealed class TrapTests : SceneTest
{
    const uint Kind = 5, Chest = 40003, Mare = 59112;
    const string Story = "vault_rally";

    static bool StoryWasTold => StoryActionMgr.Instance.HavePlayedScript(Story);

    /// <summary>
    /// The row must be stored before the server message, because the message carries only the kind
    /// and the place. The wait ends at the first trap in the list, so a second Lay on the same map
    /// would not wait for its own trap.
    /// </summary>
    TrapDisplay Lay(SysTrapVo row, ushort x = 120, string tag = "")
    {
        (row.id, row.model_radio, row.name, row.data) = ((int)Kind, 100, row.name ?? "", row.data ?? "");
        Row(Kind, row);
        Server.Sends(Reply_4.write_4_26([new() { id = 1, elemId = Kind, x = x, y = 9, tag = tag }]));
        Until(() => AppMap.Instance.trapList.Count > 0, "the trap lies there");
        Seconds(1);
        return AppMap.Instance.GetTrapDisplay(1)!;
    }

    /// <summary>
    /// Joins the non-empty label texts with '|', so a plate with one label left gives just its
    /// text. The display must already have a plate.
    /// </summary>
    static string Plate(BaseDisplay display) => string.Join('|', display.GoName!.AllBelow<UILabel>().Select(label => label.plainText)
        .Where(text => text.Length > 0));

    /// <summary>
    /// The trap stands at about x = 24: 23.5 stops short of it but within range, while 30 has
    /// jumped past without touching it.
    /// </summary>
    [Theory]
    [InlineData(23.5f)]
    [InlineData(30)]
    public void A_story_begins_for_who_comes_near_or_has_passed(float x)
    {
        Visit(Hall(2));
        Lay(new() { type = 18, name = Story, range = 1000 });
        Assert.False(StoryWasTold);
        Hero.SetPos(x, 1.9f);
        Until(() => StoryWasTold, "the story is told");
    }

    [Fact]
    public void The_tiles_of_a_story_can_be_walked_on_while_it_waits()
    {
        Visit(Hall(2));
        byte wall = Map.GetTileVal(121, 1, 0);
        Assert.NotEqual(TileConstant.walk, wall);
        // The data names columns 120 to 121 and rows 1 to 9, so the wall at (121, 1) lies inside
        // the opened area.
        Lay(new() { type = 19, name = Story, data = "[0,120,121,1,9]" });
        Assert.Equal((TileConstant.walk, false), (Map.GetTileVal(121, 1, 0), StoryWasTold));
        Hero.SetPos(24.1f, 1.5f);
        Until(() => StoryWasTold, "the story is told");
        // Removing trap 1 must restore the byte that was there before, not some fixed wall value.
        Server.Sends(Reply_4.write_4_27([1]));
        Until(() => Map.GetTileVal(121, 1, 0) == wall, "the wall is back");
    }

    /// <summary>
    /// The trap is still waiting when the hall is left, so its clean-up must not write to the same
    /// column of the town, where the tiles have the same coordinates.
    /// </summary>
    [Fact]
    public void The_tiles_of_a_story_stay_behind_on_their_map()
    {
        byte[] Column() => [.. Enumerable.Range(0, 30).Select(row => Map.GetTileVal(120, row, Town))];
        var before = Column();
        Visit(Hall(2));
        Lay(new() { type = 19, name = Story, data = "[0,120,120,0,29]" });
        Visit(Town);
        Assert.Equal(before, Column());
    }

    [Fact]
    public void Safe_ground_is_still_a_way_after_a_story_has_waited_there()
    {
        Visit(Town, 20);
        // Proves that the way exists beforehand. Height 1.9 is row 9, the row whose node is looked
        // up in the path grid at the end.
        Assert.NotNull(AutoRoad.intance.FindPath(Hero.Position, new(30, 1.9f, 0), 0));
        Lay(new() { type = 19, name = Story, data = "[0,120,120,0,29]" });
        Server.Sends(Reply_4.write_4_27([1]));
        Seconds(1);
        Assert.NotNull(AutoRoad.intance.GetAstar().grid!.getNode(120, 9));
    }

    [Fact]
    public void An_effect_that_was_missing_is_asked_for_again()
    {
        Visit(Hall(2));
        var row = new SysTrapVo { res = 1 };
        var trap = Lay(row);
        Assert.False(trap.body.Alive());
        // The display holds on to this same row object, so the changed resource is picked up by a
        // retry, without a new message from the server.
        row.res = 7103;
        Until(() => trap.body.Alive(), "the effect shows");
    }

    [Fact]
    public void A_plate_names_who_placed_it_and_a_quests_trap_hides_with_it()
    {
        Visit(Hall(2));
        // The tag is a player's name, and its bracket must come out as plain text instead of being
        // taken for label markup.
        var trap = Lay(new() { name = "Chest", res = (int)Chest, path = 2, show_name = true, subType = 4, data = "[0]" }, 95, "[b]Mira");
        Assert.Contains("[b]Mira", Plate(trap));
        trap.data = [3001];
        Seconds(1);
        Assert.Equal((false, ""), (trap.IsVisible, trap.GoName!.Active ? Plate(trap) : ""));
    }

    [Fact]
    public void Among_cross_server_bosses_plates_count_attempts_and_time()
    {
        // The boss row shares the trap's id, and its name wins over the "Chest" of the trap row.
        Row(Kind, new SysCrossBoss { id = (int)Kind, name = "Star Chest", task_type = 3 });
        Visit(Hall(5, 4));
        var war = WorldServerModel.Instance;
        war.hasTaskTimes.Add(3);
        war.cacheFightTaskInfo = [new() { key = 3, val = 2 }];
        var trap = Lay(new() { name = "Chest", res = (int)Chest, path = 2, show_name = true }, 95);
        Assert.Matches(@"^Star Chest\|.*2", Plate(trap));
        DisplayCreater.CreateHeadStone(Mare, Hero.Position, (uint)ServerTime.Instance.Timestamp + 100, "The Milestone Mare", null);
        war.hasTaskTimes.Clear();
        Seconds(1.2);
        Assert.Equal("Star Chest", Plate(trap));
        var stone = AppMap.Instance.GetHeadStone(Mare)!;
        // 100 seconds were given and a little over one has passed, so between 1:30 and 1:39 must
        // remain.
        Assert.Matches(@"^The Milestone Mare\|.*00:01:3\d", Plate(stone));
        Assert.Equal(["ly_3"], stone.GoName!.Find("go_cross")!.AllBelow<UISprite>().Select(sprite => sprite.spriteName));
    }

    [Fact]
    public void The_guilds_figure_is_replaced_only_by_one_of_another_level()
    {
        var first = DisplayCreater.CreateGuildTemperanceDisplay(1)!;
        Until(() => first.body.Alive(), "it has a body");
        // Asking for the level that already stands gives null and leaves the figure alone; level 2
        // destroys the first and takes its place.
        Assert.Null(DisplayCreater.CreateGuildTemperanceDisplay(1));
        Assert.Same(DisplayCreater.CreateGuildTemperanceDisplay(2), AppMap.Instance.GuildTemperance);
        Assert.True(first.IsDetroyed);
    }

    [Fact]
    public void Under_water_the_scene_sways_and_comes_to_rest_level()
    {
        var water = SceneCameraEffectMgr.Instance!;
        // Taken before time passes, as the rest position that the camera must return to exactly.
        var level = water.Owner.LocalRotation;
        Seconds(0.5);
        Assert.NotEqual(level, water.Owner.LocalRotation);
        water.SetEffect(SceneCameraEffectType.Default);
        Frames(2);
        Assert.Equal(level, water.Owner.LocalRotation);
    }

    [Fact]
    public void A_flat_colour_comes_and_goes()
    {
        var look = Hero.body!.GetBelow<Engine.Models.ModelRenderer>()!;
        ModelEffectManager.ShowPuleColor(Hero.body);
        // Tint and glow trade values: zero tint with full glow gives the flat colour, and the
        // removal must put both back.
        Assert.Equal((Vector3.Zero, Vector3.One), (look.Look.Tint, look.Look.Glow));
        ModelEffectManager.RemovePuleColor(Hero.body);
        Assert.Equal((Vector3.One, Vector3.Zero), (look.Look.Tint, look.Look.Glow));
    }
}
